namespace HostGameFramework.Runtime;

/// <param name="showState">0 toggles the menu, 1 shows it, any other value hides it.</param>
/// <param name="callBack">Called when the menu's animation has ended.</param>
public sealed record ChangeGameMenuShowStateEvent(int showState = 0, Action? callBack = null);

/// <summary>Fades the table's main panel in or out.</summary>
/// <param name="fadeTime">The duration in seconds.</param>
public sealed record MainPanelFadeEvent(bool show = false, float fadeTime = 0);

public sealed record AskCloseMainPanelEvent;
