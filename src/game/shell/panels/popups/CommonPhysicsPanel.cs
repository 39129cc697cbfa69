namespace Zanth;

/// <summary>
/// Sends the back key to the topmost panel that handles it. Without such a panel, it ends the film of a vehicle's drive, or asks whether to leave
/// the race or to quit the game. F1 opens the help: on the rules of the block puzzle there, elsewhere on the keys.
/// </summary>
public sealed class CommonPhysicsPanel : Component, ICanSendEvent
{
    protected override void OnEnable()
    {
        Engine.Input.Back += OnBack;
        Engine.Input.KeyDown += OnKey;
    }

    protected override void OnDisable()
    {
        Engine.Input.Back -= OnBack;
        Engine.Input.KeyDown -= OnKey;
    }

    /// <summary>Whether presses of the mouse would reach nothing either.</summary>
    static bool IsBusy =>
        UIRoot.Instance.GetCurBlockClickCount() > 0 && BackKey.Top is not { Info.Level: UILevel.Privacy } // An advert lies above the block.
        // The game is on the way to something else: the door hides a screen that is about to go, and the server's answer leads on.
        || UIRoot.Instance.RollerDoor.IsDown
        || UIKit.IsOpen(UICfg.CommonNetWaitPanel);

    void OnKey(KeyPress key)
    {
        if (key.Key == Key.F1 && !IsBusy && CanShowHelp)
            CommonRulePanel.Open(UIKit.IsOpen(PrefabRes_Zanth.BLOCK_GAME_PANEL) ? CommonRulePanel.BlocksPage : CommonRulePanel.KeysPage);
    }

    /// <summary>Whether the help would lie on top, in a place that waits for the player. A race does not.</summary>
    static bool CanShowHelp =>
        PlayerPlace.Now is ProcedureState.GameEnter or ProcedureState.TruckEnter
        && !UIKit.IsOpen(UICfg.CommonRulePanel)
        && UIKit.CountOpenPanels(UILevel.Privacy) == 0
        && BackKey.Top is not { Info.Level: > UILevel.Default };

    void OnBack()
    {
        if (IsBusy || BackKey.Send() || RaceSimulator.Instance?.AskWhetherToGoOn() == true)
            return;
        if (PlayerPlace.Now == ProcedureState.TruckOutsideEnter)
            this.SendEvent(new TruckSkipOutsideEvent());
        else
            UIKit.OpenPanel(UICfg.CommonQuitGameTipPanel, UILevel.Privacy);
    }
}
