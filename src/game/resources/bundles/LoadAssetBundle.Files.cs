namespace AssetBundles.Runtime.CustomAssetBundle;

// This part opens the bundle files.
public sealed partial class LoadAssetBundle
{
    /// <summary>Opens the downloaded or the shipped copy. Returns null and logs a warning when neither can be opened.</summary>
    public static Bundle? GetAssetBundle(string bundleName)
    {
        string file = AssetBundleUtility.GetAssetBundleFileUrl(bundleName),
            shipped = AssetBundleUtility.GetStreamingAssetsFilePath(bundleName);
        try
        {
            return (file == shipped ? null : OpenDownloaded(bundleName, file)) ?? Bundle.Open(bundleName, shipped);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"AssetBundle \"{bundleName}\" for this platform not found: {e.Message}");
            return null;
        }
    }

    /// <summary>A damaged download is deleted, so that it is downloaded again.</summary>
    static Bundle? OpenDownloaded(string bundleName, string file)
    {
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
        return null;
    }
}
