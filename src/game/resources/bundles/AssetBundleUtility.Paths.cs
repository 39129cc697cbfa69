namespace AssetBundles.Runtime.CustomAssetBundle;

// This part converts between the path of an asset and the full path of its source.
public static partial class AssetBundleUtility
{
    const string assetStartPath = "Assets/" + AssetBundleConfig.AssetsFolderName + "/";

    [Unused]
    public static string PackagePathToAssetsPath(string assetPath) => assetStartPath + assetPath;

    /// <summary>Returns a path that is no full path unchanged, and logs an error.</summary>
    public static string AssetsPathToPackagePath(string assetPath)
    {
        if (IsPackagePath(assetPath))
            return assetPath[assetStartPath.Length..];
        Log.Error("Asset path is not a package path!");
        return assetPath;
    }

    public static bool IsPackagePath(string assetPath) => assetPath.StartsWith(assetStartPath, StringComparison.Ordinal);

    /// <summary>The name of a bundle that holds this one asset: "UI/My Icon.png" becomes "ui/myicon_png.ab".</summary>
    [Unused]
    public static string? AssetBundlePathToAssetBundleName(string? assetPath)
    {
        if (string.IsNullOrEmpty(assetPath))
            return null;
        if (assetPath.StartsWith("Assets/", StringComparison.Ordinal))
            assetPath = AssetsPathToPackagePath(assetPath);
        return (assetPath.Replace(" ", "").Replace('.', '_') + AssetBundleConfig.AssetBundleSuffix).ToLowerInvariant();
    }
}
