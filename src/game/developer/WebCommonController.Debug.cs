/// <summary>Asks the server to open the debug panel.</summary>
public sealed record WebOpenDebugPanelEvent(string Password);

partial class WebCommonController
{
    /// <summary>
    /// The password goes to the server with the request, and the panel opens only from the reply,
    /// in OnDebugPasswordChecked.
    /// </summary>
    [RegistersHandlers]
    void RegisterDebugHandlers() =>
        Handle<WebOpenDebugPanelEvent>(static e =>
            WebManager.Instance.Post(
                new WebCommand("/v2/client/debugpanel", OnDebugPasswordChecked).With("password", e.Password),
                ENUM_LOADING_TYPE.loading_normal
            )
        );

    /// <summary>
    /// Success opens the panel and a network error shows a fixed tip. Any other code shows the
    /// server's reason, or an empty text when it gave none.
    /// </summary>
    static void OnDebugPasswordChecked(string reply)
    {
        var result = WebResult.Read<WebResult>(reply);
        if (result.code == WebResultCode.Success)
            UIKit.OpenPanel(UICfg.CommonDebugPanel, UILevel.CommonDebug);
        else if (result.code == WebResultCode.NetError)
            CommonTipPanel.ShowTip("no_network_common_tip");
        else
            UIKit.OpenPanel(UICfg.CommonTipPanel, uiData: new CommonTipData { Text = result.reason ?? "" });
    }
}
