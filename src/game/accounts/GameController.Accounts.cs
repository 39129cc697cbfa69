/*
 * Subscribes the account handlers when the constructor calls RegisterAccountHandlers, and turns
 * the end of a sign-in into a panel or a restart. A success that changes the account starts the
 * same routine as an account's return does; one that keeps it only opens a panel. The routine
 * waits for a place that accepts a restart and then sends its events in order.
 */
namespace Zanth;

// Shows how a sign-in has ended, and restarts the game for another account.
partial class GameController
{
    void RegisterAccountHandlers()
    {
        Handle<AccountSignInEndEvent>(OnAccountSignEnd);
        Handle<AccountReturnedEvent>(_ => ControllerManager.Instance.StartRoutine(RestartForNewAccount()));
        Handle<AccountGoneEvent>(static _ => LocalPlayerData.ForgetAndQuit());
        Handle<AccountDeleteTipEvent>(static _ => OpenOnce(UICfg.AccountDeleteTipPanel, UILevel.Top, data: null));
    }

    void OnAccountSignEnd(AccountSignInEndEvent e)
    {
        if (e.Result == AccountSignResult.Fail)
            OpenOnce(UICfg.AccountSignInFailedPanel, UILevel.Default, new AccountSignInFailedPanelData(e.AccountType));
        // Results other than Fail and Success end here without a panel.
        if (e.Result != AccountSignResult.Success)
            return;
        new BindingSuccessful { loginaccounttype = WebCommonController.GetThLoginType(e.AccountType) }.Track();
        if (e.IsChangeAccount)
            ControllerManager.Instance.StartRoutine(RestartForNewAccount());
        else
            OpenOnce(UICfg.AccountSignInSuccessPanel, UILevel.Default, new AccountSignInSuccessPanelData(e.AccountType));
    }

    /// <summary>Only these procedures accept a restart, and the game must not go on without one.</summary>
    IEnumerator RestartForNewAccount()
    {
        // Checks once a frame and has no time limit.
        while (PlayerPlace.Now is not (ProcedureState.TruckEnter or ProcedureState.GameEnter or ProcedureState.RaceEnter))
            yield return null;
        this.SendEvent(new RestartLoadEvent());
        this.SendEvent(new AccountChangeResetLocalDataEvent());
        this.SendEvent(new WebGetVersionConfigEvent());
    }

    /// <summary>
    /// When the panel is open already, the new data is dropped.
    /// </summary>
    static void OpenOnce(string panel, UILevel level, IUIData? data)
    {
        if (!UIKit.IsOpen(panel))
            UIKit.OpenPanel(panel, level, uiData: data);
    }
}
