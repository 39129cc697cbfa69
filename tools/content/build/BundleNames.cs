namespace Pelvane.Content;

/// <summary>Which bundle a path lies in.</summary>
static class BundleNames
{
    public const string BuiltIn = "built-in.ab", Config = "config.ab", Language = "language.ab";

    const string Vehicles = "truckAsset/";

    /// <summary>That of its first folder, but each vehicle has its own.</summary>
    public static string Of(string path) =>
        path.StartsWith(Vehicles) && path.IndexOf('/', Vehicles.Length) is > 0 and var end ? path[..end].ToLowerInvariant() + ".ab" : AssetPath.BundleOf(path);
}
