/*
 * Each test starts a FeatureGame on a truck job, drives it through restarts or a minimised window,
 * and then reads the user model or the requests that the game's network has recorded.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class StartReportTests
{
    [Fact]
    public void A_player_who_only_starts_the_game_each_day_is_counted_as_returning()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Restart(away: TimeSpan.FromHours(25));
        // The first start and these two restarts make up the expected count of 3.
        game.Restart(away: TimeSpan.FromHours(24));
        var user = Model<UserModel>();
        Assert.Equal(
            (true, true, 3),
            (user.IsSecondDayReport_Zanth.Value, user.IsThirdDayReport_Zanth.Value, user.LogInNatureDayCount_Zanth.Value)
        );
    }

    [Fact]
    public void Coming_back_to_the_window_is_reported_as_a_product_event()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Minimise(TimeSpan.FromMinutes(1));
        game.Run(2);
        var reports = game.Network.Sent().Where(static request => request.Fields["eventtype"] == "AppOpen").ToList();
        // Assert.All passes on an empty list, so this check must come first.
        Assert.NotEmpty(reports);
        Assert.All(reports, static report => Assert.Equal(("/event/report/", "type"), (report.Path, report.Fields["eventkey"])));
    }
}
