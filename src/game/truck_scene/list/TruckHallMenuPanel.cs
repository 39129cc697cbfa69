namespace Zanth;

public sealed class TruckHallMenuPanelData(TruckHallMenuItemType selectedType = TruckHallMenuItemType.None) : UIPanelData
{
    public TruckHallMenuItemType SelectedType = selectedType;
}

/// <summary>The tab bar below the hall. Send a <see cref="TruckMenuRefreshEvent"/> to select a tab.</summary>
public sealed class TruckHallMenuPanel : UIPanel, ICanSendEvent
{
    public List<TruckHallMenuItem> TruckHallMenuItems = [];

    public TruckHallMenuItem? GetMenuItem(TruckHallMenuItemType menuItemType) =>
        TruckHallMenuItems.Find(item => item.MenuItemType == menuItemType);

    protected override void OnEnable()
    {
        OpaqueUIManager.Instance?.SetTruckHallMenu(active: true);
        // It comes gently, or it would flash up while another panel darkens the hall, and hide one that fades away below it.
        Object.GetOrAdd<CanvasGroup>().FadeTo(1, PanelOpenFade.FadeSeconds).From(0).Unscaled();
    }

    protected override void OnDisable() => OpaqueUIManager.Instance?.SetTruckHallMenu(active: false);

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
