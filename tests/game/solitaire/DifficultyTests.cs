/*
 * Checks how the game fits its deals to the player with two numbers, a pass ratio from 1 to 10 and
 * a combo count from 0 to 4. The tests write the counters into the shared models by hand, call the
 * level controller or the parameter function, and read the numbers back. In the simulations the
 * difficulty is refreshed before a game, and its result is recorded afterwards for the next
 * refresh to use.
 */
namespace Pelvane.Tests;

public sealed class DifficultyTests : IDisposable
{
    readonly CardGame world = new();
    static LevelModel Levels => CardGame.Levels;
    static DynamicParamFunc Params => DynamicParamFunc.instance;

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Turns "+4 -6" into a win at 4 and then a loss at 6, the newest game last. A value has one
    /// digit, so 10 cannot be written; an empty text gives an empty list.
    /// </summary>
    static List<DifficultyDealData> Games(string text) =>
        [
            .. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(static game => new DifficultyDealData { isWin = game[0] == '+', passRatioDifficultyValue = game[1] - '0' }),
        ];

    /// <summary>
    /// Each row lists the last games, won (+) or lost (-), with their difficulty. The shipped config looks back at three, later at five.
    /// </summary>
    [Theory]
    [InlineData(6, "", 4, 4)]
    [InlineData(6, "+4 +4 +4", 4, 5)]
    [InlineData(6, "+4 -6 +7", 7, 7)]
    [InlineData(6, "-6 -5 +7", 7, 4)]
    [InlineData(6, "-9 -9 +4 +4 +5", 5, 6)]
    [InlineData(30, "-9 -9 -8 +4 +5", 5, 7)]
    [InlineData(6, "-1 -1 -1", 1, 1)]
    [InlineData(6, "+9 +9 +9", 9, 10)]
    public void Losses_make_deals_easier_and_wins_harder(int deal, string games, int now, int then) =>
        Assert.Equal(then, Params.GetPassLevelDifficultyValue(deal, Games(games), now));

    [Theory]
    [InlineData(0, true, 5)]
    [InlineData(120, true, 5)]
    [InlineData(121, true, 3)]
    [InlineData(5000, true, 1)]
    [InlineData(60, false, 1)]
    public void The_last_of_the_first_deals_sets_the_difficulty(int seconds, bool won, int pass)
    {
        // At the fourth deal nothing may change. No row expects 9, so a change could not go
        // unnoticed.
        Levels.newDealCount.Value = 4;
        Levels.passRatioDifficultyValue.Value = 9;
        GameLevelController.instance.CheckSetDefaultDifficultyValue(seconds, won);
        Assert.Equal(9, Levels.passRatioDifficultyValue.Value);
        // At the fifth, a win in 120 seconds gives 5, in 121 gives 3 and in 5000 gives 1; the loss
        // gives 1.
        Levels.newDealCount.Value = 5;
        GameLevelController.instance.CheckSetDefaultDifficultyValue(seconds, won);
        Assert.Equal(pass, Levels.passRatioDifficultyValue.Value);
    }

    [Theory]
    [InlineData(6, 7, 6)] // after a week away it is two easier, else one
    [InlineData(7, 7, 5)]
    public void A_day_begins_gently(int daysAway, int pass, int then)
    {
        CardGame.Model<StatisticModel>().noLoginDays = daysAway;
        Levels.passRatioDifficultyValue.Value = pass;
        Levels.comboCountDifficultyValue.Value = 3;
        GameLevelController.instance.CheckProtectReduceDifficultyValue();
        Assert.Equal((then, 0), (Levels.passRatioDifficultyValue.Value, Levels.comboCountDifficultyValue.Value));
        // Once a deal is counted for today, a second call must leave the value alone.
        CardGame.Model<StatisticModel>().todayNewDealCount.Value = 1;
        GameLevelController.instance.CheckProtectReduceDifficultyValue();
        Assert.Equal(then, Levels.passRatioDifficultyValue.Value);
    }

    [Fact]
    public void Very_hard_deals_come_at_their_distance_and_do_not_count()
    {
        // Keeps the easier start of a day out of this test.
        CardGame.Model<StatisticModel>().todayNewDealCount.Value = 1;
        var special = new List<int>();
        for (int deal = 1; deal <= 60; deal++)
        {
            // NewDeal is not called here, so the loop has to move the count and clear the mark
            // itself.
            Levels.newDealCount.Value = deal;
            Levels.isSpecialLevel.Value = false;
            GameLevelController.instance.RefreshDifficultyValue(DealType.NewDeal);
            if (Levels.lastInsertSuperHardNewDealCount.Value == deal)
                special.Add(deal);
            // The deal number serves as the level id, by which the check below finds very hard
            // deals in the history.
            GameLevelController.instance.RecordDifficultyDealData(true, 3, $"{deal}");
        }
        // From deal 30 on they come ten apart; the filter leaves the earlier ones open.
        Assert.Equal([30, 40, 50, 60], special.Where(deal => deal > 20));
        Assert.Equal(20, Levels.difficultyDealDatas.Count);
        Assert.DoesNotContain(Levels.difficultyDealDatas, game => special.Contains(int.Parse(game.levelid!)));
    }

    [Theory]
    [InlineData(5.2f, 5.2f)]
    [InlineData(5.4f, 5.2f)]
    [InlineData(5.6f, 5.2f)] // the easier one of two that are equally near
    [InlineData(5.7f, 6)]
    [InlineData(10.4f, 6)]
    [InlineData(1, 5.2f)]
    public void The_nearest_difficulty_is_taken(float wanted, float key)
    {
        // The two keys have their middle at 5.6, and values beyond the ends take the nearest end.
        // Three dollar signs let the JSON end in two closing braces as plain text.
        GameLevelController.instance.RefreshDynamicLevelConfig(
            $$$"""{"version":"1","data":["{{{CardGame.Deal(new(1))}}}","{{{CardGame.Deal(new(2))}}}"],"extra":{"DegreeDifficulty":[5.2,6]}}"""
        );
        Assert.Equal(key, GameLevelController.instance.FixDynamicLevelPoolKey(wanted));
    }

    /// <summary>Simulates players of every strength for forty games each.</summary>
    [Fact]
    public void A_thousand_players_find_their_difficulty()
    {
        var chance = new Random(3);
        var settled = new Dictionary<int, double>();
        foreach (int strength in (int[])[20, 40, 60, 80, 95])
        {
            double sum = 0;
            for (int player = 0; player < 200; player++)
            {
                // The players share one world, so results and deals of the one before must be
                // cleared first.
                NewPlayer();
                var seen = new Queue<string>();
                for (int game = 1; game <= 40; game++)
                {
                    Levels.newDealCount.Value = game;
                    Levels.isSpecialLevel.Value = false;
                    GameLevelController.instance.RefreshDifficultyValue(DealType.NewDeal);
                    if (game > 5)
                    {
                        string deal = GameLevelController.instance.GetDynamicLevel(DealType.NewDeal)!;
                        Assert.DoesNotContain(deal, seen);
                        seen.Enqueue(deal);
                    }
                    Assert.InRange(Levels.passRatioDifficultyValue.Value, 1, 10);
                    Assert.InRange(Levels.comboCountDifficultyValue.Value, 0, 4);
                    // Each step of difficulty costs 4 points in 100: strength 60 wins 68 at
                    // difficulty 3 and 48 at difficulty 8. Strength 95 at difficulty 1 gives 111,
                    // a sure win.
                    bool won = chance.Next(100) < strength - 4 * (Levels.passRatioDifficultyValue.Value - 5);
                    GameLevelController.instance.RecordDifficultyDealData(won, chance.Next(12), "");
                    GameLevelController.instance.CheckSetDefaultDifficultyValue(chance.Next(60, 400), won);
                    // The first twenty games are for settling, so the average covers 200 players
                    // with 20 games each.
                    if (game > 20)
                        sum += Levels.passRatioDifficultyValue.Value;
                }
            }
            settled[strength] = sum / 200 / 20;
        }
        double[] bands = [.. settled.Values];
        // Stronger players must not settle lower than weaker ones, and the strongest must end more
        // than 3 above the weakest.
        Assert.True(bands.SequenceEqual(bands.Order()) && bands[^1] - bands[0] > 3, string.Join(", ", settled));

        static void NewPlayer()
        {
            CardGame.Model<StatisticModel>().todayNewDealCount.Value = 1;
            (Levels.passRatioDifficultyValue.Value, Levels.comboCountDifficultyValue.Value, Levels.lastInsertSuperHardNewDealCount.Value) =
                (1, 0, 0);
            Levels.difficultyDealDatas.Clear();
            Levels.dealLevelCacheList.Clear();
        }
    }
}
