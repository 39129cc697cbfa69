using System.Runtime.InteropServices;
using Zanth.Utils;

namespace AssetBundles.Runtime.CustomAssetBundle;

/// <summary>One bundle of the table: what it needs, and while it is open, what was taken from it.</summary>
public sealed class AssetBundleRef(string bundleName, IReadOnlyList<string> dependencies)
{
    readonly Dictionary<string, int> taken = [];

    public string bundleName { get; } = bundleName;

    /// <summary>Every bundle that this one needs, directly or not.</summary>
    public IReadOnlyList<string> dependencies { get; set; } = dependencies;

    /// <summary>Null while it is closed.</summary>
    public Bundle? assetBundle { get; private set; }

    /// <summary>Stays open whatever is released.</summary>
    public bool resident { get; set; }

    public bool IsAssetLoaded(string assetName) => taken.ContainsKey(AssetPath.Key(assetName));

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

    internal Thing? Take(Type type, string assetName)
    {
        var asset = assetBundle!.Load(type, assetName);
        if (asset != null)
            CollectionsMarshal.GetValueRefOrAddDefault(taken, AssetPath.Key(assetName), out _)++;
        return asset;
    }

    /// <summary>One user less. The last one of all closes the bundle, with everything that came from it.</summary>
    public void RemoveRef(string assetName)
    {
        string key = AssetPath.Key(assetName);
        if (!taken.TryGetValue(key, out int users))
        {
            Log.Warning($"The bundle {bundleName} does not have a refcounter for {assetName}, maybe deleted multiple times");
            return;
        }
        if (users > 1)
            taken[key] = users - 1;
        else
            taken.Remove(key);
        if (taken.Count == 0)
            UnloadBundle(true);
    }

    /// <param name="unloadAllLoadedObjects">Also what was taken from it.</param>
    public void UnloadBundle(bool unloadAllLoadedObjects)
    {
        if (!resident)
            Close(unloadAllLoadedObjects);
    }

    internal void Close(bool withAssets)
    {
        assetBundle?.Unload(withAssets);
        assetBundle = null;
        taken.Clear();
    }
}
