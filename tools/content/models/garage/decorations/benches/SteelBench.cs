/*
 * Hangs a worktop and a shelf between two side panels, all placed from Top and Shelf, then loads
 * both levels; the drill is built around its own origin, so Put can turn it as one piece.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A steel bench with a lower shelf and a yellow pillar drill.</summary>
sealed class SteelBench : Decoration
{
    const float Top = .98f,
        Shelf = .3f;

    public SteelBench()
        : base(Place.Bench)
    {
        var sheet = Paint(.5f, .58f, .64f, rough: .2f);
        Slab(sheet, 0, Top - .06f, .43f, 2.1f, .06f, .78f, .016f);
        Slab(Steel, 0, Top - .01f, .055f, 2.1f, .11f, .025f, .008f);
        // The shelf is 1.84 wide but the panels are only 1.77 apart, so its ends are buried .035
        // deep in them.
        Slab(sheet, 0, Shelf - .04f, .43f, 1.84f, .04f, .66f);
        Slab(Navy, 0, Top - .14f, .72f, 1.84f, .08f, .04f);
        foreach (int side in Props.Sides)
        {
            Slab(Navy.Shaded(1.3f), side * .93f, 0, .43f, .09f, Top - .06f, .7f, .018f);
            // The bolt heads start on the panels' front face, .43 + .35 = .78, level with the
            // shelf and the front rail.
            foreach (float y in new[] { Shelf - .02f, Top - .11f })
                Disc(Chrome, side * .93f, y, .78f, .016f, .008f);
        }
        Put(Props.Carton(.5f, .36f, .42f), -.45f, Shelf, .48f, 5);
        Put(Props.Bin(Teal, .62f, .26f, .44f), .36f, Shelf, .5f, -4);
        Put(Props.Toolbox(Red, Red), -.55f, Top, .42f, -10);
        Put(Drill(), .58f, Top, .45f, -55);
        Add(Chrome, Props.LyingSpanner(.28f).RotY(70).Move(0, Top, .66f));
    }

    static Furniture Drill()
    {
        var drill = new Furniture();
        drill.Slab(Charcoal, 0, 0, 0, .26f, .04f, .38f, .015f);
        drill.Cylinder(Chrome, 0, .04f, -.11f, .03f, .42f);
        drill.Slab(Charcoal, 0, .15f, .01f, .19f, .022f, .29f);
        // The head starts at .41 while the column ends at .46, so the column runs .05 into it.
        drill.Slab(Mustard, 0, .41f, -.02f, .17f, .16f, .42f, .05f);
        drill.Cylinder(Mustard, 0, .27f, -.2f, .06f, .16f, .015f);
        // Heights count from .22, so the chuck ends at .42, inside the head, and the bit stays
        // .048 above the drill's table.
        drill.Turned(Steel, 0, .22f, .1f, (0, 0, 0), (.006f, .01f, 0), (.006f, .08f, 0), (.026f, .1f, 0), (.026f, .2f, 0));
        drill.Rod(Chrome, .008f, V3(.08f, .46f, .06f), V3(.13f, .46f, .06f), V3(.16f, .36f, .19f));
        drill.Ball(Red, V3(.16f, .36f, .19f), .024f);
        return drill;
    }
}
