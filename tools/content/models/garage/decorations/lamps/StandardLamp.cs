/*
 * Builds a lamp on a post, whose shade is one flat panel repeated in a circle, with trim rings
 * over its edges and a pull cord below.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A brass floor lamp with a pleated shade that glows.</summary>
sealed class StandardLamp : Decoration
{
    public StandardLamp()
        : base(Place.FloorLamp)
    {
        const float y = 1.62f;
        const int pleats = 36;
        Turned(Charcoal, 0, 0, 0, (.23f, 0, 0), (.23f, .05f, .02f), (0, .06f, 0));
        Turned(Brass, 0, .05f, 0, (.08f, 0, 0), (.022f, .06f, .04f), (.019f, .8f, 0), (.04f, .84f, .02f), (.019f, .88f, 0), (.019f, y, 0));
        // The plate serves for its faces: its corners are swapped for a panel that narrows
        // upwards, so there must be four of them, in the plate's order.
        var pleat = Plate(1, 1);
        pleat.Points.Clear();
        // A side of a regular polygon is 2 * r * tan(pi / n) long, so 36 panels close the circle
        // at the bottom (.34) and at the top (.19).
        float half = MathF.Tan(MathF.PI / pleats);
        pleat.Points.AddRange([
            V3(-.34f * half, 0, .34f),
            V3(.34f * half, 0, .34f),
            V3(-.19f * half, .44f, .19f),
            V3(.19f * half, .44f, .19f),
        ]);
        // The panels are flat, and the two shades alone suggest folds. An odd number of pleats
        // would put two equal shades side by side.
        for (int i = 0; i < pleats; i++)
            Add(Glow(1.9f, 1.15f, .4f).Shaded(i % 2 == 0 ? 1 : .8f), pleat.Copy().RotY(360f * i / pleats).Move(0, y, 0));
        Add(Mustard, Ring(.342f, .011f, 36, 6).RotX(90).Move(0, y, 0));
        Add(Mustard, Ring(.192f, .009f, 36, 6).RotX(90).Move(0, y + .44f, 0));
        Rod(Brass, .003f, V3(.09f, y + .05f, .08f), V3(.09f, y - .2f, .08f));
        Ball(Brass, V3(.09f, y - .21f, .08f), .014f);
        Auras.Add(new(V3(0, y + .2f, .1f), 1, V3(.4f, .24f, .09f)));
        Lamp = new(V3(0, y + .12f, 0), V3(2.3f, 1.5f, .7f), Spill: .6f);
    }
}
