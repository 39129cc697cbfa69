namespace Zanth.Common.Event.TruckEvent;

// From one vehicle to the next, in the order in which it happens.

/// <summary>The player has seen enough of the drive.</summary>
public sealed record TruckSkipOutsideEvent;

/// <summary>The hall is back after the drive of a finished vehicle.</summary>
public sealed record TruckDeliverAniEndEvent(int truckId, int stepId);

/// <summary>The finished vehicle is to leave.</summary>
public sealed record TruckConvertOldToNewEvent;

/// <summary>The door has risen on the empty hall.</summary>
public sealed record TruckMainPanelDoorOpenEvent;

/// <summary>The player has picked the next one.</summary>
/// <param name="delayTime">Seconds until the panel has shown it.</param>
public sealed record TruckSelectCompleteEvent(int truckId, float delayTime);

/// <summary>It is to drive in.</summary>
public sealed record TruckNewVehicleDisplayEvent;

/// <summary>It has come to a stand.</summary>
public sealed record TruckEnterFinishEvent(int TruckId);

/// <summary>The player takes it on.</summary>
public sealed record TruckNewVehicleDoItEvent;
