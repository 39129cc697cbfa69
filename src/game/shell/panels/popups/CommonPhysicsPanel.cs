namespace Zanth;

/// <summary>
/// Sends the back key to the topmost panel that handles it. Without such a panel, it ends the film of a vehicle's drive, or asks whether to leave
/// the race or to quit the game. F1 opens the help: on the rules of the block puzzle there, elsewhere on the keys. Home leads to the workshop from
/// pages that have no button for it.
/// </summary>
public sealed partial class CommonPhysicsPanel : Component, ICanSendEvent
{
    /// <summary>The panel that Escape was meant for while the screen was blocked for a moment.</summary>
    IPanel? early;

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
        || IsUnderway;

    /// <summary>
    /// Whether the game is on the way to something else: the roller door hides a screen that is about to go, and the server's answer leads on.
    /// </summary>
    static bool IsUnderway => UIRoot.Instance.RollerDoor.IsDown || UIKit.IsOpen(UICfg.CommonNetWaitPanel);

    /// <summary>Whether the screen only waits for a short movement, after which an early Escape counts.</summary>
    static bool IsBrieflyBlocked => IsBusy && !IsUnderway && UIRoot.Instance.TakesClicks;

    void OnKey(KeyPress key)
    {
        if (key.Key == Key.F1 && !IsBusy && CanShowHelp)
            CommonRulePanel.Open(UIKit.IsOpen(PrefabRes_Zanth.BLOCK_GAME_PANEL) ? CommonRulePanel.BlocksPage : CommonRulePanel.KeysPage);
        else if (key == home && TruckManager.InstanceZanth.IsReview && BackKey.Top is null or TruckSkipDrivePanel)
            TruckManager.InstanceZanth.LeaveReview();
        else if (key == home && (PlayerPlace.Now == ProcedureState.TruckOutsideEnter || BackKey.Top is TruckSkipDrivePanel))
            OnBack(); // A finished vehicle's first drive leads to its gift, and to the hall.
        else if (key == home && IsWorkshopCovered)
            StartRoutine(GoToWorkshop());
    }

    /// <summary>Whether the help would lie on top, in a place that waits for the player. A race does not.</summary>
    static bool CanShowHelp =>
        PlayerPlace.Now is ProcedureState.GameEnter or ProcedureState.TruckEnter
        && !UIKit.IsOpen(UICfg.CommonRulePanel)
        && UIKit.CountOpenPanels(UILevel.Privacy) == 0
        && BackKey.Top is not { Info.Level: > UILevel.Default };

    protected override void OnUpdate()
    {
        if (early == null || IsBrieflyBlocked)
            return;
        if (!IsBusy && early == BackKey.Top)
            BackKey.Send();
        early = null;
    }

    void OnBack()
    {
        if (IsBusy)
        {
            early = IsBrieflyBlocked ? BackKey.Top : null;
            return;
        }
        if (BackKey.Send() || RaceSimulator.Instance?.AskWhetherToGoOn() == true)
            return;
        if (PlayerPlace.Now == ProcedureState.TruckOutsideEnter)
            this.SendEvent(new TruckSkipOutsideEvent());
        else
            UIKit.OpenPanel(UICfg.CommonQuitGameTipPanel, UILevel.Privacy);
    }
}
