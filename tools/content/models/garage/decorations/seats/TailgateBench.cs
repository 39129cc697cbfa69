/*
 * Builds a bench that stands on two front legs and, at the back, on a pair of wheels with an axle.
 * Tailgate models the back upright, with its lower edge near the origin, so that the constructor
 * can lean it about that edge. The frame, wheels and stays are mirrored by the loop over the
 * sides.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A plank bench whose back is the red tailgate of a pickup, with two small wheels behind.</summary>
sealed class TailgateBench : Decoration
{
    public TailgateBench()
        : base(Place.Seat)
    {
        for (int plank = 0; plank < 4; plank++)
            Slab(Pine, 0, .43f, -.18f + plank * .145f, 1.66f, .05f, .135f, .014f);
        Put(Tailgate(), Matrix4x4.CreateRotationX(-9 * Deg) * Matrix4x4.CreateTranslation(0, .52f, -.27f));
        foreach (int side in Props.Sides)
        {
            Slab(Charcoal, side * .7f, 0, .25f, .07f, .43f, .07f);
            Slab(Charcoal, side * .7f, .37f, -.02f, .06f, .06f, .6f);
            // The rear post ends at .16, above the floor, because the wheels carry this end.
            Slab(Charcoal, side * .7f, .16f, -.32f, .06f, .5f, .05f);
            // Each side needs a tyre of its own, as the hub parts are added to it. The parts are
            // alike on both faces, so one turn of 90 degrees suits both sides.
            var wheel = Props.Tyre(.19f);
            wheel.Add(Cream, Revolved((0, -.05f, 0), (.11f, -.035f, .01f), (.11f, .035f, .01f), (0, .05f, 0)));
            wheel.Add(Chrome, Revolved((0, -.075f, 0), (.045f, -.06f, .015f), (.045f, .06f, .015f), (0, .075f, 0)));
            Put(wheel, side * .8f, .19f, -.28f, 90);
            // The middle point lies below the straight line between the ends, .66 against .73, so
            // the stay sags.
            Rod(Steel, .007f, V3(side * .8f, .98f, -.3f), V3(side * .81f, .66f, -.06f), V3(side * .8f, .48f, .2f));
        }
        // The axle runs through the wheel centres, whose height equals the tyre's radius of .19.
        Rod(Charcoal, .018f, V3(-.8f, .19f, -.28f), V3(.8f, .19f, -.28f));
    }

    static Furniture Tailgate()
    {
        var gate = new Furniture();
        gate.Slab(Red.Shaded(.85f), 0, 0, -.01f, 1.64f, .52f, .035f);
        gate.Slab(Red, 0, .47f, 0, 1.7f, .08f, .085f, .038f);
        gate.Slab(Red, 0, -.01f, 0, 1.7f, .07f, .07f, .022f);
        gate.Slab(Red, 0, .13f, .012f, 1.2f, .27f, .04f, .02f);
        gate.Slab(Cream, 0, .2f, .034f, .62f, .13f, .012f, .005f);
        // The number lies at .041, just in front of the cream panel, which ends at .04.
        gate.Add(Red.Shaded(.6f), Drawings.Number("1954", .08f).Move(0, .265f, .041f));
        gate.Slab(Chrome, 0, .42f, .03f, .2f, .03f, .03f, .012f);
        foreach (int side in Props.Sides)
        {
            gate.Slab(Red, side * .79f, 0, 0, .12f, .5f, .075f, .025f);
            gate.Disc(Chrome, side * .79f, .37f, .036f, .046f, .012f);
            // The lamp starts at .046, inside the chrome ring that ends at .048, and stands out
            // beyond it.
            gate.Disc(Glow(1.3f, .3f, .04f), side * .79f, .37f, .046f, .034f, .016f, .012f);
        }
        return gate;
    }
}
