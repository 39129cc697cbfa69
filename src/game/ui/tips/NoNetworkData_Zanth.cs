namespace Zanth.Common;

public sealed class NoNetworkData_Zanth : UIPanelData
{
    public string TitleKey = "no_network_title",
        TipKey_Zanth = "";

    /// <summary>Called once, when the panel closes.</summary>
    public Action? CloseAction_Zanth;
}
