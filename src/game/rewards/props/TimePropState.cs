using Game.Common;

namespace Zanth;

/// <summary>A period in which a prop works, on the server's clock. It is open while a timer of one second runs.</summary>
/// <param name="waitingKey">Seconds that were given before the server had told the time: they begin with its first word.</param>
public sealed class TimePropState(string startKey, string endKey, string remainingKey, string waitingKey)
{
    /// <summary>In server seconds; 0 when no period runs.</summary>
    public PlayerPrefsLongProperty StartTime { get; } = new(startKey, 0);
    public PlayerPrefsLongProperty EndTime { get; } = new(endKey, 0);

    /// <summary>Seconds, as last counted.</summary>
    public PlayerPrefsLongProperty CurRemainingTime { get; } = new(remainingKey, 0);
    readonly PlayerPrefsLongProperty waiting = new(waitingKey, 0);

    public bool IsOpen { get; private set; }

    /// <summary>-1 when none runs.</summary>
    public int TimerID { get; private set; } = -1;

    /// <param name="now">0 when the server has not told it yet.</param>
    internal void Extend(long seconds, long now)
    {
        if (now > 0)
            EndTime.Value = Math.Max(EndTime.Value, now) + seconds;
        else
            waiting.Value += seconds;
    }

    /// <summary>Counts anew what is left.</summary>
    /// <param name="ticked">Called every second with what is left.</param>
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
        CurRemainingTime.Value = Math.Max(0, EndTime.Value - now);
        IsOpen = CurRemainingTime.Value > 0;
        if (!IsOpen || TimerID >= 0)
            return;
        StartTime.Value = now;
        TimerID = TimerManager.InstanceZanth.Add(_ => Tick(ticked), owner, 1000, int.MaxValue);
    }

    void Tick(Action<long>? ticked)
    {
        long left = CurRemainingTime.Value = EndTime.Value - ServerTimeManager.Instance.GetCurrentServerUnixTime();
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
