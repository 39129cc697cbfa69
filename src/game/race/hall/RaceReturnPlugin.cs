namespace Race;

/// <summary>Opens the race hall for a player who was there before a restart.</summary>
sealed class RaceReturnPlugin : IHallGreeter
{
    public PopPanelItemEntry CreateGreeting(TruckMainPanel hall) =>
        new()
        {
            Order = TruckManager.InstanceZanth.ReturnOrder,
            Condition = static () => TruckManager.InstanceZanth.NeedOpenRaceHall,
            OpenFunc = () => hall.Object.GetInChildren<WidgetRace>()?.Return(),
        };
}
