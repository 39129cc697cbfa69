namespace Zanth;

/// <summary>The period in which a timed prop is active, measured in server time and updated by a one-second timer.</summary>
/// <param name="waitingKey">
/// The storage key of seconds granted while the server time was unknown. They start at the first time sync.
/// </param>
public sealed class TimePropState(string startKey, string endKey, string remainingKey, string waitingKey)
{
    /// <summary>The start of the period in the server's Unix seconds, or 0 when none is running.</summary>
    public PlayerPrefsLongProperty StartTime { get; } = new(startKey, 0);
    public PlayerPrefsLongProperty EndTime { get; } = new(endKey, 0);

    /// <summary>The seconds left at the last update.</summary>
    public PlayerPrefsLongProperty CurRemainingTime { get; } = new(remainingKey, 0);
    readonly PlayerPrefsLongProperty waiting = new(waitingKey, 0);

    public bool IsOpen { get; private set; }

    /// <summary>The id of the one-second timer, or -1 when none is running.</summary>
    public int TimerID { get; private set; } = -1;

    /// <param name="now">The server's Unix time, or 0 while it is unknown.</param>
    internal void Extend(long seconds, long now)
    {
        if (now > 0)
            EndTime.Value = Math.Max(EndTime.Value, now) + seconds;
        else
            waiting.Value += seconds;
    }

    long SecondsLeft(long now) => Math.Max(0, EndTime.Value - now);

    /// <summary>Recomputes the remaining time and starts the timer if the period is active.</summary>
    /// <param name="ticked">Called every second with the seconds left.</param>
    internal void Evaluate(object owner, Action<long>? ticked = null)
    {
        if (!ServerTimeManager.Instance.IsHaveValidServerTime())
            return;
        long now = ServerTimeManager.Instance.GetCurrentServerUnixTime();
        if (waiting.Value > 0)
        {
            Extend(waiting.Value, now);
            waiting.Value = 0;
        }
        CurRemainingTime.Value = SecondsLeft(now);
        IsOpen = CurRemainingTime.Value > 0;
        if (!IsOpen || TimerID >= 0)
            return;
        StartTime.Value = now;
        TimerID = TimerManager.InstanceZanth.Add(_ => Tick(ticked), owner, 1000, int.MaxValue);
    }

    void Tick(Action<long>? ticked)
    {
        long left = CurRemainingTime.Value = SecondsLeft(ServerTimeManager.Instance.GetCurrentServerUnixTime());
        if (left <= 0)
        {
            IsOpen = false;
            TimerManager.InstanceZanth.Remove(TimerID);
            TimerID = -1;
            StartTime.Value = EndTime.Value = 0;
        }
        ticked?.Invoke(left);
    }
}
