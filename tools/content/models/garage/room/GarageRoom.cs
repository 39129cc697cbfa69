using System.Numerics;
using static Pelvane.Content.Models.Furnishing.Finish;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>
/// This is the model of the empty garage: a timber-framed shed, furnished at its back wall. A vehicle can stand at the origin with its nose
/// to the doors, which are at +z.
/// </summary>
sealed partial class GarageRoom : Furniture
{
    public const float Side = 3.5f,
        Back = -8.1f,
        Bay = 2.55f,
        Front = Back + Bays * Bay,
        Eaves = 4,
        Ridge = 5.4f;
    const int Bays = 6;

    public readonly List<AreaLight> Lights = [];

    /// <summary>The things that stand on the floor. Its vertices are too far apart for their shadows, so each pile gets a patch.</summary>
    public readonly List<Mesh[]> Piles = [];

    /// <summary>The meshes that the player's patterns cover, by name.</summary>
    public readonly OrderedDictionary<string, Mesh> Linings = [];

    static readonly Finish Timber = new(Look.Wood, V3(.22f, .115f, .055f)),
        Boards = new(Look.Wood, V3(.46f, .27f, .13f));

    public GarageRoom()
    {
        Cell = .6f;
        WallsAndFloor();
        Roof();
        for (int bay = 0; bay <= Bays; bay++)
            Put(Truss(), 0, 0, Math.Clamp(Back + bay * Bay, Back + .04f, Front - .04f));
        Opening();
        FillParkingBay();
        Windows();
        Put(Doors(), 0, 0, Front, 180);
        Lamps();
        Stores();
    }

    void WallsAndFloor()
    {
        const float split = Back + 2 * Bay;
        Linings["back_wall"] = BackWall();
        Linings["left_wall"] = Wall(V3(-Side, 0, split), V3(-Side, 0, Back), cell: .2f);
        Linings["right_wall"] = Wall(V3(Side, 0, Back), V3(Side, 0, split), cell: .2f);
        Linings["side_walls"] = Wall(V3(-Side, 0, Front), V3(-Side, 0, split), cell: .27f)
            .Add(Wall(V3(Side, 0, split), V3(Side, 0, Front), cell: .27f));
        Linings["door_wall"] = Wall(V3(Side, 0, Front), V3(-Side, 0, Front), cell: .34f);
        Linings["floor"] = RoomShapes.Sheet(V3(-Side, 0, Front), V3(2 * Side, 0, 0), V3(0, 0, Back - Front), .27f);
        foreach (int side in Props.Sides)
        {
            Slab(Timber, side * (Side - .012f), 0, (Back + Front) / 2, .024f, .13f, Front - Back, .008f);
            Slab(Timber, side * (Side - .05f), Eaves - .14f, (Back + Front) / 2, .12f, .2f, Front - Back, .012f);
        }
        Slab(Timber, (Place.Bench.X + OpeningHalf + Side) / 2, 0, Back + .012f, Side - Place.Bench.X - OpeningHalf, .13f, .024f, .008f);
        Slab(Timber, 0, 0, Front - .012f, 2 * Side, .13f, .024f, .008f);
    }

    static Mesh Wall(Vector3 from, Vector3 to, float cell) => RoomShapes.Sheet(from, to - from, V3(0, Eaves, 0), cell);

    /// <summary>Adds what is stored along the side walls, where no decoration stands.</summary>
    void Stores()
    {
        var tyres = new Furniture();
        for (int i = 0; i < 3; i++)
            tyres.Put(
                Props.Tyre(.38f),
                Matrix4x4.CreateRotationX(90 * Deg) * Matrix4x4.CreateTranslation(i % 2 * .06f, .125f + i * .245f, i * .03f)
            );
        Pile(tyres, -Side + .5f, Back + 3.1f);

        var drum = Drum(Teal);
        drum.Put(Props.OilCan(Red), 0, .9f, 0, 140);
        Pile(drum, Side - .42f, Back + 4.3f);

        var drums = Drum(Red.Shaded(.7f));
        drums.Put(Drum(Mustard.Shaded(.7f)), -.03f, 0, -.65f);
        Pile(drums, -Side + .45f, Front - .6f);

        var cartons = Props.Carton(.5f, .45f, .6f);
        cartons.Put(Props.Carton(.42f, .3f, .38f), 0, .45f, -.05f, -103);
        Pile(cartons, Side - .38f, Back + 5.9f);

        Put(
            Ladder(),
            Matrix4x4.CreateRotationX(-9 * Deg)
                * Matrix4x4.CreateRotationY(90 * Deg)
                * Matrix4x4.CreateTranslation(-Side + .47f, 0, Back + 7.32f)
        );
    }

    void Pile(Furniture things, float x, float z)
    {
        int first = Parts.Count;
        Put(things, x, 0, z);
        Piles.Add([.. Parts.Skip(first).Select(static part => part.Mesh)]);
    }

    static Furniture Drum(Finish colour)
    {
        var drum = new Furniture();
        drum.Turned(colour, 0, 0, 0, (.29f, 0, 0), (.29f, .3f, 0), (.29f, .6f, 0), (.29f, .9f, 0), (0, .9f, 0));
        foreach (float y in new[] { .015f, .3f, .6f, .9f })
            drum.Add(colour, Ring(.29f, .014f, 28, 6).RotX(90).Move(0, y, 0));
        return drum;
    }

    static Furniture Ladder()
    {
        var ladder = new Furniture { Cell = .5f };
        foreach (int side in Props.Sides)
            ladder.Slab(Pine, side * .22f, 0, 0, .04f, 2.7f, .07f);
        for (float y = .3f; y < 2.6f; y += .31f)
            ladder.Rod(Pine, .018f, V3(-.22f, y, 0), V3(.22f, y, 0));
        return ladder;
    }
}
