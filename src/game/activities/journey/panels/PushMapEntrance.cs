/*
 * Keeps the journey's entrance button in step with the journey's state and handles the clicks that
 * enter or leave it. While the component is enabled, a deal, a new photo level or the unlocking
 * each lead to Refresh, which redraws badge, lock and label and may report that the entrance was
 * shown. Entering opens the hall panel on the journey, or plays the locked bubble. Leaving goes
 * through a question panel, which gets Leave as its callback.
 */
namespace Zanth.Common;

/// <summary>The buttons on the card table that enter and leave the journey.</summary>
public sealed class PushMapEntrance : Component, ICanGetModel, ICanRegisterEvent, ICanSendEvent
{
    /// <summary>The minimum time between two reports that the entrance was shown.</summary>
    const float ReportCooldownSeconds = .5f;

    public SceneObject img_lock = null!,
        img_new = null!,
        btn_PushMap = null!;

    /// <summary>The bubble that briefly says that the journey is still locked.</summary>
    public Transform img_tipBubble = null!;
    public ClipPlayer ani_tipBubble = null!;
    public Text text_unlockDes = null!;

    /// <summary>
    /// Filled in OnEnable and emptied in OnDisable, so that enabling again doesn't register the
    /// handlers twice.
    /// </summary>
    readonly List<IUnRegister> listeners = [];
    bool blockShowReport;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    protected override void OnEnable()
    {
        listeners.Add(this.RegisterEvent<KlondikeDealCardsEventArgs>(_ => Refresh()));
        listeners.Add(this.RegisterEvent<PushMapHaveNewPhotoLevelEvent>(_ => Refresh()));
        listeners.Add(this.RegisterEvent<PushMapUnlockEvent>(_ => Refresh()));
        Refresh();
    }

    protected override void OnDisable()
    {
        foreach (var one in listeners)
            one.UnRegister();
        listeners.Clear();
        // Lets the Refresh of the next OnEnable report at once, even within the cooldown.
        blockShowReport = false;
    }

    void Refresh()
    {
        bool isOpen = Journey.IsPushMapUnlocked(),
            isOnJourney = PushMapDataQuery.instance.CheckHasTaskLevel();
        img_new.SetActive(isOpen && Journey.haveNewPhotoLevel.Value);
        UpdateButtonVisibility();
        // Zero width and height hide the bubble without deactivating its object.
        img_tipBubble.LocalScale = new(0, 0, 1);
        RefreshLabel();
        // During a journey deal the button is hidden, so there is nothing to report as shown.
        if (!isOpen || isOnJourney || blockShowReport)
            return;
        blockShowReport = true;
        Engine.Tweens.Call(ReportCooldownSeconds, () => blockShowReport = false, this, unscaled: true);
        PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.show, 0, 0, 0);
    }

    /// <summary>
    /// Checked on each update, so the button also follows changes that come without one of the
    /// three events.
    /// </summary>
    protected override void OnUpdate() => UpdateButtonVisibility();

    /// <summary>Hides the button during a journey deal.</summary>
    void UpdateButtonVisibility() => HallEntries.Show(this, btn_PushMap, !PushMapDataQuery.instance.CheckHasTaskLevel());

    void RefreshLabel()
    {
        img_lock.SetActive(!Journey.IsPushMapUnlocked());
        text_unlockDes.Value = Localization_Zanth.Format("push_map_unlock_left_level", Journey.unlockPushMapNeedLevel.Value);
    }

    public void OnClickEntrance()
    {
        // Brings lock and text up to date first, so that they agree with the branch taken below.
        RefreshLabel();
        if (Journey.IsPushMapUnlocked())
            UIKit.OpenPanel(UICfg.HallPanel, uiData: new HallPanelData { showPushMap = true });
        else
            ani_tipBubble.Play("ani_push_map_bubble");
    }

    public void OnClickExit() =>
        UIKit
            .OpenPanel(
                UICfg.CommonQuestionTipPanel,
                uiData: new CommonQuestionTipPanelData(Leave, des: Localization_Zanth.GetString_Zanth("quit_journey"))
            )
            .CloseWithDeal();

    /// <summary>Leaves the journey for a free deal. The level waits for the player.</summary>
    internal static void Leave()
    {
        var journey = PushMapDataController.instance;
        // Both reports go out before the new deal replaces the journey's.
        journey.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.result, 4, 0, 0);
        journey.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.cut, 0, 0, 0);
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Normal, DealEntrance.Unknown);
        // A static method has no component to send through, hence the global architecture.
        GameArchitecture.Interface.SendEvent(new RefreshBgEvent());
    }
}
