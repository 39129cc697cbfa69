namespace Zanth;

/// <summary>One tab of the hall, which opens its page when selected.</summary>
public sealed partial class TruckHallMenuItem : Component, ICanSendEvent
{
    public TruckHallMenuItemType MenuItemType;
    public ScaleAniBtn_Zanth_Zanth btn_menuItem = null!;
    public SceneObject ctn_normal = null!,
        ctn_select = null!,
        red_dot = null!;

    /// <summary>The tab's name, and what stands in its place on a locked tab: a padlock and the level that opens it.</summary>
    public Text text_name = null!,
        text_opensAt = null!;
    public SceneObject padlock = null!;
    public SpeechBubble bubble = null!;

    public bool IsSelected { get; private set; }

    bool IsGarage => MenuItemType == TruckHallMenuItemType.Garage;

    protected override void OnCreate()
    {
        this.Hear<GamePropChangeEvent>(_ => RefreshRedDot());
        this.Hear<LocalizationSwitchLanguageEvent>(_ => RefreshLock());
    }

    [Unused]
    public void OnClickWorkShop() => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.WorkShop));

    [Unused]
    public void OnClickTruckList() => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.TruckList));

    public void ShowBubble(string text)
    {
        CommonGuideHandPanel.HideWeakGuide(); // The hand at the play button would lie over the words.
        bubble.Show(text);
    }

    public void RefreshShow(bool isSelected)
    {
        IsSelected = isSelected;
        ctn_normal.SetActive(!isSelected);
        ctn_select.SetActive(isSelected);
        if (isSelected)
            Enter();
        if (!IsGarage)
            QuestionTipPanel.OpenIfDue();
        RefreshRedDot();
        RefreshLock();
    }

    void RefreshLock()
    {
        bool isLocked = IsGarage && !GarageDataQuery.InstanceZanth.IsGarageUnlock();
        padlock.SetActive(isLocked);
        text_name.Object.SetActive(!isLocked);
        text_opensAt.Object.SetActive(isLocked);
        text_opensAt.Value = Localization_Zanth.Format("push_map_level_title", GlobalFunc.instance.GetGarageUnlockLevel());
    }

    void RefreshRedDot() => red_dot.SetActive(IsGarage && !IsSelected && GarageDataQuery.InstanceZanth.CanShowHallRedDot());

    void Enter()
    {
        var hall = TruckManager.InstanceZanth;
        if (IsGarage)
        {
            GarageManager.InstanceZanth?.Enter();
            return;
        }
        if (GarageManager.InstanceZanth?.Exit() == true)
        {
            // The hall opens the tab bar anew, with the workshop selected.
            hall.Enter();
            this.SendEvent(new TruckMenuRefreshEvent(MenuItemType));
            return;
        }
        if (MenuItemType == TruckHallMenuItemType.TruckList)
            UIKit.OpenPanel(UICfg.TruckMenuTruckListPanel, UILevel.TruckHallMenuItem);
        hall.GetTruckMainPanelScript()?.CheckAndShowWeakGuide();
    }
}
