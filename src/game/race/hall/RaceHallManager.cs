namespace Race;

/// <summary>Opens and closes the race hall, and carries the facts about the current match into the race scene and back.</summary>
public sealed partial class RaceHallManager : MonoSingleton<RaceHallManager>, ICanGetModel, ICanSendEvent
{
    const string HallMusic = "race/sound/DragRace_BGM.MP3";
    const int LowMemoryMegabytes = 1500;
    const int NoBot = -1;

    bool mEntered;

    /// <summary>Whether the opponent is the tutorial bot. Computer drivers are replayed like players.</summary>
    [Runtime]
    public bool OpponentIsBot { get; set; }

    /// <summary>The index of the bot's record and profile, or -1.</summary>
    [Runtime]
    public int RobotIndex { get; set; } = NoBot;

    [Runtime]
    public OpponentRaceData? OpponentDetailData { get; set; }

    [Runtime]
    public RaceResult? PlayerResult { get; set; }

    [Runtime]
    public bool Win { get; set; }

    /// <summary>Whether the current race is the tutorial race.</summary>
    [Runtime]
    public bool IsGuiding { get; set; }

    /// <summary>Whether a race may have changed the player's standing since it was last fetched.</summary>
    [Runtime]
    public bool IsStandingOld { get; set; }

    public bool Entered => mEntered;

    /// <summary>The truck of this season, or 0 while no standing is held.</summary>
    public int TruckId => Model.PlayerRaceData?.truckid ?? 0;

    /// <summary>Whether the machine has too little memory to hold two trucks' bundles.</summary>
    public static bool IsLowOnMemory => GameQuality.InstanceZanth.SystemMemorySize <= LowMemoryMegabytes;

    RaceModel Model => this.GetModel<RaceModel>();

    protected override void OnCreate()
    {
        this.Hear<TruckClickEnterLevelEvent>(_ => OnLeaveForDeal());
        this.Hear<AccountChangeResetLocalDataEvent>(_ => ForgetAccount());
        this.Hear<UserLoginSuccessEvent>(_ => ForgetStanding());
    }

    /// <summary>The player may have raced on another computer.</summary>
    void ForgetStanding()
    {
        IsStandingOld = true;
        RaceLeaderBoard.RankResult = null;
    }

    /// <summary>The model already holds what the new account has left on this computer.</summary>
    void ForgetAccount()
    {
        Reset();
        RaceLeaderBoard.RankResult = null;
    }

    /// <summary>Fetches the standing and any missing content, then enters the race hall.</summary>
    public IEnumerator TryEnter()
    {
        bool hasStanding = false;
        yield return RaceServer.WhileWaitPanelShows(UpdateRaceData(isFromUser: true, this, (success, _) => hasStanding = success));
        if (hasStanding)
            yield return DownloadResource(TruckId, _ => EnterFromTruckHall());
    }

    /// <summary>The player may have left for a deal while a request or a download was running.</summary>
    void EnterFromTruckHall()
    {
        if (PlayerPlace.Now == ProcedureState.TruckEnter && !PlayerPlace.IsLeavingForGame)
            Enter();
    }

    public void Enter()
    {
        if (mEntered)
            return;
        mEntered = true;
        CommonGuideHandPanel.HideWeakGuide();
        TruckManager.InstanceZanth.Exit();
        UIKit.OpenPanel(
            UICfg.RaceMainPanel,
            UILevel.Truck,
            AssetBundleRes.RaceAb,
            new RaceMainPanelData
            {
                baseInfo = Model.RaceBaseInfo,
                playerRaceData = Model.PlayerRaceData,
                raceRankRecord = Model.RaceRankRecord,
            }
        );
        this.SendEvent(new RaceEnterEvent());
        AudioKit.PlayMusic(HallMusic, AssetBundleRes.RaceAb);
        AudioKit.ResumeMusic();
    }

    /// <returns>False when the race hall was not open.</returns>
    public bool Exit(bool unloadAssetBundle)
    {
        if (!mEntered)
            return false;
        mEntered = false;
        UIKit.ClosePanel(UICfg.RaceMainPanel);
        if (unloadAssetBundle)
            UnloadRaceTruck();
        return true;
    }

    /// <summary>A change of scene closes the panel without <see cref="Exit"/>.</summary>
    public void OnHallClosed() => mEntered = false;

    /// <summary>Forgets the last match.</summary>
    public void Reset()
    {
        OpponentIsBot = false;
        OpponentDetailData = null;
        PlayerResult = null;
        RobotIndex = NoBot;
        Win = false;
        IsGuiding = false;
    }

    /// <summary>Reports one of the steps listed at <see cref="RaceCompleteGuideTAEvent.buttontype"/>.</summary>
    public void TrackGuideStep(int buttonType) =>
        new RaceCompleteGuideTAEvent { buttontype = $"{buttonType}", competitiontheme = $"{TruckId}" }.Track();

    /// <summary>The panel stays open, because the way to the table closes all panels behind the roller door.</summary>
    void OnLeaveForDeal()
    {
        if (!mEntered)
            return;
        mEntered = false;
        UnloadRaceTruck();
    }

    void UnloadRaceTruck()
    {
        if (TruckId != 0 && TruckId != TruckManager.InstanceZanth.CurTruckId && IsLowOnMemory)
            ResLoad_Zanth.InstanceZanth.UnloadBundle(TruckFunc.GetTruckAssetBundleName(TruckId), unloadAllLoadedObjects: true);
    }
}
