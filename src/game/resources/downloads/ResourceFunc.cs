using AssetBundles.Runtime.CustomAssetBundle;
using Zanth.Common;

namespace Zanth;

/// <summary>Knows which bundles a game mode still has to download: the server publishes a new one under a new address.</summary>
public sealed class ResourceFunc : Singleton<ResourceFunc>
{
    const string DOWNLOADED_ASSET_URL_DIC = nameof(DOWNLOADED_ASSET_URL_DIC);

    readonly AbConfig? mAbConfig = ConfigFunc.instance.LoadConfig<AbConfig>("AbConfig");
    readonly RaceConfig? mRaceConfig = ConfigFunc.instance.LoadConfig<RaceConfig>("RaceConfig");
    /// <summary>The digest of the address that each bundle came from.</summary>
    readonly Dictionary<string, string> mDownloadedAssetUrlDic = GameStorageTool.LoadJson<Dictionary<string, string>>(DOWNLOADED_ASSET_URL_DIC, []);

    ResourceFunc() { }

    public Dictionary<string, AbConfigData> GetAssetBundleNeedUpdate(IEnumerable<string> abNames)
    {
        var needed = new Dictionary<string, AbConfigData>();
        foreach (string name in abNames)
            if (GetAbData(name) is not { } data) Log.Error("ResourceFunc.CheckAb abData == null abName : " + name);
            else if (data.Url != "" && (!AssetBundleUtility.CheckPersistentFileExists(name) || mDownloadedAssetUrlDic.GetValueOrDefault(name) != Digest(data.Url)))
            {
                Log.Info("AssetBundleNeedUpdate " + name);
                needed[name] = data;
            }
        return needed;
    }

    public AbConfigData? GetAbData(string abName) => mAbConfig?.data?.GetValueOrDefault(abName) ?? mRaceConfig?.data?.GetValueOrDefault(abName);

    public void OnAbDownloadEndEvent(string abName, string url)
    {
        mDownloadedAssetUrlDic[abName] = Digest(url);
        Save();
    }

    /// <summary>The bundle counts as outdated from now on.</summary>
    public void ReDownload(string abName)
    {
        mDownloadedAssetUrlDic.Remove(abName);
        Save();
    }

    void Save()
    {
        GameStorageTool.SaveJson(DOWNLOADED_ASSET_URL_DIC, mDownloadedAssetUrlDic);
        Engine.Preferences.Flush();
    }

    static string Digest(string url) => HostUtil_Zanth.MD5Encrypt_Zanth(ContentHost.WithoutServer(url));
}
