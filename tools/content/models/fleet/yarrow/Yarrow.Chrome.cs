using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds the chrome along Yarrow's left side: stacks, air cleaner, tank and steps.
sealed partial class Yarrow
{
    const float StackTop = 3.46f;

    static readonly Vector3 stackFoot = V3(1.03f, .98f, .03f);

    void BuildStacks()
    {
        var slot = Body.Slot("stacks", stackFoot with { X = 0 });
        slot.Old(14, "exhaustOld", Exhaust.Stack(stackFoot, 1.3f, .7f, 2.75f));
        slot.New(186, "stacksShielded", ShieldedStack().Both());
        slot.New(187, "stacksCurved", CurvedStack().Both());
        slot.New(188, "stacksTriple", TripleStack().Both());

        var cleaner = V3(.86f, 1.64f, 1.42f);
        Body.Slot("cleaners", cleaner with { X = 0 }).New(189, "airCleaners", AirCleaner().Move(cleaner).Both());
    }

    /// <summary>Builds an upright pipe from the elbow under the cab, cut off at a slant.</summary>
    static Model MitredPipe(Vector3 foot, float radius, float top)
    {
        Vector3 Mitred(Vector3 p) => p with { Y = p.Y - 1.2f * (p.Z - foot.Z) * Smooth(top - .4f, top - .2f, p.Y) };
        var end = foot with { Y = top };
        var pipe = Tube([.. Pipe(.14f, 4, foot - V3(.45f, .06f, 0), foot - V3(0, .06f, 0), end - V3(0, .42f, 0)), end], radius, 14);
        return new Model { { Surface.Bright, pipe }, { Surface.Dark, Tube([end, end + V3(0, .004f, 0)], radius - .01f, 12) } }.Warp(Mitred);
    }

    static Model ShieldedStack()
    {
        var model = MitredPipe(stackFoot, .082f, StackTop - .08f);
        var shield = stackFoot with { Y = 1.85f };
        model.Add(Surface.Alu, Can(.125f, 1.25f, .02f, 18).RotX(-90).Move(shield));
        model.Add(
            Surface.Black,
            Row(36, i => Ops.Plate(.028f, .08f).Move(0, 0, .127f).RotY(10 + i % 4 * 38).Move(shield + V3(0, (i / 4 - 4) * .128f, 0)))
        );
        return model;
    }

    static Model CurvedStack()
    {
        var top = stackFoot with { Y = StackTop - .12f };
        var line = Pipe(.30f, 6, stackFoot - V3(.50f, .06f, 0), stackFoot - V3(0, .06f, 0), top, top + V3(.10f, .04f, -.46f));
        return new()
        {
            { Surface.Bright, Tube(line, .105f, 16) },
            { Surface.Dark, Tube([line[^1], line[^1] + Vector3.Normalize(line[^1] - line[^2]) * .004f], .094f, 14) },
            { Surface.Brass, Row(3, i => Can(.113f, .06f, .008f, 16).RotX(-90).Move(stackFoot with { Y = 1.40f + i * .62f })) },
        };
    }

    /// <summary>Builds three thin pipes of rising length, like those of an organ, on a painted silencer.</summary>
    static Model TripleStack()
    {
        var model = Model.Of(Surface.Trim, Box(.34f, .62f, .20f, .07f, 3).Move(stackFoot with { X = 1.055f, Y = 1.32f }));
        for (int i = 0; i < 3; i++)
            model.Add(MitredPipe(stackFoot with { X = .95f + i * .105f }, .047f, StackTop - .05f - i * .32f));
        return model;
    }

    static Model AirCleaner()
    {
        var can = Lathe(20, 3, (0, -.36f, 0), (.18f, -.36f, .04f), (.18f, .22f, 0), (.195f, .22f, 0), (.195f, .31f, .03f), (0, .37f, 0))
            .RotX(-90);
        return new()
        {
            { Surface.Bright, can.Add(Tube([V3(0, .08f, 0), V3(-.26f, .08f, .04f)], .08f, 10)) },
            { Surface.Black, Row(21, i => Ops.Plate(.032f, .11f).Move(0, 0, .183f).RotY(i % 7 * 24 - 10).Move(0, .11f - i / 7 * .15f, 0)) },
        };
    }

    void BuildTanks()
    {
        var at = V3(.86f, .66f, -.56f);
        var slot = Body.Slot("tanks", at with { X = 0 });
        slot.Old(190, "tanksOld", Model.Of(Surface.Iron, Box(.44f, .40f, .62f, .04f, 2, .2f).RotX(6).Move(at - V3(.12f, 0, 0)).Both()));
        Model side = [Chassis.Tank(at, .88f), Steps()];
        slot.New(191, "tanks", side.Both());
    }

    /// <summary>Builds the battery box under the door, whose two treads lead up to the cab.</summary>
    static Model Steps() =>
        new()
        {
            { Surface.Body, Box(.50f, .44f, .96f, .035f, 2, .3f).Move(.72f, .68f, .70f) },
            { Surface.Bright, Row(2, i => Box(.22f, .035f, .92f, .012f, 1, .3f).Move(1.05f - i * .08f, .47f + i * .40f, .70f)) },
            { Surface.AmberLit, Row(5, i => Can(.026f, .04f, .012f, 8).RotY(90).Move(.97f, .70f, .70f + (i - 2) * .17f)) },
        };
}
