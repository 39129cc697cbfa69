/*
 * Checks the limits of journey levels, the fallback for unusable table rows, the order of levels
 * and the list of photos. The limit tests mostly follow one path: `Play` overwrites the level
 * table and deals, the test sets the moves or seconds spent, and `CheckPushMapTaskFailed` raises
 * an event that lands in `ends`. After a failure the deal stays ended until `GoOn` clears the
 * flag. Table, settings and counters belong to the shared game models, so each test starts with a
 * new `CardGame` and disposes of it.
 */
namespace Pelvane.Tests;

public sealed class JourneyTests : IDisposable
{
    readonly CardGame game = new();
    readonly List<ShowPushMapEndTipEvent> ends = CardGame.Listen<ShowPushMapEndTipEvent>();

    public void Dispose() => game.Dispose();

    static PushMapActivityModel Journey => CardGame.Model<PushMapActivityModel>();
    static PushMapDataTaskController Task => PushMapDataTaskController.instance;

    static Dictionary<SetType, bool> Settings => CardGame.Model<UserModel>().userData.userSetData;

    /// <summary>Deals a level, without the quick plays that would follow its last allowed move.</summary>
    void Play(PushMapTaskLimitType limit, int amount)
    {
        Settings[SetType.QuickPlay] = false;
        // The rows are changed before the deal, with target 0 and the amount as the only
        // parameter.
        var table = Journey.PushMapLevelConfig!;
        for (int i = 0; i < table.data!.Count; i++)
            (table.type![i], table.param![i]) = ([(int)limit, 0], [amount]);
        game.NewDeal(GameMode.PushMap);
    }

    /// <summary>Continues a failed deal, as watching an advert would.</summary>
    static void GoOn()
    {
        // Both steps matter: the count records that one more chance was used, and the cleared flag
        // lets the task be checked again.
        Journey.NowLevelFailCount.Value++;
        Journey.IsTaskEnd.Value = false;
    }

    /// <summary>
    /// A step limit fails when it is reached, a time limit only when it is passed. Thirty moves
    /// therefore fail at 30 and each continuation adds 30 more; 120 seconds fail at 121 and each
    /// adds 45, giving 166, 211 and 256. The fourth failure carries NoLimit instead of the limit's
    /// type, which ends the loop because no further chance is offered.
    /// </summary>
    [Theory]
    [InlineData(PushMapTaskLimitType.StepLimit, 30, 30, 60, 90, 120)]
    [InlineData(PushMapTaskLimitType.TimeLimit, 120, 121, 166, 211, 256)]
    public void A_limit_runs_out_and_the_player_can_go_on_three_times(PushMapTaskLimitType limit, int amount, params int[] failures)
    {
        Play(limit, amount);
        var failedAt = new List<int>();
        for (int spent = 1; spent <= 300; spent++)
        {
            if (limit == PushMapTaskLimitType.StepLimit)
                CardGame.Game.gameMoveCount = spent;
            else
                CardGame.Game.gameDurationTime = spent;
            int before = ends.Count;
            Task.CheckPushMapTaskFailed();
            Task.CheckPushMapTaskFailed();
            if (ends.Count == before)
                continue;
            failedAt.Add(spent);
            if (ends[^1].Type == PushMapTaskLimitType.NoLimit)
                break;
            Assert.Equal(limit, ends[^1].Type);
            GoOn();
        }
        Assert.Equal(failures, failedAt);

        // Replaying the deal must give all the chances back.
        game.NewDeal(GameMode.PushMap, DealType.Replay);
        Assert.Equal((0, false), (Journey.NowLevelFailCount.Value, Journey.IsTaskEnd.Value));
    }

    /// <summary>The move uncovers a two, which goes to its foundation by itself.</summary>
    [Theory]
    [InlineData("1: -9c -2d 9s; 2: Th; F1: Ad", false)] // The last hidden card decides the deal.
    [InlineData("1: -9c -8c -2d 9s; 2: Th; F1: Ad", true)]
    public void The_last_allowed_move_is_followed_by_the_games_own(string piles, bool isLost)
    {
        Play(PushMapTaskLimitType.StepLimit, 1);
        // Has to follow `Play`, which switches the setting off.
        Settings[SetType.QuickPlay] = true;
        game.Place(piles, GameMode.PushMap);
        CardGame.Move("1", "2");
        // The single move is spent, but the uncovered two can still go up, so the failure has to
        // wait for that quick play.
        Task.CheckPushMapTaskFailed();
        Assert.Empty(ends);
        Assert.True(GameDataController.instance.CheckCanQuickPlay(withMove: true));
        Task.CheckPushMapTaskFailed();
        // In the first row the two leaves 9c as the last hidden card, and turning it up saves the
        // deal. In the second row 8c turns up and 9c stays hidden, so the deal is lost.
        Assert.Equal(isLost ? 1 : 0, ends.Count);
    }

    [Fact]
    public void The_collecting_cascade_uses_up_no_moves()
    {
        Play(PushMapTaskLimitType.StepLimit, 30);
        CardGame.Game.gameMoveCount = 29;
        // One move is left. Twenty moves announced as automatic must not use it up; the single
        // ordinary move after the loop takes the total to 30 and fails.
        for (int i = 0; i < 20; i++)
        {
            GameDataRecordController.Instance.AddAutoCollectionMoveCount();
            GameDataRecordController.Instance.AddMoveCount(1);
        }
        Task.CheckPushMapTaskFailed();
        Assert.Empty(ends);
        GameDataRecordController.Instance.AddMoveCount(1);
        Task.CheckPushMapTaskFailed();
        Assert.Single(ends);
    }

    /// <summary>A card that was in the air when time ran out counts as soon as the player goes on.</summary>
    [Fact]
    public void A_failed_deal_is_won_only_when_the_player_goes_on()
    {
        Play(PushMapTaskLimitType.TimeLimit, 60);
        // The cards are laid directly into the running deal, and the first row gets its card task
        // only now, after `Play` has written target 0 everywhere.
        foreach (var (pile, cards) in Position.Of("1: Ac; 2: -3c Kd"))
            CardGame.Cards[pile] = cards;
        (Journey.PushMapLevelConfig!.type![0], Journey.PushMapLevelConfig.param![0]) = (
            [(int)PushMapTaskLimitType.TimeLimit, (int)PushMapTaskTargetType.CardToFoundation],
            [60, 0]
        );
        // One second past the limit ends the task, so the ace that lands afterwards must not win
        // yet.
        CardGame.Game.gameDurationTime = 61;
        Task.CheckPushMapTaskFailed();
        CardGame.Move("1", "F1");
        Assert.False(CardGame.Data.isVictory);
        GoOn();
        Task.CheckPushMapTaskSuccess();
        Assert.Equal((true, 1), (CardGame.Data.isVictory, PushMapDataQuery.instance.CurPushMapCompleteLevelCount()));
    }

    [Theory]
    [InlineData(1, 12, new[] { 30, 5 })] // no such target
    [InlineData(7, 1, new[] { 30, 4, 1 })] // no such limit
    [InlineData(1, 3, new[] { 30, 2 })] // too few numbers
    [InlineData(1, 1, new int[0])]
    public void A_row_that_is_none_is_played_for_the_win(int limit, int target, int[] param)
    {
        (Journey.PushMapLevelConfig!.type![0], Journey.PushMapLevelConfig.param![0]) = ([limit, target], param);
        // Unusable rows fall back to limit 0 and target 0, and their task handle reports no
        // success by itself. The empty parameter list lacks even the limit's amount.
        Assert.Equal((0, 0), (Journey.GetLimitType(), Journey.GetTargetType()));
        Assert.False(Journey.GetTargetTaskHandle().CheckSuccess());
    }

    [Fact]
    public void Levels_come_in_order_and_then_by_chance_without_the_first_two()
    {
        for (int level = 0; level < CardGame.PoolSize; level++)
        {
            Journey.RefreshNowPushMapLevelIndex();
            Assert.Equal(level, Journey.NowPushMapLevelIndex.Value);
            Journey.CurMapLevelComplete();
        }
        // With all levels completed, the index is drawn at random. Two thousand draws should hit
        // each row from 2 to the last at least once, while rows 0 and 1 must not appear.
        var rows = new HashSet<int>();
        for (int i = 0; i < 2000; i++)
        {
            Journey.RefreshNowPushMapLevelIndex();
            rows.Add(Journey.NowPushMapLevelIndex.Value);
        }
        Assert.Equal(Enumerable.Range(2, CardGame.PoolSize - 2), rows.Order());
    }

    [Fact]
    public void Photos_are_those_of_the_journey_up_to_where_the_player_is()
    {
        Journey.pushMapUserData.completeLevel = 12;
        Journey.InitPushMapConfigData(
            new()
            {
                actData = new()
                {
                    ["1"] = new() { levelGroup = [Group(10, 5, "2"), Group(10, 15, "3"), Group(10, 25, "4")] },
                    ["2"] = new() { levelGroup = [Group(10, 35, "5"), Group(10, 45, "6")] },
                },
            }
        );
        // With 12 levels done, the first group of ten is complete and the second is under way, so
        // "2" and "3" are listed but "4" is not. The second act contributes only its first photo,
        // "5". Photo "1" is listed although no group names it.
        Assert.Equal(["1", "2", "3", "5"], Journey.allImgs);
        Assert.Equal(("3", null), (Journey.GetLevelImg(15), Journey.GetLevelImg(25)));

        static PushMapLevelGroupData Group(int levels, int level, string photo) =>
            new()
            {
                levelCount = levels,
                imgLevel = [level],
                imgIds = [photo],
            };
    }
}
