/*
 * Builds the table upwards from shared offsets below Top, then sets loose items on it at exactly
 * that height.
 */
using static Pelvane.Content.Models.Furnishing.Finish;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A pine table with a steel case and a red manual on it.</summary>
sealed class PlainTable : Decoration
{
    const float Top = .95f;

    public PlainTable()
        : base(Place.Bench)
    {
        // Planks .192 deep at a pitch of .195 leave gaps of .003.
        for (int plank = 0; plank < 4; plank++)
            Slab(Pine, 0, Top - .055f, .14f + plank * .195f, 1.9f, .055f, .192f);
        foreach (int side in Props.Sides)
        {
            foreach (float z in new[] { .13f, .73f })
                Slab(Oak, side * .82f, 0, z, .09f, Top - .055f, .09f);
            Slab(Oak, side * .82f, Top - .17f, .43f, .04f, .115f, .52f);
            // Here side picks back or front: .43 - .3 and .43 + .3 give the z of the legs, .13 and
            // .73.
            Slab(Oak, 0, Top - .17f, .43f + side * .3f, 1.56f, .115f, .04f);
        }
        var steelGrey = Paint(.42f, .5f, .58f);
        Put(Props.Toolbox(steelGrey, steelGrey.Shaded(1.2f)), -.45f, Top, .38f, 8);
        Put(Manual(), .28f, Top, .52f, -20);
        Put(Props.Mug(Cream), .66f, Top, .36f, -20);
    }

    static Furniture Manual()
    {
        var book = new Furniture();
        // The pages span .008 to .048, so they reach .001 into both covers, and they end .006
        // short of the open edge.
        book.Slab(Cream, .004f, .008f, 0, .27f, .04f, .36f, .003f);
        book.Slab(Red, 0, 0, 0, .29f, .009f, .38f, .004f);
        book.Slab(Red, 0, .047f, 0, .29f, .009f, .38f, .004f);
        book.Slab(Red, -.14f, 0, 0, .016f, .056f, .38f, .007f);
        return book;
    }
}
