namespace Pelvane.Server;

/// <summary>
/// Limits how often each sender may do something within a fixed window. It reads a <see cref="TimeProvider"/>, which the framework's rate
/// limiters cannot, so that tests can move its time.
/// </summary>
internal sealed class RateLimit<TSender>(TimeProvider time, int permits, TimeSpan window)
    where TSender : notnull
{
    readonly Lock gate = new();
    readonly Dictionary<TSender, int> used = [];
    long windowStart = time.GetTimestamp();

    /// <summary>What a refused player reads, as <see cref="Refusal.ReasonKey"/>.</summary>
    public string? ReasonKey { get; init; }

    /// <summary>Counts one use, and refuses the request when the sender has no permit left.</summary>
    public void Take(TSender sender)
    {
        if (!TryTake(sender))
            throw new Refusal(ResultCode.TooManyRequests) { ReasonKey = ReasonKey };
    }

    /// <summary>Counts one use, and returns false when the sender has no permit left.</summary>
    public bool TryTake(TSender sender)
    {
        lock (gate)
        {
            if (time.GetElapsedTime(windowStart) >= window)
            {
                used.Clear();
                windowStart = time.GetTimestamp();
            }
            int count = used.GetValueOrDefault(sender);
            if (count >= permits)
                return false;
            used[sender] = count + 1;
            return true;
        }
    }

    /// <summary>Takes a counted use back, because only failures count.</summary>
    public void GiveBack(TSender sender)
    {
        lock (gate)
            if (used.TryGetValue(sender, out int count))
                used[sender] = Math.Max(0, count - 1);
    }
}
