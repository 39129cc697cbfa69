namespace Zanth.Common.Event.TruckEvent;

public enum TruckHallMenuItemType
{
    None,
    WorkShop,
    TruckList,
    Garage,
}

/// <summary>Sent when the player enters the hall, with the vehicle that stands there or drives in.</summary>
public sealed record TruckEnterEvent(int TruckId);

public sealed record TruckMainPanelStartShowEvent;

/// <summary>Sent when the tab bar has opened.</summary>
public sealed record TruckMainMenuOpenEvent;

/// <summary>Selects a tab of the hall.</summary>
public sealed record TruckMenuRefreshEvent(TruckHallMenuItemType MenuItemType);

/// <summary>Asks the hall to preview a vehicle from the list.</summary>
public sealed record TruckPreviewEvent(int truckId);

public sealed record TruckBeginDragCameraEvent;

/// <summary>Asks the hall to start a deal, so that the player can earn wrenches.</summary>
public sealed record TruckClickEnterLevelEvent;

/// <summary>Sent when the server has delivered a new vehicle table.</summary>
public sealed record TruckRegionRefreshEvent;
