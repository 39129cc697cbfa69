namespace Pelvane;

/// <summary>Opens the page in which the player was before a restart. It comes first, because he has not left it.</summary>
sealed class PageReturnPlugin : IHallGreeter
{
    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = PriorityPopPanelController.PRIORITY_LOGIN_EXPIRED,
            Condition = static () => TruckManager.InstanceZanth.PageToReopen != null,
            OpenFunc = () => TruckManager.InstanceZanth.PageToReopen!.ReopenPage(hall),
        };
}
