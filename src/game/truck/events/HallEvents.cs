namespace Zanth.Common.Event.TruckEvent;

public enum TruckHallMenuItemType
{
    None,
    WorkShop,
    TruckList,
    Garage,
}

/// <summary>The player has come to the hall, and this vehicle stands there or drives in.</summary>
public sealed record TruckEnterEvent(int TruckId);

public sealed record TruckMainPanelStartShowEvent;

/// <summary>The tab bar has come.</summary>
public sealed record TruckMainMenuOpenEvent;

/// <summary>This tab is to be the open one.</summary>
public sealed record TruckMenuRefreshEvent(TruckHallMenuItemType MenuItemType);

/// <summary>The player wants to look at a vehicle of the list.</summary>
public sealed record TruckPreviewEvent(int truckId);

public sealed record TruckBeginDragCameraEvent;

/// <summary>The player wants to earn wrenches.</summary>
public sealed record TruckClickEnterLevelEvent;

/// <summary>The server has sent another table of vehicles.</summary>
public sealed record TruckRegionRefreshEvent;
