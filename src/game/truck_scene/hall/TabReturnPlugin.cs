namespace Zanth;

/// <summary>Opens the garage or the list of vehicles for a player who was there before a restart.</summary>
sealed class TabReturnPlugin : IHallGreeter, ICanSendEvent
{
    static TruckHallMenuItemType Tab => TruckManager.InstanceZanth.TabToOpen;

    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = TruckManager.InstanceZanth.ReturnOrder,
            Condition = static () =>
                Tab == TruckHallMenuItemType.TruckList
                || Tab == TruckHallMenuItemType.Garage && GarageDataQuery.InstanceZanth.IsGarageUnlock(),
            OpenFunc = () => this.SendEvent(new TruckMenuRefreshEvent(Tab)),
        };
}
