using Zanth.Localization;

namespace Pelvane;

/// <summary>Counts seconds down in a text, also while the game sleeps.</summary>
public sealed class TimerComponent : Component
{
    const int None = -1;

    public Text timeText = null!;

    int curTime,
        timeDownID = None;
    double cacheTime;
    Action? mFinishCallback,
        updateCallBack;
    Func<int, string>? mOverrideFormatTime;

    public int CurTime => curTime;

    public int GetLastTime() => curTime;

    public void SetCurTime(int time) => curTime = time;

    /// <param name="finishedCallback">Runs once the last second is over.</param>
    /// <param name="updateCallBack">Runs every second.</param>
    /// <param name="overrideFormat">How the time is written; also at the end, in place of "finished".</param>
    public void InitTimerComponent(
        int totalTime,
        Action? finishedCallback = null,
        Action? updateCallBack = null,
        Func<int, string>? overrideFormat = null
    )
    {
        (curTime, mFinishCallback, this.updateCallBack, mOverrideFormatTime) = (
            totalTime,
            finishedCallback,
            updateCallBack,
            overrideFormat
        );
        if (totalTime > 0 && timeDownID <= 0)
            timeDownID = TimerManager.InstanceZanth.Add(_ => Tick(), Object, 1000, int.MaxValue, immediate: true);
        cacheTime = Engine.Clock.Real;
    }

    /// <summary>Writes the present time anew.</summary>
    public void Refresh(int totalTime) => timeText.Value = Written();

    string Written() => mOverrideFormatTime?.Invoke(curTime) ?? TimeUtils_Zanth.FormatDayHourTime(curTime);

    void Tick()
    {
        timeText.Value = Written();
        curTime--;
        if (curTime < 0)
        {
            if (mOverrideFormatTime == null)
                timeText.Value = Localization_Zanth.GetString_Zanth("finished");
            Stop(); // first: the callback may start the next countdown
            mFinishCallback?.Invoke();
        }
        cacheTime = Engine.Clock.Real;
        updateCallBack?.Invoke();
    }

    void Stop()
    {
        if (timeDownID > 0)
            TimerManager.InstanceZanth?.Remove(timeDownID);
        timeDownID = None;
    }

    protected override void OnPause(bool paused)
    {
        if (paused || timeDownID <= 0)
            return;
        curTime -= (int)(Engine.Clock.Real - cacheTime);
        cacheTime = Engine.Clock.Real;
    }

    protected override void OnDestroy() => Stop();
}
