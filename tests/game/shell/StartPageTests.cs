namespace Pelvane.Tests;

public class StartPageTests
{
    /// <summary>The lamp hangs at the picture's upper edge, which an enlarged picture would lose.</summary>
    [Theory]
    [InlineData(1080, 1920), InlineData(1090, 1000), InlineData(1110, 1000), InlineData(2560, 1000)]
    public void The_workshop_fills_the_window_and_keeps_its_upper_edge(int width, int height)
    {
        using var game = new ShellGame();
        Engine.Resize(new(width, height));
        var page = game.Open<HallPanel>(UICfg.HallPanel);
        var workshop = page.Object.GetInChildren<BGUniformToFill>()!.Rect;
        Assert.InRange(workshop.Size.X, Engine.Screen.Width, float.PositiveInfinity);
        Assert.Equal(Engine.Screen.Height, workshop.Size.Y, 2f);
    }
}
