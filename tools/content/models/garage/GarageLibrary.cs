namespace Pelvane.Content.Models.Furnishing;

/// <summary>The library lists the garage's generated assets: the room, its fittings and decorations, and the patterns of walls and floor.</summary>
static class GarageLibrary
{
    const string RoomFolder = "scenes/garage";

    static readonly string[] sharedSources = ["interior", "garage/parts", "garage/room", "garage/baking"];

    public static IEnumerable<Batch> Batches()
    {
        // The room's light is baked once, by the first thread that needs it; the others wait.
        var room = new Lazy<Task<BakedRoom>>(static () => Task.Run(static () => new BakedRoom()));
        string shared = ModelLibrary.DigestOf(RoomFolder, sharedSources);
        var sources = GeneratorSources
            .In("models/garage/decorations")
            .ToDictionary(static file => Path.GetFileNameWithoutExtension(file.Key), static file => file.Value);
        return
        [
            new(RoomFolder, shared, () => room.Value.Result.Assets(RoomFolder)),
            Of<JuteRug>(200),
            Of<RedRug>(201),
            Of<TealRug>(202),
            Of<CreamRug>(203),
            Of<HazardRing>(204),
            Of<PlainTable>(300),
            Of<TealBench>(301),
            Of<RollerCabinet>(302),
            Of<SteelBench>(303),
            Of<OakBench>(304),
            Of<CrateSeat>(400),
            Of<LeatherSofa>(401),
            Of<Armchair>(402),
            Of<TailgateBench>(403),
            Of<DinerStools>(404),
            Of<BareBulb>(500),
            Of<EnamelShade>(501),
            Of<StandardLamp>(502),
            Of<WheelChandelier>(503),
            Of<Headlamp>(504),
            Of<WallShelves>(600),
            Of<ToolBoard>(601),
            Of<SteelRack>(602),
            Of<Lockers>(603),
            Of<Bookcase>(604),
            Of<Chalkboard>(700),
            Of<RoadPoster>(701),
            Of<StationClock>(702),
            Of<PlateCollection>(703),
            Of<NeonTruck>(704),
            Of<BayTree>(800),
            Of<WoodStove>(801),
            Of<Fridge>(802),
            Of<FuelPump>(803),
            Of<Jukebox>(804),
            Fitting<TyreRack>("tyre_rack"),
            Fitting<Bicycle>("bicycle"),
            Fitting<EngineStand>("engine_stand"),
            Fitting<RoadSigns>("road_signs"),
            Fitting<RadioCounter>("radio_counter"),
        ];

        Batch Of<T>(int id)
            where T : Decoration, new() => At<T>($"{FolderOf(id)}/{id}");

        Batch Fitting<T>(string name)
            where T : Decoration, new() => At<T>($"{RoomFolder}/fitting/{name}");

        // A decoration depends on its own source file only, so a change to it bakes no other one.
        Batch At<T>(string path)
            where T : Decoration, new() =>
            new(
                path,
                Digest.Of(path, shared, sources[typeof(T).Name]),
                () => DecorationBake.Assets(path, new T(), room.Value.Result.Baker)
            );
    }

    public static IEnumerable<Piece> Patterns()
    {
        yield return Tiled($"{RoomFolder}/grain", Tiling.Grain.BaseMap);
        foreach (var (first, patterns) in new[] { (100, WallPatterns.All), (200, FloorPatterns.All) })
        foreach (var (option, pattern) in patterns.Index())
        {
            int id = first + option;
            yield return Tiled($"{FolderOf(id)}/{id}_base", pattern.BaseMap);
            yield return Tiled($"{FolderOf(id)}/{id}_normal", pattern.NormalMap);
        }
    }

    /// <summary>The free decorations ship with the game. The other walls and floors are one download, and the furniture is another.</summary>
    static string FolderOf(int id) =>
        id % 100 == 0 ? "garage_1/decoration"
        : id < 300 ? "garage_2/decoration"
        : "garage_3/decoration";

    static Piece Tiled(string path, Func<SkiaSharp.SKBitmap> paint) =>
        ModelLibrary.Made("garage/patterns", path, AssetKind.Texture, () => Png.Encode(paint())) with
        {
            Info = """{"Tiles":true}""",
        };
}
