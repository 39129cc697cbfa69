using static Zanth.GuideConst;

namespace Zanth;

// This part knows what each step points at and says.

partial class GuideManager
{
    const int PressingHand = 1;

    static DecorationMultiSelectOnePanel? DecorationPicker =>
        (DecorationMultiSelectOnePanel?)UIKit.GetPanel(UICfg.DecorationMultiSelectOnePanel);

    /// <summary>Whether the screen is open that a step belongs to.</summary>
    static bool IsScreenOpen(string id) =>
        id switch
        {
            GUIDE_1001 or GUIDE_1003 or GUIDE_1006 or GUIDE_1007 => TruckMainPanel.Current != null,
            GUIDE_1002 or GUIDE_1004 or GUIDE_1004_2 => UIKit.IsOpen(UICfg.TruckNewRefitPanel),
            GUIDE_1005 => UIKit.GetPanel(UICfg.TruckMultiSelectOnePanel) is TruckMultiSelectOnePanel { Changes: null },
            GUIDE_1007_2 => GarageManager.InstanceZanth?.MainPanel != null,
            GUIDE_1007_3 or GUIDE_1007_4 => DecorationPicker != null,
            GUIDE_1008_2 or GUIDE_1008_5 => RaceMainPanel.Current != null,
            GUIDE_1008_3_0 => RaceSimulator.Instance is { Stage: RaceStage.Wait },
            GUIDE_1008_3 or GUIDE_1008_3_2 or GUIDE_1008_4 => RaceSimulator.Instance is { IsWaitingForShift: true },
            _ => false,
        };

    /// <summary>Returns what a step shows, or null while its control does not exist. The step's screen must be open.</summary>
    static GuidePanelData? Describe(string id, object? exData)
    {
        switch (id)
        {
            case GUIDE_1001:
                var refit = Target(TruckMainPanel.Current!.refitBtn, "guide_001", delay: 500);
                refit.atTop = true;
                return refit;
            case GUIDE_1002:
                return TargetRefit(delay: 500);
            case GUIDE_1003:
                var play = Target(TruckMainPanel.Current!.enterGameBtn, text: null, delay: 500);
                play.allRect.Add((RectTransform)TruckMainPanel.Current.text_level.Transform.Parent!); // The sign with the level lies on the button.
                return play;
            case GUIDE_1004 or GUIDE_1004_2:
                return TargetRefit(delay: 1000);
            case GUIDE_1005 when exData is IReadOnlyList<TruckMainPanelMulChoiceContentItem> { Count: > 0 } options:
                var choice = (TruckMultiSelectOnePanel)UIKit.GetPanel(UICfg.TruckMultiSelectOnePanel)!;
                return new()
                {
                    desKey = "guide_003",
                    // Whoever likes the option that is chosen already can take it at once, and whoever has pressed the wrong row can go back.
                    allRect =
                    [
                        .. options.Select(static option => (RectTransform)option.Transform),
                        (RectTransform)choice.ConfirmButton.Transform,
                        choice.btn_back,
                    ],
                    allBtn = [.. options.Select(static option => option.button)],
                    delay = 1500,
                    isBright = true,
                };
            case GUIDE_1006:
                return TargetTab(TruckHallMenuItemType.TruckList, "guide_Trucklist", delay: 1000);
            case GUIDE_1007:
                return TargetTab(TruckHallMenuItemType.Garage, "guide_007_01", delay: 200);
            case GUIDE_1007_2 when GarageManager.InstanceZanth!.MainPanel!.garageUI.GetBubble(GARAGE_GUIDE_POINT_ID) is { } bubble:
                var place = Target(bubble.button, "guide_007_2", delay: 400);
                place.down = true;
                place.offset = 900;
                return place;
            case GUIDE_1007_3:
                return Target(DecorationPicker!.GetItem(1).button, "guide_007_3", delay: 200);
            case GUIDE_1007_4:
                var keep = Target(DecorationPicker!.CurButton.Get<ScaleAniBtn_Zanth_Zanth>()!, "guide_007_04", delay: 200);
                keep.allRect = [DecorationPicker.tray]; // Whoever doesn't want this one can choose another, or none.
                keep.hideHand = true;
                keep.offset = 690; // The text clears the options.
                keep.isBright = true;
                return keep;
            case GUIDE_1008_2:
                var start = Target(RaceMainPanel.Current!.buttonRace, "DragRace_guide_1", delay: 100);
                start.hideHand = true;
                return start;
            case GUIDE_1008_3_0:
                return TargetPedal(RaceSimulator.Instance!.RaceUIManager.throttleGuideButton, "DragRace_tireburnout_guide_01");
            case GUIDE_1008_3:
                return TargetPedal(RaceSimulator.Instance!.RaceUIManager.gearBoxGuideButton, "DragRace_guide_2");
            case GUIDE_1008_3_2:
                return TargetPedal(RaceSimulator.Instance!.RaceUIManager.gearBoxGuideButton, "DragRace_guide_4");
            case GUIDE_1008_4:
                return TargetPedal(RaceSimulator.Instance!.RaceUIManager.gearBoxGuideButton, text: null);
            case GUIDE_1008_5:
                return new()
                {
                    desKey = "DragRace_guide_3",
                    clickAnywhere = true,
                    delay = 400,
                };
            default:
                return null;
        }
    }

    static GuidePanelData Target(ScaleAniBtn_Zanth_Zanth button, string? text, int delay) =>
        new()
        {
            desKey = text,
            allRect = [(RectTransform)button.Transform],
            allBtn = [button],
            delay = delay,
        };

    static GuidePanelData? TargetTab(TruckHallMenuItemType type, string text, int delay)
    {
        if ((UIKit.GetPanel(UICfg.TruckHallMenuPanel) as TruckHallMenuPanel)?.GetMenuItem(type) is not { } tab)
            return null;
        var step = Target(tab.btn_menuItem, text, delay);
        step.allRect = [(RectTransform)tab.Transform];
        step.hideHand = true;
        step.isOnlyPointer = true;
        return step;
    }

    /// <summary>Points at the first refit that the player can pay for. Whoever was about to choose an option is led to one that has options.</summary>
    static GuidePanelData? TargetRefit(int delay)
    {
        var list = (TruckNewRefitPanel)UIKit.GetPanel(UICfg.TruckNewRefitPanel)!;
        bool isChoosing = Instance.GetCurGuideId() == GUIDE_1005;
        if (list.RefitContentItemTemplates.Find(row => row.CanRefit && (row.Step.HasChoice || !isChoosing)) is not { } row)
            return null;
        var step = Target(row.btn_refit, text: null, delay);
        step.allRect = [(RectTransform)row.Transform];
        return step;
    }

    /// <summary>Points at one of the race's two buttons, which act at the press. The gauge stays lit.</summary>
    static GuidePanelData TargetPedal(ScaleAniBtn_Zanth_Zanth pedal, string? text)
    {
        var race = RaceSimulator.Instance!;
        var step = Target(pedal, text, delay: 10);
        step.allRect.Add((RectTransform)race.RaceUIManager.meterHud.Transform);
        step.handType = PressingHand;
        step.offset = 300; // The text clears the gauge.
        step.allRect.Add((RectTransform)race.RaceUIManager.pauseButton.Transform);
        step.onBackKey = () => race.AskWhetherToGoOn();
        return step;
    }

    /// <summary>Opens the refit list once the hall is free, unless the player has done so or can pay for nothing.</summary>
    static IEnumerator OpenRefitList()
    {
        while (!UIKit.IsOpen(UICfg.TruckNewRefitPanel) && TruckMainPanel.Current is { } hall)
        {
            if (IsInReach(hall.refitBtn))
            {
                if (TruckMainPanel.AffordableSteps > 0)
                    hall.OpenTruckRefitPanel(TruckOpenTAEvent.ByGame);
                yield break;
            }
            yield return null;
        }
    }

    // ---- the race ----

    [Unused]
    public void DoGuide1008_3_0() => DoGuide(GUIDE_1008_3_0);

    [Unused]
    public void DoGuide1008_3_1() => RaceSimulator.Instance?.HintAtThrottle();
}
