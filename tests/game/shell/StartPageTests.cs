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

    /// <summary>The workshop grows with the height of a narrow window.</summary>
    [Theory]
    [InlineData(450, 900), InlineData(360, 900)]
    public void The_truck_stands_on_the_floor_and_the_title_above_the_gate_in_narrow_windows(int width, int height)
    {
        using var game = new ShellGame();
        Engine.Resize(new(1080, 1920));
        var page = game.Open<HallPanel>(UICfg.HallPanel);
        var (wheels, title) = Heights();
        Engine.Resize(new(width, height));
        game.Frame();
        var (narrowWheels, narrowTitle) = Heights();
        Assert.Equal(wheels, narrowWheels, .002f);
        Assert.Equal(title, narrowTitle, .002f);

        // Both as parts of the window's height, which the workshop fills.
        (float, float) Heights() =>
            (
                ScreenPlace.RectOf(page.Transform.Find("truck")!.Object).Min.Y / Engine.Screen.Height,
                ScreenPlace.RectOf(page.img_logo.Object).Centre.Y / Engine.Screen.Height
            );
    }
}
