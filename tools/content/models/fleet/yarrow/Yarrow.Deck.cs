using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds everything behind Yarrow's sleeper.
sealed partial class Yarrow
{
    void BuildDeck()
    {
        Body.Old(
            10,
            "chassis",
            [
                Chassis.Rails(2.95f, Tail, 1.1f, .1f, -1.0f, -2.1f, Tail + .06f),
                Chassis.DriveLine(middle, 1.0f),
                Chassis.DriveLine(rear, middle.Z),
                Model.Of(Surface.Alu, Box(.90f, .02f, .55f, .006f, 1, .2f).Move(0, .92f, -1.33f)),
                Model.Of(Surface.Frame, Box(1.50f, .10f, 1.9f, .02f, 1, .5f).Move(0, .96f, .05f)),
                NumberPlate.Of(Plate).RotY(180).Move(0, .78f, Tail + .01f),
            ]
        );

        var coupling = V3(0, .92f, (middle.Z + rear.Z) / 2);
        Body.Slot("hitch", coupling)
            .New(192, "fifthWheel", [FifthWheel().Move(coupling), AirLine(Surface.HoseRed), AirLine(Surface.HoseBlue).Mirror()]);
        Body.Slot("guards", coupling).New(193, "fendersRear", TandemFender().Both());
        Body.Slot("tail", V3(0, .7f, Tail)).New(194, "flaps", LightBar());
    }

    /// <summary>Builds the coupling plate, a horseshoe that is open behind, on its slide.</summary>
    static Model FifthWheel()
    {
        var plate = new Panel
        {
            Map = p => V3(p.X, 0, -p.Y),
            Roll = .012f,
            Depth = .04f,
            Grid = .16f,
            Facing = Vector3.UnitY,
        };
        (float X, float Y, float R)[] half =
        [
            (.45f, -.44f, .36f),
            (.45f, .20f, .2f),
            (.30f, .50f, .05f),
            (.20f, .50f, .04f),
            (.05f, .12f, .03f),
            (.05f, 0, .04f),
        ];
        var edge = Loop(.1f, 5, [.. half, .. half.Reverse().Select(corner => (-corner.X, corner.Y, corner.R))]);
        return new()
        {
            { Surface.Alu, plate.Build(edge).RotX(-6).Move(0, .22f, 0) },
            {
                Surface.HoseRed,
                Box(.10f, .17f, .36f, .03f).Move(.34f, .10f, .04f).Both().Add(Box(.96f, .04f, .80f, .012f, 1, .3f).Move(0, .01f, 0))
            },
            { Surface.Bright, Rail(.012f, .04f, V3(.40f, .17f, .1f), V3(.56f, .17f, .1f), V3(.56f, .17f, .24f)) },
        };
    }

    /// <summary>Builds the left air line, which hangs in a coil from the sleeper's back wall.</summary>
    static Model AirLine(Surface hose)
    {
        Vector3 from = V3(.24f, 1.92f, SleeperBack),
            to = V3(.28f, .95f, -1.42f);
        return new()
        {
            { hose, Tube(Coil(Spline(6, from, from + V3(.01f, -.10f, -.20f), to + V3(0, .34f, .02f), to), .06f, 11), .016f, 5) },
            { Surface.Brass, Can(.042f, .08f, .01f, 10).Move(from - V3(0, 0, .02f)).Add(Can(.042f, .08f, .01f, 10).RotX(90).Move(to)) },
        };
    }

    /// <summary>Builds one polished fender over both left rear wheels.</summary>
    Model TandemFender()
    {
        const float x = .865f,
            top = 1.11f;
        float from = middle.Z + .50f,
            to = rear.Z - .58f;
        var line = Pipe(.52f, 7, V3(x, .78f, from + .03f), V3(x, top, from - .20f), V3(x, top, to + .14f), V3(x, .66f, to));
        var section = Profile(
            closed: true,
            2,
            (-.32f, -.05f, 0),
            (-.305f, -.05f, 0),
            (-.305f, -.012f, 0),
            (.305f, -.012f, 0),
            (.305f, -.05f, 0),
            (.32f, -.05f, 0),
            (.32f, .004f, .03f),
            (0, .02f, 2),
            (-.32f, .004f, .03f)
        );
        var stays = Row(
            2,
            i => Tube([V3(.42f, .86f, Lerp(from - .05f, to + .08f, i)), V3(1.12f, .86f, Lerp(from - .05f, to + .08f, i))], .02f, 6)
        );
        return new() { { Surface.Alu, Sweep(section, Along(line, Vector3.UnitY), caps: false) }, { Surface.Frame, stays } };
    }

    /// <summary>Builds the polished bars with the tail lamps, and under them the mud flaps with a star each.</summary>
    static Model LightBar()
    {
        const float z = Tail - .01f;
        var star = Round(5, Ops.Plate(.08f, .13f).Move(0, .065f, 0).Warp(p => p with { X = p.X * (1 - p.Y / .135f) })).RotY(180);
        var model = new Model
        {
            {
                Surface.Bright,
                Box(.86f, .19f, .09f, .025f, 2, .3f).Move(.76f, .80f, z).Add(Box(.58f, .06f, .03f, .01f, 1).Move(.87f, .20f, z))
            },
            { Surface.Rubber, Box(.60f, .54f, .018f, .006f, 1, .3f).Move(.87f, .45f, z) },
            { Surface.Canvas, star.Move(.87f, .47f, z - .012f) },
        };
        for (int i = 0; i < 4; i++)
            model.Add(Lamps.Tail(i == 0 ? Surface.Amber : Surface.Red).Move(.47f + i * .195f, .80f, z - .05f));
        return model.Both();
    }
}
