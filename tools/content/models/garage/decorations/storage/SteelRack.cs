/*
 * Builds the frame of the rack and then loads it. The array shelves holds the height of each
 * board's top, and the things are put at those values. The loop over Props.Sides adds two posts,
 * one brace and one tyre in each pass.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A teal rack with tyres below, and boxes and tins above.</summary>
sealed class SteelRack : Decoration
{
    public SteelRack()
        : base(Place.Storage)
    {
        const float z = .31f;
        float[] shelves = [.16f, .95f, 1.5f, 2.05f];
        foreach (float y in shelves)
            Slab(Teal.Shaded(1.3f), 0, y - .055f, z, 1.48f, .055f, .5f);
        foreach (int side in Props.Sides)
        {
            foreach (float post in new[] { .07f, .55f })
                Slab(Teal, side * .73f, 0, post, .055f, 2.1f, .055f);
            // The two passes slope in opposite directions, which makes a cross at the back.
            Rod(Teal, .009f, V3(side * .72f, .95f, .06f), V3(-side * .72f, 2, .06f));
            // A tyre has its origin at the hub, so it is raised by its radius of .33 to touch the
            // shelf.
            Put(Props.Tyre(.33f), side * .345f, shelves[0] + .33f, z + .05f, side * 8);
        }
        Put(Props.Carton(.52f, .36f, .4f), -.37f, shelves[1], z + .02f, 4);
        Put(Props.Toolbox(Red, Red, .56f), .33f, shelves[1], z + .08f, -5);
        Put(Props.Tin(Cream, .09f, .26f), -.52f, shelves[2], z + .08f);
        Put(Props.Tin(Mustard, .09f, .22f), -.27f, shelves[2], z + .1f);
        Put(Props.OilCan(Red), -.04f, shelves[2], z + .1f, -60);
        Put(Props.Bin(Teal.Shaded(1.4f), .48f, .29f, .4f), .38f, shelves[2], z + .02f);
    }
}
