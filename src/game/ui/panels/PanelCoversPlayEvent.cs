namespace Pelvane;

/// <summary>A panel has opened that the player has to close before he can go on. Whatever runs against the clock can wait for it.</summary>
public sealed record PanelCoversPlayEvent(UIPanel Panel);
