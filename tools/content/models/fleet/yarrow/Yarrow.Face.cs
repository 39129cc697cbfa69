using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds Yarrow's radiator, lamps and bumpers.
sealed partial class Yarrow
{
    const float GrilleZ = 3.13f,
        GrilleHalf = .48f,
        GrilleLow = .82f,
        GrilleHigh = 1.80f;
    const float BumperZ = 3.20f,
        BumperY = .54f;

    static readonly Vector3 lampCentre = V3(.87f, 1.30f, 2.90f);

    void BuildFace()
    {
        var grille = new Grille
        {
            Edge = Loop(
                .25f,
                2,
                (-GrilleHalf, GrilleHigh, .05f),
                (GrilleHalf, GrilleHigh, .05f),
                (GrilleHalf, GrilleLow, .03f),
                (-GrilleHalf, GrilleLow, .03f)
            ),
            Depth = (_, _) => GrilleZ,
            Belly = .025f,
            Sag = 0,
            SmileBars = 12,
            UprightBars = 17,
            WingBars = 7,
        };
        Model Shell(Surface metal) =>
            new() { { metal, Box(1.15f, 1.22f, .20f, .07f, 4, .3f).Move(0, 1.32f, GrilleZ - .155f) }, grille.Surround(Surface.Bright) };
        var slot = Body.Slot("grille", V3(0, 1.32f, GrilleZ));
        slot.Old(30, "grilleOld", [Shell(Surface.Alu), grille.BrokenSmile()]);
        slot.New(31, "grilleBars", [Shell(Surface.Bright), grille.Fall()]);
        slot.New(32, "grilleLouvres", [Shell(Surface.Body), Louvres()]);
        slot.New(33, "grilleLattice", [Shell(Surface.Brass), Lattice()]);
        var crown = V3(0, 1.93f, GrilleZ - .15f);
        Body.Slot("crest", crown).New(47, "crestSwallow", Trim.Swallow(default).Scale(1.25f).Move(crown));

        var lamps = Body.Slot("lamps", lampCentre with { X = 0 });
        lamps.Old(35, "lampsOld", [Stalk(Lamps.Bullet(lid: false)), Stalk(Lamps.Bullet(lid: false, dead: true)).Mirror()]);
        LightHeadlamps(lamps.New(36, "lampsSquare", Stalk(SquareLamps()).Both()), lampCentre + V3(0, 0, .1f));
        LightHeadlamps(lamps.New(37, "lampsTwin", Stalk(TwinLamps()).Both()), lampCentre + V3(0, 0, .1f));

        var bumpers = Body.Slot("bumper", V3(0, BumperY, BumperZ));
        bumpers.Old(20, "bumperOld", new Bumper(1.14f, BumperY + .04f, BumperZ, 2.86f, Plate).Dented());
        bumpers.New(21, "bumperSlab", Slab());
        bumpers.New(22, "bumperBullBar", BullBar());
        bumpers.New(23, "bumperWinch", WinchBumper());
    }

    static Model Louvres() =>
        Model.Of(
            Surface.Trim,
            Row(7, i => Box(2 * GrilleHalf - .05f, .105f, .02f, .008f, 1).RotX(-28).Move(0, GrilleLow + .10f + i * .13f, GrilleZ - .005f))
        );

    /// <summary>Builds a lattice of slanted orange rods with a badge in the middle.</summary>
    static Model Lattice()
    {
        const float half = GrilleHalf - .01f;
        Mesh Rod(int i)
        {
            float shift = (i - 4) * half / 2.5f,
                from = MathF.Max(-half, -half - shift),
                to = MathF.Min(half, half - shift);
            return Tube([V3(from, from + shift, 0), V3(to, to + shift, 0)], .013f, 5);
        }

        var centre = V3(0, (GrilleLow + GrilleHigh) / 2, GrilleZ - .02f);
        return [Model.Of(Surface.Amber, Row(9, Rod).Both().Move(centre)), Grille.Badge(default).Scale(1.4f).Move(centre + V3(0, 0, .02f))];
    }

    /// <summary>Sets the left lamp on its arm from the bonnet's side.</summary>
    static Model Stalk(Model lamp)
    {
        lamp.Add(Surface.Bright, Rail(.032f, .07f, V3(-.34f, -.17f, -.05f), V3(0, -.17f, -.05f), V3(0, -.05f, -.05f)));
        return lamp.Move(lampCentre);
    }

    static Model SquareLamps()
    {
        static Mesh Pair(Mesh one) => one.Move(.118f, 0, 0).Both();
        return new()
        {
            { Surface.Bright, Box(.52f, .22f, .20f, .035f, 3).Add(Pair(Box(.225f, .18f, .04f, .018f, 2).Move(0, 0, .095f))) },
            { Surface.Bowl, Pair(Box(.19f, .145f, .03f, .014f, 2).Move(0, 0, .106f)) },
            { Surface.Bulb, Pair(Box(.13f, .09f, .02f, .009f, 1).Move(0, 0, .115f)) },
            { Surface.AmberLit, Box(.24f, .06f, .08f, .025f, 2).Move(.08f, .13f, .03f) },
        };
    }

    static Model TwinLamps() =>
        new()
        {
            Lamps.Eye(shallow: true).Scale(.68f).Move(.125f, 0, .03f).Both(),
            { Surface.Body, Box(.52f, .27f, .22f, .11f, 4).Move(0, 0, -.03f) },
            { Surface.Body, Can(.112f, .12f, 0, 16).Move(.125f, 0, -.04f).Both() },
        };

    /// <summary>Builds a plank across the nose whose ends are swept back.</summary>
    static Mesh Plank(float height, float depth, float rounding) =>
        Box(2.34f, height, depth, rounding, 3, .12f)
            .Warp(p => p with { Z = p.Z - .13f * Smooth(.70f, 1.3f, MathF.Abs(p.X)) - .22f * p.Y - .75f * p.Y * p.Y })
            .Move(0, BumperY, BumperZ - depth / 2);

    Model Mounted(Model bumper)
    {
        bumper.Add(NumberPlate.Of(Plate).Move(0, BumperY - .06f, BumperZ + .02f));
        bumper.Add(Surface.Frame, Box(.09f, .16f, .30f, .01f, 1).Move(.40f, .62f, BumperZ - .22f).Both());
        return bumper;
    }

    /// <summary>Builds a deep polished bumper with a row of small lamps and two guide poles.</summary>
    Model Slab()
    {
        var foot = V3(1.12f, BumperY + .18f, BumperZ - .21f);
        var lamps = Row(3, i => Can(.038f, .05f, .02f, 10).Move(.40f + i * .16f, BumperY - .08f, BumperZ + .01f));
        return Mounted(
            new()
            {
                { Surface.Bright, Plank(.46f, .09f, .035f).Add(Tube([foot, foot + V3(.04f, .85f, 0)], .009f, 5).Both()) },
                { Surface.AmberLit, lamps.Add(Ball(.028f, 8).Move(foot + V3(.04f, .86f, 0))).Both() },
            }
        );
    }

    Model BullBar()
    {
        const float z = BumperZ + .05f;
        var wing = Rail(.03f, .14f, V3(.56f, 1.10f, z), V3(1.10f, 1.10f, z - .12f), V3(1.10f, .60f, z - .16f));
        var bars = Hoop(.045f, .16f, V3(.56f, .46f, z), 1.55f)
            .Add(Row(2, i => Tube([V3(-.56f, .86f + i * .34f, z), V3(.56f, .86f + i * .34f, z)], .03f, 8)));
        return Mounted(Model.Of(Surface.Bright, Plank(.26f, .12f, .04f).Add(bars).Add(wing.Both())));
    }

    Model WinchBumper()
    {
        var drum = V3(0, BumperY + .25f, BumperZ + .04f);
        return Mounted(
            new()
            {
                { Surface.Trim, Plank(.30f, .22f, .03f) },
                { Surface.Alu, Row(7, i => Ring(.075f, .024f, 12, 5).RotY(90).Move(drum + V3((i - 3) * .048f, 0, 0))) },
                { Surface.HoseRed, Box(.12f, .22f, .22f, .04f, 2).Move(drum + V3(.23f, -.01f, -.01f)).Both() },
                { Surface.HoseRed, Ring(.06f, .018f, 12, 6).RotY(90).Move(.42f, BumperY - .04f, BumperZ + .04f).Both() },
                Lamps.Fog().Move(.66f, BumperY + .28f, BumperZ - .08f).Both(),
            }
        );
    }
}
