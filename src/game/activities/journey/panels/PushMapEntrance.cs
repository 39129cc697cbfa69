using GameFramework.Runtime.Kits.UIKit;
using HostGameFramework.Runtime;
using Zanth.Localization;

namespace Zanth.Common;

/// <summary>The way from other deals to the journey, and out of it.</summary>
public sealed class PushMapEntrance : Component, ICanGetModel, ICanRegisterEvent, ICanSendEvent
{
    /// <summary>Seconds between two reports that it was seen.</summary>
    const float ReportPause = .5f;

    public SceneObject img_lock = null!,
        img_new = null!,
        btn_PushMap = null!;

    /// <summary>Says, for a moment, that the journey is still closed.</summary>
    public Transform img_tipBubble = null!;
    public ClipPlayer ani_tipBubble = null!;
    public Text text_unlockDes = null!;

    readonly List<IUnRegister> listening = [];
    bool blockShowReport;

    PushMapActivityModel Journey => this.GetModel<PushMapActivityModel>();

    protected override void OnEnable()
    {
        listening.Add(this.RegisterEvent<KlondikeDealCardsEventArgs>(_ => Refresh()));
        listening.Add(this.RegisterEvent<PushMapHaveNewPhotoLevelEvent>(_ => Refresh()));
        listening.Add(this.RegisterEvent<PushMapUnlockEvent>(_ => Refresh()));
        Refresh();
    }

    protected override void OnDisable()
    {
        foreach (var one in listening)
            one.UnRegister();
        listening.Clear();
        blockShowReport = false;
    }

    void Refresh()
    {
        bool isOpen = Journey.IsPushMapUnlocked(),
            isOnJourney = PushMapDataQuery.instance.CheckHasTaskLevel();
        img_new.SetActive(isOpen && Journey.haveNewPhotoLevel.Value);
        GiveWay();
        img_tipBubble.LocalScale = new(0, 0, 1);
        RefreshLabel();
        if (!isOpen || isOnJourney || blockShowReport)
            return;
        blockShowReport = true;
        Engine.Tweens.Call(ReportPause, () => blockShowReport = false, this, unscaled: true);
        PushMapDataController.instance.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.show, 0, 0, 0);
    }

    protected override void OnUpdate() => GiveWay();

    /// <summary>It stands where the table at the left edge grows: the cards come first.</summary>
    void GiveWay()
    {
        var cards = GameCardPosFunc.instance;
        var button = (RectTransform)btn_PushMap.Transform;
        btn_PushMap.SetActive(
            !PushMapDataQuery.instance.CheckHasTaskLevel()
                && cards.EndOf(cards.isRightHand ? PilesType.Table1 : PilesType.Table7) > button.Position.Y + button.Height / 2
        );
    }

    void RefreshLabel()
    {
        img_lock.SetActive(!Journey.IsPushMapUnlocked());
        text_unlockDes.Value = Localization_Zanth.Format("push_map_unlock_left_level", Journey.unlockPushMapNeedLevel.Value);
    }

    public void OnClickEntrance()
    {
        RefreshLabel();
        if (Journey.IsPushMapUnlocked())
            UIKit.OpenPanel(UICfg.HallPanel, uiData: new HallPanelData { showPushMap = true });
        else
            ani_tipBubble.Play("ani_push_map_bubble");
    }

    public void OnClickExit() =>
        UIKit.OpenPanel(
            UICfg.CommonQuestionTipPanel,
            uiData: new CommonQuestionTipPanelData(Leave, des: Localization_Zanth.GetString_Zanth("quit_journey"))
        );

    /// <summary>To a deal without a task.</summary>
    internal static void Leave()
    {
        var journey = PushMapDataController.instance;
        journey.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.result, 4, 0, 0);
        journey.ReportPushMapEvent((int)ENUM_JOURNEY_EVENT_TYPE.cut, 0, 0, 0);
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.Unknown);
        GameArchitecture.Interface.SendEvent(new RefreshBgEvent());
    }
}
