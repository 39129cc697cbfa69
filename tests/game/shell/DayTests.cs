using Zanth.Common;

namespace Pelvane.Tests;

public class DayTests
{
    /// <summary>Starts the game at the given moments and returns its counts of login days and of consecutive days.</summary>
    static (int Days, int InARow) Play(params ReadOnlySpan<string> moments)
    {
        using var world = new GameWorld();
        var loading = new SceneObject("Loading").Add<LoadingScene>();
        foreach (var moment in moments)
        {
            world.Time.UtcNow = DateTimeOffset.Parse(moment + "Z");
            loading.EnterAppFrontOrLogin();
            loading.EnterAppFrontOrLogin(); // a second start on one day counts nothing
            loading.TryRecordUserLogin_Zanth();
        }
        var statistics = Tovak.Common.GameArchitecture.Interface.GetModel<StatisticModel>();
        return (statistics.loginDays.Value, statistics.loginNaturalDay.Value);
    }

    [Theory]
    [InlineData("2026-01-05 10:00", "2026-01-05 23:59:59", 1, 1)]
    [InlineData("2026-01-05 23:59:59", "2026-01-06 00:00:01", 2, 2)]
    [InlineData("2026-01-31 12:00", "2026-02-01 08:00", 2, 2)]
    [InlineData("2026-12-31 23:00", "2027-01-01 01:00", 2, 2)]
    [InlineData("2026-01-05 12:00", "2026-02-05 12:00", 2, 0)] // the same day of another month is another day
    [InlineData("2026-01-05 12:00", "2026-01-03 12:00", 1, 1)] // the clock was set back
    public void A_day_counts_once_by_the_calendar_on_the_wall(string first, string second, int days, int inARow) =>
        Assert.Equal((days, inARow), Play(first, second));
}
