/*
 * Tests what happens around the move and time limits of journey levels: the task display, the
 * offer of more moves, the lost level and what is dealt afterwards. A test starts a level, often
 * writes counters or a layout straight into the models, and then makes one real move so that the
 * game itself notices the limit. PassTheLimit does this for both kinds of limit. What follows is
 * driven and read through the panels, with kills and restarts where the state has to survive them.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Tests the limits of journey levels through the real HUD.</summary>
public class JourneyLimitTests
{
    /// <summary>
    /// The tests rely on the kind of task each of these levels has. If the tasks are reordered, the
    /// numbers must be chosen anew.
    /// </summary>
    const int CardCountLevel = 17,
        MoveLimitLevel = 33,
        ClearColumnWithLimitLevel = 35,
        SuitCountWithLimitLevel = 37,
        TimeLimitLevel = 59;

    /// <summary>
    /// Raises both counters far above any limit used here, so one helper serves move and time
    /// levels alike. The clock is started and the stock tapped so that the game checks its limits,
    /// and the wait leaves time for the offer to appear.
    /// </summary>
    static void PassTheLimit(FeatureGame game)
    {
        Model<GameModel>().gameMoveCount = 1000;
        Model<GameModel>().gameDurationTime = 1000;
        GameDataRecordController.Instance.StartCountingGameDuration();
        game.TapStock();
        game.Run(6);
    }

    [Theory]
    [InlineData(MoveLimitLevel), InlineData(TimeLimitLevel)]
    public void A_free_deal_has_no_limit(int level)
    {
        // The journey level is started first, so that its task is known to the game when the free
        // deal replaces it and could wrongly go on limiting it.
        using var game = TableInGame.Start(level);
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.GamePanel_NewDeal);
        game.RunUntilTableIsReady();
        PassTheLimit(game);
        // Neither may be true: no offer on the screen and no task marked as ended.
        Assert.False(Shows("PushMapFailPropPanel") || Model<PushMapActivityModel>().IsTaskEnd.Value);
        Assert.True(GameDataRecordController.Instance.IsCountingGameDuration());
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_card_with_the_task_stays_while_the_window_becomes_wide_and_flies_to_the_display_there()
    {
        const string panel = "MainPanel/ctn_pushMapTaskPanel";
        using var game = TableInGame.Start(MoveLimitLevel);
        Send(new RefreshTaskInfoEvent(NeedFlyTip: true));
        game.RunUntilShown(panel + "/FlyTipObj");
        game.Run(.5f);
        // The window changes while the tip is still standing, before its flight. One frame later
        // it must be fully visible, and after the flight the display beside the table takes over.
        Engine.Resize(new(1920, 1080));
        game.Frame();
        Assert.Equal(1, Find(panel + "/FlyTipObj").Get<CanvasGroup>()!.Alpha);
        game.Run(2);
        Assert.Equal((false, 1f), (Shows(panel + "/FlyTipObj"), Find(panel + "/besideTable").Get<CanvasGroup>()!.Alpha));
    }

    [Fact]
    public void A_level_that_has_run_out_takes_no_wand()
    {
        using var game = TableInGame.Start(TimeLimitLevel);
        PassTheLimit(game);
        Assert.True(Shows("PushMapFailPropPanel"));
        // Both values are read after the limit was passed. The time must stay the same as well,
        // since the clock stands still once the level has run out.
        int wands = GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic),
            time = Model<GameModel>().gameDurationTime;
        Assert.False(MagicWand.instance.Use(PropSource.levelSelfUse, MoveType.MagicWand));
        game.Run(3);
        Assert.Equal((wands, time), (GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic), Model<GameModel>().gameDurationTime));
    }

    /// <summary>After a fruitless way through the stock, a card that could be played is hinted at as soon as it is turned.</summary>
    [Theory, InlineData(2, true), InlineData(1, false)]
    public void No_card_is_hinted_at_when_the_moves_have_run_out(int movesLeft, bool isHinted)
    {
        using var game = TableInGame.Start(MoveLimitLevel);
        // The 7d would fit on the 8c and the Jh on the Qc, so there are cards worth a hint.
        game.Lay(
            "1: -Kh 8c; 2: -Kd Qc; 3: -Ks Jc; F1: Ac 2c 3c; F2: Ah 2h; "
                + "S: 7d 4c 5c 6c 7c 9c Tc Kc 3h 4h 5h 6h 7h 8h 9h Th Qh As 2s 3s 4s 5s 6s 7s 8s 9s Ts Js Qs Ad 2d 3d 4d 5d 6d 8d 9d Td Jd Qd Jh"
        );
        Model<GameModel>().isFlopOnce.Value = true;
        // The tap below costs a move itself. With 2 left it leaves 1 and the hint is useful; with
        // 1 left it leaves none.
        Model<GameModel>().gameMoveCount = Model<PushMapActivityModel>().GetAllowance() - movesLeft;
        game.TapStock();
        game.Run(.8f);
        Assert.Equal(isHinted, Shows("GameHintPanel"));
    }

    [Fact]
    public void The_time_stands_still_under_any_notice()
    {
        using var game = TableInGame.Start(TimeLimitLevel);
        game.TapStock();
        Assert.True(GameDataRecordController.Instance.IsCountingGameDuration());
        ErrorCodeHandleManager.Instance.OpenCommonQuestionTipPanel("Your newer progress from another device is loaded now.");
        game.RunUntilShown("CommonQuestionTipPanel");
        int time = Model<GameModel>().gameDurationTime;
        game.Run(5);
        Assert.Equal(time, Model<GameModel>().gameDurationTime);
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Run(3);
        // The range is wide because closing the notice takes part of the three seconds and the
        // time is counted in whole ones.
        Assert.InRange(Model<GameModel>().gameDurationTime, time + 1, time + 3);
    }

    [Fact]
    public void The_result_counts_the_same_moves_as_the_limit()
    {
        using var game = TableInGame.Start(MoveLimitLevel);
        // Cards played up by the game are not the player's moves: 20 and the tap make 21, less 7
        // quick plays leaves 14. The display gives only what is left, so the moves made are the
        // allowance minus that.
        Model<GameModel>().gameSingleLevelStatisticData.quickPlayCount = 7;
        Model<GameModel>().gameMoveCount = 20;
        game.TapStock();
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        string left = Find("MainPanel").GetInChildren<PushMapTaskPanel>()!.plateAbove.LimitNumText.Value;
        int made = Model<PushMapActivityModel>().GetAllowance() - int.Parse(left);
        Assert.Equal((14, "14"), (made, Words("GameNewResultPanel/text_moves")));
    }

    /// <summary>The seven of hearts can go up by itself, so that the level waits for it before it is lost.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_last_move_back_from_a_foundation_or_a_restart_after_it_does_not_leave_the_level_open(bool isKilled)
    {
        using var game = TableInGame.Start(MoveLimitLevel);
        game.Lay(
            "1: -Kh 8c; 2: -Kd Qc; 3: -Ks Jc; F1: Ac 2c 3c 4c 5c; F2: Ah 2h 3h 4h 5h 6h 7h; F3: As 2s 3s 4s 5s; "
                + "S: 6c 7c 9c Tc Kc 8h 9h Th Jh Qh 6s 7s 8s 9s Ts Js Qs Ad 2d 3d 4d 5d 6d 7d 8d 9d Td Jd Qd"
        );
        Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        // One move is left, and taking the 7h from the foundation down to the 8c uses it up.
        Model<GameModel>().gameMoveCount = Model<PushMapActivityModel>().GetAllowance() - 1;
        CardGame.Move("F2", "1");
        Assert.False(Shows("PushMapFailPropPanel"));
        // The kill comes one frame after the move, before the card has gone up again, so the
        // resumed game has to finish both the quick play and the loss.
        if (isKilled)
        {
            game.Frame();
            game.Kill();
        }
        game.RunUntilReady("PushMapFailPropPanel/btn_ok");
        // The offer may come only after the 7h is back on its foundation.
        Assert.Equal("7h", Position.Name(CardGame.Cards[PilesType.Foundation2].GetUpLastCardIndexId()));
    }

    [Fact]
    public void Escape_declines_the_offer_of_more_moves_and_the_lost_level_is_dealt_again_without_a_cost()
    {
        using var game = TableInGame.Start(MoveLimitLevel);
        // A streak gives the player something to lose, so that the missing warnings and the
        // unchanged 4 at the end mean something.
        Model<ActivityModel>().NowStreakTime.Value = 4;
        Assert.True(ActivityQuery.Instance.HasStreakToLose());
        PassTheLimit(game);
        game.RunUntilReady("PushMapFailPropPanel/btn_ok");
        game.Escape();
        game.RunUntilShown("GameNewResultPanel");
        Assert.False(Shows("CommonQuitGameTipPanel"));
        game.Tap("GameNewResultPanel/btn_retry");
        // A move count of 0, after the 1000 set by PassTheLimit, shows that the level was really
        // dealt again.
        game.RunUntil(static () => Model<GameModel>().gameMoveCount == 0 && !Shows("GameNewResultPanel"));
        Assert.False(Shows("CommonLoseStreakPanel"));
        Assert.Equal(4, ActivityQuery.Instance.GetNowStreakTime());
        game.RunUntilReady("AdvertPanel/skip");
        // The player looks at the advert for long, so that a wait measured from the deal would be
        // over before he skips it.
        game.Run(40);
        game.Tap("AdvertPanel/skip");
        game.Run(.5f);
        Assert.True(TableInGame.Table.IsHeld); // The tanks lay out their cards before the player begins, however long he has looked at the advert.
        game.RunUntil(static () => !TableInGame.Table.IsHeld);
        game.AssertAllIsWell();
    }

    [Theory, InlineData("btn_home"), InlineData("btn_freePlay")]
    public void The_offer_of_more_moves_outlives_a_kill_but_not_the_players_no(string way)
    {
        using var game = TableInGame.Start(MoveLimitLevel);
        PassTheLimit(game);
        // The kill comes while the offer is open, and it must be there again after the start. Only
        // the Escape below counts as a refusal, and that must last.
        game.Kill();
        game.RunUntilReady("PushMapFailPropPanel/btn_ok");
        game.Escape();
        game.Tap($"GameNewResultPanel/{way}");
        // Free play leads through another deal before the hall, so it takes one more step home.
        // Both ways must end in the journey level with no moves made.
        if (way == "btn_freePlay")
        {
            game.RunUntilTableIsReady();
            game.GoHome();
        }
        game.RunUntilHallIsBack();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        Assert.Equal((GameMode.PushMap, 0), (Model<GameModel>().gameMode, Model<GameModel>().gameMoveCount));
        Assert.False(Shows("PushMapFailPropPanel"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_level_that_is_lost_without_an_offer_is_dealt_anew()
    {
        using var game = TableInGame.Start(MoveLimitLevel);
        // With the failures at their maximum no offer is made, and the result panel comes
        // directly.
        Model<PushMapActivityModel>().NowLevelFailCount.Value = Model<PushMapActivityModel>().MaxFailCount;
        PassTheLimit(game);
        game.Tap("GameNewResultPanel/btn_home");
        game.RunUntilHallIsBack();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        Assert.Equal((GameMode.PushMap, 0), (Model<GameModel>().gameMode, Model<GameModel>().gameMoveCount));
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(ClearColumnWithLimitLevel, false), InlineData(SuitCountWithLimitLevel, true)]
    public void Beside_a_limit_only_a_count_of_cards_is_shown(int level, bool isShown)
    {
        using var game = TableInGame.Start(level);
        Assert.Equal(isShown, Find("MainPanel").GetInChildren<PushMapTaskPanel>()!.CardsNumText.Object.ActiveInHierarchy);
    }

    /// <summary>The level wants both red fours. One that was seen and went back to the stock no longer counts.</summary>
    [Fact]
    public void A_task_that_wants_cards_turned_up_together_counts_them()
    {
        using var game = TableInGame.Start(level: 29);
        // Only the 4h lies open in a column. The 4d is in the stock, so after the tap the display
        // must read 1/2.
        game.Lay("1: 4h; 7: -9h 9c; S: 4d 3c");
        game.TapStock();
        game.Run(1);
        Assert.Equal("1/2", Find("MainPanel").GetInChildren<PushMapTaskPanel>()!.CardsNumText.Value);
        Assert.True(Find("MainPanel").GetInChildren<PushMapTaskPanel>()!.CardsNumText.Object.ActiveInHierarchy);
    }

    [Fact]
    public void The_columns_of_a_left_handed_table_are_counted_as_they_are_seen()
    {
        using var game = TableInGame.Start(ClearColumnWithLimitLevel);
        int column = Model<PushMapActivityModel>().GetNowPushMapLevelTaskParam()[1];
        // A local function, since the text has to be read again after the hand is changed.
        string Task() => Find("MainPanel").GetInChildren<PushMapTaskPanel>()!.plateAbove.TipInfoText.Value;
        Assert.StartsWith($"Clear column {column} ", Task());
        UserDataController.instance.ChangeSetState(SetType.RightHand);
        // Seven columns are mirrored, so column 2 is seen as 6 and 4 stays 4.
        Assert.StartsWith($"Clear column {8 - column} ", Task());
    }

    [Fact]
    public void The_other_hand_may_be_chosen_while_the_card_flies_that_wins_the_level()
    {
        using var game = TableInGame.Start(CardCountLevel);
        // The 2h goes onto the Ah and completes the task in flight.
        game.Lay("1: 2h; 2: 9c; F1: Ac 2c 3c 4c 5c 6c 7c 8c; F2: Ah");
        CardGame.Move("1", "F2");
        game.Frame(3);
        // Makes sure that the card is still on its way, as the change of hand would otherwise test
        // nothing.
        Assert.True(TableInGame.Table.HaveMovingCard());
        UserDataController.instance.ChangeSetState(SetType.RightHand);
        game.RunUntilShown("GameNewResultPanel");
    }

    /// <summary>The task counts every card that has been turned up, so the player must see the same number.</summary>
    [Fact]
    public void Cards_that_have_left_the_top_of_the_waste_still_count()
    {
        using var game = TableInGame.Start(SuitCountWithLimitLevel);
        int shown = 0;
        for (int draw = 0; draw < 10; draw++)
        {
            game.TapStock();
            game.Run(.5f);
            // The display reads as count/wanted, and only the part before the slash is compared.
            int count = int.Parse(Find("MainPanel").GetInChildren<PushMapTaskPanel>()!.CardsNumText.Value.Split('/')[0]);
            // A draw may add nothing, so the number may stand still, but it must not fall when a
            // counted card is covered.
            Assert.True(count >= shown, $"{shown} cards, then {count}");
            shown = count;
        }
    }
}
