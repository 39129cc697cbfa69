namespace Pelvane;

/// <summary>Shows a countdown in a text. Time that passes while the game is paused counts too.</summary>
public sealed class TimerComponent : Component
{
    const int None = -1;

    /// <summary>The timer counts whole milliseconds, so a tick may come this much before the full second.</summary>
    const double TickToleranceSeconds = .002;

    public Text timeText = null!;

    int curTime,
        timeDownID = None;

    /// <summary>The real time up to which seconds have been counted. It moves in whole seconds, in step with the timer.</summary>
    double cacheTime;
    Action? mFinishCallback,
        updateCallBack;
    Func<int, string>? mOverrideFormatTime;

    public int CurTime => curTime;

    [Unused]
    public int GetLastTime() => curTime;

    public void SetCurTime(int time)
    {
        curTime = time;
        TakePassedSeconds(); // The new time already accounts for them.
    }

    /// <param name="finishedCallback">Called once the last second is over.</param>
    /// <param name="updateCallBack">Called every second.</param>
    /// <param name="overrideFormat">Formats the remaining seconds. It also replaces the "finished" text at the end.</param>
    public void InitTimerComponent(
        int totalTime,
        Action? finishedCallback = null,
        Action? updateCallBack = null,
        Func<int, string>? overrideFormat = null
    )
    {
        SetCurTime(totalTime);
        mFinishCallback = finishedCallback;
        this.updateCallBack = updateCallBack;
        mOverrideFormatTime = overrideFormat;
        if (totalTime <= 0 || timeDownID > 0)
            return;
        cacheTime = Engine.Clock.Real;
        timeDownID = TimerManager.InstanceZanth.Add(_ => Tick(), Object, 1000, int.MaxValue, immediate: true);
    }

    /// <summary>Writes the remaining time to the text again.</summary>
    public void Refresh(int totalTime) => timeText.Value = FormatTime();

    string FormatTime() => mOverrideFormatTime?.Invoke(curTime) ?? LocalTimes.Remaining(curTime);

    int TakePassedSeconds()
    {
        int seconds = (int)(Engine.Clock.Real - cacheTime + TickToleranceSeconds);
        cacheTime += seconds;
        return seconds;
    }

    void Tick()
    {
        // The timer does not make up for ticks that it missed while the window was minimised or the machine slept.
        int missedTicks = Math.Max(0, TakePassedSeconds() - 1);
        curTime = Math.Max(0, curTime - missedTicks);
        timeText.Value = FormatTime();
        curTime--;
        if (curTime < 0)
        {
            if (mOverrideFormatTime == null)
                timeText.Value = Localization_Zanth.GetString_Zanth("finished");
            Stop(); // This comes first, since the callback may start the next countdown.
            mFinishCallback?.Invoke();
        }
        updateCallBack?.Invoke();
    }

    void Stop()
    {
        if (timeDownID > 0)
            TimerManager.InstanceZanth?.Remove(timeDownID);
        timeDownID = None;
    }

    protected override void OnDestroy() => Stop();
}
