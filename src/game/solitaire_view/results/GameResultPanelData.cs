using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

public sealed class GameResultPanelData : UIPanelData
{
    public bool isWin;
}
