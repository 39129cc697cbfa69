/*
 * Resizes a running game's window to three shapes and checks after each that the guiding hand
 * keeps its distance from the button, that a tab keeps its width and that the settings open and
 * close.
 */
namespace Pelvane.Tests;

public sealed class ResizeTests : PlayerTests
{
    [Fact]
    public void The_hall_follows_the_window_and_can_be_played_at_every_shape()
    {
        using var game = new RunningGame(data, "off");
        game.Do("speed 20");
        game.Arrive();
        game.Do("wait object CommonGuideHandPanel/GuideHand", "wait 2");
        var hand = HandFromButton();
        float tabWidth = Place("tab_vehicles")[2];

        // The last two windows are beyond the limits, and get bars.
        foreach (var (window, screen) in new[] { ("320x180", "3413 1920"), ("800x200", "4915 1920"), ("180x600", "1080 2520") })
        {
            // At 320x180 the width is 1920 * 320 / 180 = 3413. The shape 800x200 would need 7680
            // but stops at 4915, and 180x600 would need a height of 3600 but stops at 2520.
            Assert.Equal(screen, game.Do($"resize {window}"));
            Assert.Equal(hand.X, HandFromButton().X, tolerance: 1.5);
            Assert.Equal(hand.Y, HandFromButton().Y, tolerance: 1.5);
            Assert.Equal(tabWidth, Place("tab_vehicles")[2]);
            game.Press("TruckMainPanel/btn_onlySetting");
            game.Do("wait panel MainSettingPanel");
            game.Press("MainSettingPanel/close");
            game.Do("wait gone MainSettingPanel");
        }
        game.Do("expect errors 0");

        float[] Place(string name) => [.. game.Do($"where {name}").Split(' ').Select(float.Parse)];

        (float X, float Y) HandFromButton()
        {
            float[] tip = Place("CommonGuideHandPanel/GuideHand"),
                button = Place("playHandPoint");
            return (tip[0] - button[0], tip[1] - button[1]);
        }
    }
}
