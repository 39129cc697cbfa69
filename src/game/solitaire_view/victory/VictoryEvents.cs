namespace HostGameFramework.Runtime;

/// <summary>Shows the large victory text over the table, then calls back.</summary>
public sealed record ShowVictoryTipEvent(Action? Callback);
