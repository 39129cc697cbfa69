namespace HostGameFramework.Runtime;

/// <summary>Closes the card game's start page once the table is shown.</summary>
public sealed record AskCloseHallPanelEvent;

/// <summary>Shows the table's background again after the start page has hidden it.</summary>
public sealed record ShowHallBgEvent;

public sealed record HideHallBgEvent;
