/*
 * Checks when the table's hint comes, what makes it go and what it shows, on small positions laid
 * with game.Lay. Most tests look at AniRootTrans, the parent of the hint's ghost cards, through
 * IsShown, and Wait polls it once per simulated second to time a hint that comes by itself. A hint
 * starts in one of three ways here: the idle time runs out, StartHint is called directly, or a
 * KlondikeAskHintEvent is sent. Some tests count KlondikeClickHintEvent instead, which is the
 * button's reminder.
 */
using System.Numerics;
using System.Text;

namespace Pelvane.Tests;

public sealed class HintTests : IDisposable
{
    /// <summary>
    /// One test opens CommonNoNetWorkPanel over the cards, so its template is handed in, with the
    /// text child that text_des refers to.
    /// </summary>
    readonly TableGame game = new(
        more: (
            AssetPath.WithoutExtension(UICfg.CommonNoNetWorkPanel),
            AssetKind.Template,
            Encoding.UTF8.GetBytes("""<CommonNoNetWorkPanel text_des="#des"><LocalizationText_Zanth name="des" /></CommonNoNetWorkPanel>""")
        )
    );

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A card in the hand hangs under the same parent and counts as shown too, so a test that lifts
    /// a card has to look at the children themselves.
    /// </summary>
    bool IsShown => game.Table.klondikeCardController.AniRootTrans.ChildCount > 0;

    /// <summary>Returns the seconds until the table shows a hint by itself, or -1 if none comes.</summary>
    int Wait()
    {
        // The check comes before the second is run: a hint that is already there gives 0, and one
        // that appears during the first second gives 1.
        for (int second = 0; second < 60; second++)
        {
            if (IsShown)
                return second;
            game.Run(1);
        }
        return -1;
    }

    [Fact]
    public void It_comes_when_the_player_thinks_long_and_goes_at_a_touch()
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        // The count starts after Lay, which has already let at least 1.4 seconds pass.
        Assert.InRange(Wait(), 18, 21);
        game.Hand.Tap(new(540, 1700));
        Assert.False(IsShown);
        Assert.InRange(Wait(), 18, 21);
        // Nothing is touched this time, so the hint has to end by itself within two seconds.
        game.Run(2);
        Assert.False(IsShown);
    }

    /// <summary>It would cover the card in the hand.</summary>
    [Fact]
    public void It_goes_when_a_card_is_lifted()
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        game.Table.klondikeHintController.StartHint(isAutoHint: true, isFlopHint: false);
        game.Run(.5f);
        Assert.True(IsShown);
        var card = game.Card("9h");
        game.Hand.Press(TableGame.OnScreen(card));
        game.Hand.Move(TableGame.OnScreen(card) - new Vector2(0, 100), 5);
        // IsShown would still be true here because of the lifted card. The exact list proves that
        // the ghosts are gone and the card alone is left.
        Assert.Equal([card.Transform], game.Table.klondikeCardController.AniRootTrans.Children);
    }

    [Fact]
    public void It_swallows_no_draw_by_a_key_that_is_tapped_quickly()
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c 5c 6c");
        for (int drawn = 1; drawn <= 4; drawn++)
        {
            // The hint starts right after each key press, and the next press follows a tenth of a
            // second later. Four cards on the waste mean that each of the four presses drew its
            // card; with five in the stock it does not run out.
            game.Hand.Key(Key.Space);
            game.Hand.KeyUp(Key.Space);
            game.Table.klondikeHintController.StartHint(isAutoHint: true, isFlopHint: false);
            game.Run(.1f);
        }
        game.Settle();
        Assert.Equal(4, CardGame.Model<GameModel>().mGameCardsData.cardsData[PilesType.Waste].GetTotalCount());
    }

    /// <summary>
    /// The levels lie on both sides of the step: 19 still gets row 1, while 20 and 500 get row 20.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(19, 1)]
    [InlineData(20, 20)]
    [InlineData(500, 20)]
    [InlineData(0, 20)] // A level below all rows takes the highest one.
    public void Its_idle_times_are_those_of_the_last_row_at_or_below_the_level(int level, int row) =>
        Assert.Equal(row, GameHitFunc.instance.SelectConfigIndex(level));

    [Fact]
    public void It_waits_until_a_dialog_over_the_cards_is_gone()
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        var dialog = UIKit.OpenPanel(UICfg.CommonNoNetWorkPanel);
        // Wait gives up after 60 seconds, well beyond the 18 to 21 after which a hint comes on a
        // free table.
        Assert.Equal(-1, Wait());
        UIKit.ClosePanel(dialog);
        // The lower bound of 1 means that closing the dialog must not bring the hint at once.
        Assert.InRange(Wait(), 1, 20);
    }

    [Fact]
    public void One_that_comes_by_itself_does_not_swallow_the_next_touch()
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        game.Table.klondikeHintController.StartHint(isAutoHint: true, isFlopHint: false);
        Assert.True(game.Table.CanPlay);
        game.Hand.Tap(TableGame.OnScreen(game.Card("4c")));
        Assert.Single(CardGame.Cards[PilesType.Waste].upCards);
    }

    [Fact]
    public void In_a_pictures_deal_only_the_button_reminds_the_player()
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        // The mode changes only after Lay, so the position is laid as a normal one and the idle
        // time then runs out in a Strip game.
        CardGame.Game.gameMode = GameMode.Strip;
        var reminders = CardGame.Listen<KlondikeClickHintEvent>();
        Assert.Equal(-1, Wait());
        Assert.Single(reminders);
    }

    [Fact]
    public void Players_can_do_without()
    {
        CardGame.Model<UserModel>().userData.userSetData[SetType.AutoHint] = false;
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        Assert.Equal(-1, Wait());
        // The setting stops only hints that come by themselves; one that is asked for still has to
        // appear.
        CardGame.Send(new KlondikeAskHintEvent());
        game.Frame(3);
        Assert.True(IsShown);
    }

    /// <summary>A column that nearly reaches the toolbar closes up for each further card.</summary>
    [Fact]
    public void It_shows_the_cards_where_they_will_lie()
    {
        // The expected hint moves 3c and 2h onto 4h, so the first column grows from 16 to 18 cards
        // and has to close up.
        game.Lay("1: -2s -2d -4d -5d -6d -7d Kc Qh Jc Th 9c 8h 7c 6h 5c 4h; 2: -2c 3c 2h; 3: Ks; 4: Kd; 5: Kh; 6: Qd; 7: Qs; S: 5h");
        CardGame.Send(new KlondikeAskHintEvent());
        game.Run(.6f);
        // The place of 4h is taken along with those of the ghosts, because the column must already
        // be closed up while the hint shows.
        Vector3[] shown =
        [
            game.Card("4h").Transform.Position,
            .. game.Table.klondikeCardController.AniRootTrans.Children.Select(static ghost => ghost.Position),
        ];
        game.Run(2);
        // 2h covers the lower part of 3c, so the tap goes half a unit above the centre of 3c.
        game.Hand.Tap(TableGame.OnScreen(game.Card("3c").Transform.Position + new Vector3(0, .5f, 0)));
        game.Settle();
        Assert.Equal([.. new[] { "4h", "3c", "2h" }.Select(card => Place(game.Card(card).Transform.Position))], shown.Select(Place));

        static (float, float) Place(Vector3 at) => (MathF.Round(at.X, 3), MathF.Round(at.Y, 3));
    }

    [Fact]
    public void Where_no_move_is_left_the_game_is_offered_help()
    {
        // The open cards are nines and sevens, so none fits on another. There is no ace for the
        // empty foundations, no free column and no stock.
        game.Lay("1: -2c 9h; 2: 9d; 3: 9c; 4: 9s; 5: 7h; 6: 7d; 7: 7c");
        CardGame.Send(new KlondikeAskHintEvent());
        Assert.NotNull(UIKit.GetPanel(UICfg.GameLosePanel));
    }

    [Fact]
    public void Switching_it_off_during_a_deal_also_stops_the_buttons_reminder()
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        var reminders = CardGame.Listen<KlondikeClickHintEvent>();
        // The countdown is already running since Lay, and no UserSettingChangeEvent is sent; the
        // change in the user data has to be enough.
        CardGame.Model<UserModel>().userData.userSetData[SetType.AutoHint] = false;
        Assert.Equal(-1, Wait());
        Assert.Empty(reminders);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    [InlineData(14)]
    public void Its_ghost_is_a_whole_card_when_the_card_is_still_turning(int frames)
    {
        game.Lay("1: 9h; 3: 8c; S: 2c 3c 4c");
        var card = game.Card("8c");
        card.Turn(faceUp: false, seconds: 0);
        card.Turn(faceUp: true, seconds: .5f);
        game.Frame(frames);
        var ghost = card.Copy(game.Table.klondikeCardController.AniRootTrans);
        // Proves that the chosen number of frames still lies within the half-second turn;
        // otherwise the checks of the ghost would show nothing.
        Assert.True(card.IsTurning);
        Assert.Equal(Vector3.One, ghost.Transform.Find("ctn_view")!.LocalScale);
        Assert.True(ghost.Transform.Find("ctn_view/img_face")!.Object.ActiveInHierarchy);
    }
}
