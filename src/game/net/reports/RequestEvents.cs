namespace Zanth.Game.Net;

/// <summary>Asks for a number under which the server will keep the player's words.</summary>
public sealed record WebGetFeedbackIdEvent;

/// <param name="Success">The user model holds the number.</param>
public sealed record GetFeedbackIdEndEvent(bool Success);

/// <summary>Asks how often the flying bee may come.</summary>
/// <param name="IsNewLevel">1 for a new deal, 0 for one that goes on.</param>
public sealed record WebGetFlyBeeParamEvent(int IsNewLevel);

/// <summary>The flying bee has begun to cross the table.</summary>
public sealed record WebFlyBeeAddShowCountEvent;

/// <summary>The game model holds what the server allows the bee.</summary>
public sealed record GetFlyBeeServerParamSuccessEvent;
