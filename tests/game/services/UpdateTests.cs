/*
 * Runs the update check against a fake update service and a fake store. An offer may appear only
 * when both name the same newer version; in every other case the check must end by itself. An
 * offer keeps the check open until the player closes it, and the last test shows the loading
 * screen waiting for that.
 */
using UIKit = GameFramework.Runtime.Kits.UIKit.UIKit;

namespace Pelvane.Tests;

public class UpdateTests
{
    /// <summary>
    /// The first case below shows that code 2000600 is offered to the player as "2.0.6".
    /// </summary>
    const string Offer = """{"status":1,"version_code":2000600}""";

    /// <summary>The loading screen waits for the update check, so the check must always end.</summary>
    [Theory]
    [InlineData(Offer, Offer, "2.0.6")]
    [InlineData(Offer, """{"version_code":2000700}""", null)] // The store has another version.
    [InlineData(Offer, "<html>", null)]
    [InlineData(Offer, null, null)] // The store never answers.
    [InlineData("""{"status":1,"version_code":2000500}""", Offer, null)] // This version runs.
    [InlineData("""{"status":1,"version_code":2000400}""", """{"version_code":2000400}""", null)]
    [InlineData("""{"status":0,"version_code":2000600}""", Offer, null)]
    [InlineData("""{"code":106}""", Offer, null)]
    [InlineData("<html>", Offer, null)]
    [InlineData("", Offer, null)]
    [InlineData(null, Offer, null)] // The update service never answers.
    public void A_newer_version_is_offered_when_service_and_store_agree(string? service, string? store, string? offered)
    {
        // The listing path gets the store's text and any other path the service's. A null text
        // makes the handler return null, which stands for a server that never answers.
        using var world = new NetWorld(
            network: new FakeNetwork(request =>
                (request.RequestUri!.AbsolutePath == "/app/listing" ? store : service) is { } reply
                    ? FakeNetwork.Reply(System.Text.Encoding.UTF8.GetBytes(reply))
                    : null
            )
        );
        var updates = TruckAppUpdateManager.Instance;
        updates.StartRoutine(updates.CheckForUpdate());
        Assert.False(updates.IsCheckAppUpdateCompleted);
        // Long enough for the check to give up on a silent server; with less time those cases
        // would still be waiting.
        world.Run(6.5f);
        var question = (CommonUpdatePanelData?)UIKit.GetPanel(UICfg.CommonUpdatePanel)?.Info!.UIData;
        // Either an offer is open or the check is over: "2.0.6" goes with false, and null goes
        // with true.
        Assert.Equal((offered, offered == null), (question?.latestVersion, updates.IsCheckAppUpdateCompleted));
        // Without a panel, question is null and the call is skipped. With one, closing it is what
        // completes the check.
        question?.closeCallback!();
        Assert.True(updates.IsCheckAppUpdateCompleted);
    }

    /// <summary>The embedded server starts only after the loading screen, which waits for the update check.</summary>
    [Fact]
    public void The_server_inside_the_game_is_not_asked_for_updates()
    {
        using var world = new NetWorld(network: new FakeNetwork(static _ => null));
        // With both hosts equal, the game takes its server for the embedded one. The network never
        // answers, so a check that asked it could not be complete at once.
        ServerDef_Zanth.EmbeddedServerHost = ServerDef_Zanth.outerServerHost;
        try
        {
            TruckAppUpdateManager.Instance.StartRoutine(TruckAppUpdateManager.Instance.CheckForUpdate());
            Assert.True(TruckAppUpdateManager.Instance.IsCheckAppUpdateCompleted);
        }
        finally
        {
            // The host is static, so without this the setting would reach into later tests.
            ServerDef_Zanth.EmbeddedServerHost = "";
        }
    }

    [Fact]
    public void The_offer_can_be_closed_while_the_loading_screen_waits_for_it()
    {
        using var game = new FeatureGame(static () => HallGame.Work(truckId: 1, stepsLeft: 5));
        // Both answers must be in place before the loading starts, because the check runs during
        // it.
        game.Network.Respond("/oversea/get_update", Offer);
        game.Network.Respond("/app/listing", Offer);
        game.KillAndStartLoading();
        game.Run(5);
        Assert.True(RunningGame.Shows("LoadingScreen"));
        game.Tap("CommonUpdatePanel/btn_later");
        game.RunUntilHallIsBack();
    }
}
