namespace Pelvane;

/// <summary>A plug-in that may open a panel when the player arrives in the hall. Implementing it is enough: see <see cref="Plugins{TPlugin}"/>.</summary>
public interface IHallGreeter
{
    /// <summary>Called at every arrival. Of the entries whose condition holds, only the one with the lowest order opens.</summary>
    PopPanelItemEntry CreateGreeting(TruckMainPanel hall);
}
