/*
 * Brings deals to their end in six ways and checks what follows: the end events, the win streak,
 * the wrenches and the panels left open. Bring causes the end directly through the game's
 * controllers, so it also works behind an open panel. RunUntilResult then passes the offer and the
 * advert that may precede the result. The main test goes through all panels within one running
 * game, so each round starts from a fresh deal.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TableInGame;

namespace Pelvane.Tests;

/// <summary>Ends deals behind each panel that can be open at the table.</summary>
public class DealEndTests
{
    const int StreakBefore = 4;
    const string Menu = "MainPanel/menu";

    /// <summary>
    /// The model whose level table the main test rewrites to give every level the limit it needs.
    /// </summary>
    static PushMapActivityModel Journey => Model<PushMapActivityModel>();

    /// <summary>The panels of a running deal. Each would act on the deal that it finds when the player confirms it.</summary>
    static readonly (string Name, Action Open)[] panels =
    [
        ("none", static () => { }),
        (Menu, static () => Find("MainPanel/btn_menu").GetInParents<DropMenu>()!.Toggle()),
        ("MainSelectDealPanel", static () => UIKit.OpenPanel(UICfg.MainSelectDealPanel)),
        ("CommonLoseStreakPanel", static () => DealExit.Leave(DealType.Replay, GameMode.PushMap, DealEntrance.GamePanel_Replay)),
        ("CommonQuestionTipPanel", static () => ((MainPanel)UIKit.GetPanel(UICfg.MainPanel)!).OnExitBtnClick()),
        ("GameLosePanel", static () => UIKit.OpenPanel(UICfg.GameLosePanel)),
        ("GameFlyBeeMagicPanel", static () => UIKit.OpenPanel(UICfg.GameFlyBeeMagicPanel)),
        ("MainStatisticsPanel", static () => UIKit.OpenPanel(UICfg.MainStatisticsPanel)),
        ("CommonBuffActivityPanel", static () => UIKit.OpenPanel(UICfg.CommonBuffActivityPanel)),
        ("GameMagicDesPanel", static () => UIKit.OpenPanel(UICfg.GameMagicDesPanel)),
        ("MainDrawThreeTipPanel", static () => UIKit.OpenPanel(UICfg.MainDrawThreeTipPanel)),
    ];

    /// <summary>
    /// LeftWaiting asks for a deal of another mode without giving up the present one, so no end is
    /// reported at that moment.
    /// </summary>
    public enum End
    {
        WonByHand,
        WonByQuickPlay,
        LostByMoves,
        LostByTime,
        GivenUp,
        LeftWaiting,
    }

    [Fact]
    public void A_press_on_a_refit_of_the_result_leads_to_the_truck()
    {
        using var game = Start(level: 31);
        // This makes the deal count as won without a move, so the victory event has to be sent by
        // hand.
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.Tap("GameNewResultPanel/step_1/btn_whole");
        game.RunUntilHallIsBack();
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(End.WonByHand), InlineData(End.WonByQuickPlay), InlineData(End.LostByMoves), InlineData(End.LostByTime)]
    [InlineData(End.GivenUp), InlineData(End.LeftWaiting)]
    public void A_deal_ends_once_and_its_panels_end_with_it(End end)
    {
        using var game = Start(level: 31);
        var ends = Listen<KlondikeDealEndEvent>();
        var limit = end switch
        {
            End.LostByMoves => PushMapTaskLimitType.StepLimit,
            End.LostByTime => PushMapTaskLimitType.TimeLimit,
            _ => PushMapTaskLimitType.NoLimit,
        };
        // Every level gets the same limit of 100, whichever one the deal uses. Bring later sets
        // 1000 moves or seconds, well beyond it. The rows must be changed before the first deal is
        // asked for.
        var rows = Journey.PushMapLevelConfig!;
        for (int row = 0; row < rows.data!.Count; row++)
            (rows.type![row], rows.param![row]) = ([(int)limit, (int)PushMapTaskTargetType.FinishGame], [100]);

        foreach (var (name, open) in panels)
        {
            Model<ActivityModel>().NowStreakTime.Value = 0; // Otherwise the aces are laid out first.
            GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ResultPanel_NewDeal);
            game.RunUntilTableIsReady();
            // Set again once the table is ready, so that the deal under test ends with a known
            // streak of 4.
            Model<ActivityModel>().NowStreakTime.Value = StreakBefore;
            bool isWon = end is End.WonByHand or End.WonByQuickPlay;
            if (isWon)
                game.Lay(Position.AlmostWon);
            if (name == Menu && isWon)
                continue; // A decided deal has hidden its menu.
            open();
            game.Run(.5f);
            Assert.True(name == "none" || Shows(name), name);
            // Asking for this round's deal can itself end the one before, so events up to here do
            // not count.
            ends.Clear();
            int wrenches = GamePropQuery.instance.Wrenches;

            Bring(end);
            // These two lead straight to another table, and no result panel opens.
            if (end is End.GivenUp or End.LeftWaiting)
                game.RunUntilTableIsReady();
            else
                RunUntilResult(game, isWon);
            // Stands on both sides of each comparison, so that a failure names the ending and the
            // panel.
            string what = $"{end} behind {name}";
            // A win or giving up reports the end at once. A lost deal is still open here, as the
            // player could accept the offer to go on, and reports its end with the next deal.
            Assert.Equal((what, isWon || end == End.GivenUp ? 1 : 0), (what, ends.Count));
            // A win raises the streak from 4 to 5. In the other cases it is still 4 at this point,
            // also after giving up.
            Assert.Equal((what, StreakBefore + (isWon ? 1 : 0)), (what, ActivityQuery.Instance.GetNowStreakTime()));
            Assert.Equal((what, isWon), (what, GamePropQuery.instance.Wrenches > wrenches));

            UIKit.ClosePanel(UICfg.GameNewResultPanel);
            GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ResultPanel_NewDeal);
            game.RunUntilTableIsReady();
            // The total after one more deal. A won deal must not report again, so it stays at 1,
            // while a lost or waiting one goes from 0 to 1. Giving up has started a replay, which
            // now ends too and makes 2.
            Assert.Equal((what, end == End.GivenUp ? 2 : 1), (what, ends.Count));
            // Skips the entry "none", which is no panel. The joined names show which panels have
            // outlived their deal.
            Assert.Equal((what, ""), (what, string.Join(' ', panels.Skip(1).Select(static one => one.Name).Where(Shows))));
        }
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_house_leads_home_although_a_move_has_just_begun()
    {
        using var game = Start();
        // Blocks operations on the table for a moment, as a move does. The key must lead home all
        // the same.
        Table.StartCoolDownOperation(400);
        game.Hand.Key(Key.Home);
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void Gems_fly_below_the_settings_while_the_cards_are_collected_behind_them()
    {
        using var game = Start(level: 31);
        game.Lay(Position.AlmostWon);
        // Gives every card a token, so that gems have to fly when the cards are collected.
        foreach (var card in GameDataDealController.instance.AllCardData.Values)
            card.token = 1;
        UIKit.OpenPanel(UICfg.MainSettingPanel);
        game.Run(.5f);
        Bring(End.WonByQuickPlay);
        // Adds up the children over all frames, so a gem counts once for each frame it lives. It
        // matters only that the sum is not zero, since otherwise the check in the loop would pass
        // without any gems.
        int below = 0;
        for (int frame = 0; frame < 300; frame++)
        {
            game.Frame();
            Assert.Equal(0, UIRoot.Instance.AnimationOn.ChildCount);
            below += Find("Level/AnimationUnder").Transform.ChildCount;
        }
        Assert.NotEqual(0, below);
    }

    /// <summary>These panels do not belong to the deal, so they stay when the game wins it by itself.</summary>
    [Fact]
    public void A_win_is_celebrated_when_the_player_is_back_at_the_table()
    {
        using var game = Start(level: 31);
        foreach (string panel in new[] { UICfg.MainSettingPanel, UICfg.ThemePanel })
        {
            game.Lay(Position.AlmostWon);
            UIKit.OpenPanel(panel);
            game.Run(.5f);
            Bring(End.WonByQuickPlay);
            // Long enough for the win to be complete, while the result still has to wait for the
            // panel to close.
            game.Run(10);
            Assert.True(UIKit.IsOpen(panel) && Model<GameModel>().mGameCardsData.isVictory);
            // The deal is already won, so changing the draw must not bring up the question about
            // it.
            UserDataController.instance.ChangeSetState(SetType.Draw3);
            Assert.False(UIKit.IsOpen(UICfg.MainDrawThreeTipPanel) || Shows("GameNewResultPanel"));

            game.Escape();
            RunUntilResult(game, isWon: true);
            UIKit.ClosePanel(UICfg.GameNewResultPanel);
            GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ResultPanel_NewDeal);
            game.RunUntilTableIsReady();
        }
        game.AssertAllIsWell();
    }

    [Fact]
    public void Escape_cuts_the_show_of_a_won_free_deal_short()
    {
        using var game = Start(level: 31);
        game.Lay(Position.AlmostWon);
        // Changed after the start, which has dealt in another mode. It must precede the win, whose
        // show depends on it.
        Model<GameModel>().gameMode = GameMode.Normal;
        Bring(End.WonByHand);
        // The show is still running after three seconds. The result that appears half a second
        // after Escape is thus due to the key.
        game.Run(3);
        Assert.False(Shows("GameNewResultPanel"));
        game.Escape();
        game.Run(.5f);
        Assert.True(Shows("GameNewResultPanel/ctn_win"));
        game.Run(5);
        game.AssertAllIsWell();
    }

    /// <summary>Ends the deal as the game would behind an open panel.</summary>
    static void Bring(End end)
    {
        // The two wins need Position.AlmostWon on the table, and the two losses need the limit
        // that the main test writes into the level table.
        switch (end)
        {
            case End.WonByHand:
                CardGame.Move("1", "F4");
                break;
            case End.WonByQuickPlay:
                Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
                GameDataController.instance.CheckCanQuickPlay(withMove: true);
                break;
            case End.LostByMoves:
                // The count alone ends nothing. The stock card opened next is the move at which
                // the limit is noticed.
                Model<GameModel>().gameMoveCount = 1000;
                GameDataController.instance.OpenStockCard();
                break;
            case End.LostByTime:
                // Sets the clock and asks for the check directly, so the test need not wait for
                // the time to pass.
                Model<GameModel>().gameDurationTime = 1000;
                PushMapDataTaskController.instance.CheckPushMapTaskFailed();
                break;
            case End.GivenUp:
                // GiveUpDeal reports whether it went through. A refusal would leave the old deal
                // running and spoil the later counts.
                Assert.True(GameDataDealController.instance.GiveUpDeal(DealType.Replay, GameMode.PushMap, DealEntrance.GamePanel_Replay));
                break;
            case End.LeftWaiting:
                GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Normal, DealEntrance.Unknown);
                break;
        }
    }

    /// <summary>Waits for the result of the deal, declines the offer to go on and leaves the advert.</summary>
    static void RunUntilResult(FeatureGame game, bool isWon)
    {
        // A lost deal first offers props to go on. Escape declines them, and after that the result
        // can come.
        if (!isWon)
        {
            game.RunUntilReady("PushMapFailPropPanel/btn_ok");
            game.Escape();
        }
        string result = $"GameNewResultPanel/{(isWon ? "ctn_win" : "ctn_fail")}";
        // Either may come first, so it waits for both and presses skip only if the result is not
        // there yet.
        game.RunUntil(() => Shows(result) || CanTap("AdvertPanel/skip"));
        if (!Shows(result))
            game.Tap("AdvertPanel/skip"); // The result waits for the end of an advert.
        game.RunUntilShown(result);
    }
}
