namespace Pelvane.Content;

/// <summary>These bundles have fixed names that do not follow from their assets' paths.</summary>
static class BundleNames
{
    public const string BuiltIn = "built-in.ab",
        Config = "config.ab",
        Language = "language.ab";
}
