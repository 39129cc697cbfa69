using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <summary>Words that show for a moment: a finished text, or the key of one.</summary>
public sealed class CommonTipData : UIPanelData
{
    public string TextID = "",
        Text = "";

    /// <summary>In seconds.</summary>
    public float DisplayTime = 2;
}
