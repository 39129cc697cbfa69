using System.Runtime.InteropServices;

namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>One entry of the bundle table: its dependencies and, while it is open, the reference counts of its assets.</summary>
/// <param name="unDependenciesBundle">Called with the dependencies and the bundle's name when the bundle is unloaded.</param>
public sealed class AssetBundleRef(
    string bundleName,
    IReadOnlyList<string> dependencies,
    Action<IReadOnlyList<string>, string> unDependenciesBundle
)
{
    readonly Dictionary<string, int> mObjectRefDic = [];
    readonly HashSet<string> mDependedDic = [];

    public string bundleName { get; } = bundleName;

    /// <summary>All bundles that this one depends on, directly or indirectly.</summary>
    public IReadOnlyList<string> dependencies { get; set; } = dependencies;

    /// <summary>The open bundle, or null while it is closed.</summary>
    public Bundle? assetBundle { get; set; }

    /// <summary>A resident bundle stays open even when all its assets are released.</summary>
    public bool resident { get; set; }

    // ---- references to assets ----

    public bool IsAssetLoaded(string assetName) => mObjectRefDic.ContainsKey(AssetPath.Key(assetName));

    public void AddRef(string objName) => CollectionsMarshal.GetValueRefOrAddDefault(mObjectRefDic, AssetPath.Key(objName), out _)++;

    /// <summary>
    /// Decrements the asset's reference count. When no asset is referenced any more, the bundle is unloaded with its assets.
    /// </summary>
    public void RemoveRef(string objName)
    {
        string key = AssetPath.Key(objName);
        if (!mObjectRefDic.TryGetValue(key, out int users))
        {
            Log.Warning($"The bundle {bundleName} does not have a refcounter for {objName}, maybe deleted multiple times");
            return;
        }
        if (users > 1)
            mObjectRefDic[key] = users - 1;
        else
            mObjectRefDic.Remove(key);
        if (mObjectRefDic.Count == 0)
            UnloadBundle(unloadAllLoadedObjects: true);
    }

    // ---- open bundles that depend on this one. The log names them; a dependency stays open without them ----

    public void AddDependedBundle(string name) => mDependedDic.Add(name);

    public void ReduceDependedCount(string name)
    {
        if (mDependedDic.Remove(name))
            Log.Info($"Reduce depended count, bundle = {bundleName}, depended = {name}, number = {DependedCount()}");
    }

    public int DependedCount() => mDependedDic.Count;

    // ---- unloading ----

    /// <param name="unloadAllLoadedObjects">Whether the assets that were loaded from the bundle are destroyed too.</param>
    public void UnloadBundle(bool unloadAllLoadedObjects)
    {
        if (resident || assetBundle == null)
            return;
        Close(unloadAllLoadedObjects);
        unDependenciesBundle(dependencies, bundleName);
    }

    /// <summary>Unloads the bundle with its assets, even when it is resident.</summary>
    public void UnloadSelf()
    {
        Close(unloadAllLoadedObjects: true);
        mDependedDic.Clear();
    }

    void Close(bool unloadAllLoadedObjects)
    {
        assetBundle?.Unload(unloadAllLoadedObjects);
        assetBundle = null;
        mObjectRefDic.Clear();
    }
}
