namespace Pelvane.Content;

/// <summary>The bundles that are not found by the paths of their assets.</summary>
static class BundleNames
{
    public const string BuiltIn = "built-in.ab",
        Config = "config.ab",
        Language = "language.ab";
}
