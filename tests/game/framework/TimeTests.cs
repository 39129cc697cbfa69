/*
 * Checks the time helpers: timestamps that count seconds on the local clock, comparisons of
 * calendar days, and durations as text. Only the first test needs a game with a clock; the others
 * work on plain numbers.
 */
namespace Pelvane.Tests;

public class TimeTests
{
    static long At(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) =>
        TimeUtils_Zanth.ConvertDateTimeToLong_Zanth(new(year, month, day, hour, minute, second));

    [Fact]
    public void A_timestamp_is_what_the_clock_on_the_wall_shows()
    {
        using var game = new GameWorld();
        // A zone of its own, eight hours ahead and without summer time, makes the shift 28,800
        // seconds on any machine.
        game.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(8), "east", "east");
        Assert.Equal(game.Time.UtcNow.ToUnixTimeSeconds() + 8 * 3600, TimeUtils_Zanth.GetCurTimeNum_Zanth());
        Assert.Equal(Engine.Clock.Local, TimeUtils_Zanth.ConvertLongToDateTime_Zanth(TimeUtils_Zanth.GetCurTimeNum()));
    }

    [Fact]
    public void Days_change_at_midnight()
    {
        Assert.True(TimeUtils_Zanth.IsSameDay_Zanth(At(2024, 1, 5), At(2024, 1, 5, 23, 59, 59)));
        // Only 40 minutes apart, but midnight lies between; the next line has the same day number
        // in another month.
        Assert.False(TimeUtils_Zanth.IsSameDay_Zanth(At(2024, 1, 5, 23, 30), At(2024, 1, 6, 0, 10)));
        Assert.False(TimeUtils_Zanth.IsSameDay_Zanth(At(2024, 1, 5), At(2024, 2, 5)));
        // Whole-number division by 86,400 rounds both -1 and 0 to day 0, though midnight lies
        // between them.
        Assert.False(TimeUtils_Zanth.IsSameDay_Zanth(-1, 0));
        Assert.True(TimeUtils_Zanth.IsAdjacentNaturalDay_Zanth(At(2024, 1, 31, 23, 59), At(2024, 2, 1, 0, 1)));
        Assert.False(TimeUtils_Zanth.IsAdjacentNaturalDay_Zanth(At(2024, 1, 5), At(2024, 1, 5, 9)));
        Assert.False(TimeUtils_Zanth.IsAdjacentNaturalDay_Zanth(At(2024, 1, 5), At(2024, 2, 6)));
    }

    [Fact]
    public void Durations_as_text()
    {
        // 3725 is 3600 + 120 + 5. Hours do not wrap at 24, so 360,000 seconds read as 100.
        Assert.Equal(["01:02:05", "100:00:00"], [TimeUtils_Zanth.FormatTime_Zanth(3725), TimeUtils_Zanth.FormatTime_Zanth(360000)]);
        Assert.Equal(["75:03", "00:59"], [TimeUtils_Zanth.FormatTwoTime_Zanth(4503), TimeUtils_Zanth.FormatTwoTime_Zanth(59)]);
        Assert.Equal(["01:01:01:01", "01h01m"], [TimeUtils_Zanth.FormatDayTime_Zanth(90061), TimeUtils_Zanth.FormatTimeHAndM_Zanth(3660)]);
        // Below zero counts as nothing, below a day the clock form is used, and from 86,400 on
        // days and hours, with zero hours left out.
        Assert.Equal(["0d0h", "23:59:59", "1d", "1d1h"], new long[] { -5, 86399, 86400, 90000 }.Select(TimeUtils_Zanth.FormatDayHourTime));
        // Unlike the form above, this one keeps zero hours, and 3599 seconds lose their 59
        // seconds.
        Assert.Equal(
            ["0d 0h", "00h:59m", "1d 0h", "1d 1h"],
            new long[] { 0, 3599, 86400, 90000 }.Select(s => TimeUtils_Zanth.FormatDayHourTime_Zanth(s, space: true))
        );
        Assert.Equal("1d0h", TimeUtils_Zanth.FormatDayHourTime_Zanth(86400, space: false));
    }
}
