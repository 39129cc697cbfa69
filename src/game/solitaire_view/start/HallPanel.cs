namespace Zanth;

/// <summary>The card game's start page, from which the player continues the journey or goes back to the running deal.</summary>
public sealed class HallPanel : UIPanel, ICanGetModel, ICanSendEvent, IBackKeyHandler
{
    static readonly Vector2 logoPlace = new(3, -110);

    public RectTransform img_logo = null!;
    public Text text_level = null!;

    protected override void OnInit(IUIData? uiData)
    {
        base.OnInit(uiData);
        Hear<AskCloseHallPanelEvent>(_ => CloseSelf());
        this.BlockBanner();
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        img_logo.At = logoPlace - new Vector2(0, Platform.Instance.GetSafeAreaMaxY());
        ShowLevel();
        Hear<LocalizationSwitchLanguageEvent>(_ => ShowLevel());
        if (KlondikeLogicalController.OnScreen?.LeavePicture(PanelOpenFade.FadeSeconds) is { } picture)
            Hold(nameof(picture), picture.Destroy); // The cards may be back sooner.
        this.SendEvent(new KlondikeClearCardsEventArgs());
        this.SendEvent(new AskCloseMainPanelEvent());
        GameDataRecordController.Instance.StopCountingGameDuration();
        // The table behind the cards stays until this page has faded in, or there would be a black moment.
        Engine.Tweens.Call(PanelOpenFade.FadeSeconds, () => this.SendEvent(new HideHallBgEvent()), this, unscaled: true);
        Hold(typeof(HideHallBgEvent), () => Engine.Tweens.Kill(this));
        if (uiData is HallPanelData { showStrip: true } data)
        {
            // The list covers this page until both close. While it fades in or out, the page would shine through.
            var group = Object.GetOrAdd<CanvasGroup>();
            Engine.Tweens.Kill(group);
            group.Alpha = 0;
            UIKit.OpenPanel(UICfg.StripMainPanel, uiData: data.stripMainPanelData);
        }
    }

    void ShowLevel() =>
        text_level.Value = Localization_Zanth.Format("push_map_level_title", this.GetModel<GameModel>().GetLevelProgress() + 1);

    public void OnClickHallPlay()
    {
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.PushMap, DealEntrance.HallPlay_NewDeal);
        this.SendEvent(new ShowHallBgEvent());
    }

    public void OnClickClose()
    {
        this.SendEvent(new ShowHallBgEvent());
        GameDataDealController.instance.ReturnToDeal(DealEntrance.HallPlay_NewDeal);
    }

    public void OnBackKey() => OnClickClose();

    public void OnClickSettingBtn() => UIKit.OpenPanel(UICfg.MainSettingPanel);
}
