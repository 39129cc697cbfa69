using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

public sealed class GameResultPanelData : UIPanelData
{
    public bool isWin;
}

/// <summary>A deal is over and its gains are stored: a good moment for the cloud.</summary>
public sealed record GameNewResultPanelOpenEvent;
