using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds what makes Bramble a hot rod: the intakes that stand out of the bonnet, and the side pipes.
sealed partial class Bramble
{
    void BuildEngines()
    {
        var foot = bonnet.Above(0, 1.62f);
        var slot = Body.Slot("intake", foot);
        slot.New(150, "intakeBlower", Blower().Move(foot));
        slot.New(151, "intakeTrumpets", Trumpets().Move(foot));
        slot.New(152, "intakeScoop", Scoop().Move(foot));
        Body.Slot("pipes", V3(0, .52f, 0)).New(153, "sidePipes", SidePipe().Both());
    }

    /// <summary>Builds the bright edge of the hole in the bonnet.</summary>
    static Model Hole() =>
        new()
        {
            { Surface.Bright, Box(.46f, .08f, .68f, .035f, 2).Move(0, -.02f, 0) },
            { Surface.Dark, Box(.40f, .02f, .62f, .008f, 1).Move(0, .014f, 0) },
        };

    /// <summary>Builds a ribbed supercharger with its belt, and a scoop with three red flaps.</summary>
    static Model Blower()
    {
        var flap = Lathe(12, 1, (.046f, 0, 0), (0, 0, 0));
        return new()
        {
            Hole(),
            { Surface.Alu, Box(.30f, .17f, .44f, .06f, 3).Move(0, .10f, -.03f) },
            { Surface.Bright, Row(6, i => Box(.325f, .185f, .018f, .008f, 1).Move(0, .10f, -.18f + i * .06f)) },
            { Surface.Rubber, Box(.15f, .20f, .05f, .024f, 2).Move(0, .07f, .24f) },
            { Surface.Bright, Can(.062f, .08f, .01f, 14).Move(0, .11f, .245f) },
            { Surface.Bright, Box(.37f, .14f, .40f, .06f, 3).Warp(p => p with { X = p.X * (.9f + .6f * p.Z) }).Move(0, .265f, .02f) },
            { Surface.Black, Row(3, i => Can(.055f, .08f, .004f, 12).Move((i - 1) * .112f, .265f, .20f)) },
            { Surface.HoseRed, Row(3, i => flap.Copy().Move((i - 1) * .112f, .265f, .243f)) },
        };
    }

    /// <summary>Builds eight brass trumpets that lean outwards from a red manifold.</summary>
    static Model Trumpets()
    {
        var trumpet = Lathe(12, 2, (.034f, 0, 0), (.034f, .17f, .1f), (.064f, .25f, 0), (.056f, .252f, 0), (.028f, .19f, 0)).RotX(-90);
        var throat = Lathe(8, 1, (.036f, .20f, 0), (0, .20f, 0)).RotX(-90);
        Mesh Eight(Mesh one) => Row(4, i => one.Copy().RotZ(-13).Move(.075f, .07f, (i - 1.5f) * .14f)).Both();
        return new()
        {
            Hole(),
            { Surface.HoseRed, Box(.32f, .10f, .58f, .04f, 2).Move(0, .05f, 0) },
            { Surface.Brass, Eight(trumpet) },
            { Surface.Dark, Eight(throat) },
        };
    }

    /// <summary>Builds a low painted scoop with a barred mouth.</summary>
    static Model Scoop()
    {
        static Vector3 Tapered(Vector3 p) => V3(p.X * (.86f + .36f * p.Z), p.Y - .13f * Smooth(.3f, -.5f, p.Z), p.Z);
        return new()
        {
            { Surface.Trim, Box(.56f, .24f, .80f, .08f, 4, .16f).Warp(Tapered).Move(0, .04f, 0) },
            { Surface.Dark, Box(.42f, .10f, .05f, .022f, 2).Move(0, .06f, .385f) },
            { Surface.Bright, Row(5, i => Box(.018f, .11f, .04f, .008f, 1).Move((i - 2) * .08f, .06f, .405f)) },
        };
    }

    /// <summary>Builds the left pipe along the running board, which three headers feed from behind the front wheel.</summary>
    Model SidePipe()
    {
        const float x = 1.15f,
            y = .47f;
        var model = Exhaust.SidePipe(x, y, .72f, -.86f);
        for (int i = 0; i < 3; i++)
        {
            var port = frontWing.Side(1.09f - i * .115f, .84f - i * .035f);
            var bend = V3(x - .01f, port.Y - .05f, port.Z - .09f);
            model.Add(Surface.Bright, Tube(Spline(4, port - V3(.05f, 0, 0), bend, V3(x, y + .02f, .60f - i * .10f)), .033f, 8));
        }
        return model;
    }
}
