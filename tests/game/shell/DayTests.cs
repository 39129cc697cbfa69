/*
 * Checks how login days and days in a row are counted. Play starts the game at given moments in a
 * small world and reads both counts from the statistics. The other tests use a whole game, once to
 * let midnight pass in an open window and once to hold back the player's consent.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class DayTests
{
    /// <summary>Starts the game at the given moments and returns its counts of login days and of consecutive days.</summary>
    static (int Days, int InARow) Play(params ReadOnlySpan<string> moments)
    {
        // Each call gets a new world, so the counts of one case do not carry over to the next.
        using var world = new GameWorld();
        var loading = new SceneObject("Loading").Add<LoadingScene>();
        foreach (var moment in moments)
        {
            // The added Z has the moment read as UTC, whatever the time zone of the machine.
            world.Time.UtcNow = DateTimeOffset.Parse(moment + "Z");
            loading.EnterAppFrontOrLogin();
            loading.EnterAppFrontOrLogin(); // a second start on one day counts nothing
            loading.TryRecordUserLogin_Zanth();
        }
        var statistics = Tovak.Common.GameArchitecture.Interface.GetModel<StatisticModel>();
        return (statistics.loginDays.Value, statistics.loginNaturalDay.Value);
    }

    /// <summary>
    /// What counts is the date, not the hours between: two seconds over midnight give (2, 2). A gap
    /// gives 0 days in a row, not 1. Setting the clock back by two days counts nothing, but a
    /// return from a year ahead counts as a new day.
    /// </summary>
    [Theory]
    [InlineData("2026-01-05 10:00", "2026-01-05 23:59:59", 1, 1)]
    [InlineData("2026-01-05 23:59:59", "2026-01-06 00:00:01", 2, 2)]
    [InlineData("2026-01-31 12:00", "2026-02-01 08:00", 2, 2)]
    [InlineData("2026-12-31 23:00", "2027-01-01 01:00", 2, 2)]
    [InlineData("2026-01-05 12:00", "2026-02-05 12:00", 2, 0)] // the same day of another month is another day
    [InlineData("2026-01-05 12:00", "2026-01-03 12:00", 1, 1)] // the clock was set back
    [InlineData("2027-01-05 12:00", "2026-01-05 12:00", 2, 0)] // the clock was a year ahead, and has been set right
    public void A_day_counts_once_by_the_calendar_on_the_wall(string first, string second, int days, int inARow) =>
        Assert.Equal((days, inARow), Play(first, second));

    [Fact]
    public void A_day_also_begins_in_a_window_that_stays_open_over_midnight()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        Model<UserModel>().TodayRvTimes.Value = 3;
        // After 11 hours it is still the first day, with 3 adverts. Two hours more cross midnight,
        // which clears the adverts and counts day 2. This works only if the game's clock starts
        // between about 11:00 and 13:00.
        foreach (var (hours, adverts, days) in ((int, int, int)[])[(11, 3, 1), (2, 0, 2)])
        {
            game.Sleep(TimeSpan.FromHours(hours));
            game.Run(1.1f);
            Assert.Equal((adverts, days), (Model<UserModel>().TodayRvTimes.Value, Model<StatisticModel>().loginDays.Value));
        }
    }

    [Fact]
    public void A_return_before_the_consent_is_neither_counted_nor_reported_until_the_player_agrees()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        // The consent is taken away before the restart, so the new day begins without it.
        Model<HallStorageModel>().privacyCheck.Value = false;
        game.Restart(TimeSpan.FromDays(1));
        // Counted after the restart, so the comparisons below cover just the return to the window
        // and the agreement.
        int reports = Reported.Lines(ReportFile.Attribution).Count;
        game.Minimise(TimeSpan.FromMinutes(1));
        game.Run(1);
        Assert.Equal((1, reports), (DaysInARow(), Reported.Lines(ReportFile.Attribution).Count));

        game.Tap("CommonAgreePrivacyPanel/btn_accept");
        game.RunUntil(static () => DaysInARow() == 2);
        // The agreement makes up for the held-back day with exactly one report.
        Assert.Equal(reports + 1, Reported.Lines(ReportFile.Attribution).Count);

        static int DaysInARow() => Model<UserModel>().LogInNatureDayCount_Zanth.Value;
    }
}
