/*
 * Builds a wheeled stand, hangs an engine on it and sets a tray and tools around it. Engine and
 * Caster return separate pieces in their own coordinates, which the constructor places with Put.
 * Within the engine, both cylinder banks come from one loop that mirrors each part by side.
 */
using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>An engine that is being rebuilt on its stand, under a window of the left wall.</summary>
sealed class EngineStand : Decoration
{
    public EngineStand()
        : base(new(-GarageRoom.Side, 0, 8.95f, 90))
    {
        Cell = .35f;
        foreach (int side in Props.Sides)
        {
            Slab(Mustard, side * .34f, .09f, .52f, .07f, .07f, .84f);
            foreach (float z in new[] { .14f, .9f })
                Put(Caster(), side * .34f, 0, z);
        }
        Slab(Mustard, 0, .09f, .2f, .75f, .07f, .07f);
        Slab(Mustard, 0, .1f, .2f, .09f, .8f, .09f);
        Disc(Mustard.Shaded(.7f), 0, .86f, .22f, .15f, .05f);
        // At .62 the sump's lowest point is at .56, well above the tray, which shares the engine's
        // z.
        Put(Engine(), 0, .62f, .56f);
        Slab(Steel, -.05f, .012f, .56f, .46f, .05f, .4f, .015f);
        Put(Props.Toolbox(Red, Red.Shaded(.8f), .46f), .8f, 0, .36f, 12);
        Put(Props.OilCan(Mustard), -.55f, 0, .42f, 200);
    }

    static Furniture Caster()
    {
        var caster = new Furniture();
        // The turn lays the axle across the stand. The wheel's top reaches .09, exactly where the
        // rails begin.
        caster.Add(Rubber, Revolved((0, -.02f, 0), (.045f, -.02f, .01f), (.045f, .02f, .01f), (0, .02f, 0)).RotY(90).Move(0, .045f, 0));
        return caster;
    }

    /// <summary>Builds a V8 with its fan to the front. Its origin is under the block.</summary>
    static Furniture Engine()
    {
        var engine = new Furniture();
        var block = Teal.Shaded(1.5f);
        engine.Slab(Charcoal, 0, -.06f, 0, .26f, .14f, .46f, .03f);
        engine.Slab(block, 0, .06f, 0, .36f, .2f, .52f, .03f);
        foreach (int side in Props.Sides)
        {
            engine.Add(block, Box(.2f, .22f, .52f, .02f).RotZ(-side * 42).Move(side * .17f, .31f, 0));
            // The cover lies about .09 out and .1 up from the head, along the same 42 degree
            // slope, so it caps the tilted block.
            engine.Add(Chrome, Box(.16f, .07f, .5f, .03f, 3).RotZ(-side * 42).Move(side * .26f, .41f, 0));
            for (int pipe = 0; pipe < 4; pipe++)
                engine.Rod(
                    Steel,
                    .021f,
                    V3(side * .26f, .27f, -.18f + pipe * .12f),
                    V3(side * .37f, .24f, -.18f + pipe * .12f),
                    V3(side * .38f, .1f, -.14f + pipe * .06f)
                );
        }
        engine.Slab(Steel, 0, .32f, 0, .17f, .1f, .38f, .02f);
        engine.Cylinder(Red, 0, .43f, 0, .17f, .075f, .02f);
        engine.Cylinder(Chrome, 0, .5f, 0, .172f, .014f);
        engine.Disc(Charcoal, 0, .12f, .26f, .085f, .04f);
        engine.Disc(Steel, 0, .31f, .26f, .06f, .06f);
        // The crosspiece at .31 runs through the upper pulley and is hidden, which leaves two
        // straight belt runs.
        engine.Add(
            Rubber,
            Tube([V3(-.085f, .12f, .285f), V3(-.06f, .31f, .285f), V3(.06f, .31f, .285f), V3(.085f, .12f, .285f)], .009f, 5)
        );
        for (int blade = 0; blade < 6; blade++)
            engine.Add(Steel, Box(.055f, .1f, .008f, .003f).RotY(24).Move(0, .085f, 0).RotZ(blade * 60).Move(0, .31f, .34f));
        return engine;
    }
}
