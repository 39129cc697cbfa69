namespace Zanth.Common;

/// <summary>
/// Runs the startup sequence, one step per frame, and reruns it when the account changes. It survives scene changes and also handles pause
/// and resume.
/// </summary>
public sealed partial class LoadingScene : Component, ICanGetModel, ICanSendEvent, ICanSendQuery, ICanRegisterEvent
{
    const string LoadingScreen = "loading/LoadingScreen";
    const float ConsentDelaySeconds = 1.2f;
    const int FramesUntilLogin = 4;

    static readonly string[] levelCfg_Zanth =
    [
        LevelRes_Zanth.FixedLevels_Zanth,
        LevelRes_Zanth.GuideLevels_Zanth,
        LevelRes_Zanth.RandomLevels_Zanth,
        LevelRes_Zanth.NewDealLevels3_Zanth,
        LevelRes_Zanth.NewDealLevels2_Zanth,
        LevelRes_Zanth.DailyLevels_Zanth,
        LevelRes_Zanth.Draw3RandomLevels_Zanth,
        LevelRes_Zanth.Draw3NewDealLevels_Zanth,
        LevelRes_Zanth.Draw3DailyLevels_Zanth,
        LevelRes_Zanth.ProtectLevels_Zanth,
        LevelRes_Zanth.StripLevels_Zanth,
    ];

    static readonly string[] tableTemplates = [$"scenes/{SceneRes.Game}", GameCard.CardTemplate, UICfg.MainPanel, UICfg.GameFlyAd];

    static readonly Func<object>[] tableConfigs =
    [
        static () => ThemeFunc.instance,
        static () => GameHitFunc.instance,
        static () => StripFunc.instance,
    ];

    Loading_Zanth? Loading_Zanth;

    public void AddEvent()
    {
        this.RegisterEvent<LeaveAppEvent>(OnLeaveAppEvent);
        this.RegisterEvent<EnterAppFrontOrLoginEvent_Zanth>(_ => TryRecordUserLogin_Zanth());
        this.RegisterEvent<TryReportNewUserLogInToAfEvent_Zanth>(_ => OnReportNewUserLogInToAf_Zanth());
        this.RegisterEvent<RestartLoadEvent>(OnRestartLoadEvent);
    }

    public void StartLoad()
    {
        Log.Info("LoadingScene.StartLoad");
        EnterAppFrontOrLogin();
        LoadLoadingScene();
        StartRoutine(HurryFrames());
        StartRoutine(IEStartLoad());
    }

    /// <summary>Lets the steps of loading follow each other at once, in place of one for each refresh of the display.</summary>
    IEnumerator HurryFrames()
    {
        var screen = Loading_Zanth!;
        while (PlayerPlace.Now == ProcedureState.Preload)
        {
            if (!screen.ResLoadFinished || screen.LoadOver)
                Engine.NoteLoading();
            yield return null;
        }
    }

    void LoadLoadingScene()
    {
        var screen = ReadLoadingScreen() ?? throw new FileNotFoundException($"There is no template {LoadingScreen}");
        Loading_Zanth = screen.Instantiate(Transform).Get<Loading_Zanth>()!;
    }

    /// <summary>Returns null when the content is damaged. The game can then show nothing at all.</summary>
    public static SceneObject? ReadLoadingScreen() => ResourcesLoad.GetAsset<SceneObject>(LoadingScreen, AssetBundleRes.LoadingAb);

    IEnumerator IEStartLoad()
    {
        WorkQueue_Zanth.InstanceZanth.IsPaused = true; // An earlier answer would bring a login without the push token.
        StartRoutine(TruckAppUpdateManager.Instance.CheckForUpdate());
        _ = ControllerManager.Instance;
        Plugins<IStartsWithTheGame>.ForEach(static feature => feature.StartWithTheGame());
        yield return null;

        Platform.Instance.InitFireBaseSdk();
        SynchroniesController.Instance.Init();
        var screen = Loading_Zanth!;
        screen.ResLoadFinished = false;
        screen.ShowProgressSlider();
        foreach (string bundle in AssetBundleRes.Resident)
        {
            ResLoad_Zanth.InstanceZanth.SetBundleResident(bundle);
            yield return null;
        }
        yield return LoadTruckScene();
        screen.ResLoadFinished = true;
        yield return Wait.For(() => screen.HasBegun);

        // The progress bar needs more time to fill than all this.
        if (this.GetModel<GameModel>().CheckCanRecoverGame())
            StartRoutine(ReadTable());
        StartRoutine(StartServices());
        yield return null;

        CommonDataController.instance.LoadVersionConfigCommand_Zanth();
        LoadLevelConfig_Zanth();
        yield return null;

        CheckSetDefaultBg();
        var settings = this.GetModel<UserModel>().userData.userSetData;
        AudioKit.Settings.IsSoundOn.Value = settings[SetType.Sound];
        AudioKit.Settings.IsMusicOn.Value = settings[SetType.Music];
        Guard.Run("The panel of received props", static () => UIKit.OpenPanel(UICfg.CommonReceivePropPanel, UILevel.Top));
        yield return null;

        yield return Wait.For(() => screen.LoadOver);
        if (ProcedureManager.Instance.CurrentState is ProcedurePreload preload)
            preload.IsDo = true;
        yield return null;

        screen.CloseLoading_Zanth();
        StartRoutine(WatchSaving());
        StartRoutine(WatchDays());
        TimeSyncController.Instance.SyncTimestamp(needCoolDown: false);
        if (!HasConsent)
            StartRoutine(AskForConsent());
    }

    /// <summary>Starts the analytics and the adverts, and logs in. Neither the hall nor the table waits for it.</summary>
    IEnumerator StartServices()
    {
        Platform.Instance.InitThinkingSdk();
        Loading_Zanth.LoadingStartReport(Loading_Zanth.Start);
        Platform.Instance.CheckPrivacy(isNeedPopPanel: false);
        // Meanwhile the push token arrives, which the login sends, and the adverts start, of which one is loaded below.
        for (int frame = 0; frame < FramesUntilLogin; frame++)
            yield return null;
        LoadCommonConfig_Zanth();
        StartLoadFireEvent();
        GameAdController.Instance.CheckRefreshInterstitialAdCd();
        GameAdController.Instance.CheckLoadInterstitialAD();
        // The first request takes 50 ms to write, which would hold up the progress bar. The door has hardly begun to move then.
        yield return Wait.For(() => Loading_Zanth!.LoadOver);
        WorkQueue_Zanth.InstanceZanth.IsPaused = false;
    }

    bool HasConsent => this.SendQuery(new IsAgreePrivacyQuery());

    /// <summary>A new player gets no further without an answer, so the question comes again when a change of scene has closed it.</summary>
    IEnumerator AskForConsent()
    {
        var block = UIRoot.Instance.BlockClicks(this);
        yield return Wait.RealSeconds(ConsentDelaySeconds);
        block.Release();
        while (!HasConsent)
        {
            bool isSceneShown = !isRestarting && Engine.Scenes.Active.Name is (SceneRes.Truck or SceneRes.Game);
            if (isSceneShown && !UIKit.IsOpen(UICfg.CommonAgreePrivacyPanel))
                Platform.Instance.CheckPrivacy(isNeedPopPanel: true);
            yield return null;
        }
    }

    /// <summary>Preloads the hall's scene, unless a saved game will be resumed at the table.</summary>
    IEnumerator LoadTruckScene()
    {
        if (!this.GetModel<GameModel>().CheckCanRecoverGame() && SceneComponent.Instance.PreloadTruckScene() is { } load)
            yield return Wait.For(() => load.Progress >= .9f);
        yield return null;
    }

    /// <summary>
    /// Reads the templates and configs of the card table, one a frame, while the progress bar fills and the frames have little to do.
    /// </summary>
    static IEnumerator ReadTable()
    {
        foreach (var template in tableTemplates)
        {
            Engine.Assets.Load<SceneObject>(template);
            yield return null;
        }
        foreach (var read in tableConfigs)
        {
            read();
            yield return null;
        }
    }

    /// <summary>Returns to the built-in background, unless the player has chosen another one or a photo.</summary>
    void CheckSetDefaultBg()
    {
        bool hasPhoto = this.GetModel<PushMapActivityModel>().playerTempPushMapThemeId.Value != "";
        if (!hasPhoto && CommonQuery.instance.CheckNeedObeySeverBgQuery_Zanth())
            ThemeDataController.instance.SetCurTheme(ThemeType.Bg, ThemeModel.DefaultUnlockRewardBgId, playerSelfSetBg: false);
    }

    void LoadCommonConfig_Zanth() => this.SendEvent(new WebGetClientConfigEvent());

    void LoadLevelConfig_Zanth()
    {
        foreach (var name in levelCfg_Zanth)
            GameLevelController.instance.InitLevelCommands_Zanth(name);
        GameLevelController.instance.RefreshDynamicLevelConfig(null);
    }

    void StartLoadFireEvent()
    {
        this.SendEvent(new WebQuickLoginEvent(LoginPoint.GameStart));
        this.SendEvent(new WebGetVersionConfigEvent());
        this.SendEvent(new EnterAppFrontOrLoginEvent_Zanth());
    }
}
