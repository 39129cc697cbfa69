namespace Zanth;

/// <summary>Finds the bundles that a game mode still has to download. A new version of a bundle is recognised by its new URL.</summary>
public sealed class ResourceFunc : Singleton<ResourceFunc>
{
    public const string DOWNLOADED_ASSET_URL_DIC = nameof(DOWNLOADED_ASSET_URL_DIC);

    AbConfig? mAbConfig;
    RaceConfig? mRaceConfig;

    ResourceFunc() => RefreshConfigData();

    /// <summary>Reads the bundle tables again. The digests of older ones no longer fit the files on the server.</summary>
    public void RefreshConfigData()
    {
        mAbConfig = ConfigFunc.instance.LoadConfig<AbConfig>(nameof(AbConfig));
        mRaceConfig = ConfigFunc.instance.LoadConfig<RaceConfig>(nameof(RaceConfig));
    }

    public Dictionary<string, AbConfigData> GetAssetBundleNeedUpdate(IEnumerable<string> abNames)
    {
        var needed = new Dictionary<string, AbConfigData>();
        var origins = Origins;
        foreach (string name in abNames)
            if (GetAbData(name) is not { } data)
                Log.Error("ResourceFunc.CheckAb abData == null abName : " + name);
            else if (
                data.Url != ""
                && (!AssetBundleUtility.CheckPersistentFileExists(name) || origins.GetValueOrDefault(name) != Digest(data.Url))
            )
            {
                Log.Info("AssetBundleNeedUpdate " + name);
                needed[name] = data;
            }
        return needed;
    }

    public AbConfigData? GetAbData(string abName) => GetNormalAbData(abName) ?? GetRaceAbData(abName);

    public AbConfigData? GetNormalAbData(string abName) => mAbConfig?.data?.GetValueOrDefault(abName);

    public AbConfigData? GetRaceAbData(string abName) => mRaceConfig?.data?.GetValueOrDefault(abName);

    public void OnAbDownloadEndEvent(string abName, string url) => Change(origins => origins[abName] = Digest(url));

    /// <summary>Marks the bundle as outdated, so that it is downloaded again.</summary>
    public void ReDownload(string abName) => Change(origins => origins.Remove(abName));

    /// <summary>The MD5 hash of the URL that each bundle was downloaded from.</summary>
    static Dictionary<string, string> Origins => GameStorageTool.LoadJson<Dictionary<string, string>>(DOWNLOADED_ASSET_URL_DIC, []);

    static void Change(Action<Dictionary<string, string>> change)
    {
        var origins = Origins;
        change(origins);
        GameStorageTool.SaveJson(DOWNLOADED_ASSET_URL_DIC, origins);
        Engine.Preferences.Flush();
    }

    static string Digest(string url) => HostUtil_Zanth.MD5Encrypt_Zanth(ContentHost.WithoutServer(url));
}
