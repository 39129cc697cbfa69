/// <summary>
/// Local time. A timestamp here counts the seconds from 1970 to the local wall-clock time, so that days change at the player's midnight. It
/// is not a Unix time.
/// </summary>
public static class TimeUtils_Zanth
{
    const int Minute = 60,
        Hour = 60 * Minute,
        Day = 24 * Hour;

    public static long GetCurTimeNum_Zanth() => ConvertDateTimeToLong_Zanth(Engine.Clock.Local);

    public static long GetCurTimeNum() => GetCurTimeNum_Zanth();

    [Unused]
    public static long GetCurTimeMiniNum() => (Engine.Clock.Local - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static long DateToTicks_Zanth() => Engine.Clock.Local.Ticks;

    public static long ConvertDateTimeToLong_Zanth(DateTime time) => (time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    [Unused]
    public static double ConvertDateTime(DateTime time) => (time - DateTime.UnixEpoch).TotalSeconds;

    public static DateTime ConvertLongToDateTime_Zanth(long timeStamp) =>
        new(DateTime.UnixEpoch.Ticks + timeStamp * TimeSpan.TicksPerSecond);

    public static bool IsSameDay_Zanth(long timeNum, long compareNum) => DayOf(timeNum) == DayOf(compareNum);

    public static bool IsAdjacentNaturalDay_Zanth(long lastDay, long thisDay) => DayOf(lastDay) + 1 == DayOf(thisDay);

    /// <summary>
    /// Whether a stored moment lies so far ahead that the computer's clock must have been wrong. A journey across all time zones takes it back
    /// by hardly more than a day.
    /// </summary>
    public static bool IsFromWrongClock(long timestamp) => timestamp > GetCurTimeNum() + 2 * Day;

    static long DayOf(long timestamp) => (timestamp - (timestamp < 0 ? Day - 1 : 0)) / Day;

    // ---- durations as text ----

    /// <summary>Formats a duration as "01:02:05".</summary>
    public static string FormatTime_Zanth(long totalSeconds) =>
        $"{totalSeconds / Hour:00}:{MinutesOf(totalSeconds):00}:{totalSeconds % Minute:00}";

    /// <summary>Formats a duration as "01h02m".</summary>
    [Unused]
    public static string FormatTimeHAndM_Zanth(int totalSeconds) => $"{totalSeconds / Hour:00}h{MinutesOf(totalSeconds):00}m";

    /// <summary>Formats a duration as minutes and seconds: "62:05".</summary>
    public static string FormatTwoTime_Zanth(long totalSeconds) => $"{totalSeconds / Minute:00}:{totalSeconds % Minute:00}";

    /// <summary>Formats a duration with days: "01:01:02:05".</summary>
    public static string FormatDayTime_Zanth(int totalSeconds) => $"{totalSeconds / Day:00}:{FormatTime_Zanth(totalSeconds % Day)}";

    /// <summary>Formats a duration as "1d3h" or "1d", or below a day as "23:59:59".</summary>
    [Unused]
    public static string FormatDayHourTime(long totalSeconds) =>
        totalSeconds <= 0 ? "0d0h"
        : totalSeconds < Day ? FormatTime_Zanth(totalSeconds)
        : HoursOf(totalSeconds) == 0 ? $"{totalSeconds / Day}d"
        : $"{totalSeconds / Day}d{HoursOf(totalSeconds)}h";

    /// <summary>Formats a duration as "1d 3h" or "1d 0h", or below a day as "23h:59m".</summary>
    public static string FormatDayHourTime_Zanth(long totalSeconds, bool space) =>
        totalSeconds is > 0 and < Day
            ? $"{totalSeconds / Hour:00}h:{MinutesOf(totalSeconds):00}m"
            : $"{Math.Max(totalSeconds, 0) / Day}d{(space ? " " : "")}{HoursOf(Math.Max(totalSeconds, 0))}h";

    static long HoursOf(long seconds) => seconds % Day / Hour;

    static long MinutesOf(long seconds) => seconds % Hour / Minute;
}
