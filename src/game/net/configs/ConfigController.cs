/// <summary>
/// Keeps the configs and feature switches in sync with the server. A config whose download fails keeps its old version and is retried at
/// the next sync.
/// </summary>
public sealed partial class ConfigController : ServerController
{
    /// <summary>
    /// The index flag blocks a second request while one is running. The two "missed" flags turn
    /// true when a reply arrives and false again once that reply proves readable and successful.
    /// Before any reply they are false, so a login success that comes first requests nothing.
    /// </summary>
    bool isGettingIndex,
        hasMissedIndex,
        hasMissedSwitches;

    public ConfigController()
    {
        // The reply methods are named the other way round: OnGetClientConfig fetches the index,
        // whose reply goes to OnGetVersionConfigComplete_Zanth, while OnGetVersionConfig's reply
        // goes to OnGetClientConfigComplete.
        Handle<WebGetClientConfigEvent>(OnGetClientConfig);
        Handle<WebGetVersionConfigEvent>(OnGetVersionConfig);
        Handle<WebGetConfigEvent>(OnWebGetConfig);
        Handle<UserLoginSuccessEvent>(_ => AskForMissed());
    }

    ConfigModel Model => this.GetModel<ConfigModel>();

    /// <summary>Requests what the server has not answered, because the game started without a connection that is back now.</summary>
    void AskForMissed()
    {
        // The flag stays set until a reply succeeds, so each later login success asks again.
        if (hasMissedIndex)
            this.SendEvent(new WebGetClientConfigEvent());
        if (hasMissedSwitches)
            this.SendEvent(new WebGetVersionConfigEvent());
    }

    // ---- advert rules and feature switches ----

    void OnGetVersionConfig(WebGetVersionConfigEvent e) =>
        WebManager.Instance.Get(
            new WebCommand("/clientconfig", OnGetClientConfigComplete).With("microconfigs", "[]"),
            ENUM_LOADING_TYPE.loading_none
        );

    void OnGetClientConfigComplete(string reply)
    {
        // Set before the reply is read, so that the early return below leaves the request marked
        // as missed.
        hasMissedSwitches = true;
        if (WebResult<ClientConfig>.Read(reply) is not { code: WebResultCode.Success, data: { } config })
            return;
        hasMissedSwitches = false;
        // The reply's parts are independent: a missing one leaves the stored rules or switches as
        // they are.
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
            Log.Warning("The server's client configuration has no switches: the present ones stay");
        // Unlike the parts above, this follows every successful reply, so one without the field
        // turns it off.
        Model.HasDebugPassword = !string.IsNullOrEmpty(config.ck);
        GameAdController.Instance.CheckRefreshInterstitialAdCd();
    }

    // ---- the index of configs ----

    void OnGetClientConfig(WebGetClientConfigEvent e)
    {
        if (isGettingIndex)
            return;
        isGettingIndex = true;
        WebManager.Instance.Get(new("/appcfg", OnGetVersionConfigComplete_Zanth), ENUM_LOADING_TYPE.loading_none);
    }

    void OnGetVersionConfigComplete_Zanth(string reply)
    {
        // Cleared before any return, because a failed reply would otherwise block all further
        // index requests of this instance.
        isGettingIndex = false;
        hasMissedIndex = true;
        if (WebResult<VersionConfig>.Read(reply) is not { code: WebResultCode.Success, data: { } server })
            return;
        hasMissedIndex = false;
        // No index is in memory until one has been loaded or received, so the stored one stands
        // in. Its two version lists are copied below, which keeps "old" unchanged while finished
        // downloads write to the new index.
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
        // Saved before any download, with the server's addresses but the old versions. If a config
        // goes from version 5 to 7 and its download fails, the index still says 5, and the next
        // sync can find the difference again.
        SaveIndex();

        // Maps each group to its config names and their newer versions. Remove takes the bundle
        // list out, so that it is not requested twice. The others are then requested from its
        // SuccessCall, which means that a failed download of the list holds them all back until
        // another sync.
        var needed = ConfigFunc.instance.GetNeedUpdateList(old, server);
        // The list of bundles goes first, because the other configs name assets that only it knows.
        if (needed[ConfigRes_Zanth.Klondike_Zanth].Remove(LevelRes_Zanth.AssetManifestConfig, out var version))
            Request(ConfigRes_Zanth.Klondike_Zanth, LevelRes_Zanth.AssetManifestConfig, version, () => CheckUpdateServiceConfig(needed));
        else
            CheckUpdateServiceConfig(needed);
    }

    /// <summary>Requests every config that has a newer version.</summary>
    void CheckUpdateServiceConfig(Dictionary<string, Dictionary<string, string>> needed)
    {
        foreach (var (group, configs) in needed)
        foreach (var (name, newer) in configs)
            Request(group, name, newer);
    }

    void Request(string group, string name, string version, Action? successCall = null)
    {
        // The addresses come from the index in memory, so the new one must be in place before this
        // is called. A name without an entry in configGroup is its own URL name.
        var index = Model.Version!;
        this.SendEvent(
            new WebGetConfigEvent(group, name, version)
            {
                ConfigUrlName = index.configGroup?.GetValueOrDefault(name) ?? name,
                Host = index.host,
                BaseUrl = index.levelBaseUrl,
                CommonBaseUrl = index.commonBaseUrl,
                SuccessCall = successCall,
            }
        );
    }

    void SaveIndex() => ConfigFunc.instance.SaveConfig(ConfigFunc.Index, JsonUtils_Zanth.ToJson_Zanth(Model.Version));

    // ---- single configs ----

    void OnWebGetConfig(WebGetConfigEvent e)
    {
        string host = e.Host == "" ? ServerDef_Zanth.GetServerHost() : e.Host;
        // A common config has its version as the file name, the others have it as a suffix. With
        // an empty BaseUrl, config "Foo" in version "12" gives
        // "/static/level/klondike/klondike/Foo_12.json".
        string path =
            e.Key == ConfigRes_Zanth.Common_Zanth
                ? $"{e.CommonBaseUrl}/{e.ConfigUrlName}/{e.Version}.json"
                : $"{(e.BaseUrl == "" ? "/static/level/klondike" : e.BaseUrl)}/klondike/{e.ConfigUrlName}_{e.Version}.json";
        WebManager.Instance.GetText(host + path, (succeed, text) => OnGetConfigTextComplete_Zanth(e, succeed, text));
    }

    /// <summary>
    /// The order matters: the text is stored before the index names its version, so the index never
    /// claims a file that was not saved. SuccessCall comes last, when the new config has already
    /// been handed over.
    /// </summary>
    void OnGetConfigTextComplete_Zanth(WebGetConfigEvent e, bool succeed, string? text)
    {
        bool isCommon = e.Key == ConfigRes_Zanth.Common_Zanth;
        // The group prefix belongs to the stored file and the announced name. The index below uses
        // the bare ConfigName.
        string fileName = isCommon ? $"{e.Key}/{e.ConfigName}" : e.ConfigName;
        if (!succeed || !ConfigFunc.instance.SaveConfig(fileName, text!))
            return;
        ((isCommon ? Model.Version!.common : Model.Version!.klondikeLevels)!)[e.ConfigName] = e.Version;
        SaveIndex();
        HandOver(fileName, text!);
        e.SuccessCall?.Invoke();
    }

    /// <summary>Announces a new config. The shared tables are refreshed first, because the features' listeners read them.</summary>
    static void HandOver(string name, string text)
    {
        RefreshSharedTables(name);
        Plugins<IConfigListener>.ForEach(listener => listener.OnConfigUpdated(name, text));
    }

    static void RefreshSharedTables(string name)
    {
        // A common config arrives here as "common/NAME", so the nameof cases match configs of the
        // other group. A name without a case refreshes no shared table and goes straight to the
        // listeners.
        switch (name)
        {
            case LevelRes_Zanth.AssetManifestConfig:
                var (dependencies, useType) = ConfigFunc.instance.GetServerAssetDependenceConfig();
                LoadAssetBundle.InstanceZanth.UpdateManifest(dependencies, useType);
                break;
            case nameof(AbConfig) or nameof(RaceConfig):
                ResourceFunc.Instance.RefreshConfigData();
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
