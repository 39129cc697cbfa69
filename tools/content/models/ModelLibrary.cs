namespace Pelvane.Content.Models;

/// <summary>The library lists all 3D models that the content build generates.</summary>
static class ModelLibrary
{
    public static IEnumerable<Piece> Pieces()
    {
        // The hall's light is baked once, by the first thread that needs it; the others wait.
        var hall = new Lazy<Task<Hall>>(static () => Task.Run(static () => new Hall().Lit()));
        yield return Made("hall interior", "scenes/hall/probe", AssetKind.LightProbe, () => hall.Value.Result.Probe().ToBytes());
        foreach (var surface in Enum.GetValues<HallSurface>())
            yield return Made(
                "hall interior",
                $"scenes/hall/{surface.ToString().ToLowerInvariant()}",
                AssetKind.Mesh,
                () => hall.Value.Result.Bake(surface).ToBytes()
            );
        yield return Made("kit", "scenes/hall/noise", AssetKind.Volume, static () => Noise.Make());
        foreach (var piece in Outside().Concat(DragStrip.Pieces()))
            yield return piece;
        foreach (var pattern in Furnishing.GarageLibrary.Patterns())
            yield return pattern;
        foreach (var material in VehicleMaterials.Pieces())
            yield return material;
        yield return Made("materials", "truck/looks/patch", AssetKind.Mesh, static () => GroundPatch.Make().ToBytes());
    }

    public static Batch[] Vehicles() =>
        [Vehicle<Juniper>(1), Vehicle<Clover>(2), Vehicle<Thistle>(3), Vehicle<Bramble>(4), Vehicle<Sorrel>(5), Vehicle<Yarrow>(6)];

    static Batch Vehicle<T>(int id)
        where T : Vehicle, new()
    {
        string folder = Zanth.TruckFunc.GetTruckFolder(id),
            own = "fleet/" + typeof(T).Name.ToLowerInvariant();
        return new(folder, DigestOf(folder, "vehicles", own), () => VehicleAssets.Make(folder, static () => new T()));
    }

    /// <param name="makers">The source folders that the model depends on, besides the modelling kit.</param>
    public static string DigestOf(string path, params string[] makers) =>
        Digest.Of([path, .. makers.Prepend("kit").SelectMany(static maker => GeneratorSources.In("models/" + maker).Values)]);

    static IEnumerable<Piece> Outside()
    {
        const string maker = "outside interior",
            folder = "scenes/outside/";
        var land = new Lazy<Land>();
        yield return Made(maker, folder + "probe", AssetKind.LightProbe, static () => Dusk.Probe().ToBytes());
        yield return Made(maker, folder + "sky", AssetKind.Mesh, static () => Dusk.Dome().ToBytes());
        yield return Made(maker, folder + "ground", AssetKind.Mesh, static () => Land.Ground().ToBytes());
        yield return Made(maker, folder + "mottle", AssetKind.Texture, static () => Png.Encode(Land.Mottle())) with
        {
            Info = """{"Tiles":true}""",
        };
        yield return Made(maker, folder + "sunlight", AssetKind.Texture, () => Png.Encode(land.Value.Sunlight()));
        foreach (int lot in Enumerable.Range(0, Land.Lots))
            yield return Made(maker, $"{folder}things_{lot}", AssetKind.Mesh, () => land.Value.Things(lot).ToBytes());
    }

    /// <param name="makers">The source folders that the model depends on, separated by blanks.</param>
    public static Piece Made(string makers, string path, AssetKind kind, Func<byte[]> make) =>
        new(AssetPath.BundleOf(path), path, kind, path, DigestOf(path, makers.Split(' ')), make) { IsCached = true };
}
