using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The state in which the player is at the card table or in the block puzzle.</summary>
public sealed class ProcedureGameEnter(FSM<ProcedureState> fsm, ProcedureManager target) : Procedure(fsm, target)
{
    const float CurtainRestSeconds = .4f,
        ServerTimeCheckSeconds = .5f;

    static readonly string[] unneeded =
    [
        AssetBundleRes.Garage1Ab,
        AssetBundleRes.GarageAb,
        AssetBundleRes.Garage2Ab,
        AssetBundleRes.Garage3Ab,
        AssetBundleRes.RaceSceneAb,
    ];

    public bool ToTruck,
        ToRestartLoad;

    /// <summary>The button with which the player entered the game.</summary>
    public DealEntrance DealEntrance = DealEntrance.HallPlay_NewDeal;

    public KlondikeLogicalController? klondikeLogicalController => KlondikeLogicalController.Current;
    public PropFly? PropFly;

    /// <summary>Whether the table has been set up at least once.</summary>
    public bool isGamePreDealComplete;

    GameModel Game => this.GetModel<GameModel>();

    public override void GoTo(ProcedureState next, DealEntrance entrance)
    {
        ToTruck |= next == ProcedureState.TruckEnter;
        ToRestartLoad |= next == ProcedureState.RestartLoad;
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        GameQuality.InstanceZanth.Set2DRender();
        UIRoot.Instance.RollerDoor.Close(InThisVisit(ChangeScene));
    }

    void ChangeScene()
    {
        SceneComponent.Instance.RemoveCurSceneUIForms();
        SetBuffState();
        // A login may change the selected game during the visit, so the visit remembers its own.
        Game.isInBlockGame = Game.CurGameType.Value == (int)GameType.Block;
        if (Game.isInBlockGame)
        {
            SceneComponent.Instance.SwitchSceneAsync(SceneRes.BlockGame, InThisVisit(InitBlockGame));
            return;
        }
        Game.CurGameType.Value = (int)GameType.Solitaire;
        SceneComponent.Instance.SwitchSceneAsync(SceneRes.Game, InThisVisit(DelayInitKlondikeGame));
    }

    void SetBuffState()
    {
        Game.CheckWrenchBonus();
        // A resumed game may be on the table before the server has told the time.
        if (!ServerTimeManager.Instance.IsHaveValidServerTime())
            After(ServerTimeCheckSeconds, SetBuffState);
    }

    void InitBlockGame()
    {
        PrepareAnyGame();
        GameAdController.Instance.ShowAd(ENUM_AD_TYPE_Zanth.Banner_Zanth, ENUM_AD_LOCATION_Zanth.DefaultShowBanner, call: null);
        BlockController.instance.SetEnterType(EnterBlockLevelType.Hall);
        BlockController.instance.OnEnterBlockGame();
        UIRoot.Instance.RollerDoor.StartRoutine(
            WaitBlockGameInit(InThisVisit(static () => UIRoot.Instance.RollerDoor.Open(BlockController.instance.SetIsReady)))
        );
        this.SendEvent(new SceneChangeCompleteEvent(SceneRes.Game));
    }

    IEnumerator WaitBlockGameInit(Action openCurtain)
    {
        yield return Wait.For(() => BlockController.instance.IsGameInitOver || !Game.isInBlockGame);
        openCurtain();
    }

    void PrepareAnyGame()
    {
        Engine.Input.AllowsMultiTouch = false;
        isGamePreDealComplete = true;
        PropFly = UIRoot.Instance.AnimationOn.Object.Get<PropFly>();
        PropFly?.Init();
        UnloadAssetBundle();
    }

    static void UnloadAssetBundle()
    {
        foreach (var bundle in unneeded)
            ResLoad_Zanth.InstanceZanth.UnloadBundle(bundle, true);
        if (Race.RaceHallManager.Instance.TruckId is not 0 and var raceTruck)
            ResLoad_Zanth.InstanceZanth.UnloadBundle(TruckFunc.GetTruckAssetBundleName(raceTruck), unloadAllLoadedObjects: true);
        foreach (var url in TruckFunc.Instance.GetAllTruckAvatarUrl())
            LoadImageMgr_Zanth.InstanceZanth.ClearTexture(url);
        TruckRenderTexCaptureManager.InstanceZanth.ClearTexture();
    }

    void DelayInitKlondikeGame()
    {
        // Whatever the player has left on the table goes on: a level, a free deal or a half-uncovered picture.
        bool hasGame = mFSM.PreviousStateId == ProcedureState.TruckEnter ? Game.IsGameWaiting : Game.CanResume;
        var mode = hasGame ? Game.gameMode : GameMode.PushMap;
        bool resumes = GameDataDealController.instance.CanResume(mode);
        // The timers start first, so that the work behind the door costs no time.
        After(CurtainRestSeconds, () => UIRoot.Instance.RollerDoor.Open());
        After(
            CurtainRestSeconds,
            () =>
            {
                GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, mode, DealEntrance);
                // The task's introduction began behind the door. A game that only collects its cards needs none.
                if (resumes)
                    this.SendEvent(new RefreshTaskInfoEvent(NeedFlyTip: !klondikeLogicalController!.haveStartAutoCollecting.Value));
            }
        );
        PrepareAnyGame();
        InitKlondikeGame();
        this.SendEvent(new SceneChangeCompleteEvent(SceneRes.Game));
        // Laid out here, a resumed game does not hold up the door when it rises.
        if (resumes)
            Guard.Run("The saved game", klondikeLogicalController!.ShowSavedGame);
    }

    void InitKlondikeGame()
    {
        var table = GameInstance.Instance;
        table.Object.SetActive(true);
        KlondikeLogicalController.Current ??= new(table.GameRoot);
        table.Object.GetInChildren<GameBgController>(inactive: true)!.Init(Engine.Objects.Find("GameCamera")!.Get<Camera>()!);
        Solution?.Init();
        this.SendEvent(new ShowHallBgEvent());
        GameLevelController.instance.InitPushMapLevelCommand_Zanth();
        PushMapDataController.instance.InitPushMap();
    }

    protected override void OnUpdate()
    {
        if (ConsumeFlag(ref ToTruck))
        {
            SceneComponent.Instance.PreloadTruckScene();
            mFSM.ChangeState(ProcedureState.TruckEnter);
        }
        if (!ConsumeFlag(ref ToRestartLoad))
            return;
        BlockController.instance.ExitBlockGame();
        Engine.Objects.FindFirst<GameInstance>()?.Object.SetActive(false);
        UIKit.ClosePanel(UICfg.MainPanel, pushStack: false, closeAction: true);
        mFSM.ChangeState(ProcedureState.RestartLoad);
    }

    protected override void OnExit()
    {
        base.OnExit();
        Game.WrenchRewardMulti.Value = 0;
        PropFly?.UnSubScribeEvent();
        Solution?.UnSubScribeEvent();
        Engine.Objects.FindFirst<GameBgController>()?.UnSubScribeEvent();
    }

    static GameSolution? Solution => Engine.Objects.FindFirst<GameSolution>();
}
