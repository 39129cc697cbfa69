namespace Zanth;

/// <summary>The player has read that the account no longer exists.</summary>
public sealed record AccountGoneEvent;
