namespace Pelvane;

/// <summary>Lets each error text through once a minute, and only so many texts in all, since an error may recur in every frame.</summary>
sealed class ErrorThrottle
{
    const double PeriodSeconds = 60;
    const int MaxTextsPerPeriod = 30;

    readonly Dictionary<string, double> passedAt = [];

    public bool TryPass(string text)
    {
        double now = Engine.Clock.Real;
        foreach (var (earlier, time) in passedAt)
            if (now - time >= PeriodSeconds)
                passedAt.Remove(earlier);
        return passedAt.Count < MaxTextsPerPeriod && passedAt.TryAdd(text, now);
    }
}
