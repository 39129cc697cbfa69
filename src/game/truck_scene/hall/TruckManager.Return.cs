namespace Zanth;

// This part leads the player back to where he was when a restart has loaded newer progress or files.

partial class TruckManager
{
    /// <summary>The tab that opens at the start of the next visit, or none.</summary>
    public TruckHallMenuItemType TabToOpen { get; private set; }

    /// <summary>Whether the race hall opens at the start of the next visit.</summary>
    public bool NeedOpenRaceHall { get; private set; }

    /// <summary>
    /// When the refit list, the garage and the race hall greet the player: after a restart first, because he has not left them, and otherwise last.
    /// </summary>
    public int ReturnOrder { get; private set; } = PriorityPopPanelController.PRIORITY_REFIT_PANEL;

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Hear<RestartLoadEvent>(_ => KeepPlace());
    }

    void KeepPlace()
    {
        var preview = UIKit.GetPanel(UICfg.TruckPreviewPanel) as TruckPreviewPanel;
        bool isChoosingPart = UIKit.IsOpen(UICfg.TruckMultiSelectOnePanel) && preview == null;
        NeedOpenRefit |= isChoosingPart || UIKit.IsOpen(UICfg.TruckNewRefitPanel) || preview is { IsFromRefitPanel: true };
        TabToOpen =
            UIKit.IsOpen(UICfg.GarageMainPanel) ? TruckHallMenuItemType.Garage
            : UIKit.IsOpen(UICfg.TruckMenuTruckListPanel) || preview is { IsFromRefitPanel: false } ? TruckHallMenuItemType.TruckList
            : TruckHallMenuItemType.None;
        NeedOpenRaceHall = UIKit.IsOpen(UICfg.RaceMainPanel);
        ReturnOrder = PriorityPopPanelController.PRIORITY_LOGIN_EXPIRED;
    }

    /// <summary>What has not opened at the start of one visit would surprise the player at the next.</summary>
    public void ForgetPlace()
    {
        NeedOpenRefit = NeedOpenRaceHall = false;
        TabToOpen = TruckHallMenuItemType.None;
        ReturnOrder = PriorityPopPanelController.PRIORITY_REFIT_PANEL;
    }
}
