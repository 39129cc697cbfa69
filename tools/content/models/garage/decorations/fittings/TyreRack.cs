/*
 * Builds a wall rack from the floor up and then loads it. The heights in shelves drive both the
 * frame and the load, so a moved shelf takes its goods along. WornTyre, Wheel and Jerrycan each
 * return a new piece around its own origin, which the constructor puts on a shelf.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A rack at the left wall, with worn tyres below, a pair of new wheels above them, and jerrycans on top.</summary>
sealed class TyreRack : Decoration
{
    const float Width = 1.5f,
        Depth = .5f;

    public TyreRack()
        : base(new(-GarageRoom.Side, 0, 11.45f, 90))
    {
        Cell = .35f;
        const float middle = .1f + Depth / 2;
        float[] shelves = [.16f, 1, 1.78f];
        foreach (int side in Props.Sides)
        foreach (float post in new[] { .12f, .1f + Depth })
            Slab(Charcoal, side * Width / 2, 0, post, .05f, shelves[^1], .05f);
        // The two lower levels are open rails for round things, while the top level gets a solid
        // board.
        foreach (float y in shelves[..2])
        {
            foreach (float rail in new[] { middle - .14f, middle + .14f })
                Rod(Steel, .018f, V3(-Width / 2, y, rail), V3(Width / 2, y, rail));
            foreach (int side in Props.Sides)
                Slab(Charcoal, side * Width / 2, y - .025f, middle, .05f, .05f, Depth); // It carries the rails.
        }
        Slab(Pine, 0, shelves[^1], middle, Width + .1f, .035f, Depth + .06f);

        // The tyres hang between the rails. From axle to rail it is sqrt(.35² + .14²), about .377,
        // a little less than tyre plus rail radius (.37 + .018), so they touch without a gap. The
        // step of .27 leaves .02 between treads that are .25 wide.
        for (int i = 0; i < 5; i++)
            Put(WornTyre(), -.54f + i * .27f, shelves[0] + .35f, middle, 90);
        Put(Wheel(Teal), -.36f, shelves[1] + .35f, middle + .04f);
        Put(Wheel(Red), .36f, shelves[1] + .35f, middle + .04f);
        // The angle runs -8, -2, 4, so that the cans do not stand in a strict row. The added .035
        // is the thickness of the board.
        foreach (var (i, colour) in new[] { Red, Mustard, Teal }.Index())
            Put(Jerrycan(colour), -.5f + i * .3f, shelves[^1] + .035f, middle, 6 * i - 8);
        Put(Props.Carton(.36f, .26f, .32f), .5f, shelves[^1] + .035f, middle, 9);
    }

    /// <summary>Builds a tyre of which only the tread is seen, and so of few triangles.</summary>
    static Furniture WornTyre()
    {
        // The profile stops at radius .2 on both flanks and does not close the bore, so this tyre
        // suits a tight row and not a view from the side.
        var tyre = new Furniture();
        tyre.Add(
            Rubber,
            Lathe(
                20,
                1,
                (.2f, -.09f, 0),
                (.32f, -.125f, .03f),
                (.37f, -.09f, .02f),
                (.37f, .09f, .02f),
                (.32f, .125f, .03f),
                (.2f, .09f, 0)
            )
        );
        return tyre;
    }

    static Furniture Wheel(Finish rim)
    {
        var wheel = new Furniture();
        wheel.Put(Props.Tyre(.35f), 0, 0, 0);
        // The rim ends at z .05 and the hub starts at .04, so the two overlap and no slit shows.
        wheel.Disc(rim, 0, 0, -.02f, .215f, .07f, .02f);
        wheel.Disc(Chrome, 0, 0, .04f, .12f, .05f, .03f);
        return wheel;
    }

    static Furniture Jerrycan(Finish colour)
    {
        var can = new Furniture();
        can.Slab(colour, 0, 0, 0, .16f, .4f, .32f, .045f);
        foreach (int side in Props.Sides)
            can.Rod(colour.Shaded(.7f), .007f, V3(side * .082f, .08f, -.1f), V3(side * .082f, .32f, .1f));
        can.Rod(colour, .011f, V3(0, .39f, -.1f), V3(0, .45f, -.08f), V3(0, .45f, .06f), V3(0, .39f, .08f));
        can.Cylinder(Charcoal, 0, .39f, .13f, .026f, .035f);
        return can;
    }
}
