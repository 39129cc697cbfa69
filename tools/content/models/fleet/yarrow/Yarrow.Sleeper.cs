using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds Yarrow's sleeper and what can stand on its roof.
sealed partial class Yarrow
{
    const float SleeperFront = -.12f,
        SleeperBack = -1.02f,
        SleeperSide = 1.10f,
        SleeperLow = 1.0f,
        SleeperTop = 2.74f;
    const float SleeperLength = SleeperFront - SleeperBack,
        SleeperMiddle = (SleeperFront + SleeperBack) / 2;

    void BuildSleeper()
    {
        var slot = Body.Slot("sleeper", V3(0, SleeperLow, SleeperMiddle));
        slot.Old(180, "sleeperOld", OldSleeper());
        slot.New(181, "sleeper", Sleeper()).Sign = new(SleeperMiddle, 1.62f, .70f);

        var roof = V3(0, SleeperTop, SleeperMiddle);
        var top = Body.Slot("top", roof);
        top.New(183, "topLoft", Loft().Move(roof));
        top.New(184, "topWing", Wing().Move(roof));
        top.New(185, "topRack", Rack().Move(roof));
    }

    static Mesh SleeperWalls(float side, float top, float cell) =>
        Box(2 * side, top - SleeperLow, SleeperLength, .10f, 4, cell)
            .Move(0, (top + SleeperLow) / 2, SleeperMiddle)
            .Unfold(p => new(p.Z < SleeperMiddle ? p.Z - MathF.Max(0, side - .06f - MathF.Abs(p.X)) : p.Z, p.Y));

    /// <summary>Builds a dark window in a bright frame that faces +z.</summary>
    static Model Window(float width, float height)
    {
        var pane = new Panel
        {
            Map = p => V3(p.X, p.Y, .006f),
            Roll = 0,
            Grid = .5f,
        };
        var edge = Loop(
            .5f,
            3,
            (-width / 2, -height / 2, .05f),
            (width / 2, -height / 2, .05f),
            (width / 2, height / 2, .05f),
            (-width / 2, height / 2, .05f)
        );
        return new()
        {
            { Surface.Dark, pane.Build(edge) },
            { Surface.Glass, pane.Build(edge).Move(0, 0, .006f) },
            { Surface.Bright, pane.Trim(edge, .028f, .024f, steps: 1) },
        };
    }

    static Model Sleeper()
    {
        const float back = SleeperBack - .06f;
        var handle = Rail(
            .016f,
            .04f,
            V3(.94f, 1.30f, SleeperBack),
            V3(.94f, 1.30f, back),
            V3(.94f, 2.20f, back),
            V3(.94f, 2.20f, SleeperBack)
        );
        var sill = Belt(2 * SleeperSide - .01f, SleeperLength - .01f, .09f, Rect(.03f, .13f, .012f, 1))
            .Move(0, SleeperLow + .06f, SleeperMiddle);
        return new()
        {
            { Surface.Livery, SleeperWalls(SleeperSide, SleeperTop, .28f) },
            { Surface.Bright, sill.Add(handle.Both()) },
            {
                Surface.AmberLit,
                Row(
                        4,
                        i =>
                            Can(.026f, .04f, .012f, 8)
                                .RotY(90)
                                .Move(SleeperSide + .01f, SleeperLow + .06f, SleeperMiddle + (i - 1.5f) * .19f)
                    )
                    .Both()
            },
            Window(.52f, .30f).RotY(90).Move(SleeperSide, 2.30f, SleeperMiddle).Both(),
            Window(.90f, .30f).RotY(180).Move(0, 2.30f, SleeperBack),
        };
    }

    /// <summary>Builds the old sleeper: low, dented, and with a tarpaulin roped over its leaking roof.</summary>
    static Model OldSleeper()
    {
        const float side = .96f,
            top = 2.40f;
        static Vector3 Dented(Vector3 p) =>
            p with
            {
                X = p.X * (1 - .09f * MathF.Exp(-MathF.Pow((p.Z - SleeperMiddle) / .25f, 2) - MathF.Pow((p.Y - 1.45f) / .25f, 2))),
            };
        static Vector3 Creased(Vector3 p) => p with { Y = p.Y + .05f * MathF.Sin(9 * p.Z + 5 * p.X) * Smooth(.1f, -.2f, p.Y) };
        var tarpaulin = Box(2 * side + .04f, .44f, SleeperLength + .04f, .11f, 3, .12f).Warp(Creased).Move(0, top - .19f, SleeperMiddle);
        var ropes = Row(2, i => Hoop(.012f, .12f, V3(side + .028f, SleeperLow + .1f, SleeperMiddle + .5f * i - .25f), top + .038f));
        return new()
        {
            { Surface.Livery, SleeperWalls(side, top, .15f).Warp(Dented) },
            { Surface.ClothTeal, tarpaulin },
            { Surface.Canvas, ropes },
        };
    }

    /// <summary>Builds a raised roof with two skylights in its slanted front.</summary>
    static Model Loft()
    {
        const float slope = .62f,
            height = .52f;
        var roof = Box(2 * SleeperSide - .06f, height + .1f, SleeperLength - .03f, .10f, 4, .25f)
            .Warp(p => p with { Z = p.Z - slope * (p.Y + height / 2) * Math.Clamp(p.Z / .5f + .4f, 0, 1) })
            .Move(0, height / 2 - .05f, 0);
        var skylight = Window(.66f, .22f).RotX(-MathF.Atan(slope) / Deg).Move(.44f, .22f, SleeperLength / 2 - .015f - slope * .27f);
        return [Model.Of(Surface.Roof, roof), skylight.Both()];
    }

    static Model Wing() =>
        new()
        {
            {
                Surface.Trim,
                Sweep(Circle(.04f, 12, .27f), Along([V3(-.92f, 0, 0), V3(.92f, 0, 0)], Vector3.UnitY)).RotX(14).Move(0, .40f, -.10f)
            },
            { Surface.Amber, Box(.05f, .52f, .46f, .024f, 2).Warp(p => p with { Z = p.Z - .42f * p.Y }).Move(.92f, .24f, -.02f).Both() },
            { Surface.AmberLit, Row(7, i => Ball(.032f, 8).Move((i - 3) * .25f, .345f, .16f)) },
        };

    /// <summary>Builds a rack with a suitcase, a spare tyre and a rolled tent.</summary>
    static Model Rack()
    {
        var posts = Row(2, i => Tube([V3(.90f, -.02f, .5f * i - .25f), V3(.90f, .20f, .5f * i - .25f)], .016f, 6)).Both();
        return new()
        {
            { Surface.Bright, Belt(1.80f, .72f, .09f, Circle(.018f, 6)).Move(0, .20f, 0).Add(posts) },
            { Surface.Bread, Box(.52f, .30f, .56f, .045f, 3).Move(.56f, .15f, 0) },
            { Surface.Black, Row(2, i => Box(.54f, .315f, .04f, .045f, 2).Move(.56f, .15f, .3f * i - .15f)) },
            { Surface.Rubber, Ring(.20f, .095f, 18, 8).RotX(90).Move(-.02f, .095f, 0) },
            { Surface.ClothRed, Can(.19f, .62f, .06f, 14).Move(-.60f, .19f, 0) },
        };
    }
}
