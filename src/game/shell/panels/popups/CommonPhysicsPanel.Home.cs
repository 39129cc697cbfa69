namespace Zanth;

// The key Home leads to the workshop. Where a button has that key, it presses the button; this part clears the way there.

partial class CommonPhysicsPanel
{
    /// <summary>After so many seconds, the player no longer waits for what Home does.</summary>
    const float LongestWaySeconds = 8;

    /// <summary>A page with steps, such as a part's options, takes Escape again after so many seconds.</summary>
    const float StepSeconds = .3f;

    static readonly KeyPress home = new(Key.Home);

    /// <summary>Whether a page lies over the button that leads to the workshop, or there is none.</summary>
    static bool IsWorkshopCovered =>
        CanGoToWorkshop
        && (IsBrieflyBlocked || IsHallBlocked || !IsBusy && Engine.Input.ClickedBy(home) == null)
        && (IsPage(BackKey.Top) || IsWatchingWork);

    /// <summary>
    /// Whether the hall is blocked by a payment, a reward, some work or another vehicle's coming. A click could mean something else afterwards,
    /// but Home means the same.
    /// </summary>
    static bool IsHallBlocked =>
        IsBusy
        && PlayerPlace.Now == ProcedureState.TruckEnter
        && !Race.RaceHallManager.Instance.Entered // Its next race may be paid for already.
        && !UIKit.IsOpen(UICfg.CommonNetWaitPanel)
        && (!UIRoot.Instance.RollerDoor.IsDown || BackKey.Top is TruckPreviewPanel or TruckMenuTruckListPanel);

    /// <summary>Whether the pages have only made way for the work that was paid for on them.</summary>
    static bool IsWatchingWork =>
        BackKey.Top == null
        && (Garage.GarageManager.InstanceZanth is { InGarage: true } || TruckManager.InstanceZanth.CurTruck is { IsRefitting: true });

    static bool CanGoToWorkshop =>
        PlayerPlace.Now is ProcedureState.TruckEnter or ProcedureState.GameEnter or ProcedureState.RaceEnter
        && !PlayerPlace.IsLeavingForGame;

    /// <summary>Whether it can be left without an answer to a question. A race that has been found is left from its pause.</summary>
    static bool IsPage(IPanel? panel) => panel is { Info.Level: <= UILevel.Default and not UILevel.TruckGuideOrStory } and not RaceVsPanel;

    /// <summary>Closes one page after the other, as Escape does, until nothing covers the button that leads to the workshop.</summary>
    static IEnumerator GoToWorkshop()
    {
        var patience = Wait.RealSeconds(LongestWaySeconds);
        var place = PlayerPlace.Now; // What opens by itself in the next one is not meant.
        bool isEarly = IsBusy;
        while (CanGoToWorkshop && PlayerPlace.Now == place && (!patience.IsOver || IsWatchingWork) && Engine.Input.TouchCount == 0)
        {
            if (!IsBusy && Engine.Input.ClickedBy(home) != null)
            {
                Engine.Input.Press(home);
                yield break;
            }
            if (!IsBusy && BackKey.Top is { } top)
            {
                if (top is HallPanel or StripMainPanel)
                    PlayerPlace.GoTo(ProcedureState.TruckEnter);
                else if (IsPage(top) && !(isEarly && top is CommonQuestionTipPanel)) // He has yet to read a notice that has come meanwhile.
                    BackKey.Send();
                else
                    yield break;
                yield return Wait.RealSeconds(StepSeconds);
            }
            yield return null;
        }
    }
}
