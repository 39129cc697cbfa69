/*
 * Passes its colours and the Handle method to the shared drawer bench, then lays a spanner and an
 * oil can at height 1.
 */
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A workbench with painted drawers and cream handles.</summary>
sealed class TealBench : DrawerBench
{
    public TealBench()
        : base(Teal, Teal.Shaded(1.3f), Handle)
    {
        Add(Chrome, Props.LyingSpanner(.3f).RotY(60).Move(.05f, 1, .6f));
        Put(Props.OilCan(Mustard), .18f, 1, .25f, -20);
    }

    static Furniture Handle()
    {
        var handle = new Furniture();
        // Both ends lie at z = 0 and the grip runs .05 in front, which leaves room for fingers.
        handle.Rod(Cream, .015f, V3(-.14f, 0, 0), V3(-.14f, 0, .05f), V3(.14f, 0, .05f), V3(.14f, 0, 0));
        return handle;
    }
}
