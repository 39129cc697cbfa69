/*
 * Opens the versus panel once and resizes the window under it, from narrow portrait to wide
 * landscape, to check that both trucks stay within the screen's width.
 */
using Race.UI;

namespace Pelvane.Tests;

public sealed class VersusPanelTests
{
    [Fact]
    public void Both_trucks_fit_into_windows_of_all_shapes()
    {
        const float emptyShare = .1f; // of a truck's picture at each side
        using var game = new HallGame(static () => HallGame.Own(1));
        var panel = (RaceVsPanel)UIKit.OpenPanel(UICfg.RaceVsPanel);
        game.Run(1.5f);
        foreach (
            var window in (Vector2[])
                [new(400, 900), new(540, 960), new(768, 1024), new(960, 1010), new(1100, 1000), new(1280, 1000), new(1920, 1080)]
        )
        {
            Engine.Resize(window);
            // The layout needs a frame to follow the new size before it is measured.
            game.Frame();
            foreach (var truck in (Image[])[panel.playerTruck, panel.opponentTruck])
            {
                // A picture 1000 wide may stick out by 100 at each side, since only its empty
                // margin is lost.
                var (area, empty) = (truck.Rect.Area, truck.Rect.Width * emptyShare);
                foreach (float x in (float[])[area.Min.X + empty, area.Max.X - empty])
                    Assert.True(
                        truck.Transform.ToWorldPoint(new(x, 0, 0)).X is var at && at >= 0 && at <= Engine.Screen.Width,
                        $"{truck.Object.Name} reaches {at} in {window}"
                    );
            }
        }
    }
}
