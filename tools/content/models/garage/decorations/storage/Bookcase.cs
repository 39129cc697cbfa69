/*
 * Builds the whole model in the constructor: the case first, then four rows of books, then a bin
 * and a cup in the gaps that the books leave. Books fills one shelf from a seed, so the same books
 * come out on each build.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>An oak bookcase with rows of manuals and a cup.</summary>
sealed class Bookcase : Decoration
{
    static readonly Finish[] bindings = [Red, Teal, Mustard, Blue, Cream, Red.Shaded(.6f), Navy.Shaded(2)];

    public Bookcase()
        : base(Place.Storage)
    {
        Slab(Teak.Shaded(1.3f), 0, .05f, .045f, 1.36f, 1.95f, .025f);
        Slab(Oak, 0, 0, .235f, 1.46f, .15f, .41f, .014f);
        Slab(Oak.Shaded(1.2f), 0, 2, .245f, 1.52f, .065f, .44f, .022f);
        foreach (int side in Props.Sides)
            Slab(Oak, side * .68f, .14f, .22f, .055f, 1.87f, .38f);
        for (int shelf = 0; shelf < 4; shelf++)
        {
            float y = .15f + shelf * .47f;
            if (shelf > 0)
                Slab(Oak.Shaded(1.2f), 0, y - .04f, .22f, 1.31f, .04f, .36f);
            // Shelf 1 starts at -.22 because the bin ends at -.45 + .18 = -.27, and shelf 2 stops
            // at .2 to leave room for the cup at .44. Move one and the other must follow.
            Books(shelf == 1 ? -.22f : -.645f, shelf == 2 ? .2f : .62f, y, seed: shelf * 40);
        }
        Put(Props.Bin(Teal, .36f, .24f, .28f), -.45f, .62f, .24f);
        Put(Cup(), .44f, 1.09f, .28f);
    }

    void Books(float from, float to, float shelf, int seed)
    {
        // A book starts before to - .05 and is at most .095 thick, so the last one can pass the
        // end by up to .045.
        for (float x = from; x < to - .05f; seed++)
        {
            float thick = .055f + .04f * Chance(seed),
                height = .26f + .12f * Chance(seed + 500),
                spine = .36f + .025f * Chance(seed + 900);
            // From one seed to the next the index moves by 3, give or take the random part. That
            // is never a multiple of 7, so neighbours differ in binding.
            var binding = bindings[(seed * 3 + (int)(Chance(seed + 70) * 2)) % bindings.Length] with { Rough = .6f };
            Add(binding, Box(thick, height, .25f, .008f).Move(x + thick / 2, shelf + height / 2, spine - .125f));
            foreach (float share in new[] { .2f, .78f })
                Add(
                    Cream.AsCloth,
                    Plate(thick - .016f, share < .5f ? .008f : .03f).Move(x + thick / 2, shelf + height * share, spine + .002f)
                );
            x += thick + .002f;
        }
    }

    static Furniture Cup()
    {
        var cup = new Furniture();
        cup.Slab(Charcoal, 0, 0, 0, .13f, .05f, .13f);
        cup.Turned(
            Brass,
            0,
            .05f,
            0,
            (.05f, 0, 0),
            (.013f, .03f, .01f),
            (.013f, .09f, .01f),
            (.075f, .14f, .05f),
            (.085f, .26f, 0),
            (0, .22f, 0)
        );
        cup.Add(Brass, Ring(.04f, .007f, 14, 6).Move(.1f, .24f, 0).Both());
        return cup;
    }
}
