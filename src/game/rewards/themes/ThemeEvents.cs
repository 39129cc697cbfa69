using Zanth;

/// <summary>Cards and table take on the player's theme.</summary>
public sealed record RefreshThemeEvent;

/// <summary>The picture below the cards is to be shown again.</summary>
public sealed record RefreshBgEvent(bool fromLoading = false, GameMode forceSetMode = GameMode.Unknown);
