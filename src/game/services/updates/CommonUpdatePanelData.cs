namespace Zanth.Common;

/// <summary>The versions that the update prompt shows.</summary>
public sealed class CommonUpdatePanelData : UIPanelData
{
    public string curVersion = "",
        latestVersion = "";
    public Action? closeCallback;
}
