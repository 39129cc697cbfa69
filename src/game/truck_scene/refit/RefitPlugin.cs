namespace Pelvane;

/// <summary>Opens the list of refit steps when the player came to the hall for it.</summary>
sealed class RefitPlugin : IHallGreeter
{
    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = TruckManager.InstanceZanth.ReturnOrder,
            Condition = static () => TruckManager.InstanceZanth.NeedOpenRefit,
            OpenFunc = hall.CheckOpenRefitPanel,
        };
}
