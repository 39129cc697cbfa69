namespace Zanth.Common.Event.TruckEvent;

// These events lead from one vehicle to the next, and are listed in the order in which they occur.

/// <summary>Skips the cutscene of the drive.</summary>
public sealed record TruckSkipOutsideEvent;

/// <summary>Sent when the hall is back after the drive of a finished vehicle.</summary>
public sealed record TruckDeliverAniEndEvent(int truckId, int stepId);

/// <summary>Asks the hall to remove the finished vehicle.</summary>
public sealed record TruckConvertOldToNewEvent;

/// <summary>Sent when the roller door has opened on the empty hall.</summary>
public sealed record TruckMainPanelDoorOpenEvent;

/// <summary>Sent when the player has picked the next vehicle.</summary>
/// <param name="delayTime">The seconds for which the panel still shows the choice.</param>
public sealed record TruckSelectCompleteEvent(int truckId, float delayTime);

/// <summary>Asks the hall to drive the picked vehicle in.</summary>
public sealed record TruckNewVehicleDisplayEvent;

/// <summary>Sent when a vehicle has finished driving in.</summary>
public sealed record TruckEnterFinishEvent(int TruckId);

/// <summary>Sent when the player accepts the new vehicle.</summary>
public sealed record TruckNewVehicleDoItEvent;
