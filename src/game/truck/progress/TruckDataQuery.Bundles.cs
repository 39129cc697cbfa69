using AssetBundles.Runtime.CustomAssetBundle;
using Zanth.Utils;

namespace Zanth;

public sealed partial class TruckDataQuery
{
    /// <summary>By a file as it lies there now: one that is fetched anew is weighed anew.</summary>
    readonly Dictionary<(string Path, long Length, DateTime Written), string> digests = [];

    /// <summary>It cannot be shown before it has been fetched.</summary>
    public bool IsNeedTruckAssetBundleUpdateQuery(int truckId)
    {
        if (!Content.HaveTargetTruck(truckId))
            return false;
        string bundle = TruckFunc.GetTruckAssetBundleName(truckId);
        var file = new FileInfo(AssetBundleUtility.GetPersistentDataPath(bundle));
        if (Content.GetTruckAssetBundleUrlByTruckId(truckId) == null)
        {
            if (file.Exists && IsOvertaken(bundle))
                FileUtils_Zanth.SafeDeleteFile_Zanth(file.FullName);
            return false;
        }
        return !file.Exists
            || !Model.TruckAssetUrlDic.ContainsKey(truckId)
            || DigestOf(file) != Content.GetTruckAssetBundleMD5ByTruckId(truckId);
    }

    /// <summary>It was fetched once, and by now a newer one comes with the game.</summary>
    static bool IsOvertaken(string bundle) =>
        AssetBundleUtility.GetApkInsideAssetBundleVersion(bundle) is not "" and var shipped
        && AssetBundleUtility.GetPersistentBundleVersion(bundle) is not "" and var fetched
        && BuildConfig.CheckIsNewVersion(shipped, fetched) == 1;

    string DigestOf(FileInfo file)
    {
        var key = (file.FullName, file.Length, file.LastWriteTimeUtc);
        return digests.TryGetValue(key, out string? known) ? known : digests[key] = FileUtils_Zanth.ComputeFileMD5(file.FullName);
    }
}
