namespace Zanth;

public sealed class GameResultPanelData : UIPanelData
{
    public bool isWin;
}

/// <summary>The result panel has opened and the winnings are saved, which makes it a good moment for a cloud save.</summary>
public sealed record GameNewResultPanelOpenEvent;
