/*
 * Plays positions written as text and checks the cards, counters and events that follow. Place
 * sets the piles, with W for waste, S for stock, F for foundation and a minus for a face-down
 * card. Moves then go through the game's controllers, which queue operations for undo, and
 * CardGame.Text reads the position back. Listeners are added after the position is set, so they
 * collect what the test's own steps raise. Dispose fails a test that has caused errors.
 */
namespace Pelvane.Tests;

public sealed class PlayTests : IDisposable
{
    readonly CardGame world = new();
    static GameDataController Control => GameDataController.instance;
    static GameSingleLevelStatisticData Counts => CardGame.Game.gameSingleLevelStatisticData;

    public void Dispose()
    {
        // Read before the world is disposed but checked after, so that a failure still leaves it
        // cleaned up.
        int errors = world.Errors;
        world.Dispose();
        Assert.Equal(0, errors);
    }

    [Fact]
    public void A_move_that_uncovers_a_card_turns_it_and_undo_takes_both_back()
    {
        const string Start = "1: -3c -4c 9s 8h; 2: Td; 3: 7c; S: 2c";
        world.Place(Start);
        var (moves, glows) = (CardGame.Listen<KlondikeMoveCardsEventArgs>(), CardGame.Listen<KlondikeCardOpenOrCollectEvent>());
        // 9s and 8h go onto the red ten and lay 4c bare, which is turned within the same move.
        CardGame.Move("1", "2", 2);
        Assert.Equal("1: -3c 4c; 2: Td 9s 8h; 3: 7c; S: -2c", CardGame.Text);
        Assert.Equal([new(PilesType.Table1, PilesType.Table2, 2, Position.Card("9s"), canOpenCard: true)], moves);
        Assert.Equal(new CardCollectOrOpenEffectData(1, PilesType.Table1, 1), Assert.Single(glows).showFxInfo.userData);

        CardGame.Move("3", "2");
        Assert.Equal((2, 0), (CardGame.Game.gameMoveCount, CardGame.Game.comboCount.Value));
        GameDataOperationController.instance.UndoOperation();
        GameDataOperationController.instance.UndoOperation();
        // Start is brought into the form that CardGame.Text gives, where 2c in the stock reads
        // -2c.
        Assert.Equal(Position.Text(Position.Of(Start)), CardGame.Text);
        // An undo counts as a move too, so two moves and two undos make 4. A third finds nothing
        // to undo and is not counted.
        Assert.Equal((4, 2), (CardGame.Game.gameMoveCount, Counts.undoCount));
        GameDataOperationController.instance.UndoOperation();
        Assert.Equal(4, CardGame.Game.gameMoveCount);
    }

    [Fact]
    public void What_the_rules_refuse_changes_nothing()
    {
        const string Start = "1: 9s; 2: 9h; W: 5c; S: 2c";
        world.Place(Start);
        var moves = CardGame.Listen<KlondikeMoveCardsEventArgs>();
        CardGame.Move("1", "2");
        CardGame.Move("W", "S"); // nothing could undo it
        // Asks for three cards from a pile that holds one.
        Control.MoveCards(PilesType.Table1, PilesType.Table3, Position.Card("9s"), 3, true, ignore: true);
        Assert.Equal((0, 0, Position.Text(Position.Of(Start))), (moves.Count, CardGame.Game.gameMoveCount, CardGame.Text));
    }

    [Fact]
    public void Three_cards_are_drawn_as_far_as_they_go_and_the_waste_turns_over()
    {
        // The stock is drawn from its right end, so 6c leaves first and lies deepest in the waste.
        world.Place("1: -9c 9s; S: 2c 3c 4c 5c 6c");
        CardGame.Game.isDraw3 = true;
        Control.OpenStockCard();
        Assert.Equal("1: -9c 9s; W: 6c 5c 4c; S: -2c -3c", CardGame.Text);
        Control.OpenStockCard();
        // Two cards were left, and the operation must say two, or undo would take back too many.
        Assert.Equal(2, CardGame.Data.operationQueue[^1].operateCardCount);
        Control.OpenStockCard();
        Control.RecoveryCardsFromWasteToStock();
        Assert.Equal("1: -9c 9s; S: -2c -3c -4c -5c -6c", CardGame.Text);
        // Two draws and one turnover are three operations, and undoing them leads back to the
        // start.
        for (int i = 0; i < 3; i++)
            GameDataOperationController.instance.UndoOperation();
        Assert.Equal("1: -9c 9s; S: -2c -3c -4c -5c -6c", CardGame.Text);
    }

    /// <summary>Each row gives a pair of moves, what happens between them, and whether the pair is praised.</summary>
    [Theory]
    [InlineData("F1>4 1>4", true)] // a card comes down and another follows onto it
    [InlineData("F1>4 draw 1>4", true)]
    [InlineData("F1>4 2>5 1>4", false)]
    [InlineData("hint F1>4 1>4", false)]
    [InlineData("2>5 2>F2", true)] // a run is split and the card below goes up
    [InlineData("2>5 draw 2>F2", true)]
    [InlineData("2>5 1>6 2>F2", false)]
    public void Clever_pairs_of_moves_are_praised(string moves, bool praised)
    {
        // 5c can come down onto 6h and take 4h; 2s can go onto 3d and free 3h for F2. A draw
        // between the two moves keeps the pair, another card move breaks it.
        world.Place("1: -Kc 4h; 2: -Qc 3h 2s; 4: 6h; 5: 3d; 6: 5s; F1: Ac 2c 3c 4c 5c; F2: Ah 2h; S: Kh Qh Jh");
        var praise = CardGame.Listen<KlondikeMoveCardsFeedBackEvent>();
        // The word hint stores the first move as the last hint given, and a suggested move earns
        // no praise.
        foreach (string move in moves.Split(' '))
            if (move == "draw")
                Control.OpenStockCard();
            else if (move == "hint")
                CardGame.Game.lastHintData = [new(HintType.Move, PilesType.Foundation1, PilesType.Table4)];
            else
                CardGame.Move(move.Split('>')[0], move.Split('>')[1]);
        Assert.Equal((praised ? 1 : 0, praised ? 1 : 0), (praise.Count, Counts.feedBackCount));
    }

    [Theory]
    [InlineData("1", "W", -5)]
    [InlineData("F1", "1", -20)]
    [InlineData("F1", "W", -20)]
    [InlineData("W", "1", 5)]
    [InlineData("W", "F1", 20)]
    [InlineData("1", "F1", 20)]
    [InlineData("1", "2", 0)]
    [InlineData("F1", "F2", null)]
    public void Moves_have_their_price(string from, string to, int? points)
    {
        world.NewDeal();
        // Thirty points leave room for the largest loss, which would otherwise stop at 0.
        CardGame.Game.gameScore = 30;
        var changes = CardGame.Listen<KlondikeScoreChangeEvent>();
        // The two piles set the price, and no card moves. Table to table is worth 0 but still
        // raises the event; foundation to foundation raises none.
        GameDataRecordController.Instance.JudgeScoreChange(Position.PileOf(from), Position.PileOf(to));
        Assert.Equal((30 + (points ?? 0), points == null ? 0 : 1), (CardGame.Game.gameScore, changes.Count));
        GameDataRecordController.Instance.AddScore(-1000);
        Assert.Equal(0, CardGame.Game.gameScore);
    }

    [Fact]
    public void A_gem_is_collected_once_by_the_players_move_and_left_to_the_view_by_the_wand()
    {
        world.Place("1: Ah; 2: Ac; 3: -5c 2c; S: 9c 8c");
        foreach (var pile in CardGame.Cards.Values)
            pile.upCards.ForEach(card => card.token = 1003);
        CardGame.Move("1", "F1");
        Assert.Equal(
            (1, -1, true),
            (
                CardGame.Game.LevelCurGem.Value,
                CardGame.Cards[PilesType.Foundation1].upCards[0].token,
                CardGame.Cards[PilesType.Foundation1].upCards[0].NeedPlayCollectTokenAnimation
            )
        );
        // Undo must not give the gem back to the card, or repeating the move would earn it again.
        GameDataOperationController.instance.UndoOperation();
        CardGame.Move("1", "F1");
        Assert.Equal(1, CardGame.Game.LevelCurGem.Value);

        // The wand lifts Ac but leaves its token and the gem count as they were. It also empties
        // the undo queue.
        Control.UseMagicWand(MoveType.MagicWand);
        Assert.Equal("3: -5c 2c; F1: Ah; F4: Ac; S: -9c -8c", CardGame.Text);
        Assert.Equal(
            (1, 1003, 0),
            (CardGame.Game.LevelCurGem.Value, CardGame.Cards[PilesType.Foundation4].upCards[0].token, CardGame.Data.operationQueue.Count)
        );
    }

    /// <summary>The collection goes on for a moment after the card that a level has asked for.</summary>
    [Fact]
    public void A_card_that_goes_up_after_the_win_keeps_its_gem()
    {
        world.Place("1: Ah; S: Kd Qd");
        var card = CardGame.Cards[PilesType.Table1].upCards[0];
        card.token = 1003;
        // Set by hand, since a level can be won before its last card is up.
        CardGame.Data.isVictory = true;
        Control.AutoCollectionMoveCard(PilesType.Foundation1, PilesType.Table1, card.cardId, moveDataFirst: true);
        Assert.Equal((0, 1003), (CardGame.Game.LevelCurGem.Value, card.token));
    }

    [Fact]
    public void Quick_play_moves_one_card_at_a_time_until_the_rest_can_be_collected()
    {
        world.Place("1: -9c 2h; 2: 3h; 3: -8c Ac; F2: Ah; S: Kd Qd");
        var settings = CardGame.Model<UserModel>().userData.userSetData;
        var (starts, offers) = (CardGame.Listen<KlondikeStartAutoCollectionEvent>(), CardGame.Listen<KlondikeActiveAutoCollectionEvent>());
        settings[SetType.QuickPlay] = false;
        Assert.False(Control.CheckCanQuickPlay(withMove: true));
        settings[SetType.QuickPlay] = true;
        // Without a move the call tells whether quick play could go on and leaves the cards alone.
        Assert.True(Control.CheckCanQuickPlay(withMove: false));
        Assert.Equal(0, CardGame.Game.gameMoveCount);

        // The two calls lift Ac and 2h, which turns 8c and 9c. With no face-down card left on the
        // table, the third returns false although 3h could still go up, and the collection takes
        // over.
        Assert.True(Control.CheckCanQuickPlay(withMove: true));
        Assert.True(Control.CheckCanQuickPlay(withMove: true));
        Assert.Equal("1: 9c; 2: 3h; 3: 8c; F1: Ac; F2: Ah 2h; S: -Kd -Qd", CardGame.Text);
        Assert.False(Control.CheckCanQuickPlay(withMove: true));
        Assert.Equal((1, 2), (starts.Count, Counts.quickPlayCount));

        // While quick play is on, the collection is not offered; with it off, the player gets the
        // offer.
        Control.CheckActiveAutoCollection();
        Assert.Empty(offers);
        settings[SetType.QuickPlay] = false;
        Control.CheckActiveAutoCollection();
        Assert.Single(offers);
    }

    [Fact]
    public void A_dead_end_opens_its_panel_once_for_each_way_through_the_stock()
    {
        world.Place("1: -9c 9s; 2: -8c 9h; S: 2c 3c");
        // The diary is static, so entries from earlier tests could still be in it.
        DiaryPanel.Diary.Clear();
        for (int round = 1; round <= 2; round++)
        {
            // Two draws go through the whole stock, and neither card fits anywhere. Turning the
            // waste over lets the next round report the dead end again.
            Control.OpenStockCard();
            Control.OpenStockCard();
            Control.CheckDead();
            Assert.Equal(round, DiaryPanel.Diary.Count(word => word.StartsWith("open")));
            Control.RecoveryCardsFromWasteToStock();
        }
        Assert.Equal((2, 2), (Counts.deadCount, Counts.firstDeadStockCardCount));
    }

    [Fact]
    public void The_clock_runs_from_the_first_move_and_stands_when_nobody_plays()
    {
        world.Place("1: -9c 9s; 2: Th; S: 2c 3c");
        var starts = CardGame.Listen<GameTimerStartEvent>();
        world.Run(5);
        Assert.Equal(0, CardGame.Game.gameDurationTime);
        Control.OpenStockCard();
        world.Run(61);
        Assert.Equal(60, CardGame.Game.gameDurationTime, tolerance: 1);
        // After 121 seconds without a move the clock has stopped, and the 20 seconds below add
        // nothing.
        world.Run(60);
        Assert.False(GameDataRecordController.Instance.IsCountingGameDuration());
        int stood = CardGame.Game.gameDurationTime;
        world.Run(20);
        Assert.Equal(stood, CardGame.Game.gameDurationTime);
        Control.OpenStockCard();
        world.Run(3);
        Assert.InRange(CardGame.Game.gameDurationTime, stood + 2, stood + 3);
        // True marks the first start, false the restart after the pause.
        Assert.Equal([new(true), new(false)], starts);
    }

    [Theory]
    [InlineData("3h 6c", "draw")]
    [InlineData("3h 4h", "1>F1×1")] // Nothing can follow the seven.
    [InlineData("3h 4h; F2: Ac 2c 3c 4c 5c 6c", "1>F1×1")] // The six would only come down for its own sake.
    public void A_hint_sends_no_card_back_that_waits_for_another(string stock, string hint)
    {
        // 7d comes down onto 8s first. With 6c in the stock, a card can still follow it, so the
        // hint is to draw and not to send 7d back.
        world.Place($"1: -2c 8s; F1: Ad 2d 3d 4d 5d 6d 7d; S: {stock}");
        CardGame.Move("F1", "1");
        Assert.Equal(hint, DeadEndTests.Text(GameCardRuleFunc.instance.GetAllHintData(CardGame.Cards)[0]));
    }

    [Fact]
    public void Operations_travel_as_one_number_each()
    {
        var record = new KlondikeOperationRecord
        {
            thinkTime = 12,
            fromPile = PilesType.Table4,
            toPile = PilesType.Table6,
            count = 3,
            moveType = MoveType.DragCard,
        };
        // From the left: time 12, source 04, target 06, count 03 and move type 2.
        Assert.Equal(120_406_032, record.InfoToNumberData());
        Assert.Equivalent(record, KlondikeOperationRecord.ParseData(120_406_032));
        world.Place("S: 2c 3c");
        Control.OpenStockCard();
        world.Run(150);
        Control.OpenStockCard();
        // Both draws read 13 to 12, one card, type 3. The first has time 0, which adds no digits;
        // the second waited 150 seconds but is stored as 99, which keeps the number within an int.
        Assert.Equal([1_312_013, 991_312_013], CardGame.Game.GetKlondikeOperationRecordNumberData());
    }
}
