namespace Pelvane;

/// <summary>Opens the list of refit steps when the player came to the hall for it.</summary>
sealed class RefitPlugin : IHallGreeter
{
    static TruckManager Hall => TruckManager.InstanceZanth;

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = PriorityPopPanelController.PRIORITY_REFIT_PANEL,
            Condition = static () => Hall.NeedOpenRefit,
            OpenFunc = hall.CheckOpenRefitPanel,
        };
}
