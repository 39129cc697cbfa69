/*
 * Checks how the full tanks of a streak lay out cards on the foundations when a deal begins, and
 * that the table stays sound if input, settings, an advert, a kill or another deal comes in
 * between. Tanks fill at 3, 5, 8 and 10 wins, and each full one lays out the ace and the two of
 * one suit. The usual path is StartWithStreak, then Deal or BeginFlights, then the disturbance,
 * and finally AssertLaidOut, which waits for the table to settle and checks the outcome as a
 * whole.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.TableInGame;

namespace Pelvane.Tests;

public class StreakTableTests
{
    /// <summary>
    /// The order matters: the first tank fills the first foundation with spades, the second the
    /// next with hearts, and so on.
    /// </summary>
    static readonly CardSuit[] suits = [CardSuit.Spade, CardSuit.Heart, CardSuit.Club, CardSuit.Diamond];

    /// <summary>A long run sets PELVANE_STREAK_DEALS, for example to 1000.</summary>
    static int Deals => int.TryParse(Environment.GetEnvironmentVariable("PELVANE_STREAK_DEALS"), out int deals) ? deals : 20;

    /// <summary>
    /// The wins are set after the game has started, so tests make a new deal or call the streak
    /// action to see the tanks at work. The default level lies just above 30, the first at which
    /// wins count.
    /// </summary>
    internal static FeatureGame StartWithStreak(int wins, int level = 31)
    {
        var game = Start(level);
        Model<ActivityModel>().NowStreakTime.Value = wins;
        return game;
    }

    /// <summary>
    /// Shuffles the characters of the current deal, one for each card, and deals the result. The
    /// same seed on the same starting deal gives the same cards, which tests that name certain
    /// cards depend on. Several calls in one game build on each other, because each shuffles what
    /// the previous one dealt.
    /// </summary>
    static void Deal(Random random)
    {
        char[] cards = CardGame.Data.curLevelStr!.ToCharArray();
        random.Shuffle(cards);
        // Has to be set before the deal is asked for, which takes its cards from here.
        Model<GameModel>().simulateLevel = new(cards);
        // A deal without a task cannot be won by the buff, and no advert follows this entrance.
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.ResultPanel_NewDeal);
    }

    /// <summary>
    /// Expects that nothing but the tanks has brought cards to the foundations, so it must come
    /// before further play.
    /// </summary>
    static void AssertLaidOut(FeatureGame game, int tanks)
    {
        game.RunUntil(static () => !Table.IsHeld && !Table.HaveMovingCard());
        game.Run(.4f);
        // The card index is the suit times 13 plus the rank counted from 0: diamonds, suit 3, give
        // 39 for the ace and 40 for the two. With two tanks the first two foundations hold such a
        // pair and the other two must be empty.
        foreach (var (i, suit) in suits.Index())
            Assert.Equal(
                i < tanks ? [(int)suit * 13, (int)suit * 13 + 1] : [],
                CardGame.Cards[Piles.Foundations[i]].upCards.Select(static card => card.cardIndexId)
            );
        Assert.True(CardGame.Data.HasWholeDeck());
        // A column that lost its open card to a tank must have turned the next one, so closed
        // cards without an open one are an error.
        Assert.DoesNotContain(Piles.Tables, static table => CardGame.Cards[table] is { upCards: [], downCards: [_, ..] });
        Assert.Equal("", TableGame.WhatIsWrong(Table));
        // However many tanks are full, their cards together make one record; without tanks there
        // is none.
        Assert.Equal(tanks > 0 ? 1 : 0, Model<GameModel>().GetOperationRecordCount());
        // No box of the streak may be left behind on the animation layer.
        Assert.Null(UIRoot.Instance.AnimationOn.Object.GetInChildren<StreakBox>());
    }

    /// <summary>Meanwhile every card of the stock is shown, and their shadows would together be black.</summary>
    [Fact]
    public void The_stock_throws_one_shadow_while_a_tank_lays_out_its_cards()
    {
        using var game = StartWithStreak(8);
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.ResultPanel_NewDeal);
        var stock = Table.klondikePileController.GetPileData(PilesType.Stock).downCards;
        // The first card on a foundation shows that the layout is under way; a little later the
        // stock is checked in the middle of it.
        game.RunUntil(static () => Table.klondikePileController.GetPileData(PilesType.Foundation1).upCards.Count > 0);
        game.Run(.3f);
        Assert.All(stock, static card => Assert.True(card.CardView.ActiveSelf));
        Assert.Single(stock, static card => !card.CardView.GetInChildren<CardShadow>()!.IsCovered);
    }

    [Fact]
    public void Each_full_tank_lays_out_one_suit_unless_the_player_has_switched_that_off()
    {
        using var game = StartWithStreak(0);
        var random = new Random(1);
        // The wins lie on or around the limits: 2 is one short of the first tank, 7 one short of
        // the third, and 8 fills it. The last case repeats 11 wins with the buff off and must
        // leave the foundations empty.
        foreach (
            var (wins, tanks, isUsed) in new[] { (2, 0, true), (3, 1, true), (7, 2, true), (8, 3, true), (11, 4, true), (11, 0, false) }
        )
        {
            Model<ActivityModel>().NowStreakTime.Value = wins;
            Model<ActivityModel>().SetIsUseWinStreakBuff(isUsed);
            Deal(random);
            // Gives the tanks time to begin, so that the wait in AssertLaidOut is not met before
            // they do.
            game.Run(2);
            AssertLaidOut(game, tanks);
        }
        game.AssertAllIsWell();
    }

    /// <summary>The player would otherwise never see what his wins have brought, nor read the task.</summary>
    [Theory]
    [InlineData(.2f, 1080)]
    [InlineData(2.5f, 1080)]
    [InlineData(2.5f, 3000)]
    public void An_advert_between_two_deals_hides_neither_the_tanks_nor_the_task(float seen, float width)
    {
        using var game = AdvertGame.AtTable(level: 31);
        Model<ActivityModel>().NowStreakTime.Value = 8;
        // Unlike the entrance in Deal, this one lets an advert come first, and the mode brings a
        // task to be read.
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.GamePanel_NewDeal);
        for (int frames = 0; !Shows("AdvertPanel") && frames < 120; frames++)
        {
            game.Frame();
            Assert.False(Shows("ctn_pushMapTaskPanel/FlyTipObj")); // It would only flash up.
        }
        game.RunUntilReady("AdvertPanel/skip");
        game.Run(seen);
        // The screen changes its width while the advert covers the table, so that the layout
        // afterwards has to cope with the new size.
        Engine.Resize(new(width, 1920));
        game.Escape();
        game.Run(.5f);
        Assert.False(Shows("AdvertPanel"));
        game.RunUntilShown("ctn_pushMapTaskPanel/FlyTipObj");
        game.Run(1); // To read the task.
        // One second after the task appeared it must still be there and the tanks must not have
        // begun, or the two would overlap.
        Assert.Equal((true, 0), (Shows("ctn_pushMapTaskPanel/FlyTipObj"), Model<GameModel>().GetOperationRecordCount()));
        game.Run(1);
        AssertLaidOut(game, tanks: 3);
    }

    [Fact]
    public void Tanks_that_are_switched_on_before_the_first_move_are_laid_out()
    {
        using var game = StartWithStreak(8);
        // Switched off before the deal, so that the table first comes to rest with no cards laid
        // out and no operation recorded.
        Model<ActivityModel>().SetIsUseWinStreakBuff(false);
        Deal(new(1));
        game.Run(2);
        AssertLaidOut(game, tanks: 0);
        game.Tap("widget_activityEntry/btn_streak");
        game.Tap("CommonBuffActivityPanel/useSwitch");
        // Closes the overview. The cards must now follow on the same deal, with no new one asked
        // for.
        game.Escape();
        game.Run(2);
        AssertLaidOut(game, tanks: 3);
        game.AssertAllIsWell();
    }

    /// <summary>The player sees the whole table and begins, while the cards fly to the foundations.</summary>
    [Fact]
    public void Each_press_on_the_stock_counts_as_soon_as_the_tanks_have_laid_out_their_cards()
    {
        using var game = StartWithStreak(11);
        BeginFlights(game, seed: 1);
        // Two taps and the space key come during the flights. The stock must not change at once,
        // but afterwards it must be exactly three cards smaller, so no press is lost or counted
        // twice.
        int stock = CardGame.Cards[PilesType.Stock].downCards.Count;
        game.Hand.Tap(TableGame.StockOnScreen);
        game.Hand.Tap(TableGame.StockOnScreen);
        game.Hand.Key(Key.Space);
        Assert.Equal(stock, CardGame.Cards[PilesType.Stock].downCards.Count);
        game.RunUntil(static () => !Table.IsHeld);
        game.Run(1);
        Assert.Equal(stock - 3, CardGame.Cards[PilesType.Stock].downCards.Count);
    }

    /// <summary>The menu is open to the player meanwhile.</summary>
    [Fact]
    public void The_tanks_lay_out_their_cards_also_on_a_table_that_changes_its_sides()
    {
        using var game = StartWithStreak(11);
        BeginFlights(game, seed: 1);
        // Two settings that change the look of the table are switched half a second apart, so the
        // flights meet both a new arrangement and new card faces.
        UserDataController.instance.ChangeSetState(SetType.RightHand);
        game.Run(.5f);
        UserDataController.instance.ChangeSetState(SetType.LargerNum);
        AssertLaidOut(game, tanks: 4);
    }

    [Fact]
    public void A_new_deal_is_refused_while_the_tanks_lay_out_their_cards()
    {
        using var game = StartWithStreak(11);
        BeginFlights(game, seed: 1);
        string deal = CardGame.Data.curLevelStr!;
        Send(new KlondikeAskNewDealEvent(DealEntrance.GamePanel_NewDeal));
        // The refusal has to be immediate, and the layout under way must still finish untouched.
        Assert.Equal(deal, CardGame.Data.curLevelStr);
        AssertLaidOut(game, tanks: 4);
    }

    /// <summary>The cards lie below the level's card already, and a quick player begins.</summary>
    [Fact]
    public void A_press_counts_that_comes_before_the_tanks_begin()
    {
        using var game = StartWithStreak(11);
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.PushMap, DealEntrance.ResultPanel_NewDeal);
        game.RunUntilShown("ctn_pushMapTaskPanel/FlyTipObj");
        // Long enough for the cards to lie on the table, but still before the tanks start.
        game.Run(.7f);
        var drawn = Listen<KlondikeOpenStockCardEventArgs>();
        game.Hand.Tap(TableGame.StockOnScreen);
        // The press is kept, not carried out: nothing is drawn now, and exactly one card event
        // follows once the table is released.
        Assert.Empty(drawn);
        game.RunUntil(static () => !Table.IsHeld);
        game.Run(1);
        Assert.Single(drawn);
    }

    /// <summary>The 2 of diamonds lies open in a column and fits on the 3 of clubs.</summary>
    [Fact]
    public void A_press_on_a_card_that_a_tank_takes_does_not_bring_it_down_again()
    {
        using var game = StartWithStreak(11);
        BeginFlights(game, seed: 34);
        // Diamonds are suit 3, so 3 * 13 + 1 = 40 is their second card.
        const int twoOfDiamonds = 40;
        var card = Table.klondikeObjController.GetAllCurCards().First(static card => card.CardIndexId == twoOfDiamonds);
        // Guards the premise: the card must still lie in a column when it is pressed, otherwise
        // the test would prove nothing.
        Assert.True(card.CurBelongPileType.IsTable());
        game.Hand.Tap(TableGame.OnScreen(card));
        AssertLaidOut(game, tanks: 4);
    }

    /// <summary>The 5 of spades lies open in the last column and fits on the 6 of diamonds in the fourth.</summary>
    [Fact]
    public void A_card_that_is_dragged_while_the_tanks_lay_out_theirs_goes_there_afterwards()
    {
        using var game = StartWithStreak(11);
        BeginFlights(game, seed: 1);
        // The drag is over within a few frames, while the table is still held, so the move has to
        // be remembered and carried out later.
        game.Hand.Drag(TopOf(PilesType.Table7), TopOf(PilesType.Table4), frames: 8);
        game.RunUntil(static () => !Table.IsHeld);
        game.Run(1);
        Assert.Equal(["6d", "5s"], CardGame.Cards[PilesType.Table4].upCards.Select(static card => Position.Name(card.cardIndexId)));

        static Vector2 TopOf(PilesType pile) => TableGame.OnScreen(Table.klondikePileController.GetTargetBottomUpCard(pile)!);
    }

    /// <summary>
    /// Returns in the middle of the layout, as soon as the first foundation holds a card. At least
    /// 3 wins and a buff that is switched on are needed, or the condition is never met.
    /// </summary>
    static void BeginFlights(FeatureGame game, int seed)
    {
        Deal(new(seed));
        game.RunUntil(static () => Table.klondikePileController.GetPileData(PilesType.Foundation1).upCards.Count > 0);
    }

    [Fact]
    public void The_gems_of_cards_that_a_tank_lays_out_leave_them()
    {
        using var game = StartWithStreak(11);
        var dealt = Listen<KlondikeDealCardsEventArgs>();
        Deal(new(1));
        // The gems must be put on after the cards are dealt and before the tanks take them.
        game.RunUntil(() => dealt.Count > 0);
        foreach (var (id, record) in GameDataDealController.instance.AllCardData)
        {
            var card = Table.klondikeObjController.GetCurGameCardByCardId(id)!;
            // The token is written both to the card on the table and to the record of the deal,
            // and the card is then redrawn to show it.
            card.GetCardData().token = record.token = (int)GamePropId.Gem;
            card.RefreshToken();
        }
        game.Run(2);
        AssertLaidOut(game, tanks: 4);
        var collected = Piles.Foundations.SelectMany(static pile => Table.klondikePileController.GetPileData(pile).upCards);
        // An empty list would pass as well; AssertLaidOut has just made sure that eight cards are
        // there.
        Assert.DoesNotContain(collected, static card => card.Token.Object.ActiveSelf);
    }

    [Fact]
    public void A_streak_of_ten_ends_in_a_sound_table_wherever_it_is_interrupted()
    {
        using var game = StartWithStreak(10);
        // The seed is the number of deals, so a run of the same length repeats exactly, while a
        // longer one meets other cards and moments.
        var random = new Random(Deals);
        for (int deal = 0; deal < Deals; deal++)
        {
            // A new listener for each deal starts at zero, so the second deal in case 2 is
            // recognised by a count above 1.
            var dealt = Listen<KlondikeDealCardsEventArgs>();
            Deal(random);
            game.RunUntil(() => dealt.Count > 0);
            // Interrupts between 1 and 3.6 seconds after the deal, which spreads the moment over
            // the layout.
            game.Run(1 + 2.6f * random.NextSingle());
            // The deals take turns: 0 minimises the game, 1 kills it, 2 deals again, while 3 and 4
            // run undisturbed. Twenty deals meet each case four times.
            switch (deal % 5)
            {
                case 0:
                    game.Minimise(TimeSpan.FromSeconds(random.Next(1, 20)));
                    break;
                case 1:
                    game.Kill();
                    game.RunUntilShown("MainPanel");
                    break;
                case 2:
                    Deal(random);
                    game.RunUntil(() => dealt.Count > 1);
                    break;
            }
            AssertLaidOut(game, tanks: 4);
            if (deal % 5 == 3)
                HintDrawAndUndo(game);
        }
        game.AssertAllIsWell();
    }

    /// <summary>
    /// Checks that undo goes back to the table as the tanks left it and no further. It needs a
    /// table on which the layout has just ended and nothing has been played.
    /// </summary>
    static void HintDrawAndUndo(FeatureGame game)
    {
        string before = CardGame.Text;
        // The layout is recorded as an operation, yet asking to undo it must change nothing.
        Send(new KlondikeAskUndoEvent());
        Assert.Equal(before, CardGame.Text);
        game.TapStock();
        game.Run(1);
        Assert.NotEqual(before, CardGame.Text);
        // Quick play may have followed the draw with moves of its own.
        game.RunUntil(static () =>
        {
            // The condition itself asks for an undo every time it is checked, until no operation
            // is left in the queue.
            Send(new KlondikeAskUndoEvent());
            return CardGame.Data.operationQueue is [];
        });
        game.Run(1);
        Assert.Equal(before, CardGame.Text);
        Assert.Equal("", TableGame.WhatIsWrong(Table));
        Send(new KlondikeAskHintEvent());
        game.Run(.5f);
        // The hint may end in this panel, which would otherwise lie over the next deal of the
        // loop.
        UIKit.ClosePanel(UICfg.GameLosePanel);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_task_that_the_buff_does_wins_the_level(bool isKilled)
    {
        using var game = StartWithStreak(10);
        // Ten wins fill four tanks of two cards each, exactly the eight that the task wants, so
        // the buff alone completes it. The task must be in place before the streak action runs.
        AskForEightCards();
        Table.gameWinStreakActController.CheckStreakAction(0);
        // Stops early, so that the kill falls into the layout and the win has to come after
        // loading.
        game.Run(.2f);
        if (isKilled)
        {
            game.KillAndStartLoading();
            // The server sends the levels again while the game loads.
            game.RunUntil(static () =>
            {
                // Set again on every check during these two stages, because a level that arrives
                // later would replace the task.
                if (ProcedureManager.Instance?.CurrentState is ProcedurePreload or ProcedureGameEnter)
                    AskForEightCards();
                return Shows("MainPanel");
            });
        }
        game.RunUntilShown("GameNewResultPanel");
        // The streak goes from 10 to 11, also after the kill: the win must count once and not
        // twice.
        Assert.Equal((31, 11), (Model<GameModel>().GetLevelProgress(), ActivityQuery.Instance.GetNowStreakTime()));
        Assert.Empty(game.Errors);

        static void AskForEightCards()
        {
            var journey = Model<PushMapActivityModel>();
            int level = journey.NowPushMapLevelIndex.Value;
            // Type and param are read side by side: the second entry of each makes the task, here
            // 8 cards to the foundations.
            journey.PushMapLevelConfig!.type![level] = [0, (int)PushMapTaskTargetType.CountToFoundation];
            journey.PushMapLevelConfig.param![level] = [0, 8];
        }
    }

    /// <summary>Who follows a solution looks for the cards that lay on the table when the deal began.</summary>
    [Theory]
    [InlineData(1), InlineData(3)]
    public void The_solution_begins_with_the_tanks_cards_up_and_gives_the_table_back(int drawCount)
    {
        using var game = StartWithStreak(5);
        Model<UserModel>().userData.userSetData[SetType.Draw3] = drawCount == 3;
        Deal(new(1));
        game.Run(2);
        AssertLaidOut(game, tanks: 2);
        // Taken after the layout and before the first draw, this is the table with which the
        // solution has to begin.
        var start = CardsOf(static pile => (CardGame.Cards[pile].downCards, CardGame.Cards[pile].upCards), static card => card.cardIndexId);
        // A draw and a restart separate the present table from the start, so the solution cannot
        // simply begin with what lies there now.
        game.TapStock();
        game.Kill();
        game.RunUntilTableIsReady();
        string played = CardGame.Text;

        OpenSolution(game);
        game.RunUntilShown("GameSolutionPanel");
        // Played slowly, so that the opening table can be read before the solution has moved its
        // cards.
        Send(new GameSolutionTimeScaleEvent(.5f));
        var playback = GameInstance.Instance.Object.GetInChildren<GameSolution>()!;
        // An open card in the last column shows that the playback has laid out its table.
        game.RunUntil(() => playback.TableContainers[^1].UpCards.Count > 0);
        var piles = playback.Object.GetAllInChildren<CardsContainer>(inactive: true).ToDictionary(static pile => pile.PilesType);
        Assert.Equal(start, CardsOf(pile => (piles[pile].DownCards, piles[pile].UpCards), static card => card.CardIndexId));
        game.RunUntilReady("GameSolutionTipPanel");
        // Thirteen cards on every foundation show that the solution was played to its end.
        Assert.All(playback.FoundationContainers, static pile => Assert.Equal(13, pile.UpCards.Count));

        game.Escape();
        game.RunUntil(static () => Table.CanPlay);
        // Leaving the solution must bring back the table with the draw already made, not the start
        // of the deal.
        Assert.Equal(played, CardGame.Text);
        game.AssertAllIsWell();

        // The table holds card data and the playback holds cards on screen. Both become one text
        // per pile, closed cards before the bar and open ones after it, so that they can be
        // compared.
        static string[] CardsOf<T>(Func<PilesType, (List<T> Down, List<T> Up)> pile, Func<T, int> id) =>
            [
                .. Piles
                    .All.Select(pile)
                    .Select(cards => $"{string.Join(' ', cards.Down.Select(id))} | {string.Join(' ', cards.Up.Select(id))}"),
            ];
    }

    static void OpenSolution(FeatureGame game)
    {
        game.Tap("MainPanel/btn_menu");
        game.Tap("MainPanel/ctn_solution");
    }

    /// <summary>When three cards are drawn, a card less in the stock changes which of them can be reached.</summary>
    [Fact]
    public void A_deal_that_the_tanks_have_made_unwinnable_has_no_solution()
    {
        using var game = StartWithStreak(3);
        Model<UserModel>().userData.userSetData[SetType.Draw3] = true;
        // A fixed deal, since the outcome depends on where the two spades lie that the one full
        // tank takes away.
        Model<GameModel>().simulateLevel = "1eghlUNEZVSpHR5mX09AYMjD23OTfKnGI7QJB4dPiWb8oL6akCFc";
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.ResultPanel_NewDeal);
        game.Run(2);
        // Makes sure that the tank has taken its cards before a solution is asked for.
        AssertLaidOut(game, tanks: 1);
        OpenSolution(game);
        game.RunUntilShown("CommonNoNetWorkPanel");
        Assert.Equal("No solution was found for this deal.", Words("CommonNoNetWorkPanel/text_des"));
    }

    /// <summary>The streak is shown for more than five seconds, since the win fills a tank.</summary>
    [Fact]
    public void Who_knows_where_to_go_need_not_watch_the_streak_of_a_win_to_its_end()
    {
        using var game = StartWithStreak(0);
        // One win short of the first tank: with a limit of 3 this sets 2, and the forced win fills
        // it.
        Model<ActivityModel>().NowStreakTime.Value = ActivityQuery.Instance.GetAwardTime()[0] - 1;
        int held = Career.Wrenches;
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameNewResultPanel/btn_continue");
        game.Run(1);
        // The button is pressed at its place on screen one second after it appears, while the
        // streak is still being shown.
        game.Hand.Tap(ScreenPlace.RectOf(Find("GameNewResultPanel/btn_continue")).Centre);
        game.Run(3);
        Assert.False(Shows("GameNewResultPanel"));
        // Cutting the show short must not cost the player the wrenches of the level.
        Assert.Equal(held + Model<GameModel>().LevelWrenchForUI, Career.Wrenches);
        game.RunUntilHallIsBack();
        game.AssertAllIsWell();
    }
}
