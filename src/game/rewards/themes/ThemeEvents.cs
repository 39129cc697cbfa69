using Zanth;

/// <summary>Cards and table take on the player's theme.</summary>
public sealed record RefreshThemeEvent;

/// <summary>The picture below the cards is to be shown again.</summary>
public sealed record RefreshBgEvent(bool fromLoading = false, GameMode forceSetMode = GameMode.Unknown);

/// <summary>The player has chosen another theme of a kind.</summary>
public sealed record ThemeChangeEvent(ThemeType themeType, string oldId, string newId);

/// <summary>The large picture of the background that is shown as a sample.</summary>
public sealed record ThemeChangeCardBgEvent(Texture texture);

// Sample cards put them on.
public sealed record ThemeChangeCardBackEvent(string cardBackID = "");

public sealed record ThemeChangeCardFaceEvent(string cardFaceID = "");
