using Game.Common;

namespace Pelvane.Tests;

public class ErrorReportTests
{
    [Fact]
    public void Each_error_is_told_once_and_many_are_not_told_at_all()
    {
        using var game = new GameWorld();
        new SceneObject("Log").Add<LogException>();
        var told = NetWorld.Heard<WebReportErrorEvent>();
        Log.Warning("a warning");
        for (int i = 0; i < 3; i++)
            Log.Error("broken");
        game.Frame(2);
        Assert.Equal("exception_type: Error <br> exception_message: broken <br> stack_trace:  <br> ", told.Single().ErrorInfo);
        for (int i = 0; i < 100; i++)
            Log.Error($"broken {i}");
        game.Frame(2);
        Assert.InRange(told.Count, 10, 50);
    }
}
