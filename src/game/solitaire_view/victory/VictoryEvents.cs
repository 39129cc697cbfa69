namespace HostGameFramework.Runtime;

/// <summary>The table says in large letters that the deal is won, then calls back.</summary>
public sealed record ShowVictoryTipEvent(Action? Callback);
