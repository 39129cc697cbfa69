using GameFramework.Runtime.Kits.UIKit;
using Race.UI;
using Zanth;
using Zanth.Game.UI;

namespace Race;

/// <summary>Shows the lessons that the race asks for: a text and a hand over the dimmed strip, with the gauge and one button lit.</summary>
public sealed class RaceLessons : Component, ICanRegisterEvent
{
    const float HintSeconds = .8f;

    /// <summary>The text stands this many points above the button, so that it clears the gauge.</summary>
    const float TextOffset = 300;

    string? lastStep;

    static RaceUIManager Hud => RaceSimulator.Instance!.RaceUIManager;

    protected override void OnCreate() =>
        this.RegisterEvent<RaceGuideStepEvent>(asked => Show(asked.StepId)).UnRegisterWhenHostObjectDestroyed(this);

    /// <summary>
    /// A press that came too early to shift still closes the lesson when it is released. The race would then stand still unexplained.
    /// </summary>
    protected override void OnUpdate()
    {
        if (lastStep != null && RaceSimulator.Instance is { IsWaitingForShift: true } && !UIKit.IsOpen(UICfg.GuidePanel))
            Show(lastStep);
    }

    void Show(string step)
    {
        lastStep = step;
        switch (step)
        {
            case RaceGuideStepEvent.ThrottleHint:
                PointAtThrottle();
                break;
            case RaceGuideStepEvent.Throttle:
                OpenLesson(step, Hud.throttleGuideButton, "DragRace_tireburnout_guide_01");
                break;
            case RaceGuideStepEvent.FirstShift:
                OpenLesson(step, Hud.gearBoxGuideButton, "DragRace_guide_2");
                break;
            case RaceGuideStepEvent.SecondShift:
                OpenLesson(step, Hud.gearBoxGuideButton, "DragRace_guide_4");
                break;
            case RaceGuideStepEvent.LaterShift:
                OpenLesson(step, Hud.gearBoxGuideButton, textKey: null);
                break;
        }
    }

    static void OpenLesson(string step, ScaleAniBtn_Zanth_Zanth button, string? textKey)
    {
        var lesson = new GuidePanelData
        {
            guideId = step,
            desKey = textKey,
            allRect = [(RectTransform)Hud.meterHud.Transform, (RectTransform)button.Transform],
            allBtn = [button],
            handType = 1,
            offset = TextOffset,
        };
        UIKit.OpenPanel(UICfg.GuidePanel, UILevel.TruckGuideOrStory, uiData: lesson);
    }

    static void PointAtThrottle()
    {
        if (UIKit.IsOpen(UICfg.RaceGuideHandPanel))
            return;
        var hint = new RaceGuideHandPanelData { handPosition = Hud.throttle.Transform.Position, autoHideTime = HintSeconds };
        UIKit.OpenPanel(UICfg.RaceGuideHandPanel, UILevel.TruckGuideOrStory, uiData: hint);
    }
}
