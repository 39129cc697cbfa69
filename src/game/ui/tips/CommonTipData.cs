namespace Zanth.Common;

/// <summary>The content of a toast: a finished text or a localisation key.</summary>
public sealed class CommonTipData : UIPanelData
{
    public string TextID = "",
        Text = "";

    /// <summary>How long the toast stays, in seconds. A longer text stays until it can have been read.</summary>
    public float DisplayTime = 2;

    /// <summary>How far the toast stands above the middle of the screen.</summary>
    public float AboveMiddle = 300;
}
