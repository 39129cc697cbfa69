/*
 * Checks the limits on error reports: equal errors are told once a minute, a flood is capped, and
 * a bad answer to a report starts no new one.
 */
namespace Pelvane.Tests;

public class ErrorReportTests
{
    [Fact]
    public void An_error_is_reported_once_a_minute_and_a_flood_is_cut_short()
    {
        using var game = new GameWorld();
        new SceneObject("Log").Add<LogException>();
        // Two loggers hear each error, yet it must be reported once.
        new SceneObject("Second log").Add<LogException>();
        var told = NetWorld.Heard<WebReportErrorEvent>();
        Log.Warning("a warning");
        for (int i = 0; i < 3; i++)
            Log.Error("broken");
        game.Frame(2);
        Assert.Equal("exception_type: Error <br> exception_message: broken <br> stack_trace:  <br> ", Assert.Single(told).ErrorInfo);
        for (int i = 0; i < 100; i++)
            Log.Error($"broken {i}");
        game.Frame(2);
        // The hundred messages all differ, so only the cap can hold them back. The count includes
        // the earlier report.
        Assert.InRange(told.Count, 10, 50);

        told.Clear();
        // One second more than the minute, so "broken" may be told again.
        game.Time.Pass(61);
        Log.Error("broken");
        game.Frame(2);
        Assert.Single(told);
    }

    [Fact]
    public void A_report_with_an_unreadable_answer_causes_no_further_report()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Network.Respond("/error/report", "<html>");
        Log.Error("broken");
        game.Run(5);
        Assert.Single(game.Network.Sent("/error/report"));
    }
}
