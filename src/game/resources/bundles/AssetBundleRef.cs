using System.Runtime.InteropServices;
using Zanth.Utils;

namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>One entry of the bundle table: its dependencies and, while it is open, the reference counts of its assets.</summary>
public sealed class AssetBundleRef(string bundleName, IReadOnlyList<string> dependencies)
{
    readonly Dictionary<string, int> referenceCounts = [];

    public string bundleName { get; } = bundleName;

    /// <summary>All bundles that this one depends on, directly or indirectly.</summary>
    public IReadOnlyList<string> dependencies { get; set; } = dependencies;

    /// <summary>The open bundle, or null while it is closed.</summary>
    public Bundle? assetBundle { get; private set; }

    /// <summary>A resident bundle stays open even when all its assets are released.</summary>
    public bool resident { get; set; }

    public bool IsAssetLoaded(string assetName) => referenceCounts.ContainsKey(AssetPath.Key(assetName));

    internal bool Open()
    {
        try
        {
            assetBundle = OpenDownloadedOrShipped();
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"AssetBundle \"{bundleName}\" for this platform not found: {e.Message}");
        }
        return assetBundle != null;
    }

    /// <summary>A damaged download is deleted, so that it is downloaded again, and the shipped copy is opened in its place.</summary>
    Bundle OpenDownloadedOrShipped()
    {
        string file = AssetBundleUtility.GetAssetBundleFileUrl(bundleName);
        string shipped = AssetBundleUtility.GetStreamingAssetsFilePath(bundleName);
        if (file != shipped)
            try
            {
                return Bundle.Open(bundleName, file);
            }
            catch (InvalidDataException e)
            {
                Log.Warning($"The downloaded bundle {bundleName} is damaged and is deleted: {e.Message}");
                FileUtils_Zanth.SafeDeleteFile_Zanth(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The file may only be locked for a moment, so it is kept.
                Log.Warning($"The downloaded bundle {bundleName} cannot be read: {e.Message}");
            }
        return Bundle.Open(bundleName, shipped);
    }

    internal EngineObject? Acquire(Type type, string assetName)
    {
        var asset = assetBundle!.Load(type, assetName);
        if (asset != null)
            CollectionsMarshal.GetValueRefOrAddDefault(referenceCounts, AssetPath.Key(assetName), out _)++;
        return asset;
    }

    /// <summary>
    /// Decrements the asset's reference count. When no asset is referenced any more, the bundle is unloaded with its assets.
    /// </summary>
    public void RemoveRef(string assetName)
    {
        string key = AssetPath.Key(assetName);
        if (!referenceCounts.TryGetValue(key, out int users))
        {
            Log.Warning($"The bundle {bundleName} does not have a refcounter for {assetName}, maybe deleted multiple times");
            return;
        }
        if (users > 1)
            referenceCounts[key] = users - 1;
        else
            referenceCounts.Remove(key);
        if (referenceCounts.Count == 0)
            UnloadBundle(unloadAllLoadedObjects: true);
    }

    /// <param name="unloadAllLoadedObjects">Whether the assets that were loaded from the bundle are destroyed too.</param>
    public void UnloadBundle(bool unloadAllLoadedObjects)
    {
        if (!resident)
            Close(unloadAllLoadedObjects);
    }

    internal void Close(bool withAssets)
    {
        assetBundle?.Unload(withAssets);
        assetBundle = null;
        referenceCounts.Clear();
    }
}
