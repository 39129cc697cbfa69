namespace Zanth.Common;

/// <summary>What the server last said of configs, adverts and switches.</summary>
public sealed class ConfigModel : AbstractModel
{
    const string Ads = "AdsConfig",
        Common = "CommonConfig";

    /// <summary>Null until the start has loaded it.</summary>
    public VersionConfig? Version;
    public AdsConfig AdsConfig = AppConfig_Zanth.AdsConfigDefault;
    public CommonConfig CommonConfig = AppConfig_Zanth.CommonConfig;

    /// <summary>Null until the server has sent one.</summary>
    public string? DebugPassword;

    protected override void OnInit()
    {
        AdsConfig = GameStorageTool.LoadJson(Ads, AppConfig_Zanth.AdsConfigDefault);
        CommonConfig = GameStorageTool.LoadJson(Common, AppConfig_Zanth.CommonConfig);
    }

    public void SaveAdsConfig() => GameStorageTool.SaveJson(Ads, AdsConfig);

    public void SaveCommonConfig() => GameStorageTool.SaveJson(Common, CommonConfig);

    public AdsConfig GetAdsConfig() => AdsConfig;
}
