/*
 * Forwards conversions, day comparisons and duration formats to TimeUtils_Zanth, so a change there
 * shows here too. Only FormatDayHourTime chooses between two formats itself.
 */
namespace Zanth.Utils;

/// <summary>Older aliases of <see cref="TimeUtils_Zanth"/>.</summary>
public static class DateUtils_Zanth
{
    [Unused]
    public static DateTime ConvertLongToDateTime(long timeStamp) => TimeUtils_Zanth.ConvertLongToDateTime_Zanth(timeStamp);

    [Unused]
    public static long ConvertDateTimeToLong(DateTime time) => TimeUtils_Zanth.ConvertDateTimeToLong_Zanth(time);

    [Unused]
    public static long GetCurTimeNum() => TimeUtils_Zanth.GetCurTimeNum_Zanth();

    /// <summary>
    /// Counts 100-nanosecond ticks from year 1, so the result does not fit the methods here that
    /// take seconds.
    /// </summary>
    [Unused]
    public static long DateToTicks() => TimeUtils_Zanth.DateToTicks_Zanth();

    /// <summary>
    /// Hours do not wrap at a day: 90000 seconds gives "25:00:00".
    /// </summary>
    public static string FormatTime(int totalSeconds) => TimeUtils_Zanth.FormatTime_Zanth(totalSeconds);

    [Unused]
    public static string FormatTwoTime(long totalSeconds) => TimeUtils_Zanth.FormatTwoTime_Zanth(totalSeconds);

    [Unused]
    public static string FormatDayTime(int totalSeconds) => TimeUtils_Zanth.FormatDayTime_Zanth(totalSeconds);

    /// <summary>Formats a duration as "1d 0h", or below a day as "23:59:59".</summary>
    [Unused]
    public static string FormatDayHourTime(long totalSeconds) =>
        totalSeconds is > 0 and < 86400
            ? FormatTime((int)totalSeconds)
            : TimeUtils_Zanth.FormatDayHourTime_Zanth(totalSeconds, space: true);

    [Unused]
    public static bool IsSameDay(long timeNum, long compareNum) => TimeUtils_Zanth.IsSameDay_Zanth(timeNum, compareNum);

    /// <summary>
    /// Compares day numbers, not elapsed time: 86399 and 86400 are adjacent though one second
    /// apart. Swapped arguments give false.
    /// </summary>
    [Unused]
    public static bool IsAdjacentNaturalDay(long lastDay, long thisDay) => TimeUtils_Zanth.IsAdjacentNaturalDay_Zanth(lastDay, thisDay);
}
