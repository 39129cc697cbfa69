/*
 * Passes two finishes and the Pull method to the shared drawer bench, then stands a plane and a
 * mug at height 1.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A joiner's bench of oak with brass pulls, label holders and a plane.</summary>
sealed class OakBench : DrawerBench
{
    public OakBench()
        : base(Teak.Shaded(1.3f), Oak, Pull)
    {
        Put(Plane(), .02f, 1, .55f, 22);
        Put(Props.Mug(Mustard), .3f, 1, .25f, -30);
    }

    static Furniture Pull()
    {
        var pull = new Furniture();
        pull.Slab(Brass, 0, -.062f, .014f, .17f, .04f, .04f, .018f);
        pull.Add(Brass, Box(.15f, .062f, .008f, 0).Move(0, .035f, .002f));
        // The card lies .002 in front of the holder, whose face is at .006, so the two surfaces do
        // not flicker.
        pull.Add(Cream, Plate(.124f, .04f).Move(0, .035f, .008f));
        return pull;
    }

    static Furniture Plane()
    {
        var plane = new Furniture();
        plane.Slab(Teak.Shaded(1.5f), 0, 0, 0, .38f, .07f, .085f);
        plane.Beam(Steel, new(0, .05f), new(.08f, .17f), .012f, .06f);
        // The knob's underside is at .067, so it sinks .003 into the body, which is .07 high.
        plane.Ball(Brass, V3(-.13f, .095f, 0), .028f);
        plane.Rod(Oak, .018f, V3(.16f, .06f, 0), V3(.13f, .16f, 0));
        return plane;
    }
}
