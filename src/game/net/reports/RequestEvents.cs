namespace Zanth.Game.Net;

/// <summary>Requests the id under which the server will store the player's feedback.</summary>
public sealed record WebGetFeedbackIdEvent;

/// <param name="Success">Whether the id has arrived and is stored in the user model.</param>
public sealed record GetFeedbackIdEndEvent(bool Success);

/// <summary>Requests the flying bee's cooldown and daily limit.</summary>
/// <param name="IsNewLevel">1 for a new deal, 0 for a resumed one.</param>
public sealed record WebGetFlyBeeParamEvent(int IsNewLevel);

/// <summary>The flying bee has begun to cross the table.</summary>
public sealed record WebFlyBeeAddShowCountEvent;

/// <summary>The flying bee's limits have arrived and are stored in the game model.</summary>
public sealed record GetFlyBeeServerParamSuccessEvent;
