namespace HostGameFramework.Runtime;

/// <summary>The card game is there: its hall makes room.</summary>
public sealed record AskCloseHallPanelEvent;

/// <summary>The table's picture is seen behind the hall.</summary>
public sealed record ShowHallBgEvent;

public sealed record HideHallBgEvent;
