namespace Pelvane;

/// <summary>Opens the garage for a player who was there before a restart.</summary>
sealed class GarageReturnPlugin : IHallGreeter, ICanSendEvent
{
    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = TruckManager.InstanceZanth.ReturnOrder,
            Condition = static () => TruckManager.InstanceZanth.NeedOpenGarage && GarageDataQuery.InstanceZanth.IsGarageUnlock(),
            OpenFunc = () => this.SendEvent(new TruckMenuRefreshEvent(TruckHallMenuItemType.Garage)),
        };
}
