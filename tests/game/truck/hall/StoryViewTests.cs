/*
 * Checks in the hall that the left speaker's picture does not cover the old bumper while the first
 * story is shown, for windows from tall to wide.
 */
namespace Pelvane.Tests;

public sealed class StoryViewTests
{
    /// <summary>The first vehicle's story speaks of the number plate, which hangs at its old bumper.</summary>
    [Fact]
    public void The_speakers_leave_the_bumper_free_that_they_speak_of()
    {
        const string oldBumper = "20";
        using var game = new HallGame(static () => HallGame.Own(1));
        StoryManager.Instance.StartStroy(UILevel.TruckGuideOrStory, new() { truckId = 1, storyId = "1_1" });
        var panel = (StoryPanel)UIKit.GetPanel(UICfg.StoryPanel)!;
        foreach (
            var window in (Vector2[])
                [new(400, 900), new(540, 960), new(768, 1024), new(960, 1010), new(1100, 1000), new(1280, 800), new(1200, 450)]
        )
        {
            Engine.Resize(window);
            game.Run(1);
            // The bumper is projected anew for each window, since resizing changes both the
            // camera's view and the panel's layout; the second of running lets them settle.
            var bumper = HallGame.Hall.CurTruck!.Parts.Find(oldBumper)!.GetAllInChildren<MeshRenderer>().First().Bounds.Centre;
            var at = HallGame.Hall.TruckCamera!.ToScreen(bumper);
            Assert.False(panel.img_roleLeft.Rect.Contains(new(at.X, at.Y)), $"The left speaker hides the bumper in {window}");
        }
    }
}
