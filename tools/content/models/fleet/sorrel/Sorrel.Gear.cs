using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the fire brigade's gear: ladders, hose reels, suction hoses, buckets and axes.
sealed partial class Sorrel
{
    /// <summary>The ladder rests at this height.</summary>
    const float LadderFoot = 2.76f;

    void BuildLadders()
    {
        var rest = V3(0, LadderFoot, -.75f);
        var slot = Body.Slot("ladder", rest);
        slot.Old(164, "ladderOld", RottenLadder().Move(rest));
        slot.New(165, "ladderWooden", WoodenLadder().Move(rest)).IsOftenOff = true;
        slot.New(166, "ladderTruss", TrussLadder().Move(rest));
        slot.New(167, "ladderHooks", HookLadder().Move(rest));
    }

    /// <summary>Builds one section that lies along z on the origin.</summary>
    static Model Section(Surface rails, Surface rungs, float length, float half, params int[] lost)
    {
        int count = (int)(length / .28f);
        var steps = Row(
            count,
            i =>
                lost.Contains(i)
                    ? new()
                    : Tube([V3(-half, 0, 0), V3(half, 0, 0)], .02f, 6).Move(0, .055f, (i + .5f) * length / count - length / 2)
        );
        return new() { { rails, Box(.045f, .11f, length, .012f, 1, .5f).Move(half, .055f, 0).Both() }, { rungs, steps } };
    }

    static Model RottenLadder() =>
        Section(Surface.Varnish, Surface.Varnish, 4.2f, .28f, 1, 2, 5, 8, 9, 12)
            .Warp(p => p - V3(0, .30f * MathF.Pow(MathF.Max(0, p.Z - 1.25f), 2) + .8f * MathF.Pow(MathF.Min(0, p.Z + 1.7f), 2), 0));

    static Model WoodenLadder() =>
        new()
        {
            Section(Surface.Varnish, Surface.Varnish, 4.3f, .31f),
            Section(Surface.Varnish, Surface.Varnish, 4.0f, .25f).Move(0, .125f, .40f),
            { Surface.Brass, Row(3, i => Box(.125f, .26f, .08f, .012f, 1).Move(.28f, .118f, (i - 1) * 1.55f + .25f)).Both() },
        };

    /// <summary>Builds a light-alloy ladder with latticed hand rails.</summary>
    static Model TrussLadder()
    {
        const int bays = 10;
        Vector3 Knot(int i) => V3(.31f, i % 2 == 0 ? .08f : .36f, Lerp(-2.1f, 2.2f, (float)i / bays));
        var lattice = Row(bays, i => Tube([Knot(i), Knot(i + 1)], .016f, 6)).Add(Tube([Knot(1), Knot(bays - 1)], .024f, 8));
        return new() { Section(Surface.Alu, Surface.Alu, 4.5f, .31f).Move(0, 0, .05f), { Surface.Trim, lattice.Both() } };
    }

    /// <summary>Builds a red ladder with two hooks for window sills in front, and wheels to push it on behind.</summary>
    static Model HookLadder()
    {
        var hook = Rail(.028f, .16f, V3(.28f, .08f, 1.85f), V3(.28f, .10f, 2.25f), V3(.28f, .46f, 2.25f), V3(.28f, .46f, 1.85f));
        return new()
        {
            Section(Surface.HoseRed, Surface.Trim, 4.2f, .28f),
            { Surface.Bright, hook.Both() },
            SpokedWheel(.26f, 8).Move(.36f, .055f, -2.0f).Both(),
        };
    }

    /// <summary>Builds a cart wheel whose axle lies along x.</summary>
    static Model SpokedWheel(float radius, int spokes) =>
        new Model
        {
            { Surface.Iron, Ring(radius, .018f, 28, 6, .014f) },
            { Surface.HoseRed, Ring(radius - .03f, .022f, 28, 4) },
            { Surface.Varnish, Round(spokes, Tube([V3(0, .04f, 0), V3(0, radius - .03f, 0)], .016f, 5)) },
            { Surface.Brass, Can(.06f, .14f, .02f, 10) },
        }.RotY(90);

    void BuildReels()
    {
        var slot = Body.Slot("reel", V3(0, 1.4f, Tail - .25f));
        slot.New(171, "reelTwins", TwinReels());
        slot.New(172, "reelCart", ReelCart());
        slot.New(173, "reelRolls", HoseRolls());
    }

    /// <summary>Builds the outer turns of a hose on a drum whose axle lies along x.</summary>
    static Mesh Windings(float radius, float width)
    {
        int turns = (int)(width / .07f);
        float pitch = width / turns;
        return Row(
                turns,
                i =>
                    Lathe(18, 1, (radius - .03f, 0, 0), (radius + .015f, pitch / 2, .03f), (radius - .03f, pitch, 0))
                        .Move(0, 0, i * pitch - width / 2)
            )
            .RotY(90);
    }

    /// <summary>Builds a nozzle that hangs down from the origin.</summary>
    static Mesh Nozzle() =>
        Lathe(10, 1, (0, 0, 0), (.045f, 0, 0), (.045f, .07f, 0), (.034f, .08f, 0), (.018f, .30f, 0), (0, .30f, 0)).RotX(90);

    static Model TwinReels()
    {
        var hub = V3(.42f, 1.62f, Tail - .34f);
        var end = hub + V3(.12f, -.44f, -.24f);
        var flanges = Row(2, i => Can(.31f, .03f, .012f, 24).RotY(90).Move(hub + V3(.56f * i - .28f, 0, 0)));
        var arms = Row(2, i => Box(.03f, .10f, .40f, .01f, 1).Move(hub + V3(.62f * i - .31f, 0, .15f)));
        return new Model
        {
            { Surface.Trim, flanges },
            { Surface.Bright, arms },
            { Surface.ClothYellow, Windings(.24f, .53f).Move(hub).Add(Tube([end with { Y = hub.Y }, end], .03f, 8)) },
            { Surface.Brass, Nozzle().Move(end) },
        }.Both();
    }

    /// <summary>Builds one wide reel between two cart wheels, which the crew unhooks and runs with.</summary>
    static Model ReelCart()
    {
        var hub = V3(0, 1.30f, Tail - .56f);
        var handle = Rail(.02f, .1f, hub + V3(.47f, 0, 0), V3(.47f, 2.0f, Tail - .06f), V3(-.47f, 2.0f, Tail - .06f), hub - V3(.47f, 0, 0));
        return new()
        {
            SpokedWheel(.54f, 12).Move(hub + V3(.56f, 0, 0)).Both(),
            { Surface.Canvas, Windings(.30f, .84f).Move(hub) },
            { Surface.HoseRed, Can(.35f, .025f, .01f, 22).RotY(90).Move(hub + V3(.43f, 0, 0)).Both() },
            { Surface.Bright, handle.Add(Tube([hub + V3(.47f, 0, 0), V3(.47f, .66f, Tail - .2f)], .02f, 6).Both()) },
        };
    }

    /// <summary>Builds six rolled hoses on the back wall, each with its coupling in the middle.</summary>
    static Model HoseRolls()
    {
        Surface[] hoses = [Surface.Canvas, Surface.HoseBlue, Surface.ClothYellow];
        var roll = Row(
            4,
            i =>
                Lathe(
                    18,
                    1,
                    (.25f - i * .048f, i == 0 ? 0 : .10f, 0),
                    (.25f - i * .048f, .13f, .015f),
                    (.205f - i * .048f, .13f, .015f),
                    (.202f - i * .048f, .10f, 0)
                )
        );
        var model = new Model();
        for (int i = 0; i < 6; i++)
        {
            var at = V3((i % 3 - 1) * .56f, i < 3 ? 1.68f : 1.0f, Tail - .01f);
            model.Add(hoses[(i + i / 3) % 3], roll.Copy().RotY(180).Move(at));
            model.Add(Surface.Brass, Can(.062f, .17f, .012f, 10).Move(at - V3(0, 0, .085f)));
        }
        return model;
    }

    void BuildGear()
    {
        var wall = cab.Side(-.22f, 1.2f);
        var axe = new Model
        {
            { Surface.Varnish, Box(.035f, .78f, .045f, .015f, 2) },
            { Surface.Alu, Box(.03f, .08f, .27f, .008f, 1, .1f).Warp(p => V3(p.X, p.Y * (1 + 5.5f * p.Z), p.Z)).Move(0, .33f, .02f) },
        };
        var extinguisher = new Model
        {
            {
                Surface.ClothYellow,
                Lathe(14, 3, (0, 0, 0), (.085f, 0, .015f), (.085f, .50f, .07f), (.025f, .52f, 0), (.03f, .58f, .01f), (0, .58f, 0))
                    .RotX(-90)
            },
            { Surface.Rubber, Tube(Spline(3, V3(0, .56f, 0), V3(.02f, .53f, .10f), V3(.02f, .22f, .105f)), .013f, 5) },
        };
        Model gear =
        [
            axe.Move(wall + V3(.025f, .04f, .13f)),
            extinguisher.Move(1.115f, .645f, -.38f),
            SuctionHose().Move(.84f, BodyTop + .085f, BodyMiddle),
            Buckets(),
        ];
        Body.Slot("gear", V3(0, 1.8f, -1)).New(175, "gear", gear.Both());
    }

    static Model SuctionHose()
    {
        const int ribs = 12;
        const float length = 1.56f;
        var rib = Lathe(10, 1, (.058f, 0, 0), (.078f, length / ribs / 2, 0), (.058f, length / ribs, 0));
        return new()
        {
            { Surface.Rubber, Row(ribs, i => rib.Copy().Move(0, 0, length * i / ribs - length / 2)) },
            { Surface.Brass, Row(2, i => Can(.078f, .10f, .012f, 10).Move(0, 0, (i - .5f) * (length + .08f))) },
        };
    }

    static Model Buckets()
    {
        var pail = Lathe(12, 1, (0, 0, 0), (.085f, 0, 0), (.12f, .25f, 0), (.108f, .25f, 0), (.085f, .06f, 0), (0, .06f, 0)).RotX(-90);
        var bail = Tube(Spline(3, V3(0, .24f, -.115f), V3(0, .34f, -.06f), V3(0, .34f, .06f), V3(0, .24f, .115f)), .008f, 4);
        Mesh Three(Mesh one) => Row(3, i => one.Copy().Move(.60f, BodyTop + .012f, BodyMiddle + (i - 1) * .36f));
        return new() { { Surface.ClothYellow, Three(pail) }, { Surface.Bright, Three(bail) } };
    }
}
