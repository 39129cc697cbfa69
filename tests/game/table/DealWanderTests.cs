/*
 * Plays a long random session at the card table and checks after each step that the player has
 * lost no wrenches, completed levels or streak. DealWanderer chooses and performs each action and
 * returns a short name for it. The test compares the Holdings from before and after that action
 * and puts the last twelve names into the failure message, so a failure tells how it came about.
 * The seed is fixed, so each run starts from the same random sequence.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class DealWanderTests
{
    /// <summary>A long run sets PELVANE_WANDER_STEPS, for example to 3000.</summary>
    static int Steps => int.TryParse(Environment.GetEnvironmentVariable("PELVANE_WANDER_STEPS"), out int steps) ? steps : 150;

    /// <summary>What the player may only lose by a choice of their own.</summary>
    readonly record struct Holdings(int Wrenches, int Levels, int Streak)
    {
        public static Holdings Now =>
            new(
                GamePropQuery.instance.Wrenches,
                PushMapDataQuery.instance.CurPushMapCompleteLevelCount(),
                ActivityQuery.Instance.GetNowStreakTime()
            );
    }

    [Fact]
    public void Whatever_a_player_opens_nothing_is_lost_and_no_panel_is_left_over()
    {
        using var game = TableInGame.Start(level: 31);
        Model<LevelModel>().newDealCount.Value = 50;
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 20);
        var player = new DealWanderer(game, seed: 1);
        var done = new List<string>();
        var before = Holdings.Now;
        for (int step = 0; step < Steps; step++)
        {
            int deals = Model<GameModel>().gameDealCount.Value;
            done.Add(player.Act());
            var now = Holdings.Now;
            string story = $"step {step}: {string.Join(", ", done.TakeLast(12))}\n{before} {now}";
            Assert.True(now.Wrenches >= before.Wrenches && now.Levels >= before.Levels, story);
            // The streak may only fall in the very step that pressed this button. As the baseline
            // moves along with each step, the lower streak then counts as normal.
            Assert.True(now.Streak >= before.Streak || done[^1] == "CommonLoseStreakPanel/btn_action", story);
            if (Model<GameModel>().gameDealCount.Value > deals && done[^1] != "is cut off")
                Assert.False(Shows("MainSelectDealPanel") || Shows("CommonLoseStreakPanel") || Shows("GameLosePanel"), story);
            Assert.True(game.Errors is [], story + string.Join('\n', game.Errors));
            before = now;
        }
        game.RunUntil(static () => Blocks == 0);
    }
}
