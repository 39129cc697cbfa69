using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>
/// The card table's view controller, of which there is one per run. It moves the card views when the running game sends events, and
/// forwards the player's requests to the game or ignores them while it is busy.
/// </summary>
public sealed partial class KlondikeLogicalController : ICardTable, ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
    static readonly PerRun<KlondikeLogicalController?> current = new(static () => null);

    /// <summary>The table's controller, which is created at the first visit and then reused.</summary>
    public static KlondikeLogicalController? Current
    {
        get => current.Value;
        internal set => current.Value = value;
    }

    /// <summary>The table's controller while the player is at it, or at the block puzzle that takes its place.</summary>
    public static KlondikeLogicalController? OnScreen => PlayerPlace.Now == ProcedureState.GameEnter ? Current : null;

    readonly SceneObject mGameRoot;

    public readonly KlondikeObjController klondikeObjController;
    public readonly KlondikeCardController klondikeCardController;
    public readonly KlondikePileController klondikePileController;
    public readonly KlondikeTouchController klondikeTouchController;
    public readonly KlondikeVictoryAniController klondikeVictoryAniController;
    public readonly KlondikeTaskController klondikeTaskController;
    public readonly KlondikeSolutionController klondikeSolutionController;
    public readonly KlondikeCommonTouchController klondikeCommonTouchController;
    public readonly KlondikeDelayController klondikeDelayController;
    public readonly KlondikeRevealController klondikeRevealController;
    public readonly KlondikeGuideController klondikeGuideController;
    public readonly KlondikeHintController klondikeHintController;
    public readonly GameWinStreakActController gameWinStreakActController;

    /// <summary>Whether auto-collect is running. It is saved, so that an auto-collect cut off by quitting resumes with the game.</summary>
    public PlayerPrefsBooleanProperty haveStartAutoCollecting { get; } = new("_logicalControllerHaveStartAutoCollecting", false);

    public KlondikeLogicalController(SceneObject gameRoot)
    {
        GameDataDealController.instance.Table = this;
        mGameRoot = gameRoot;
        klondikeObjController = new(this);
        klondikeCardController = new(this);
        klondikePileController = new(this);
        klondikeTouchController = new(this);
        klondikeVictoryAniController = new(this);
        klondikeTaskController = new(this);
        klondikeSolutionController = new(this);
        klondikeCommonTouchController = new(this);
        klondikeDelayController = gameRoot.Add<KlondikeDelayController>();
        klondikeDelayController.SetLogicalController(this);
        klondikeRevealController = gameRoot.Add<KlondikeRevealController>();
        klondikeRevealController.Init(this);
        klondikeGuideController = new(this);
        klondikeHintController = new(this);
        gameWinStreakActController = gameRoot.Add<GameWinStreakActController>();
        gameWinStreakActController.SetLogicalController(this);
        Listen();
        InitFlyAd();
    }

    /// <summary>Creates the bee, which then listens to the game by itself.</summary>
    void InitFlyAd() =>
        ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<SceneObject>(UICfg.GameFlyAd)?.Instantiate(mGameRoot.Transform);

    GameModel Game => this.GetModel<GameModel>();

    public SceneObject GetGameRoot() => mGameRoot;

    public bool HaveMovingCard() => HaveMovingCard(klondikeObjController.GetAllCurCards());

    public bool HaveMovingCard(IReadOnlyList<GameCard> tempCards)
    {
        foreach (var card in tempCards)
            if (card.IsMoving)
                return true;
        return false;
    }

    /// <summary>
    /// Whether the running game lies on the table. The start page and the hall clear the table while the game waits, and until the player
    /// is back, nothing may move its cards.
    /// </summary>
    internal bool ShowsGame => klondikeObjController.GetAllCurCards().Count > 0;

    /// <summary>Whether the level's card still darkens the table. The beginner's lesson and the tanks' cards wait for its end.</summary>
    internal static bool IsLevelIntroduced => (UIKit.GetPanel(UICfg.MainPanel) as MainPanel)?.ctn_pushMapTaskPanel.IsIntroducing == true;

    /// <summary>Leaves a picture of the table while a page fades in over it. The cards themselves can then be cleared at once.</summary>
    public SceneObject LeavePicture(float seconds)
    {
        var picture = new SceneObject("PictureOfTable", mGameRoot.Transform);
        klondikePileController.CopyPlaces(picture.Transform);
        foreach (var card in klondikeObjController.GetAllCurCards())
            if (card.CardView.ActiveInHierarchy)
                card.Copy(picture.Transform);
        Engine.Tweens.Call(seconds, picture.Destroy, picture, unscaled: true);
        return picture;
    }

    public void CutQuickPlay() => klondikeDelayController.CutQuickPlay();

    // ---- panels and banner ----

    /// <summary>
    /// Opens the main panel, and the controls of a replay while one is played. A failure is only logged, since the table can be played
    /// without the panels.
    /// </summary>
    public void CheckOpenMainPanel()
    {
        if (!UIKit.IsOpen(UICfg.MainPanel))
            // A notice may have come first, while the game was starting, and stays in front.
            Guard.Run(nameof(CheckOpenMainPanel), static () => UIKit.OpenPanel(UICfg.MainPanel).Transform.SetIndex(0));
        if (Game.isSimulateLevel && !UIKit.IsOpen(UICfg.MainOperationSimulatePanel))
            Guard.Run(
                nameof(CheckOpenMainPanel),
                static () =>
                    UIKit.OpenPanel(UICfg.MainOperationSimulatePanel, uiData: new MainOperationSettingPanelData(isShowInputPanel: false))
            );
        this.SendEvent(new AskCloseHallPanelEvent());
    }

    static void ShowBanner() =>
        GameAdController.Instance.ShowAd(ENUM_AD_TYPE_Zanth.Banner_Zanth, ENUM_AD_LOCATION_Zanth.DefaultShowBanner, null);

    /// <summary>Lays out the table anew when the window has changed between upright and wide.</summary>
    internal void FollowWindow()
    {
        klondikeVictoryAniController.FollowWindow();
        if (!klondikePileController.FollowWindow())
            return;
        klondikeHintController.EndHint(hasVisibleOperation: false);
        klondikeGuideController.FollowWindow();
    }

    // ---- timers of the running deal ----

    /// <summary>The owner of the running deal's timers, by which they are cancelled when the table is cleared.</summary>
    object mDeal = new();

    /// <summary>Calls back after the delay, unless the table is cleared first. Without a delay it calls back at once.</summary>
    internal void After(float seconds, Action call)
    {
        if (seconds <= 0)
            call();
        else
            TimerManager.InstanceZanth.SetTimeout(_ => call(), mDeal, (int)MathF.Round(seconds * 1000));
    }
}
