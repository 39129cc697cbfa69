namespace Game.Common;

/// <summary>
/// The progress holds when doubled wrenches and the time without adverts end, and drops it when that has come. Nobody has played then, so the
/// ends are put back before the progress is compared with an earlier one.
/// </summary>
static class PassedEnds
{
    public static string Of(SynchroniesUserData progress) =>
        string.Join(' ', TimedProps(progress).Select(static prop => (long)prop.EndTime).Prepend(progress.NoAdsEndTime));

    public static void PutBack(SynchroniesUserData progress, string ends)
    {
        if (ends == "")
            return;
        long[] earlier = [.. ends.Split(' ').Select(long.Parse)];
        if (progress.NoAdsEndTime == 0)
            progress.NoAdsEndTime = earlier[0];
        foreach (var (prop, end) in TimedProps(progress).Zip(earlier.Skip(1)))
            if (prop.EndTime == 0)
                prop.EndTime = (int)end;
    }

    static IEnumerable<TimePropPbData> TimedProps(SynchroniesUserData progress) => progress.TimePropSyncData?.TimePropPbData ?? [];
}
