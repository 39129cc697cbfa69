/*
 * Follows a player from the first start to the table, and over later starts on the same data.
 * Start opens a game, and AgreeAndPlay takes a new player from there to the first deal. Places
 * lists where the game has been, which tells whether a start went through the hall or straight to
 * the table.
 */
using Pelvane.Server;

namespace Pelvane.Tests;

public sealed class StartTests : PlayerTests
{
    RunningGame Start(string? server = null)
    {
        var game = new RunningGame(data, server);
        game.Do("speed 4");
        return game;
    }

    static void AgreeAndPlay(RunningGame game)
    {
        game.Arrive();
        game.PlayCards();
        game.Do("wait ready GuideCardPanel/btn_skip 60", "tap GuideCardPanel/btn_skip", "wait ready GameCard_0", "wait 1");
    }

    [Fact]
    public void A_new_player_comes_to_the_hall_and_a_game_on_the_table_waits_for_the_next_start()
    {
        Directory.Delete(data); // The game creates it, and keeps other users out.
        string cards;
        using (var first = Start())
        {
            AgreePlayAndMove(first);
            // The layout is read after the move, so the next start must bring back the move as
            // well as the deal.
            cards = first.Do("cards");
            Assert.Equal("Preload TruckEnter GameEnter", first.Places);
            Assert.True(File.Exists(Path.Combine(data, "credentials.key")), "the player has not been logged in");
            first.Kill();
        }
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(data));
        using (var second = Start())
        {
            second.Do("wait panel MainPanel 120", "wait ready GameCard_0");
            Assert.Equal(cards, second.Do("cards"));
            Assert.Equal("Preload GameEnter", second.Places);
            second.Do("tap MainPanel/img_backHome", "wait ready enterGameBtn 60", "expect no CommonAgreePrivacyPanel", "expect errors 0");
            // This start ends in the hall and not at the table, so the third one must open in the
            // hall.
            second.Leave();
        }
        using var third = Start();
        third.Do("wait ready enterGameBtn 120");
        Assert.Equal("Preload TruckEnter", third.Places);

        static void AgreePlayAndMove(RunningGame game)
        {
            AgreeAndPlay(game);
            game.Do("tap GameCard_0", "wait 2");
        }
    }

    [Theory]
    [InlineData("off")]
    [InlineData("slow")]
    [InlineData("garbage")]
    public async Task A_deal_comes_also_when_the_server_is(string trouble)
    {
        // With "off" there is no server at all: await using accepts null, and the game gets the
        // word "off" as its address.
        await using var server =
            trouble == "off"
                ? null
                : GameServer.Start(
                    new()
                    {
                        Data = Path.Combine(data, "server"),
                        Content = Path.Combine(AppContext.BaseDirectory, "content"),
                        DeveloperKey = Troubles.DeveloperKey,
                    }
                );
        // Each request path begins with "/", so the trouble strikes whatever the game asks for, up
        // to 1000 times.
        if (server != null)
            await server.Trouble(trouble, "/", amount: 5000, times: 1000);
        using var game = Start(server?.Address.ToString() ?? "off");
        AgreeAndPlay(game);
        Assert.Equal("Preload TruckEnter GameEnter", game.Places);
    }
}
