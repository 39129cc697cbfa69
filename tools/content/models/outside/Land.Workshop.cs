using System.Numerics;
using static Pelvane.Content.Models.Ops;
using static Pelvane.Content.Models.RoomShapes;

namespace Pelvane.Content.Models;

// This file builds the workshop that the vehicle has left. It is drawn with its door at the origin, facing +z.
sealed partial class Land
{
    const float HalfFront = 5.2f,
        Eaves = 5.2f,
        Rise = 2.5f,
        Length = 14,
        HalfDoor = 2.2f,
        DoorTop = 3.9f,
        RoomDepth = 5;

    static readonly Vector3 brick = V3(.135f, .052f, .036f),
        petrol = V3(.016f, .062f, .085f),
        cream = V3(.36f, .31f, .24f),
        brass = V3(.70f, .42f, .10f),
        red = V3(.42f, .04f, .03f),
        rubber = V3(.025f, .025f, .028f),
        bulb = V3(7, 4.6f, 1.8f);

    static Matrix4x4 WorkshopPlace => Matrix4x4.CreateRotationY(18 * Deg) * Matrix4x4.CreateTranslation(At(workshop.X, workshop.Y));

    void Build(Mesh mesh, Vector3 colour, bool shines = false) => Put(mesh.At(WorkshopPlace), colour, shines);

    void Shine(Vector3 at, float strength) => lamps.Add((Vector3.Transform(at, WorkshopPlace), strength));

    static Mesh Slab(float x, float y, float z, float width, float height, float depth) => Block(x, y, z, width, height, depth, cell: 1.5f);

    void Workshop()
    {
        WorkshopFront();
        WorkshopSidesAndRoof();
        WorkshopRoom();
        Canopy();
        Forecourt();
    }

    void WorkshopFront()
    {
        const float cell = .35f;
        var wall = Sheet(V3(HalfDoor, 0, 0), V3(HalfFront - HalfDoor, 0, 0), V3(0, Eaves, 0), cell).Both();
        Build(wall.Add(Sheet(V3(-HalfDoor, DoorTop, 0), V3(2 * HalfDoor, 0, 0), V3(0, Eaves - DoorTop, 0), cell)), brick);
        for (float x = -HalfFront; x < HalfFront - .1f; x += .4f)
        {
            var board = Sheet(V3(x, 0, .05f), V3(.4f, 0, 0), V3(0, 1, 0), .41f);
            Build(
                board.Warp(static p => p with { Y = Eaves + p.Y * (Rise + .02f - Rise * MathF.Abs(p.X) / HalfFront) }),
                cream * (.3f + .2f * Chance())
            );
        }
        Build(Slab(HalfFront - .15f, Eaves / 2, 0, .5f, Eaves, .5f).Both(), brick * 1.25f);
        Build(Slab(HalfDoor + .15f, DoorTop / 2, 0, .34f, DoorTop, .6f).Add(Slab(3.7f, .5f, 0, 2.8f, 1, .2f)).Both(), petrol);
        Build(Slab(0, Eaves, .05f, 2 * HalfFront + .3f, .22f, .5f), petrol);
        Build(Row(4, static i => Slab(0, DoorTop - .09f - i * .17f, -.1f, 2 * HalfDoor, .14f, .08f)), petrol * 1.6f);
        foreach (float x in (float[])[-3.7f, 3.7f])
            Window(mesh => mesh.Move(x, 2.5f, 0));

        var sign = V3(0, Eaves + 1.1f, .1f);
        Build(Can(.85f, .08f).RotX(90).Move(sign), petrol * .5f);
        var spanner = Spanner(1.15f, fat: 2.6f).Move(0, .575f, .14f).RotZ(40);
        Build(spanner.Both().Add(Ring(.85f, .06f, 20, 4).Move(0, 0, .1f)).Move(sign), brass * 2.2f, shines: true);
        Shine(sign + V3(0, .2f, .9f), 2);
    }

    static Mesh Row(int count, Func<int, Mesh> make) => Enumerable.Range(0, count).Aggregate(new Mesh(), (row, i) => row.Add(make(i)));

    /// <summary>Builds a lit window with bars, a sill and a lintel. Its panes are brightest at the top, where the lamps hang.</summary>
    void Window(Func<Mesh, Mesh> placed)
    {
        var panes = placed(Sheet(V3(-.7f, -1, .03f), V3(1.4f, 0, 0), V3(0, 2, 0), 1)).At(WorkshopPlace);
        Put(panes, static at => Vector3.Lerp(V3(.55f, .17f, .04f), window, Smooth(1.4f, 3.7f, at.Y)), shines: true);
        var bars = Row(4, static i => Slab((i - 1.5f) * .467f, 0, .06f, i % 3 == 0 ? .12f : .05f, 2, .12f));
        Build(placed(bars.Add(Row(3, static i => Slab(0, (i - 1) * .5f, .06f, 1.4f, .05f, .1f)))), petrol * .6f);
        Build(placed(Slab(0, -1.05f, .12f, 1.8f, .13f, .34f).Add(Slab(0, 1.1f, .06f, 1.8f, .24f, .2f))), cream);
    }

    void WorkshopSidesAndRoof()
    {
        Build(Block(HalfFront - .1f, Eaves / 2, -Length / 2, .2f, Eaves, Length - .02f, 2).Both(), brick);
        Build(Slab(HalfFront, .5f, -Length / 2, .2f, 1, Length), petrol);
        for (float z = -2.3f; z > -Length; z -= 4.6f)
        {
            Window(mesh => mesh.RotY(90).Move(HalfFront, 2.5f, z));
            Build(Slab(HalfFront, Eaves / 2, z - 2.2f, .4f, Eaves, .5f), brick * 1.25f);
        }
        Build(Roof(Length + .9f, 2 * HalfFront, Eaves, Rise).RotY(90).Move(0, .1f, -Length / 2), tiles);
        Build(Roof(-.75f, 2 * HalfFront, Eaves, Rise).RotY(90).Move(0, -.04f, .95f), cream);
        Build(Slab(3, Eaves + 2, -3, .8f, 2.6f, .8f).Add(Slab(3, Eaves + 3.3f, -3, 1, .2f, 1)), brick);
    }

    /// <summary>Builds what shows through the open door.</summary>
    void WorkshopRoom()
    {
        const float half = HalfFront - .3f;
        var walls = Sheet(V3(-half, 0, -RoomDepth), V3(2 * half, 0, 0), V3(0, Eaves, 0), .7f);
        Build(walls.Add(Sheet(V3(half, 0, -RoomDepth), V3(0, 0, RoomDepth), V3(0, Eaves, 0), .7f).Both()), cream);
        Build(Sheet(V3(-half, .04f, 0), V3(2 * half, 0, 0), V3(0, 0, -RoomDepth), .7f), cream * .5f);
        Build(Slab(0, .6f, -RoomDepth, 2 * half, 1.2f, .1f), petrol);
        Build(Slab(-1.8f, .5f, .5f - RoomDepth, 3, .9f, .8f).Add(Slab(-1.8f, 2.1f, -RoomDepth, 3, 1.3f, .14f)), timber * 3);
        Build(Row(7, static i => Slab(-3 + i * .4f, 2.2f - i * .03f, .1f - RoomDepth, .09f, .5f + i * .06f, .04f)), cream * 1.3f);
        Build(Slab(.8f, .65f, .9f - RoomDepth, 1.1f, 1.2f, .7f), red);
        foreach (float x in (float[])[-1.7f, .9f])
            Pendant(V3(x, 2.85f, -2.6f), strength: 8);
    }

    void Pendant(Vector3 at, float strength)
    {
        Build(Shade().Add(Tube([default, V3(0, .7f, 0)], .025f, 3)).Move(at), petrol);
        Build(Clump(.15f).Move(at - V3(0, .06f, 0)), bulb, shines: true);
        Shine(at - V3(0, .25f, 0), strength);
    }

    static Mesh Shade() => Lathe(10, 1, (0, 0, 0), (.42f, 0, 0), (.12f, .22f, 0), (0, .26f, 0)).RotX(-90);

    /// <summary>Builds the roof over the door, the lamps beside it and a string of bulbs along the front.</summary>
    void Canopy()
    {
        Build(Slab(0, 0, .8f, 2 * HalfDoor + 1.2f, .12f, 1.7f).RotX(14).Move(0, DoorTop + .75f, 0), tiles * 1.5f);
        Build(Tube([V3(HalfDoor + .2f, DoorTop - .7f, .2f), V3(HalfDoor + .2f, DoorTop + .35f, 1.4f)], .06f, 4).Both(), petrol);
        foreach (float x in (float[])[-3.7f, 3.7f])
            Pendant(V3(x, 4.3f, .75f), strength: 5);
        for (int i = 0; i <= 12; i++)
            Build(
                Clump(.075f).Move((i / 6f - 1) * (HalfDoor + .5f), DoorTop + .22f - .22f * MathF.Abs(MathF.Sin(i * MathF.PI / 4)), 1.65f),
                bulb,
                shines: true
            );
        Shine(V3(0, DoorTop - .4f, 1.6f), 11);
    }

    void Forecourt()
    {
        var pump = V3(-3.1f, 0, 3.4f);
        Build(Box(.7f, 1.7f, .55f, .12f).Move(pump + V3(0, .95f, 0)), red);
        Build(Slab(0, .07f, 0, 1.6f, .18f, 1).Add(Slab(0, 1.35f, .27f, .46f, .42f, .05f)).Move(pump), cream);
        Build(Ball(.28f, isNear: true).Move(pump + V3(0, 2, 0)), window, shines: true);
        Build(Tube(Spline(3, V3(.35f, 1.5f, 0), V3(.6f, 1.1f, 0), V3(.55f, .5f, 0), V3(.38f, 1, 0)), .035f, 4).Move(pump), rubber);
        Build(Row(4, static i => Ring(.36f, .13f, 10, 5).RotX(90).Move(3.1f + i % 2 * .06f, .13f + i * .25f, .9f)), rubber);
        Build(Can(.3f, .9f).Move(4.1f, 0, .8f), brass * .7f);
        Build(Can(.3f, .9f).Move(4.7f, 0, 1.2f), petrol * 1.5f);
        foreach (var (x, z, height) in new[] { (-8f, -3f, 9f), (-11.5f, 2f, 7f), (-5f, -19f, 12f), (6f, -20f, 10f) })
            RoundTree(Vector3.Transform(V3(x, 0, z), WorkshopPlace), height, isNear: true, leaves);
    }
}
