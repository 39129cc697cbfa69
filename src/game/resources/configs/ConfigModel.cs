namespace Zanth.Common;

/// <summary>Holds the config index, the advert settings and the feature switches that the server last sent.</summary>
public sealed class ConfigModel : AbstractModel
{
    /// <summary>The config index, or null until the start-up has loaded it.</summary>
    public VersionConfig? Version;
    public AdsConfig AdsConfig = AppConfig_Zanth.AdsConfigDefault;
    public CommonConfig CommonConfig = AppConfig_Zanth.CommonConfig;

    /// <summary>Whether the server has a password for the debug panel. Null until the server has answered.</summary>
    public bool? HasDebugPassword;

    protected override void OnInit()
    {
        AdsConfig = GameStorageTool.LoadJson(StorageKeys_Zanth.AdsConfig_Zanth, AppConfig_Zanth.AdsConfigDefault);
        CommonConfig = GameStorageTool.LoadJson(StorageKeys_Zanth.CommonConfig_Zanth, AppConfig_Zanth.CommonConfig);
    }

    public void SaveAdsConfig() => GameStorageTool.SaveJson(StorageKeys_Zanth.AdsConfig_Zanth, AdsConfig);

    public void SaveCommonConfig() => GameStorageTool.SaveJson(StorageKeys_Zanth.CommonConfig_Zanth, CommonConfig);

    public AdsConfig GetAdsConfig() => AdsConfig;

    /// <summary>
    /// Whether the server sends adverts that the player has not asked for. Only these can be bought off. A server that sends none names the highest
    /// number of levels without them.
    /// </summary>
    public bool HasUnaskedAdverts => AdsConfig.freeDealsForNewUser < int.MaxValue;
}
