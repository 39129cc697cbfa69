namespace Pelvane.Content;

/// <summary>Which bundle a path lies in.</summary>
static class BundleNames
{
    public const string BuiltIn = "built-in.ab", Config = "config.ab", Language = "language.ab";

    public static string Of(string path) => AssetPath.BundleOf(path);
}
