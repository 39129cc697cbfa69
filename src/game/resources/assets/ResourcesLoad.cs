using AssetBundles.Runtime.CustomAssetBundle;

namespace AssetBundles.Runtime.ResLoad;

/// <summary>Routes a load to the bundle loader when it names a bundle, and else to the built-in resources.</summary>
public static class ResourcesLoad
{
    public static T? GetAsset<T>(string assetName, string? bundleName)
        where T : EngineObject => (T?)GetAsset(typeof(T), assetName, bundleName);

    public static EngineObject? GetAsset(Type type, string assetName, string? bundleName) =>
        string.IsNullOrEmpty(bundleName)
            ? LoadResources.InstanceZanth?.Load(type, assetName)
            : LoadAssetBundle.InstanceZanth?.GetAsset(type, assetName, bundleName);

    public static void GetAssetAsync<T>(string assetName, string? bundleName, Action<T?> callback)
        where T : EngineObject
    {
        if (string.IsNullOrEmpty(bundleName))
            LoadResources.InstanceZanth?.LoadAsync(typeof(T), assetName, found => callback((T?)found));
        else
            LoadAssetBundle.InstanceZanth?.GetAssetAsync(typeof(T), assetName, bundleName, found => callback((T?)found));
    }

    public static bool IsAssetBundleHaveTargetAsset(string assetName, string bundleName) =>
        LoadAssetBundle.InstanceZanth?.IsAssetBundleHaveTargetAsset(assetName, bundleName) == true;
}
