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

    /// <param name="maker">The folder with the code that it depends on, besides the kit's.</param>
    static Piece Made(string maker, string path, AssetKind kind, Func<byte[]> make) =>
        new(BundleNames.Of(path), path, kind, path, Digest.Of([path, .. MakersCode.In("models/kit").Values, .. MakersCode.In("models/" + maker).Values]), make) { IsKept = true };
}
