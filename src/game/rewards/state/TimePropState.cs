namespace Zanth;

/// <summary>The period in which a timed prop is active, measured in server time and updated by a one-second timer.</summary>
/// <param name="waitingKey">
/// The storage key of seconds granted while the server time was unknown. They start at the first time sync.
/// </param>
/// <param name="longestKey">The storage key of the seconds that the period can still last, however the server's clock is set.</param>
/// <param name="laterEndKey">The storage key of the end that a clock set back has shortened.</param>
public sealed class TimePropState(
    string startKey,
    string endKey,
    string remainingKey,
    string waitingKey,
    string longestKey,
    string laterEndKey
)
{
    /// <summary>The two clocks may differ by this much without one of them having been set.</summary>
    const int ToleranceSeconds = 60;

    /// <summary>The start of the period in the server's Unix seconds, or 0 when none is running.</summary>
    public PlayerPrefsLongProperty StartTime { get; } = new(startKey, 0);
    public PlayerPrefsLongProperty EndTime { get; } = new(endKey, 0);

    /// <summary>The seconds left at the last update.</summary>
    public PlayerPrefsLongProperty CurRemainingTime { get; } = new(remainingKey, 0);
    readonly PlayerPrefsLongProperty waiting = new(waitingKey, 0);

    /// <summary>The seconds that are left at most. It runs down with the monotonic clock; -1 stands for a period that was not begun here.</summary>
    readonly PlayerPrefsLongProperty longest = new(longestKey, -1);
    double countedUntil = Engine.Clock.Real;

    /// <summary>
    /// The end before it was shortened, or 0. Nothing tells whether the clock was ahead when the period began or is behind now, so this end
    /// holds again as soon as the clock agrees with it.
    /// </summary>
    readonly PlayerPrefsLongProperty laterEnd = new(laterEndKey, 0);

    /// <summary>The end for whoever does not know how long the period can last.</summary>
    internal long LatestEnd => Math.Max(EndTime.Value, laterEnd.Value);

    public bool IsOpen { get; private set; }

    /// <summary>The id of the one-second timer, or -1 when none is running.</summary>
    public int TimerID { get; private set; } = -1;

    /// <param name="now">The server's Unix time, or 0 while it is unknown.</param>
    internal void Extend(long seconds, long now)
    {
        if (now > 0)
        {
            SecondsLeft(now); // It corrects the end.
            EndTime.Value = Math.Max(EndTime.Value, now) + seconds;
            longest.Value = Math.Max(0, EndTime.Value - now);
            if (laterEnd.Value > 0)
                laterEnd.Value += seconds;
        }
        else
            waiting.Value += seconds;
    }

    /// <summary>Takes over the end of a period from another copy of the progress.</summary>
    internal void Restore(long end)
    {
        EndTime.Value = end;
        longest.Value = -1;
        laterEnd.Value = 0;
    }

    /// <summary>Keeps the time that is left when the server's clock is set forward.</summary>
    /// <param name="now">The time after that.</param>
    internal void MoveEnd(long seconds, long now)
    {
        // A clock that was behind is put right.
        if (laterEnd.Value > now)
            (EndTime.Value, laterEnd.Value) = (laterEnd.Value, 0);
        else if (EndTime.Value > now - seconds) // What had ended before stays so.
            EndTime.Value += seconds;
    }

    long SecondsLeft(long now)
    {
        long passed = (long)(Engine.Clock.Real - countedUntil);
        countedUntil += passed;
        longest.Value = longest.Value < 0 ? Math.Max(0, EndTime.Value - now) : Math.Max(0, longest.Value - passed);
        long latestPossible = now + longest.Value + ToleranceSeconds;
        if (laterEnd.Value > EndTime.Value && laterEnd.Value <= latestPossible)
            (EndTime.Value, laterEnd.Value) = (laterEnd.Value, 0);
        if (EndTime.Value <= latestPossible)
            return Math.Max(0, EndTime.Value - now);
        laterEnd.Value = LatestEnd;
        EndTime.Value = now + longest.Value;
        return longest.Value;
    }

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
            // One wrong time from the server must not take what was bought, so the computer's clock has to agree.
            if (LatestEnd <= Engine.Clock.Utc.ToUnixTimeSeconds())
                StartTime.Value = EndTime.Value = laterEnd.Value = 0;
        }
        ticked?.Invoke(left);
    }
}
