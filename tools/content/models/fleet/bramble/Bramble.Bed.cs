using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds Bramble's bed, the tail and what is under them.
sealed partial class Bramble
{
    const float BedFront = -.70f,
        Tail = -2.56f,
        BedSide = .70f,
        BedFloor = .87f,
        BedRail = 1.35f;
    const float BedLength = BedFront - Tail,
        BedMiddle = (BedFront + Tail) / 2;

    void BuildBed()
    {
        var frame = Box(.05f, .30f, BedLength, .015f, 1, .35f)
            .Move(BedSide, .73f, BedMiddle)
            .Add(Box(.11f, .05f, BedLength + .04f, .024f, 3).Move(BedSide + .015f, BedRail, BedMiddle))
            .Add(Row(2, i => Box(.085f, .76f, .085f, .02f, 2, .3f).Move(BedSide + .005f, .97f, Lerp(BedFront - .03f, Tail + .03f, i))))
            .Both()
            .Add(Box(2 * BedSide, .05f, .08f, .024f, 3).Move(0, BedRail, BedFront - .03f))
            .Add(Box(2 * BedSide, .30f, .05f, .02f, 2, .35f).Move(0, .715f, Tail + .02f));
        Body.Old(18, "bed", [Model.Of(Surface.Body, frame), NumberPlate.Of(Plate).Scale(.85f).RotY(180).Move(0, .72f, Tail - .012f)]);

        var boards = Body.Slot("boards", V3(0, BedFloor, BedMiddle));
        boards.Old(141, "boardsOld", Boards(isRotten: true));
        boards.New(142, "boards", Boards(isRotten: false));
        Body.Slot("tailgate", V3(0, BedFloor, Tail)).New(143, "tailgate", Tailgate());

        var top = Body.Slot("rack", V3(0, BedRail, BedMiddle));
        top.New(145, "rackStakes", Stakes());
        top.New(146, "rackRollBar", RollBar());
        top.New(147, "rackCanopy", Canopy());
    }

    /// <summary>Builds the boards of floor and walls. Of the rotten ones some are gone, and the upper ones have slipped.</summary>
    static Model Boards(bool isRotten)
    {
        const float wide = .224f;
        var wood = isRotten ? Surface.Wood : Surface.Varnish;
        var model = new Model();
        for (int i = 0; i < 6; i++)
        {
            float x = (i - 2.5f) * wide,
                length = isRotten && i % 3 == 1 ? .6f : BedLength - .04f;
            model.Add(wood, Box(wide - .02f, .03f, length, .006f, 1, .4f).Move(x, BedFloor - .015f, BedFront - length / 2));
            if (i > 0 && !isRotten)
                model.Add(
                    Surface.Bright,
                    Tube([V3(x - wide / 2, BedFloor - .006f, BedFront), V3(x - wide / 2, BedFloor - .006f, Tail)], .014f, 6)
                );
        }
        for (int row = 0; row < 3; row++)
        {
            float y = .955f + row * .148f;
            bool isBroken = isRotten && row == 2;
            var side = isBroken
                ? Box(.035f, .11f, .95f, .008f, 1, .4f).RotX(-6).Move(BedSide, y - .02f, BedMiddle + .40f)
                : Box(.035f, .138f, BedLength - .1f, .008f, 1, .3f).Move(BedSide, y, BedMiddle);
            model.Add(wood, side.Both().Add(Box(2 * BedSide - .06f, .138f, .035f, .008f, 1, .4f).Move(0, y, BedFront - .03f)));
        }
        if (!isRotten)
            model.Add(
                Surface.Bright,
                Row(2, i => Box(.055f, .44f, .04f, .008f, 1).Move(BedSide, 1.11f, BedMiddle + .66f - 1.28f * i)).Both()
            );
        return model;
    }

    /// <summary>Builds the tailgate: boards in a painted frame, with a badge and two chains.</summary>
    static Model Tailgate()
    {
        const float half = BedSide - .045f;
        var frame = Row(2, i => Can(.034f, 2 * half, .012f, 10).RotY(90).Move(0, Lerp(BedFloor + .03f, BedRail - .01f, i), Tail))
            .Add(Box(.07f, .44f, .055f, .015f, 2).Move(half - .035f, 1.12f, Tail).Both());
        var chain = Spline(
            3,
            V3(BedSide, 1.28f, Tail - .03f),
            V3(BedSide - .05f, 1.08f, Tail - .04f),
            V3(half - .05f, 1.26f, Tail - .035f)
        );
        return new()
        {
            { Surface.Body, frame },
            { Surface.Varnish, Row(3, i => Box(2 * half - .1f, .125f, .03f, .008f, 1, .4f).Move(0, .988f + i * .132f, Tail)) },
            { Surface.Bright, Tube(chain, .009f, 5).Both() },
            Grille.Badge(default).Scale(1.3f).RotY(180).Move(0, 1.12f, Tail - .02f),
        };
    }

    /// <summary>Builds the wooden rails that make room for a tall load.</summary>
    static Model Stakes()
    {
        var stakes = Row(4, i => Box(.045f, .46f, .06f, .01f, 1).Move(BedSide, BedRail + .24f, Lerp(BedFront - .12f, Tail + .12f, i / 3f)));
        var rails = Row(
            2,
            i => Box(.028f, .11f, BedLength - .04f, .01f, 1, .5f).Move(BedSide + .036f, BedRail + .18f + i * .20f, BedMiddle)
        );
        return new() { { Surface.Trim, stakes.Both() }, { Surface.Varnish, rails.Both() } };
    }

    /// <summary>Builds a braced roll bar with four spot lamps, and a hand rail on each side.</summary>
    static Model RollBar()
    {
        const float top = 2.08f,
            z = BedFront - .12f;
        var brace = Rail(.036f, .1f, V3(.56f, top - .01f, z), V3(BedSide, top - .22f, z - .30f), V3(BedSide, BedRail, z - .85f));
        var rail = Rail(
            .018f,
            .06f,
            V3(BedSide, BedRail, -1.80f),
            V3(BedSide, 1.47f, -1.84f),
            V3(BedSide, 1.47f, -2.42f),
            V3(BedSide, BedRail, -2.46f)
        );
        var model = Model.Of(Surface.Bright, Hoop(.042f, .20f, V3(BedSide, BedRail, z), top).Add(brace.Add(rail).Both()));
        for (int i = 0; i < 4; i++)
            model.Add(Lamps.Spot().Move((i - 1.5f) * .27f, top + .092f, z + .02f));
        return model;
    }

    /// <summary>Builds a market stall's striped roof on two hoops.</summary>
    static Model Canopy()
    {
        const int stripes = 9;
        const float top = 2.16f,
            wide = (BedLength + .04f) / stripes;
        var section = Profile(
            closed: true,
            3,
            (-.80f, -.16f, 0),
            (-.785f, -.16f, 0),
            (-.785f, -.015f, .03f),
            (0, .14f, 1),
            (.785f, -.015f, .03f),
            (.785f, -.16f, 0),
            (.80f, -.16f, 0),
            (.80f, 0, .04f),
            (0, .16f, 1),
            (-.80f, 0, .04f)
        );
        // The hoops follow the cloth from the eaves to the ridge, because it lies on them.
        Mesh Arch(float z)
        {
            var foot = V3(BedSide, BedRail, z);
            var eave = foot with { Y = top - .018f };
            var ridge = V3(.20f, top + .077f, z);
            return Rail(.026f, .05f, foot, eave, ridge, OtherSide(ridge), OtherSide(eave), OtherSide(foot));
        }

        var model = Model.Of(Surface.Varnish, Row(2, i => Arch(Lerp(BedFront - .06f, Tail + .06f, i))));
        for (int i = 0; i < stripes; i++)
        {
            float z = BedFront + .02f - (i + .5f) * wide;
            var ends = new[] { z - wide / 2, z + wide / 2 }.Select(end => new Frame(V3(0, top, end), V3(1, 0, 0), V3(0, 1, 0)));
            var scallop = Can(wide / 2, .012f, 0, 12).RotY(90).Move(.7925f, top - .15f, z).Both();
            model.Add(i % 2 == 0 ? Surface.ClothRed : Surface.Canvas, Sweep(section, [.. ends], caps: false).Add(scallop));
        }
        return model;
    }

    void BuildTail()
    {
        var spare = Ring(.24f, .10f, 20, 8).RotX(90).Move(0, .50f, Tail + .42f);
        Body.Old(
            10,
            "chassis",
            new()
            {
                Chassis
                    .Rails(2.2f, Tail + .06f, .7f, -.6f, Tail + .12f)
                    .Move(0, -.12f, 0)
                    .Warp(p => p with { Y = .66f + (p.Y - .66f) * .6f }),
                Chassis.DriveLine(rear, .4f),
                { Surface.Rubber, spare },
                { Surface.Rims, Can(.17f, .12f, .03f, 14).RotX(90).Move(0, .49f, Tail + .42f) },
                { Surface.Dark, Box(1.66f, .04f, 1.45f, .01f, 1, .5f).Move(0, .51f, .10f) },
            }
        );

        var lamp = rearWing.Behind(.87f, .76f);
        var rail = Rail(
            .05f,
            .16f,
            V3(1.02f, .48f, -2.30f),
            V3(.98f, .48f, Tail - .11f),
            V3(-.98f, .48f, Tail - .11f),
            V3(-1.02f, .48f, -2.30f)
        );
        var pod = Lathe(16, 3, (0, -.30f, 0), (.075f, -.12f, .2f), (.082f, .10f, .01f), (.066f, .105f, 0)).RotY(180);
        var glass = Lathe(16, 3, (.068f, .10f, 0), (.05f, .16f, .08f), (0, .21f, 0)).RotY(180);
        Body.Slot("tail", V3(0, .6f, Tail))
            .New(
                144,
                "tailLamps",
                new()
                {
                    { Surface.Bright, rail.Add(pod.Move(lamp).Add(Box(.075f, .28f, .09f, .035f, 3).Move(.42f, .52f, Tail - .15f)).Both()) },
                    { Surface.Red, glass.Move(lamp).Both() },
                    { Surface.Frame, Box(.06f, .07f, .30f, .01f, 1).RotX(-18).Move(.42f, .53f, Tail + .02f).Both() },
                }
            );
    }
}
