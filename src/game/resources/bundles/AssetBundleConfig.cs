namespace AssetBundles.Runtime.CustomAssetBundle;

public static class AssetBundleConfig
{
    /// <summary>The folder of all asset sources. A full path begins with it; the game leaves it out.</summary>
    public const string AssetsFolderName = "AssetsPackage";
    public const string AssetBundleSuffix = ".ab";

    /// <summary>The folder of the shipped bundles, and that of the downloaded ones.</summary>
    public const string AssetBundlesFolderName = "AssetBundles";
}
