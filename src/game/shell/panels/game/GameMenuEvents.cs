namespace HostGameFramework.Runtime;

/// <param name="showState">0 turns it over, 1 shows it, others hide it.</param>
/// <param name="callBack">When the menu has come or gone.</param>
public sealed record ChangeGameMenuShowStateEvent(int showState = 0, Action? callBack = null);

/// <summary>Everything around the table fades in or out.</summary>
/// <param name="fadeTime">Seconds.</param>
public sealed record MainPanelFadeEvent(bool show = false, float fadeTime = 0);

public sealed record AskCloseMainPanelEvent;
