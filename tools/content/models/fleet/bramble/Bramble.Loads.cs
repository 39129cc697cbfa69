using System.Numerics;
using static Pelvane.Content.Models.Fittings;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file builds what Bramble carries. Loads are drawn round the middle of the bed's floor.
sealed partial class Bramble
{
    const float CrateHeight = .29f;

    void BuildLoads()
    {
        var floor = V3(0, BedFloor, BedMiddle);
        var slot = Body.Slot("load", floor);
        slot.Old(140, "cratesOld", OldCrates().Move(floor));
        slot.New(155, "loadApples", Apples().Move(floor)).IsOftenOff = true;
        slot.New(156, "loadPumpkins", Pumpkins().Move(floor));
        slot.New(157, "loadBarrels", Barrels().Move(floor));
    }

    /// <summary>Builds a slatted crate that stands on the origin.</summary>
    static Mesh Crate()
    {
        var wall = Row(2, i => Box(.56f, .105f, .016f, 0).Move(0, .07f + i * .15f, .25f));
        var end = Row(2, i => Box(.016f, .105f, .48f, 0).Move(.272f, .07f + i * .15f, 0));
        var post = Row(2, i => Box(.04f, CrateHeight, .04f, 0).Move(.243f, CrateHeight / 2, .44f * i - .22f));
        return wall.Add(wall.Copy().RotY(180)).Add(end.Add(post).Both()).Add(Box(.52f, .016f, .48f, 0).Move(0, .02f, 0));
    }

    static Model OldCrates() =>
        Model.Of(
            Surface.Wood,
            Row(2, i => Crate().RotY(9 - 22 * i).Move(.30f - .62f * i, 0, .52f))
                .Add(Row(2, i => Crate().RotY(16 * i - 12).Move(.28f - .60f * i, CrateHeight, .50f)))
                .Add(Crate().RotY(28).Move(.02f, 2 * CrateHeight, .48f))
                .Add(Row(2, i => Crate().RotY(14 - 30 * i).Move(.26f, CrateHeight * i, -.22f)))
                .Add(Crate().RotX(-14).RotY(8).Move(.22f, 2 * CrateHeight + .05f, -.18f))
                .Add(Crate().RotX(90).RotY(-20).Move(-.30f, .26f, -.55f))
        );

    /// <summary>Builds stacks of crates, of which the upper ones are heaped with red and yellow apples.</summary>
    static Model Apples()
    {
        var model = new Model();
        for (int stack = 0; stack < 6; stack++)
        {
            int row = stack / 2,
                high = row == 0 ? 3 : 2;
            var foot = V3(stack % 2 * .60f - .30f, 0, .56f - row * .56f);
            var top = foot + V3(0, high * CrateHeight, 0);
            var fruit = stack is 1 or 2 or 5 ? Surface.HoseRed : Surface.ClothYellow;
            model.Add(Surface.Bread, Row(high, level => Crate().Move(foot + V3(0, level * CrateHeight, 0))));
            model.Add(fruit, Box(.50f, .20f, .46f, 0).Move(top - V3(0, .15f, 0)));
            Vector3 Place(int i) => V3((i % 3 - 1) * .165f, (i * 5 + stack) % 4 * .012f + (i == 4 ? .04f : -.02f), (i / 3 - 1) * .15f);
            model.Add(fruit, Row(9, i => Ball(.085f, 8).Move(top + Place(i))));
        }
        return model;
    }

    /// <summary>Builds ribbed pumpkins on a bed of straw.</summary>
    static Model Pumpkins()
    {
        static Vector3 Ribbed(Vector3 p)
        {
            float rib = 1 + .05f * MathF.Cos(6 * MathF.Atan2(p.X, p.Z)) * Smooth(0, .3f, new Vector2(p.X, p.Z).Length());
            return V3(p.X * rib, p.Y * .78f, p.Z * rib);
        }

        (float X, float Y, float Z, float Size)[] heap =
        [
            (.33f, .53f, .55f, .30f),
            (-.31f, .52f, .52f, .28f),
            (.36f, .50f, -.02f, .25f),
            (-.30f, .54f, -.08f, .31f),
            (.28f, .53f, -.56f, .29f),
            (-.35f, .48f, -.62f, .22f),
            (.02f, .79f, .26f, .25f),
        ];
        var model = Model.Of(Surface.Bread, Box(1.28f, .36f, 1.70f, .06f, 2, .3f).Move(0, .18f, 0));
        foreach (var (x, y, z, size) in heap)
        {
            model.Add(Surface.Amber, Ball(1, 18).Warp(Ribbed).Scale(size).RotY(z * 200).Move(x, y, z));
            model.Add(Surface.ClothTeal, Tube([V3(x, y + size * .7f, z), V3(x + .03f, y + size * .78f + .08f, z)], .025f, 6));
        }
        return model;
    }

    /// <summary>Builds five casks of cider.</summary>
    static Model Barrels()
    {
        var cask = Lathe(16, 2, (.22f, 0, 0), (.285f, .39f, 1.2f), (.22f, .78f, 0), (.195f, .78f, 0), (.195f, .745f, 0), (0, .745f, 0));
        var hoops = Row(2, i => Lathe(16, 1, (.238f + .026f * i, .70f - .17f * i, 0), (.231f + .028f * i, .75f - .17f * i, 0)));
        (float X, float Z)[] places = [(.32f, .56f), (-.32f, .56f), (0, .02f), (.32f, -.54f), (-.32f, -.54f)];
        Mesh Five(Mesh one) => Row(places.Length, i => one.Copy().RotX(-90).Move(places[i].X, 0, places[i].Z));
        return new() { { Surface.Wood, Five(cask) }, { Surface.Alu, Five(hoops) } };
    }
}
