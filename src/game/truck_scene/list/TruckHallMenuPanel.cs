namespace Zanth;

public sealed class TruckHallMenuPanelData(TruckHallMenuItemType selectedType = TruckHallMenuItemType.None) : UIPanelData
{
    public TruckHallMenuItemType SelectedType = selectedType;
}

/// <summary>The tab bar below the hall. Send a <see cref="TruckMenuRefreshEvent"/> to select a tab.</summary>
public sealed class TruckHallMenuPanel : UIPanel, ICanSendEvent
{
    /// <summary>The number of tab bars that are shown. From one tab to the next there are two for a moment.</summary>
    static readonly PerRun<int> shown = new(static () => 0);

    /// <summary>The frame in which a tab bar was last hidden.</summary>
    static readonly PerRun<int> hiddenAt = new(static () => -2);

    public List<TruckHallMenuItem> TruckHallMenuItems = [];

    public TruckHallMenuItem? GetMenuItem(TruckHallMenuItemType menuItemType) =>
        TruckHallMenuItems.Find(item => item.MenuItemType == menuItemType);

    /// <summary>It comes gently, or it would flash up while another panel darkens the hall, and hide one that fades away below it.</summary>
    protected override void OnEnable()
    {
        var group = Object.GetOrAdd<CanvasGroup>();
        group.Alpha = 1;
        if (shown.Value++ > 0 || Engine.Clock.Frame - hiddenAt.Value <= 1)
            ShowOpaqueTwin(); // The player sees one and the same bar.
        else
            group.FadeTo(1, PanelOpenFade.FadeSeconds).From(0).Unscaled().OnComplete(ShowOpaqueTwin);

        static void ShowOpaqueTwin() => OpaqueUIManager.Instance?.SetTruckHallMenu(active: true);
    }

    protected override void OnDisable()
    {
        if (Object.Get<CanvasGroup>() is { } group)
            Engine.Tweens.Kill(group);
        hiddenAt.Value = Engine.Clock.Frame;
        if (--shown.Value == 0)
            OpaqueUIManager.Instance?.SetTruckHallMenu(active: false);
    }

    protected override void OnInit(IUIData? uiData) => Hear<TruckMenuRefreshEvent>(e => OnMenuRefreshShow(e.MenuItemType));

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        OnMenuRefreshShow((uiData as TruckHallMenuPanelData)?.SelectedType ?? TruckHallMenuItemType.None);
        this.SendEvent(new TruckMainMenuOpenEvent());
    }

    void OnMenuRefreshShow(TruckHallMenuItemType type)
    {
        if (GetMenuItem(type) is { IsSelected: true })
            return;
        if (type != TruckHallMenuItemType.Garage) // The garage closes the list once it is ready, or the hall would flash up between them.
            UIKit.CloseUILevelPanel(UILevel.TruckHallMenuItem);
        foreach (var item in TruckHallMenuItems)
            item.RefreshShow(isSelected: item.MenuItemType == type);
    }

    protected override void OnClose()
    {
        base.OnClose();
        OpaqueUIManager.Instance?.SetTruckHallMenu(active: false); // The panel may fade before it is disabled.
        UIKit.CloseUILevelPanel(UILevel.TruckHallMenuItem);
    }
}
