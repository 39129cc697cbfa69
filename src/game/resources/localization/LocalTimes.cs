namespace Zanth.Localization;

/// <summary>Writes dates and durations as the player's language does.</summary>
public static class LocalTimes
{
    /// <summary>The time left as "2d 3h", or below a day as "23:59:59".</summary>
    public static string Remaining(long seconds)
    {
        var left = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return left.Days == 0 ? TimeUtils_Zanth.FormatTime_Zanth((long)left.TotalSeconds)
            : left.Hours == 0 ? Localization_Zanth.Format("time_days", left.Days)
            : Localization_Zanth.Format("time_days_hours", left.Days, left.Hours);
    }

    public static string Seconds(double seconds, int digits = 0) =>
        Localization_Zanth.Format("time_seconds", digits == 0 ? (long)seconds : LocalNumbers.Decimal(seconds, digits));

    public static string Day(DateTime day) => Localization_Zanth.Format("date_day", day.Day, day.Month, day.Year);

    /// <summary>Writes a day that is stored as "2026.12.27". Anything else stays as it is.</summary>
    public static string Day(string stored) =>
        stored.Split('.') is [var year, var month, var day] ? Localization_Zanth.Format("date_day", day, month, year) : stored;
}
