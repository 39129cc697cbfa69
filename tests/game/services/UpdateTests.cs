using Game.Common;
using Zanth;
using Zanth.Common;
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public class UpdateTests
{
    /// <summary>The loading screen waits for the update check, so the check must always end.</summary>
    [Theory]
    [InlineData("""{"status":1,"version_code":2000600}""", "2.0.6")]
    [InlineData("""{"status":1,"version_code":2000500}""", null)] // this one
    [InlineData("""{"status":0,"version_code":3000000}""", null)]
    [InlineData("""{"status":1,"version_code":-7}""", null)]
    [InlineData("""{"code":106}""", null)]
    [InlineData("<html>", null)]
    [InlineData("", null)]
    [InlineData(null, null)] // no answer
    public void A_newer_version_is_offered_and_the_start_goes_on(string? reply, string? offered)
    {
        using var world = new NetWorld(
            network: new FakeNetwork(_ => reply == null ? null : FakeNetwork.Reply(System.Text.Encoding.UTF8.GetBytes(reply)))
        );
        var updates = TruckAppUpdateManager.Instance;
        updates.StartRoutine(updates.CheckForUpdate());
        Assert.False(updates.IsCheckAppUpdateCompleted);
        world.Run(1.2f);
        var question = (CommonUpdatePanelData?)UIKit.GetPanel(UICfg.CommonUpdatePanel)?.Info!.UIData;
        Assert.Equal((offered, offered == null), (question?.latestVersion, updates.IsCheckAppUpdateCompleted));
        question?.closeCallback!();
        Assert.True(updates.IsCheckAppUpdateCompleted);
    }

    [Fact]
    public void The_offer_can_be_closed_while_the_loading_screen_waits_for_it()
    {
        const string Offer = """{"status":1,"version_code":2000600}""";
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        game.Network.Respond("/oversea/get_update", Offer);
        game.KillAndStartLoading();
        game.Run(5);
        Assert.True(RunningGame.Shows("LoadingScreen"));
        game.Tap("CommonUpdatePanel/btn_later");
        game.RunUntilHallIsBack();
    }
}
