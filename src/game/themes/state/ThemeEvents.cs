/// <summary>Tells the cards and the table to apply the chosen themes.</summary>
public sealed record RefreshThemeEvent;

/// <summary>Tells the table to reload its background.</summary>
public sealed record RefreshBgEvent(bool fromLoading = false, GameMode forceSetMode = GameMode.Unknown);

/// <summary>Sent when the player chooses another theme of a type.</summary>
public sealed record ThemeChangeEvent(ThemeType themeType, string oldId, string newId);

/// <summary>Carries the background texture that the theme panel shows as a preview.</summary>
public sealed record ThemeChangeCardBgEvent(Texture texture);

// These two events update the sample cards of the theme panel.
public sealed record ThemeChangeCardBackEvent(string cardBackID = "");

public sealed record ThemeChangeCardFaceEvent(string cardFaceID = "");

/// <summary>Sent when the player has taken the offer of a background for an advert.</summary>
public sealed record UnlockAdRewardThemeBgEvent(string id);
