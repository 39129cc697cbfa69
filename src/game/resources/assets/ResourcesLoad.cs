/*
 * Sends each asset request to one of two loaders. A null or empty bundle name selects the built-in
 * resources, and any other name selects the bundle loader. Both loaders are singletons that may be
 * absent; a load then gives null and a command does nothing. Init reaches only the bundle loader,
 * as the built-in resources open their own file.
 */
namespace AssetBundles.Runtime.ResLoad;

/// <summary>Routes a request to the bundle loader when it names a bundle, and else to the built-in resources.</summary>
public static class ResourcesLoad
{
    static LoadAssetBundle? Bundles => LoadAssetBundle.InstanceZanth;

    public static void Init(string manifestFileName, IReadOnlyDictionary<string, List<string>> allAbDependencies, int useType) =>
        Bundles?.Init(manifestFileName, allAbDependencies, useType);

    public static T? GetAsset<T>(string assetName, string? bundleName)
        where T : EngineObject => (T?)GetAsset(typeof(T), assetName, bundleName);

    /// <summary>
    /// The bundle is not derived from the path here. Callers such as ResLoad_Zanth's synchronous
    /// getter do that first, so a null that arrives here means built-in.
    /// </summary>
    public static EngineObject? GetAsset(Type type, string assetName, string? bundleName) =>
        string.IsNullOrEmpty(bundleName)
            ? LoadResources.InstanceZanth?.Load(type, assetName)
            : Bundles?.GetAsset(type, assetName, bundleName);

    public static void GetAssetAsync<T>(string assetName, string? bundleName, Action<T?> callback)
        where T : EngineObject
    {
        // Built-in loads are queued one per frame, so the callback comes in a later frame at the
        // earliest. If the chosen loader is absent, the callback is not called.
        if (string.IsNullOrEmpty(bundleName))
            LoadResources.InstanceZanth?.LoadAsync(assetName, callback);
        else
            Bundles?.GetAssetAsync(typeof(T), assetName, bundleName, found => callback((T?)found));
    }

    /// <summary>
    /// Asks only the bundle loader, and an absent loader counts as false.
    /// </summary>
    public static bool IsAssetBundleHaveTargetAsset(string assetName, string bundleName) =>
        Bundles?.IsAssetBundleHaveTargetAsset(assetName, bundleName) == true;

    public static void SetBundleResident(string bundleName) => Bundles?.SetBundleResident(bundleName);

    /// <summary>Opens the bundle and its dependencies.</summary>
    public static void GetAssetBundle(string bundleName) => Bundles?.PreLoadAssetBundle(bundleName);

    /// <param name="obj">A built-in asset, which is unloaded at once, because no bundle counts its references.</param>
    public static void ReleaseAsset(string assetName, string? bundleName, EngineObject? obj = null)
    {
        // A bundled asset is released by its names and obj is ignored. A built-in one is found
        // only through obj, so without a live object nothing happens.
        if (!string.IsNullOrEmpty(bundleName))
            Bundles?.ReleaseAsset(bundleName, assetName);
        else if (obj.IsAlive())
            Bundle.Unload(obj);
    }

    public static void UnloadBundle(string bundleName, bool unloadAllLoadedObjects) =>
        Bundles?.UnloadBundle(bundleName, unloadAllLoadedObjects);
}
