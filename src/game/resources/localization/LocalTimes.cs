using System.Globalization;

namespace Zanth.Localization;

/// <summary>Writes dates and durations as the player's language does.</summary>
public static class LocalTimes
{
    /// <summary>The time left as "2d 3h", or below a day as "23:59:59".</summary>
    public static string Remaining(long seconds)
    {
        const int hour = 3600,
            day = 24 * hour;
        seconds = Math.Max(0, seconds);
        long days = seconds / day,
            hours = seconds % day / hour;
        return days == 0 ? TimeUtils_Zanth.FormatTime_Zanth(seconds)
            : hours == 0 ? Localization_Zanth.Format("time_days", days)
            : Localization_Zanth.Format("time_days_hours", days, hours);
    }

    public static string Minutes(long minutes) => Localization_Zanth.Format("time_minutes", minutes);

    public static string Seconds(double seconds, int digits = 0) =>
        Localization_Zanth.Format("time_seconds", digits == 0 ? (long)seconds : LocalNumbers.Decimal(seconds, digits));

    public static string Day(DateTime day) => Localization_Zanth.Format("date_day", day);

    /// <summary>Writes the day of a moment in Unix seconds, as this computer's clock shows it.</summary>
    public static string Day(long time) => Day(DateTimeOffset.FromUnixTimeSeconds(time).ToLocalTime().DateTime);

    /// <summary>Writes a day that is stored as "2026.12.27". Anything else stays as it is.</summary>
    public static string Day(string stored) =>
        DateTime.TryParseExact(stored, "yyyy.M.d", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? Day(day) : stored;
}
