/*
 * Checks which deal the server picks next from the results that a game sends. The nested Game
 * plays the client: Ask requests a deal and keeps its difficulty, and Play reports the entry and
 * adds the result to the history for the next question. Ask therefore has to come before Play, or
 * the history would carry the difficulty of an earlier deal.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pelvane.Tests;

public class LevelChoiceTests
{
    [Fact]
    public async Task NoDealComesBackWithinAHundred()
    {
        await using var server = new TestServer();
        var game = await Game.Begin(server);
        var dealt = new List<string>();
        for (int i = 0; i < 250; i++)
        {
            string deal = await game.NextDeal();
            // With 250 deals and the last 100 barred, early deals may return, so the sample
            // content need not hold 250 different ones.
            Assert.DoesNotContain(deal, dealt.TakeLast(100));
            dealt.Add(deal);
            await game.Play(deal, isWon: i % 3 != 0);
        }
    }

    [Theory]
    [InlineData(true, 9, 10), InlineData(false, 1, 2)]
    public async Task ResultsMoveTheDifficulty(bool isWon, int easiest, int hardest)
    {
        await using var server = new TestServer();
        var game = await Game.Begin(server);
        for (int i = 0; i < 15; i++)
            await game.Play(await game.NextDeal(), isWon);
        // Fifteen wins in a row must lead to the top of the scale at 9 or 10, and fifteen losses
        // to 1 or 2.
        Assert.InRange(SampleContent.Pass(await game.NextDeal()), easiest, hardest);
    }

    [Fact]
    public async Task TheSameQuestionGetsTheSameDealUntilItIsPlayed()
    {
        await using var server = new TestServer();
        var game = await Game.Begin(server);
        string deal = await game.NextDeal();
        for (int i = 0; i < 5; i++)
            Assert.Equal(deal, await game.NextDeal());

        // Only the entry is reported here and the count of new deals stays the same, so the report
        // alone makes the server move on.
        await game.Player.Post("/level/report/entry/", ("levelid", deal));
        Assert.NotEqual(deal, await game.NextDeal());
    }

    [Fact]
    public async Task AHardDealIsMarkedAndComesInItsInterval()
    {
        await using var server = new TestServer();
        var game = await Game.Begin(server);
        var hard = new List<int>();
        for (int i = 0; i < 60; i++)
        {
            var answer = await game.Ask();
            if ((int)answer["updown"]! == 1)
                hard.Add(game.NewDeals);
            await game.Play((string)answer["levelid"]!, isWon: i % 2 == 0);
        }
        // NewDeals starts at 2 and grows by one with each Play, so the 60 questions cover 2 to 61.
        // The first hard deal comes at 29, in round i = 27, and then every tenth one is hard.
        Assert.Equal([29, 39, 49, 59], hard);
    }

    /// <summary>
    /// Broken JSON and a result that is no number are refused, while null counts as having no
    /// history.
    /// </summary>
    [Theory]
    [InlineData("[", "{}", 103), InlineData("[]", "{\"iswin\":\"x\"}", 103), InlineData("null", "null", 0)]
    public async Task BadHistoriesAreRefused(string levels, string details, int code)
    {
        await using var server = new TestServer();
        var game = await Game.Begin(server);
        Assert.Equal(
            code,
            await game.Player.Code(
                "/v2/client/getcurlevelinfov2/",
                ("nologindays", "0"),
                ("daynewdealcount", "1"),
                ("newdealcount", "5"),
                ("levels", levels),
                ("detailsLevel", details)
            )
        );
    }

    /// <summary>A client that keeps a history of its results, as the real game does.</summary>
    sealed class Game(Player player)
    {
        readonly List<object> history = [];
        /// <summary>
        /// Stands in for the previous result until the first Play, and counts as a win.
        /// </summary>
        object last = new
        {
            levelid = "",
            iswin = 1,
            playtime = 200,
        };
        (int Pass, int Combo) difficulty;

        public Player Player => player;
        public int NewDeals { get; private set; } = 2;

        public static async Task<Game> Begin(TestServer server)
        {
            var player = server.Player();
            await player.LogIn();
            return new(player);
        }

        public async Task<string> NextDeal() => (string)(await Ask())["levelid"]!;

        public async Task<JsonNode> Ask()
        {
            // Only the last 20 results are sent, and asking changes no count, so the same question
            // can be repeated.
            var answer = (
                await player.Post(
                    "/v2/client/getcurlevelinfov2/",
                    ("nologindays", "0"),
                    ("daynewdealcount", "1"),
                    ("newdealcount", $"{NewDeals}"),
                    ("levels", JsonSerializer.Serialize(history.TakeLast(20))),
                    ("detailsLevel", JsonSerializer.Serialize(last))
                )
            )["data"]!;
            Assert.Equal(1, (int)answer["useserver"]!);
            // The stated difficulty must be the one that belongs to the chosen deal, so each
            // question checks this too.
            Assert.Equal(SampleContent.Pass((string)answer["levelid"]!), (int)answer["passratiodifficultyvalue"]!);
            difficulty = ((int)answer["passratiodifficultyvalue"]!, (int)answer["combocountdifficultyvalue"]!);
            return answer;
        }

        public async Task Play(string deal, bool isWon)
        {
            // The count rises before the report, so the first deal played is reported as level 3.
            NewDeals++;
            Assert.Equal(0, await player.Code("/level/report/entry/", ("levelid", deal), ("level", $"{NewDeals}")));
            history.Add(
                new
                {
                    levelid = deal,
                    isWin = isWon,
                    maxCombo = 6,
                    passRatioDifficultyValue = difficulty.Pass,
                    comboCountDifficultyValue = difficulty.Combo,
                }
            );
            // The latest result is also sent by itself, with 1 or -1 for won or lost where the
            // history has true or false.
            last = new
            {
                levelid = deal,
                iswin = isWon ? 1 : -1,
                playtime = 200,
            };
        }
    }
}
