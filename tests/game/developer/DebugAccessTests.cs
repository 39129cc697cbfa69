/*
 * Drives the hidden way from the settings panel into the debug panel and checks when it opens.
 * Both tests first tap the version ten times; one then enters a wrong password, retries while
 * offline and enters the right one, the other runs against a server without a password and expects
 * a tip instead of the field. All state lies in the running game, so the steps within a test build
 * on each other.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class DebugAccessTests
{
    const string Password = "open sesame",
        Field = "MainSettingPanel/debugPassword",
        Tip = "CommonTipPanel/text_tip";

    static void TapTheVersionTenTimes(FeatureGame game)
    {
        game.Tap("TruckMainPanel/btn_onlySetting");
        game.Tap("MainSettingPanel/debugTaps");
        // The tap above is the first, so i runs from 1 to 9 for the other nine. The point is
        // looked up again for each.
        for (int i = 1; i < 10; i++)
        {
            game.Run(.1f);
            game.Hand.Tap(ScreenPlace.PointOn(Find("MainSettingPanel/debugTaps"), out _)!.Value);
        }
    }

    static void Enter(FeatureGame game, string password)
    {
        game.Tap(Field);
        game.Hand.Type(password);
        game.Tap("MainSettingPanel/btn_debug");
    }

    [Fact]
    public void Only_the_servers_password_opens_the_panel()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5), debugPassword: Password);
        TapTheVersionTenTimes(game);
        Enter(game, "Open Sesame");
        game.RunUntilShown(Tip);
        Assert.Equal("The password is wrong.", Words(Tip));
        Assert.False(Shows("CommonDebugPanel"));

        // The old tip must go first, or the next RunUntilShown would be met by it at once.
        game.RunUntilGone(Tip);
        game.Network.IsOffline = true;
        game.Tap("MainSettingPanel/btn_debug");
        game.RunUntilShown(Tip);
        Assert.StartsWith("The game server does not answer.", Words(Tip));

        game.Network.IsOffline = false;
        // Enter only types, so the text of the first attempt is removed before the right password
        // goes in.
        Find(Field).Get<InputField>()!.Value = "";
        Enter(game, Password);
        game.RunUntilShown("CommonDebugPanel");
        Assert.DoesNotContain(game.Network.Sent("/clientconfig"), static request => request.Response!.ToJsonString().Contains(Password));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Without_a_password_there_is_no_way_in()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        TapTheVersionTenTimes(game);
        game.RunUntilShown(Tip);
        Assert.Equal("The debug panel is off on this server.", Words(Tip));
        Assert.False(Shows(Field));
        Send(new WebOpenDebugPanelEvent(""));
        game.Run(1);
        Assert.False(Shows("CommonDebugPanel"));
        game.AssertAllIsWell();
    }
}
