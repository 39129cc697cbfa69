namespace Zanth.Cargo;

/// <summary>The activity runs and has a node left to claim.</summary>
public sealed record CargoOpenEvent;

/// <summary>The activity does not run, or its last node has been claimed.</summary>
public sealed record CargoCloseEvent;

/// <param name="curIndex">The first unclaimed index after the claim.</param>
public sealed record CargoRewardEndEvent(bool isSuccess, int curIndex);

/// <summary>The player has confirmed the server's tip that the activity is closed.</summary>
public sealed record CargoShutDownCargoEventArgs;

/// <summary>The player has confirmed the server's tip that the shown chain is out of date.</summary>
public sealed record CargoNoMatchCargoIndexEventArgs;
