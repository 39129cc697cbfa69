namespace Pelvane;

/// <summary>Opens the list of refit steps when the player came to the hall for it, or was there before a restart.</summary>
sealed class RefitPlugin : IHallGreeter
{
    static TruckManager Hall => TruckManager.InstanceZanth;

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = Hall.IsReturning ? PriorityPopPanelController.PRIORITY_LOGIN_EXPIRED : PriorityPopPanelController.PRIORITY_REFIT_PANEL,
            Condition = static () => Hall.NeedOpenRefit && Hall.PageToReopen == null, // It lay below that page.
            OpenFunc = hall.CheckOpenRefitPanel,
        };
}
