using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>
/// The card table: one for the whole run of the program. The running game changes first and tells; here the cards follow. What the
/// player asks for is handed to the running game, or refused in silence when the moment is wrong.
/// </summary>
public sealed partial class KlondikeLogicalController : ICanGetModel, ICanSendEvent, ICanRegisterEvent
{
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
    public readonly KlondikeGuideController klondikeGuideController;
    public readonly KlondikeHintController klondikeHintController;

    /// <summary>A cascade runs. It is stored: one that the end of the program cuts off goes on with the game.</summary>
    public PlayerPrefsBooleanProperty haveStartAutoCollecting { get; } = new("_logicalControllerHaveStartAutoCollecting", false);

    public KlondikeLogicalController(SceneObject gameRoot)
    {
        mGameRoot = gameRoot;
        GameCardPosFunc.instance.SetHandState(IsOn(SetType.RightHand));
        klondikeObjController = new(this);
        klondikeCardController = new(this);
        klondikePileController = new(this);
        klondikeTouchController = new(this);
        klondikeVictoryAniController = new(this);
        klondikeTaskController = new(this);
        klondikeSolutionController = new();
        klondikeCommonTouchController = new(this);
        klondikeDelayController = gameRoot.Add<KlondikeDelayController>();
        klondikeDelayController.SetLogicalController(this);
        klondikeGuideController = new(this);
        klondikeHintController = new(this);
        Listen();
    }

    GameModel Game => this.GetModel<GameModel>();

    bool IsOn(SetType setting) => this.GetModel<UserModel>().userData.userSetData[setting];

    public SceneObject GetGameRoot() => mGameRoot;

    public bool HaveMovingCard() => HaveMovingCard(klondikeObjController.GetAllCurCards());

    public bool HaveMovingCard(IReadOnlyList<GameCard> tempCards)
    {
        foreach (var card in tempCards)
            if (card.IsMoving)
                return true;
        return false;
    }

    public void CutQuickPlay() => klondikeDelayController.CutQuickPlay();

    // ---- what stands around the cards ----

    /// <summary>A table whose panel does not open can still be played.</summary>
    public void CheckOpenMainPanel()
    {
        if (!UIKit.IsOpen(UICfg.MainPanel))
            Guard.Run(nameof(CheckOpenMainPanel), static () => UIKit.OpenPanel(UICfg.MainPanel));
        this.SendEvent(new AskCloseHallPanelEvent());
    }

    static void ShowBanner() =>
        GameAdController.Instance.ShowAd(ENUM_AD_TYPE_Zanth.Banner_Zanth, ENUM_AD_LOCATION_Zanth.DefaultShowBanner, null);

    // ---- what is still to come in this deal ----

    /// <summary>Owns the timers of the running deal: they end with it.</summary>
    object mDeal = new();

    /// <summary>Calls back after so many milliseconds, unless the table is cleared before.</summary>
    internal void After(float seconds, Action call)
    {
        if (seconds <= 0)
            call();
        else
            TimerManager.InstanceZanth.SetTimeout(_ => call(), mDeal, (int)MathF.Round(seconds * 1000));
    }
}
