/*
 * Plays the launched game with 5, 20 and then 200 MiB of free disk and reads from the network's
 * log what it fetched.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class DiskRoomTests
{
    const string Downloads = "/static/downloads/",
        Message = "CommonNoNetWorkPanel";

    /// <summary>
    /// At 5 MiB even the tapped garage isn't fetched and a panel says why. At 20 MiB the game
    /// fetches nothing by itself, but a tap brings the garage's bundles. At 200 MiB truck bundles
    /// come without a tap. The free space is set before Kill, so that the next start already sees
    /// it.
    /// </summary>
    [Fact]
    public void On_a_nearly_full_disk_only_what_the_player_asks_for_is_fetched_and_on_a_full_one_nothing()
    {
        using var game = new FeatureGame(
            beforeLaunch: static game => game.FreeDiskBytes = 5 << 20,
            before: static () => GarageGame.Reach(level: 21)
        );
        game.Run(3);
        game.Tap(GarageGame.Tab);
        game.RunUntilShown(Message);
        Assert.Equal(Localization_Zanth.GetString_Zanth("download_no_room"), Find(Message + "/text_des").Get<Text>()!.Value);
        Assert.Empty(game.Network.Sent(Downloads));
        game.Run(1);
        game.Escape();

        game.FreeDiskBytes = 20 << 20;
        game.Kill();
        game.Run(3);
        Assert.Empty(game.Network.Sent(Downloads));
        game.Tap(GarageGame.Tab);
        game.RunUntil(static () => GarageGame.Manager.InGarage);
        Assert.All(game.Network.Sent(Downloads), static request => Assert.StartsWith(Downloads + "garage_", request.Path));

        game.FreeDiskBytes = 200 << 20;
        game.Kill();
        game.RunUntil(() => game.Network.Sent(Downloads + "truckasset").Count > 0);
    }
}
