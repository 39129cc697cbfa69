namespace Race;

/// <summary>The timings of the race's guide, in seconds.</summary>
public sealed class RaceSetting
{
    public const string Path = "race/RaceSetting.asset";

    /// <summary>The tutorial's countdown starts when the needle has stood in the green for this long.</summary>
    public float GuidePerfectZoneTime = 2;

    /// <summary>A hand points at the throttle when it has not been touched for this long.</summary>
    public float GuidePrepareNoOperationTime = 3;
}

// This part teaches the launch and the shifts.
public sealed partial class RaceSimulator
{
    const float LessonVolume = .25f;

    /// <summary>After a lesson, the next one waits at least this many real seconds.</summary>
    const float LessonPauseSeconds = 1;

    /// <summary>The player shifts out of this many gears only when a lesson says so.</summary>
    const int TaughtGears = 2;
    const int ShiftLessonReport = 4;
    const float ThrottleHintSeconds = .8f;

    float mPrepareGuidePerfectZoneTime,
        mPrepareNoOperationTime;
    bool mCanNotStopTime,
        mTimeStopped;

    /// <summary>Whether a lesson has stopped the race until the player shifts.</summary>
    public bool IsWaitingForShift => mTimeStopped;

    GuideModel Guide => this.GetModel<GuideModel>();

    void CloseGuide() => this.SendEvent(new AnswerGuideEvent());

    /// <summary>Does nothing outside the tutorial race.</summary>
    internal void StartThrottleGuide()
    {
        if (mRaceHallManager.IsGuiding)
            ShowGuide(GuideConst.GUIDE_1008_3_0);
    }

    void ShowGuide(string id) => this.SendEvent(new ShowGuideEvent(id));

    /// <summary>Points at the throttle for a moment, without stopping the player from touching anything.</summary>
    public void HintAtThrottle()
    {
        if (UIKit.IsOpen(UICfg.RaceGuideHandPanel))
            return;
        var hint = new RaceGuideHandPanelData
        {
            handPosition = new(PointerPlace.TouchOn(RaceUIManager.throttle), 0),
            autoHideTime = ThrottleHintSeconds,
        };
        UIKit.OpenPanel(UICfg.RaceGuideHandPanel, UILevel.TruckGuideOrStory, uiData: hint);
    }

    void HintAtThrottleWhenIdle(float dt)
    {
        if (Cameras.CountdownStarted || Guide.IsGuiding || RaceUIManager.throttlePressedListener.Pressed)
            return;
        mPrepareNoOperationTime += dt;
        if (mPrepareNoOperationTime <= mRaceSetting.GuidePrepareNoOperationTime)
            return;
        mPrepareNoOperationTime = 0;
        HintAtThrottle();
    }

    void CountDownWhenRevsAreRight(float dt)
    {
        var car = mPlayerCarController;
        var state = car.RevolutionManager.GetRevolutionState(RevolutionManager.LaunchGear, car.EngineRpm);
        if (Cameras.CountdownStarted || state is not (RevolutionState.Perfect or RevolutionState.HidePerfect))
            return;
        mPrepareGuidePerfectZoneTime += dt;
        if (mPrepareGuidePerfectZoneTime < mRaceSetting.GuidePerfectZoneTime)
            return;
        RaceUIManager.revsHint.SetActive(false);
        Cameras.CountDown();
    }

    /// <summary>Stops the race clock until the player shifts.</summary>
    public void StartShiftUpGuide()
    {
        if (mPlayerCarController.Result.finished)
            return;
        mCanNotStopTime = true;
        mTimeStopped = true;
        Engine.Clock.Scale = 0;
        SetListenerVolume(LessonVolume);
        RaceUIManager.gearBox.SetActive(true);
        RaceUIManager.meterHud.SetNeedle(mPlayerCarController.EngineRpm);
    }

    /// <summary>
    /// Shows the lesson as long as it stops the race. A press that came too early to shift closes it without a shift.
    /// </summary>
    void ExplainShift()
    {
        if (!mTimeStopped || Guide.IsGuiding)
            return;
        ShowGuide(
            mPlayerCarController.CurrentGear switch
            {
                0 => GuideConst.GUIDE_1008_3,
                1 => GuideConst.GUIDE_1008_3_2,
                _ => GuideConst.GUIDE_1008_4,
            }
        );
    }

    public void StopShiftUpGuide()
    {
        mTimeStopped = false;
        Engine.Clock.Scale = 1;
        SetListenerVolume(1);
        CloseGuide();
        Engine.Tweens.Call(LessonPauseSeconds, () => mCanNotStopTime = false, this, unscaled: true);
    }

    /// <summary>Ends the lesson that a tap on the gear box answers.</summary>
    /// <returns>Whether the tap counts as a shift.</returns>
    bool AcceptTutorialShift()
    {
        if (!mTimeStopped)
            return mPlayerCarController.CurrentGear >= TaughtGears;
        mRaceHallManager.TrackGuideStep(ShiftLessonReport);
        StopShiftUpGuide();
        return true;
    }
}
