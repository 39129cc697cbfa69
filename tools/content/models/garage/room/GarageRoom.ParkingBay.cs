using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

// This file builds the bay behind the back wall, in which a finished vehicle stands. The room looks into it over the workbench.
sealed partial class GarageRoom
{
    const float OpeningHalf = 1.3f,
        OpeningTop = 3.2f;

    /// <summary>The bay is drawn on its own, after the wall that hides most of it.</summary>
    public readonly Furniture ParkingBay = new();

    /// <summary>Returns whether a point of the back wall lies in the opening to the bay.</summary>
    public static bool IsInOpening(Vector3 at) => MathF.Abs(at.X - Place.Bench.X) < OpeningHalf && at.Y < OpeningTop;

    /// <summary>Builds the back wall around the opening.</summary>
    static Mesh BackWall()
    {
        const float cell = .17f;
        float left = Place.Bench.X - OpeningHalf,
            right = Place.Bench.X + OpeningHalf;
        return Wall(V3(-Side, 0, Back), V3(left, 0, Back), cell)
            .Add(Wall(V3(right, 0, Back), V3(Side, 0, Back), cell))
            .Add(RoomShapes.Sheet(V3(left, OpeningTop, Back), V3(right - left, 0, 0), V3(0, Eaves - OpeningTop, 0), cell));
    }

    /// <summary>Builds the opening's timber frame, with the rolled-up door below its lintel.</summary>
    void Opening()
    {
        foreach (int side in Props.Sides)
            Slab(Timber, Place.Bench.X + side * (OpeningHalf + .04f), 0, Back, .14f, OpeningTop + .1f, .2f, .014f);
        Slab(Timber, Place.Bench.X, OpeningTop, Back, 2 * OpeningHalf + .36f, .16f, .22f, .014f);
        for (int slat = 1; slat <= 3; slat++)
            Slab(Teal, Place.Bench.X, OpeningTop - .08f * slat, Back - .05f, 2 * OpeningHalf, .074f, .03f, .01f);
        Slab(Mustard, Place.Bench.X, OpeningTop - .3f, Back - .05f, 2 * OpeningHalf, .05f, .045f, .01f);
    }

    void FillParkingBay()
    {
        const float middle = -2.45f,
            half = 3.3f,
            near = Back - .03f,
            depth = 9.4f,
            ceiling = 4.3f,
            cell = .4f;
        var bay = ParkingBay;
        Finish plaster = Cream.Shaded(.9f),
            concrete = Paint(.27f, .24f, .21f, rough: .6f);
        Vector3 left = V3(middle - half, 0, near),
            right = V3(middle + half, 0, near),
            across = right - left,
            back = V3(0, 0, -depth),
            up = V3(0, ceiling, 0);
        bay.Add(concrete, RoomShapes.Sheet(left, across, back, cell));
        bay.Add(Boards, RoomShapes.Sheet(left + back + up, across, -back, cell));
        bay.Add(plaster, RoomShapes.Sheet(left + back, across, up, cell));
        bay.Add(plaster, RoomShapes.Sheet(left, back, up, cell));
        bay.Add(plaster, RoomShapes.Sheet(right + back, -back, up, cell));
        bay.Put(FarDoors(), middle, 0, near - depth);
        Platform(concrete.Shaded(1.4f), middle, Back - 4.1f);
        foreach (int side in Props.Sides)
            Lights.Add(new(V3(middle + side * 1.7f, ceiling - .1f, Back - 3.6f), V3(.3f, 0, 0), V3(0, 0, 2.4f), Warm * 14));
    }

    /// <summary>Builds doors like those of the room, of few vertices, because they are far away and mostly hidden.</summary>
    static Furniture FarDoors()
    {
        const float leaf = 2,
            height = 3.72f;
        var doors = new Furniture();
        Block(Timber, 0, height + .1f, .07f, 2 * leaf + .5f, .2f);
        foreach (int side in Props.Sides)
        {
            float middle = side * leaf / 2;
            Block(Timber, side * (leaf + .09f), height / 2, .06f, .16f, height);
            Block(Teal.Shaded(.85f), middle, height / 2, .025f, leaf - .02f, height);
            foreach (float y in new[] { .1f, 2.38f, height - .09f })
                Block(Sash, middle, y, .065f, leaf - .03f, .16f);
            foreach (int end in Props.Sides)
            {
                Block(Sash, middle + end * (leaf / 2 - .09f), height / 2, .068f, .15f, height);
                doors.Add(Sash, RoomShapes.Block(0, 0, 0, 2.75f, .13f, .03f, 9).RotZ(end * 52).Move(middle, 1.24f, .06f + end * .003f));
            }
            doors.Add(Pane, Plate(1.4f, .7f).Move(middle, 3, .08f));
            foreach (float x in new[] { -.24f, .24f })
                Block(Sash, middle + x, 3, .085f, .04f, .7f);
        }
        return doors;

        void Block(Finish finish, float x, float y, float z, float width, float high) =>
            doors.Add(finish, RoomShapes.Block(x, y, z, width, high, .05f, cell: 1.3f));
    }

    /// <summary>Adds the platform, which is so high that the player sees the vehicle's wheels above the workbench.</summary>
    void Platform(Finish top, float x, float z)
    {
        const float height = .42f,
            radius = 3.1f;
        ParkingBay.Turned(Charcoal.Shaded(1.6f), x, 0, z, (radius, 0, 0), (radius, height - .01f, .03f), (radius - .2f, height - .01f, 0));
        ParkingBay.Turned(top, x, height, z, (radius - .1f, -.01f, 0), (2.2f, 0, 0), (1.4f, 0, 0), (.7f, 0, 0), (0, 0, 0));
        ParkingBay.Add(Mustard, Ring(radius, .035f, 64, 6).RotX(90).Move(x, height - .05f, z));
    }
}
