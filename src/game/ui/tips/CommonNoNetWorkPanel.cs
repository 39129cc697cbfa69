/*
 * Takes its texts and an optional callback from the data it is opened with, and runs that callback
 * once it closes, whichever way that happens.
 */
namespace Zanth.Common;

/// <summary>Tells the player that the game is offline or a request has failed.</summary>
public sealed class CommonNoNetWorkPanel : UIPanel, IBackKeyHandler
{
    public LocalizationText_Zanth text_title = null!,
        text_des = null!;

    Action? closeAction;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is not NoNetworkData_Zanth data)
            return;
        text_title.ChangeKey_Zanth(data.TitleKey);
        text_des.ChangeKey_Zanth(data.TipKey_Zanth);
        closeAction = data.CloseAction_Zanth;
    }

    protected override void OnClose()
    {
        base.OnClose();
        // Cleared before the call, so a callback that leads to another close cannot run twice.
        var then = closeAction;
        closeAction = null;
        then?.Invoke();
    }

    public void OnBackKey() => CloseSelf();
}
