using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

public sealed class HallPanelData : UIPanelData
{
    /// <summary>Whether the journey is shown first.</summary>
    public bool showPushMap;
}
