using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <summary>A newer version of the game can be had.</summary>
public sealed class CommonUpdatePanelData : UIPanelData
{
    public string curVersion = "",
        latestVersion = "";
    public Action? closeCallback;
}
