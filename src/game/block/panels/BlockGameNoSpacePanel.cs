namespace Zanth.Block;

/// <summary>A banner that says that no piece fits. The controller closes it.</summary>
public sealed class BlockGameNoSpacePanel : UIPanel;
