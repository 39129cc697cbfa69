/*
 * Checks the playback of a written solution, from parsing the text to what remains of the player's
 * own deal afterwards. A solution goes in as GameSolutionEvent with a 52-character deal, or is
 * requested through WebGetSolutionEvent_Zanth and arrives as a network reply. The playback lays
 * out its own SolutionCard_ objects above the real table, and GameSolutionTipPanel opens once it
 * has reached its end. Several tests therefore snapshot CardGame.Text before the playback and
 * compare it after closing, since the deal below must not change.
 */
namespace Pelvane.Tests;

public class SolutionTests
{
    /// <summary>
    /// One character per card. The first is the single card of the first column, which is why AH1
    /// can be played once and then finds that column empty.
    /// </summary>
    const string Deal = "0pNBY764nGPCbjUiXHQZ1lf8Jd3cSVaKM2IL9WoOe5mkFDhTEgAR";

    /// <summary>
    /// The spread runs the lazy Select to its end inside this method, so a bad command throws here
    /// and not at some later enumeration.
    /// </summary>
    static List<SolutionCommand> Read(string text) =>
        [.. SolutionUtility_Zanth.instance.CommandsSplit_Zanth(text).Select(SolutionUtility_Zanth.instance.CommandSplit_Zanth)];

    /// <summary>
    /// A small letter in front is the repeat, b being two and x twenty-four, while the number
    /// behind is not added up: AH1bSW3GA2 gives 1 + 2 + 1 = 4. The digits before the first command
    /// of 12AH1 count for nothing.
    /// </summary>
    [Theory]
    [InlineData("AH1bSW3GA2", 4)]
    [InlineData("12AH1", 1)]
    [InlineData("", 0)]
    public void A_solution_is_read(string text, int moves) => Assert.Equal(moves, Read(text).Sum(static command => command.Repeat));

    /// <summary>
    /// Throws accepts exactly FormatException, so the count too large for an int must not surface
    /// as an OverflowException. The last case ends in an Arabic-Indic three, which char.IsDigit
    /// would accept: only the digits 0 to 9 are valid.
    /// </summary>
    [Theory]
    [InlineData("AH")]
    [InlineData("ah1")]
    [InlineData("AL1")]
    [InlineData("AH1 SW1")]
    [InlineData("AH99999999999")]
    [InlineData("AH٣")]
    public void What_is_no_solution_is_refused(string text) => Assert.Throws<FormatException>(() => Read(text));

    /// <summary>
    /// The stock holds 52 - 28 = 24 cards. In the last case 24 draws empty it, the 25th step turns
    /// the waste over and the 26th draws the first card again, so WH1 finds one to move.
    /// </summary>
    [Theory]
    [InlineData("AH1", true)]
    [InlineData("AH1AH1", false)] // the table is empty by then
    [InlineData("AH2", false)]
    [InlineData("WH1", false)]
    [InlineData("xSW1bSW1WH1", true)] // after 24 cards the waste turns over, and the first comes again
    public void A_solution_that_runs_out_of_cards_ends_the_playback(string text, bool canPlay)
    {
        using var game = new TableGame(more: Templates.All);
        game.Deal();
        CardGame.Send(new GameSolutionEvent(text, Deal));
        // Stops as soon as the outcome is known: the solution panel has closed by itself, or the
        // tip panel has opened at the end. Twenty rounds are the limit for a playback that does
        // neither.
        for (int i = 0; i < 20 && UIKit.IsOpen(UICfg.GameSolutionPanel) && !UIKit.IsOpen(UICfg.GameSolutionTipPanel); i++)
            game.Run(1);
        Assert.Equal(canPlay, UIKit.IsOpen(UICfg.GameSolutionTipPanel));
        Assert.Equal(canPlay, UIKit.IsOpen(UICfg.GameSolutionPanel));
        // A solution that cannot go on closes its panel and logs exactly one error; a playable one
        // logs none.
        Assert.Equal(canPlay ? 0 : 1, game.Errors);
    }

    /// <summary>
    /// The first solution draws one card at a time (SW1) and the second three (SW3), so both kinds
    /// of draw are played through to the end.
    /// </summary>
    [Theory]
    [InlineData(
        "hcYINC6pL3HXJBlm4gViWZ1aDnTbSEOA8jKo9F7Gd0QUfP5MeRk2",
        "nSW1WH1SW1WI1UA3jJD5OS7UK2BN6RX6yWE5BT9DJ1WB5YP8CG1aRD6JM7uVY6XM6BT7FD9WF9BJ0lYB6QM5jDU5IM4TI4VX8NF5VI6PE2HO5UH8XA5CC7IH2UG1XG7BC0IY7KO1VB2NK1WW6YM9KN0VQ7QB3JG4QT1AI3DP5uWE9XI2FG4UO6rOK6LE3AX2GQ2bDK1RG8UY6KW1VE4JK5LF3WL6BB0DR2ME8GY0PH6JM7NB8TB1WZ9JA7ZT3TK4QG0UF4"
    )]
    [InlineData(
        "k7i5OHMhCZUIp0ejTK1lfRgBa4F2oA8EPQWcnDSJdVmbL3X96YGN",
        "CH1DH1GH1bSW5CO7nCJ2YN3TH2vHF9TJ4EJ4YO4QT3rXT2DA4ZE2XE4WP9wSN8AB9VP3EO9VS1ML1JG2PA8DK0PD8TJ7KB8AN5ZN2DI5TN2SK3YL4NT9SR3CD7DI8XT3FR6YZ3RB1YO4YM1HA8JK6LP3jYH1NO5NN7EO9MD8VB1LS2RU3YH9LW1GW6uMT4SE6KQ0PO6RS7KU1WJ2IQ7DM0JY7PY9KB2TF0pFT6FQ7UP7RP4MP1QH1CK8"
    )]
    public void A_solution_ends_with_all_cards_on_the_foundations_and_leaves_the_game_alone(string deal, string solution)
    {
        using var game = new TableGame(more: Templates.All);
        game.Deal();
        string before = CardGame.Text;
        CardGame.Send(new AllGameCardFadeEvent(show: false, 0));
        CardGame.Send(new GameSolutionEvent(solution, deal));
        game.Run(5);
        // Starts the playback over while it is under way. The counts of thirteen below then also
        // depend on the first round leaving no cards behind.
        CardGame.Send(new GameSolutionAgainEvent());
        game.Run(8);
        // The window changes its size in the middle of the replay, so the cards have to end at the
        // places of the new layout.
        Engine.Resize(new(1920, 1080));
        for (int i = 0; i < 60 && !UIKit.IsOpen(UICfg.GameSolutionTipPanel); i++)
            game.Run(1);
        game.Run(1);
        // Worked out after the resize, because the places depend on the layout. Z is set to 0
        // since Vector3.Distance measures depth as well and would otherwise tell a card from its
        // pile by depth alone.
        Vector3[] foundations =
        [
            .. Piles.Foundations.Select(static pile =>
                GameInstance.Instance.Transform.ToWorldPoint(
                    GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, 0, 0) with
                    {
                        Z = 0,
                    }
                )
            ),
        ];
        // Inactive objects are included, so a card switched off beneath others still counts. The
        // query is lazy and runs again for each foundation, which does no harm as no frame passes
        // in between.
        var cards = GameInstance
            .Instance.Object.GetAllInChildren<SortingGroup>(inactive: true)
            .Where(static card => card.Object.Name.StartsWith("SolutionCard_"))
            .Select(static card => card.Transform.Position);
        Assert.Equal([13, 13, 13, 13], foundations.Select(place => cards.Count(card => Vector3.Distance(card, place) < 1e-4f)));

        CardGame.Send(new GameSolutionCloseEvent());
        game.Settle();
        Assert.Equal(before, CardGame.Text);
        Assert.Equal("", game.WhatIsWrong());
        Assert.Null(UIKit.GetPanel(UICfg.GameSolutionPanel));
    }

    [Fact]
    public void What_is_pressed_during_a_solution_plays_nothing_in_the_deal_below()
    {
        using var game = new TableGame(more: Templates.All);
        game.Deal();
        string before = CardGame.Text;
        // Measured before the playback covers the table, so that both taps below hit the same
        // point of the real stock.
        var stock = ScreenPlace.PointOn(game.Views.ctn_stockRayTarget, out _)!.Value;
        CardGame.Send(new GameSolutionEvent("AH1", Deal));
        game.Run(1);
        game.Hand.Tap(stock);
        game.Hand.Key(Key.Space);
        game.Run(.2f);
        CardGame.Send(new GameSolutionCloseEvent());
        game.Settle();
        Assert.Equal(before, CardGame.Text);
        // The counter-check: the same tap now draws a card. Without it, a tap that missed the
        // stock would let the comparison above pass as well.
        game.Hand.Tap(stock);
        Assert.NotEqual(before, CardGame.Text);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void After_a_solution_the_clock_runs_if_it_ran_before(bool runs)
    {
        using var game = new TableGame(more: Templates.All);
        game.Deal();
        if (runs)
            GameDataRecordController.Instance.StartCountingGameDuration();
        CardGame.Send(new GameSolutionEvent("AH1", Deal));
        game.Run(5);
        // The clock stands still during the playback in both cases, so the state from before has
        // to be remembered for the last assertion to hold with true as well as with false.
        Assert.False(GameDataRecordController.Instance.IsCountingGameDuration());
        ((GameSolutionTipPanel)UIKit.GetPanel(UICfg.GameSolutionTipPanel)!).OnClickBtn(0);
        game.Run(1);
        Assert.Equal(runs, GameDataRecordController.Instance.IsCountingGameDuration());
    }

    [Fact]
    public void Without_a_solution_the_game_goes_on()
    {
        using var game = new TableGame(more: Templates.All);
        game.Deal();
        // The second round shows that a failed request does not block the next one.
        for (int i = 0; i < 2; i++)
        {
            CardGame.Send(new WebGetSolutionEvent_Zanth(1, CardGame.Data.curLevelStr!)); // there is no server
            for (int second = 0; second < 60 && !UIKit.IsOpen(UICfg.CommonNoNetWorkPanel); second++)
                game.Run(1);
            Assert.NotNull(UIKit.GetPanel(UICfg.CommonNoNetWorkPanel));
            // Needed for the second round: with the panel still open the waiting loop would end at
            // once and prove nothing.
            UIKit.ClosePanel(UICfg.CommonNoNetWorkPanel);
            game.Run(1);
        }
        // After the failures the cards must be fully visible and the table playable again.
        Assert.All(game.Table.klondikeObjController.GetAllCurCards(), static card => Assert.Equal(1, card.SpriteAlpha));
        Assert.True(game.Table.CanPlay);
    }

    [Theory]
    [InlineData("""{"code":0,"data":{"solution":"AH1"}}""")]
    [InlineData("""{"code":111}""")]
    public void A_reply_that_comes_after_the_player_has_left_the_table_is_ignored(string reply)
    {
        using var game = TableInGame.Start();
        game.Network.Respond("/solution/klondike", reply);
        CardGame.Send(new WebGetSolutionEvent_Zanth(1, CardGame.Data.curLevelStr!));
        // Clears the table after the request has gone out but before any frame has run to handle
        // the reply.
        CardGame.Send(new KlondikeClearCardsEventArgs());
        game.Run(1.5f);
        // Proves that the request was really sent; otherwise the missing panels would say nothing
        // about how a late reply is treated.
        Assert.Single(game.Network.Sent("/solution/klondike"));
        Assert.False(UIKit.IsOpen(UICfg.GameSolutionPanel) || UIKit.IsOpen(UICfg.CommonNoNetWorkPanel));
        Assert.False(GameDataRecordController.Instance.IsCountingGameDuration());
    }

    /// <summary>The last hidden card decides the game, which then collects itself. Any other turned card leaves only a quick play.</summary>
    [Theory]
    [InlineData("1: -Qd Ks; 3: Kd", true)]
    [InlineData("1: Ks; 3: -Kd Qd", false)]
    public void A_solution_and_the_games_own_moves_wait_for_each_other(string columns, bool isDecided)
    {
        // These are 13 + 13 + 12 + 11 = 49 cards; the missing Ks, Qd and Kd stand in the columns
        // of each case. A minus marks a hidden card. Moving Ks to column 2 uncovers Qd in the
        // first case, while in the second Kd stays hidden under Qd.
        const string Others =
            "; F1: Ac 2c 3c 4c 5c 6c 7c 8c 9c Tc Jc Qc Kc; F2: Ah 2h 3h 4h 5h 6h 7h 8h 9h Th Jh Qh Kh; F3: As 2s 3s 4s 5s 6s 7s 8s 9s Ts Js Qs; F4: Ad 2d 3d 4d 5d 6d 7d 8d 9d Td Jd";
        using var game = TableInGame.Start();
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.ResultPanel_NewDeal);
        game.Run(2);
        game.Lay(columns + Others);
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        game.Network.Respond("/solution/klondike", """{"code":0,"data":{"solution":"SW9SW9"}}""");
        CardGame.Move("1", "2");
        // Taken right after the move, before a frame lets the game make its own moves.
        string before = CardGame.Text;
        CardGame.Send(new WebGetSolutionEvent_Zanth(1, CardGame.Data.curLevelStr!));
        game.Run(2);
        // A decided game goes on collecting and the solution does not open. Otherwise the solution
        // opens and the quick play waits: the text stays as it was for as long as the panel is
        // open.
        Assert.Equal(!isDecided, UIKit.IsOpen(UICfg.GameSolutionPanel));
        if (!isDecided)
        {
            Assert.Equal(before, CardGame.Text);
            CardGame.Send(new GameSolutionCloseEvent());
            game.Run(.5f);
            Assert.Equal(
                1,
                UIKit.GetPanel(UICfg.MainPanel)!.Object.Transform.FindDeep("ctn_autoCollect")!.Object.GetOrAdd<CanvasGroup>().Alpha
            );
        }
        // Both cases end in a win, so neither the refused solution nor the closed one leaves the
        // game's own moves stuck.
        game.RunUntilShown("GameNewResultPanel/ctn_win");
        game.RunUntil(static () => RunningGame.Blocks == 0);
        game.AssertAllIsWell();
    }

    [Fact]
    public void Who_leaves_the_table_during_the_playback_finds_the_cards_again()
    {
        using var game = TableInGame.Start();
        GameDataDealController.instance.AskDeal(DealType.NewDeal, GameMode.Normal, DealEntrance.ResultPanel_NewDeal);
        game.Run(2);
        game.Tap("MainPanel/btn_menu");
        game.Tap("MainPanel/ctn_solution");
        game.RunUntilShown("GameSolutionPanel");
        game.Run(3);
        game.GoHome();
        Assert.False(UIKit.IsOpen(UICfg.GameSolutionPanel));
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        Assert.Equal("", TableGame.WhatIsWrong(TableInGame.Table));
        // The table is entered anew after leaving in mid-playback, and no card may still be faded
        // out.
        Assert.All(TableInGame.Table.klondikeObjController.GetAllCurCards(), static card => Assert.Equal(1, card.SpriteAlpha));
        game.AssertAllIsWell();
    }

    [Fact]
    public void In_the_playbacks_deal_a_card_turns_up_only_on_its_column()
    {
        using var game = new TableGame(more: Templates.All);
        game.Deal();
        CardGame.Send(new GameSolutionEvent("AH1", Deal));
        Transform? turned = null;
        // Goes frame by frame to catch the very frame in which the face appears. Longer steps
        // would find the card already at rest on its column and miss one that turned on the way.
        for (int frame = 0; frame < 300 && turned == null; frame++)
        {
            game.Frame();
            turned = RobotQueries.Find($"SolutionCard_{Deal[0]}/img_face")?.Transform;
        }
        Assert.Equal(game.Views.NextPlace(PilesType.Table1).X, turned!.Position.X, tolerance: .01f);
    }

    [Fact]
    public void In_the_playback_a_card_leaves_the_waste_above_those_that_close_up()
    {
        using var game = new TableGame(more: Templates.All);
        game.Deal();
        // Draws nine cards to the waste, then moves one to the first column, whereupon the
        // remaining ones close up.
        CardGame.Send(new GameSolutionEvent("SW9WA1", Deal));
        var waste = RobotQueries.Find("SolutionWaste")!.Transform;
        var moving = RobotQueries.Find("SolutionMoves")!.Transform;
        while (waste.Children.Count == 0)
            game.Frame();
        int seen = 0;
        for (int frame = 0; frame < 300; frame++)
        {
            game.Frame();
            // Looks at the lowest moving card and skips the frame until that card is clearly below
            // the waste, as before that it cannot be told from those closing up.
            if (
                moving.Children.MinBy(static card => card.Position.Y) is not { } leaving
                || leaving.Position.Y > waste.Children[0].Position.Y - .01f
            )
                continue;
            Assert.Equal(leaving, moving.Children.MaxBy(static card => card.Object.Get<SortingGroup>()!.Order));
            // Counts only frames with other cards in motion, because a card moving alone is
            // trivially the topmost.
            seen += moving.Children.Count > 1 ? 1 : 0;
        }
        Assert.True(seen > 3);
    }
}
