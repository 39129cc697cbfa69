namespace Pelvane.Content.Models;

/// <summary>Everything that has three dimensions.</summary>
static class ModelLibrary
{
    public static IEnumerable<Piece> Pieces()
    {
        // Lit once, by whoever needs it first; the others wait.
        var hall = new Lazy<Task<Hall>>(static () => Task.Run(static () => new Hall().Lit()));
        yield return Made("hall", "scenes/hall/probe", AssetKind.LightProbe, () => hall.Value.Result.Probe().ToBytes());
        foreach (var surface in Enum.GetValues<HallSurface>())
            yield return Made("hall", $"scenes/hall/{surface.ToString().ToLowerInvariant()}", AssetKind.Mesh, () => hall.Value.Result.Bake(surface).ToBytes());
        yield return Made("kit", "scenes/hall/noise", AssetKind.Volume, static () => Noise.Make());
        foreach (var material in VehicleMaterials.Pieces()) yield return material;
        yield return Made("materials", "truck/looks/patch", AssetKind.Mesh, static () => GroundPatch.Make().ToBytes());
    }

    public static Batch[] Vehicles() => [Vehicle<Juniper>(1), Vehicle<Clover>(2), Vehicle<Thistle>(3)];

    static Batch Vehicle<T>(int id) where T : Vehicle, new()
    {
        string folder = $"truckAsset/truck_{id}", own = "fleet/" + typeof(T).Name.ToLowerInvariant();
        return new(folder, DigestOf(folder, "vehicles", own), () => VehicleAssets.Make(folder, static () => new T()));
    }

    /// <param name="makers">The folders with the code that it depends on, besides the kit's.</param>
    static string DigestOf(string path, params string[] makers) => Digest.Of([path, .. makers.Prepend("kit").SelectMany(static maker => MakersCode.In("models/" + maker).Values)]);

    static Piece Made(string maker, string path, AssetKind kind, Func<byte[]> make) =>
        new(AssetPath.BundleOf(path), path, kind, path, DigestOf(path, maker), make) { IsKept = true };
}
