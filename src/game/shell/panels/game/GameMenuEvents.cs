namespace HostGameFramework.Runtime;

/// <param name="showState">0 turns it over, 1 shows it, others hide it.</param>
public sealed record ChangeGameMenuShowStateEvent(int showState, Action? callBack = null);
