namespace Zanth.Common.Event.TruckEvent;

// These events are only declared: nothing sends or hears them yet.

public sealed record TruckAnimationEventDataEvent(int IsDark, Action? Callback);

public sealed record TruckConvertOldToNewOpenDoorEvent;

public sealed record TruckOutsideDriveEndEvent;

public sealed record TruckLoadEvent;
