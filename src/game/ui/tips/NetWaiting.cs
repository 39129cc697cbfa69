/*
 * Counts running requests beside a single hold flag; End and Dismiss close the panel only once the
 * count is zero and the flag is off. Each counted Begin needs one End whose type isn't
 * loading_none either, or the count stays off.
 */
namespace Zanth.Net;

/// <summary>Opens and closes the network wait panel, which stays open while any request or feature needs it.</summary>
public sealed class NetWaiting
{
    static readonly PerRun<NetWaiting> made = new(static () => new());
    public static NetWaiting Instance => made.Value;

    int requests;

    /// <summary>Whether a feature keeps the panel open across several requests.</summary>
    bool isHeldOpen;

    static bool IsOpen => UIKit.IsOpen(UICfg.CommonNetWaitPanel);

    public void Begin(ENUM_LOADING_TYPE type)
    {
        if (type == ENUM_LOADING_TYPE.loading_none)
            return;
        requests++;
        // A panel that is already open keeps its type, whatever type this request has.
        if (!IsOpen)
            Show(type);
    }

    public void End(ENUM_LOADING_TYPE type)
    {
        if (type == ENUM_LOADING_TYPE.loading_none)
            return;
        requests--;
        CloseWhenDone();
    }

    public void HoldOpen(ENUM_LOADING_TYPE type)
    {
        isHeldOpen = true;
        if (UIKit.GetPanel(UICfg.CommonNetWaitPanel) is CommonNetWaitPanel open && open.GetLoadingType() == type)
            return;
        // Another type needs a new panel; the request count stays untouched.
        UIKit.ClosePanel(UICfg.CommonNetWaitPanel, closeAction: false);
        Show(type);
    }

    public void Dismiss()
    {
        isHeldOpen = false;
        CloseWhenDone();
    }

    static void Show(ENUM_LOADING_TYPE type) =>
        Guard.Run(
            UICfg.CommonNetWaitPanel,
            () => UIKit.OpenPanel(UICfg.CommonNetWaitPanel, UILevel.Net, uiData: new WaitingData { LoadType = type })
        );

    void CloseWhenDone()
    {
        // After two Begins and one End, requests is 1, so even Dismiss leaves the panel open.
        if (requests == 0 && !isHeldOpen)
            UIKit.ClosePanel(UICfg.CommonNetWaitPanel);
    }
}
