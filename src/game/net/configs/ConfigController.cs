using AssetBundles.Runtime.CustomAssetBundle;
using Zanth;
using Zanth.Common;
using Zanth.Net;
using Zanth.Utils;

/// <summary>
/// Keeps the configs and feature switches in sync with the server. A config whose download fails keeps its old version and is retried at
/// the next sync.
/// </summary>
public sealed partial class ConfigController : ServerController
{
    bool isGettingIndex;

    public ConfigController()
    {
        Handle<WebGetClientConfigEvent>(OnGetClientConfig);
        Handle<WebGetVersionConfigEvent>(OnGetVersionConfig);
    }

    ConfigModel Model => this.GetModel<ConfigModel>();

    // ---- advert rules and feature switches ----

    void OnGetVersionConfig(WebGetVersionConfigEvent e) =>
        WebManager.Instance.Get(
            new WebCommand("/clientconfig", OnGetClientConfigComplete).With("microconfigs", "[]"),
            ENUM_LOADING_TYPE.loading_none
        );

    void OnGetClientConfigComplete(string reply)
    {
        if (WebResult<ClientConfig>.Read(reply) is not { code: WebResultCode.Success, data: { } config })
            return;
        if (config.adstrategy != null)
        {
            Model.AdsConfig = config.adstrategy;
            Model.SaveAdsConfig();
        }
        if (config.funs != null)
        {
            Model.CommonConfig = config.funs;
            Model.SaveCommonConfig();
        }
        else
            Log.Error("The server's client configuration has no switches: the present ones stay");
        Model.HasDebugPassword = !string.IsNullOrEmpty(config.ck);
        GameAdController.Instance.CheckRefreshInterstitialAdCd();
    }

    // ---- the index of configs ----

    void OnGetClientConfig(WebGetClientConfigEvent e)
    {
        if (isGettingIndex)
            return;
        isGettingIndex = true;
        WebManager.Instance.Get(new("/appcfg", OnGetVersionConfigComplete), ENUM_LOADING_TYPE.loading_none);
    }

    void OnGetVersionConfigComplete(string reply)
    {
        isGettingIndex = false;
        if (WebResult<VersionConfig>.Read(reply) is not { code: WebResultCode.Success, data: { } server })
            return;
        var old = Model.Version ?? ConfigFunc.instance.LoadVersionConfig();
        // The local index keeps the old version of each config until the new one has been downloaded.
        Model.Version = new()
        {
            version = server.version,
            host = server.host,
            cdnhost = server.cdnhost,
            levelBaseUrl = server.levelBaseUrl,
            commonBaseUrl = server.commonBaseUrl,
            timestamp = server.timestamp,
            configGroup = server.configGroup,
            klondikeLevels = new(old.klondikeLevels ?? []),
            common = new(old.common ?? []),
        };
        SaveIndex();

        var needed = ConfigFunc.instance.GetNeedUpdateList(old, server);
        foreach (var (group, name, older) in ConfigFunc.instance.GetRollbackList(old, server))
            needed[group][name] = older;
        var klondike = needed[ConfigRes_Zanth.Klondike_Zanth];
        if (klondike.Remove(LevelRes_Zanth.AssetManifestConfig, out var version))
            GetConfig(ConfigRes_Zanth.Klondike_Zanth, LevelRes_Zanth.AssetManifestConfig, version, GetTheRest);
        else
            GetTheRest();

        void GetTheRest()
        {
            foreach (var (group, configs) in needed)
            foreach (var (name, newer) in configs)
                GetConfig(group, name, newer);
        }
    }

    void SaveIndex() => ConfigFunc.instance.SaveConfig(ConfigFunc.Index, JsonUtils_Zanth.ToJson_Zanth(Model.Version));

    // ---- single configs ----

    /// <param name="arrived">Called after a successful download only.</param>
    void GetConfig(string group, string name, string version, Action? arrived = null)
    {
        var index = Model.Version!;
        string urlName = index.configGroup?.GetValueOrDefault(name) ?? name;
        string path =
            group == ConfigRes_Zanth.Common_Zanth
                ? $"{index.commonBaseUrl}/{urlName}/{version}.json"
                : $"{(index.levelBaseUrl == "" ? "/static/level/klondike" : index.levelBaseUrl)}/klondike/{urlName}_{version}.json";
        WebManager.Instance.GetText(
            (index.host == "" ? ServerDef_Zanth.GetServerHost() : index.host) + path,
            (succeeded, text) =>
            {
                bool isCommon = group == ConfigRes_Zanth.Common_Zanth;
                string file = isCommon ? $"{group}/{name}" : name;
                if (!succeeded || !ConfigFunc.instance.SaveConfig(file, text!))
                    return;
                ((isCommon ? Model.Version!.common : Model.Version!.klondikeLevels)!)[name] = version;
                SaveIndex();
                HandOver(file, text!);
                arrived?.Invoke();
            }
        );
    }

    /// <summary>Announces a new config. The shared tables are refreshed first, because the features' listeners read them.</summary>
    static void HandOver(string name, string text)
    {
        RefreshSharedTables(name);
        Plugins<IConfigListener>.ForEach(listener => listener.OnConfigUpdated(name, text));
    }

    static void RefreshSharedTables(string name)
    {
        switch (name)
        {
            case LevelRes_Zanth.AssetManifestConfig:
                var (dependencies, useType) = ConfigFunc.instance.GetServerAssetDependenceConfig();
                LoadAssetBundle.InstanceZanth.UpdateManifest(dependencies, useType);
                break;
            case LevelRes_Zanth.Global:
                GlobalFunc.instance.RefreshConfigData();
                break;
            case LevelRes_Zanth.UserGroup:
                UserGroupFunc.Instance.RefreshConfigData();
                WrenchParamFunc.instance.RefreshConfigData();
                break;
        }
    }
}
