namespace Zanth;

// This part leads the player back to where he was when a restart has loaded newer progress or files.

partial class TruckManager
{
    /// <summary>Whether the garage or the race hall opens at the start of the next visit.</summary>
    public bool NeedOpenGarage,
        NeedOpenRaceHall;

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
        bool isChoosingPart = UIKit.IsOpen(UICfg.TruckMultiSelectOnePanel) && !UIKit.IsOpen(UICfg.TruckPreviewPanel);
        NeedOpenRefit |= isChoosingPart || UIKit.IsOpen(UICfg.TruckNewRefitPanel);
        NeedOpenGarage |= UIKit.IsOpen(UICfg.GarageMainPanel);
        NeedOpenRaceHall |= UIKit.IsOpen(UICfg.RaceMainPanel);
        ReturnOrder = PriorityPopPanelController.PRIORITY_LOGIN_EXPIRED;
    }

    /// <summary>What has not opened at the start of one visit would surprise the player at the next.</summary>
    public void ForgetPlace()
    {
        NeedOpenRefit = NeedOpenGarage = NeedOpenRaceHall = false;
        ReturnOrder = PriorityPopPanelController.PRIORITY_REFIT_PANEL;
    }
}
