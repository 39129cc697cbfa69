namespace Zanth;

public sealed partial class TruckDataQuery
{
    /// <summary>Caches MD5 digests by path, size and write time, so that a newly downloaded file is hashed again.</summary>
    readonly Dictionary<(string Path, long Length, DateTime Written), string> digestCache = [];

    /// <summary>Whether a vehicle's bundle must be downloaded before the vehicle can be shown.</summary>
    public bool IsNeedTruckAssetBundleUpdateQuery(int truckId)
    {
        if (!Content.HaveTargetTruck(truckId))
            return false;
        string bundle = TruckFunc.GetTruckAssetBundleName(truckId);
        var file = new FileInfo(AssetBundleUtility.GetPersistentDataPath(bundle));
        if (Content.GetTruckAssetBundleUrlByTruckId(truckId) == null)
        {
            if (file.Exists && IsShippedBundleNewer(bundle))
                FileUtils_Zanth.SafeDeleteFile_Zanth(file.FullName);
            return false;
        }
        return TruckResourceLoadController.InstanceZanth.IsAssetDownloading(truckId)
            || !file.Exists
            || !Model.TruckAssetUrlDic.ContainsKey(truckId)
            || !DigestOf(file).Equals(Content.GetTruckAssetBundleMD5ByTruckId(truckId), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Returns the vehicles that were shipped with the game or have a downloaded bundle, of whatever version.</summary>
    [Unused]
    public List<int> GetHaveDownloadedTruckList() =>
        [
            .. Content.TruckRegionConfig.data.Keys.Where(static id =>
                string.IsNullOrEmpty(Content.GetTruckAssetBundleUrlByTruckId(id))
                || AssetBundleUtility.CheckPersistentFileExists(TruckFunc.GetTruckAssetBundleName(id))
            ),
        ];

    /// <summary>Whether the shipped bundle is newer than the downloaded one.</summary>
    static bool IsShippedBundleNewer(string bundle) =>
        AssetBundleUtility.GetApkInsideAssetBundleVersion(bundle) is not "" and var shipped
        && AssetBundleUtility.GetPersistentBundleVersion(bundle) is not "" and var fetched
        && BuildConfig.CheckIsNewVersion(shipped, fetched) == 1;

    string DigestOf(FileInfo file)
    {
        var key = (file.FullName, file.Length, file.LastWriteTimeUtc);
        return digestCache.TryGetValue(key, out string? known) ? known : digestCache[key] = FileUtils_Zanth.ComputeFileMD5(file.FullName);
    }
}
