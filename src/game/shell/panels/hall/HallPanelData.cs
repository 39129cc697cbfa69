using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

public sealed class HallPanelData : UIPanelData
{
    /// <summary>The journey is shown first.</summary>
    public bool showPushMap;
}
