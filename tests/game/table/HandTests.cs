/*
 * Drives the card table with simulated taps, drags, keys and frames, and checks where the cards
 * end up. A test lays its piles with game.Lay, acts through game.Hand or Engine.Input, and
 * compares CardGame.Text, mostly by way of After, which lets the table settle first. In these
 * texts the cards of a pile run from the lowest to the top one, a minus marks a card that lies
 * face down, and empty piles are left out. Tests that read the text without After check what is
 * already true while cards still move.
 */
namespace Pelvane.Tests;

/// <summary>Tests tapping and dragging cards.</summary>
public sealed class HandTests : IDisposable
{
    readonly TableGame game = new();

    /// <summary>
    /// With quick play on, cards go up by themselves and would change the expected piles. The test
    /// framework creates a new instance for each case, so a test that needs quick play turns it on
    /// for itself.
    /// </summary>
    public HandTests() => CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;

    public void Dispose() => game.Dispose();

    /// <summary>Returns a screen point on the card's top edge, which stays visible when other cards cover it.</summary>
    Vector2 At(string card) => TableGame.OnScreen(game.Card(card)) + new Vector2(0, 70);

    /// <summary>
    /// Gives the place of the next card, so it also works for an empty pile, where At has no card
    /// to ask for. It lacks the 70 that At adds, which matters when a drag begins at At and ends
    /// here.
    /// </summary>
    Vector2 AtPlace(string pile) => TableGame.OnScreen(game.Views.NextPlace(Position.PileOf(pile)));

    /// <summary>
    /// The act runs first and the table settles afterwards, so the text shows the final piles.
    /// Points that are worked out inside the act are read only when it runs.
    /// </summary>
    string After(Action act)
    {
        act();
        game.Settle();
        return CardGame.Text;
    }

    /// <summary>
    /// In the second case the 9c goes along with the tapped Th, and the 3h that they uncover is
    /// turned up, so it loses its minus.
    /// </summary>
    [Theory]
    [InlineData("1: 9h 8c; 2: 9d; F1: Ac; 3: 2c", "2c", "1: 9h 8c; 2: 9d; F1: Ac 2c")]
    [InlineData("1: -3h Th 9c; 2: Jc", "Th", "1: 3h; 2: Jc Th 9c")]
    [InlineData("W: 5c Jh; 2: Qc", "Jh", "2: Qc Jh; W: 5c")]
    [InlineData("W: Jh 5c; 2: Qc", "Jh", "2: Qc; W: Jh 5c")] // lies under another
    public void A_tapped_card_finds_its_place(string piles, string card, string after)
    {
        game.Lay(piles);
        Assert.Equal(after, After(() => game.Hand.Tap(At(card))));
    }

    /// <summary>Quick play moves the 4 of clubs up, 0.2 seconds after the draw.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(24)]
    public void A_card_on_its_way_to_a_foundation_does_not_come_down_with_the_one_below(int framesAfterDraw)
    {
        // The 4d would take the 3c if the tap brought it down, so a mistake shows in the text. At
        // 60 frames a second the delay of quick play is 12 frames: 6 frames tap before the 4c sets
        // off, 24 after.
        game.Lay("1: 4d; 2: -Kd 4c; 7: -9h 9s; F1: Ac 2c 3c; S: Kh");
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        game.Hand.Tap(TableGame.StockOnScreen);
        game.Frame(framesAfterDraw);
        Assert.Equal("1: 4d; 2: Kd; 7: -9h 9s; F1: Ac 2c 3c 4c; W: Kh", After(() => game.Hand.Tap(At("3c"))));
    }

    /// <summary>Quick play takes the ace away just before the press on it, which then hits the card that is turned up.</summary>
    [Theory]
    [InlineData(6, false, "1: 7d; 3: 6s; 7: -9h 9s; F1: Ac; F2: Ad")]
    [InlineData(6, true, "1: 7d; 3: 6s; 7: -9h 9s; F1: Ac; F2: Ad")]
    [InlineData(45, false, "1: 7d 6s; 7: -9h 9s; F1: Ac; F2: Ad")]
    [InlineData(45, true, "1: 7d 6s; 7: -9h 9s; F1: Ac; F2: Ad")]
    public void A_press_on_a_card_that_leaves_by_itself_does_not_play_the_next_one(int framesAfterUncovering, bool drags, string after)
    {
        game.Lay("1: 7d; 3: -6s Ad; 5: Ac; 7: -9h 9s");
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        // This must be read while the ace still lies here. Later, At("Ad") would give a point on
        // the ace, wherever that has gone, and not the spot that the player aimed at.
        var place = At("Ad");
        game.Hand.Tap(At("Ac"));
        var column = game.Views.GetPileData(PilesType.Table3);
        // The 6s is the only card of this column that lies face down, so the loop ends when the
        // ace has left and the 6s is turned up. The limit of 120 frames keeps the test from
        // hanging if that never happens.
        for (int frame = 0; frame < 120 && column.downCards.Count > 0; frame++)
            game.Frame();
        // After 6 frames the press still counts as meant for the ace and plays nothing. After 45
        // frames the same press plays the 6s to the 7d.
        game.Frame(framesAfterUncovering);
        Assert.Equal(after, After(PlayFrom));

        // A tap and a quick drag to the 7d must give the same result, since both begin with a
        // press on the place that the ace has left.
        void PlayFrom()
        {
            if (drags)
                game.Hand.Drag(place, At("7d"), frames: 4);
            else
                game.Hand.Tap(place);
        }
    }

    /// <summary>Quick play takes the 2 of clubs away from the 3 of diamonds, of which the player could see the upper edge all the time.</summary>
    [Theory]
    [InlineData(3), InlineData(15), InlineData(27)]
    public void A_click_on_the_edge_of_a_card_plays_it_also_when_the_one_above_has_just_left(int framesAfterLeaving)
    {
        game.Lay("1: 4s; 3: -Ks 3d 2c; 5: Ac; 7: -9h 9s");
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        // Read before the 2c leaves. Unlike a card that was face down, the 3d could be seen and
        // aimed at all the time, so a press on it counts even 3 frames after the 2c has gone.
        var edge = At("3d");
        game.Hand.Tap(At("Ac"));
        // Waits until the 2c no longer belongs to the third column, so that framesAfterLeaving
        // counts from that moment. The tap on the ace alone does not tell when that is.
        for (int frame = 0; frame < 120 && game.Card("2c").CurBelongPileType == PilesType.Table3; frame++)
            game.Frame();
        game.Frame(framesAfterLeaving);
        Assert.Equal("1: 4s 3d; 3: Ks; 7: -9h 9s; F1: Ac 2c", After(() => game.Hand.Tap(edge)));
    }

    /// <summary>Quick play takes the 2 of clubs out from under the finger, before or after that begins to move.</summary>
    [Theory, InlineData(6), InlineData(11)]
    public void A_card_that_leaves_by_itself_does_not_follow_the_hand_from_afar(int framesAfterMove)
    {
        game.Lay("1: Th; 2: 9s; 3: 2c; 7: -Kh 6c; F1: Ac");
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        var place = At("2c");
        game.Hand.Tap(At("9s"));
        // Both 6 and 11 frames are less than the 12 that quick play waits, so the 2c still lies in
        // its column when the finger comes down, and leaves during the 60 frames of the move.
        game.Frame(framesAfterMove);
        game.Hand.Press(place);
        game.Hand.Move(place - new Vector2(0, 300), frames: 60);
        // Read while the finger is still down: the 2c must have reached the foundation although
        // the hand has moved 300 away.
        Assert.Equal("1: Th 9s; 7: -Kh 6c; F1: Ac 2c", CardGame.Text);
        Assert.Equal("6 cards", game.WhatIsWrong()); // Otherwise it would tell the first one that does not lie right.
        game.Hand.Release();
    }

    /// <summary>Quick play looks for a card 0.2 seconds after the first move, and could take up the 4 of diamonds again.</summary>
    [Fact]
    public void A_card_that_comes_down_from_a_foundation_right_after_another_move_stays_there()
    {
        game.Lay("1: 3h; 2: 5s; 3: -Kd 2c; 7: -Kh 6c; F1: Ac; F2: Ad 2d 3d 4d; F3: As 2s; S: 9s 9h");
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        // This move starts the 0.2 seconds of quick play, and the tap on the 4d follows without
        // letting the table settle. The 3d on F2 could take the 4d back at once, so the text shows
        // whether it really stays on the 5s.
        game.Hand.Tap(At("2c"));
        Assert.Equal(
            "1: 3h; 2: 5s 4d; 3: Kd; 7: -Kh 6c; F1: Ac 2c; F2: Ad 2d 3d; F3: As 2s; S: -9s -9h",
            After(() => game.Hand.Tap(At("4d")))
        );
    }

    [Fact]
    public void Enter_plays_the_chosen_card_also_when_the_one_above_has_just_left()
    {
        game.Lay("1: 4s; 3: -Ks 3d 2c; 5: Ac; 7: -9h 9s");
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        game.Hand.Tap(At("Ac"));
        // The choice is set on the 3d while the 2c still covers it, and has to stay there when the
        // 2c leaves, as Enter plays the chosen card.
        Engine.Input.Choice.GoTo(game.Card("3d").CardView);
        for (int frame = 0; frame < 120 && game.Card("2c").CurBelongPileType == PilesType.Table3; frame++)
            game.Frame();
        game.Frame(15);
        Assert.Equal("1: 4s 3d; 3: Ks; 7: -9h 9s; F1: Ac 2c", After(() => game.Hand.Key(Key.Enter)));
    }

    [Theory]
    [InlineData("1: 9h; 7: -9c 9s; W: 2c", true)]
    [InlineData("1: 9h; 7: -9c 9s", false)]
    public void The_empty_stock_shows_its_arrow_while_cards_can_be_turned_over(string piles, bool isShown)
    {
        game.Lay(piles);
        // The place is found by a name that ends in the number of the pile type, and the arrow by
        // its position among the children, so a change to either breaks this test.
        var ground = RobotQueries.Find("PlaceHolder_" + (int)PilesType.Stock)!.Transform.Child(0);
        Assert.Equal(isShown, ground.Child(1).Object.ActiveSelf);
    }

    /// <summary>The third press turns the pile over if there were only two cards, and does nothing behind the panel that says that no move is left.</summary>
    [Theory]
    [InlineData("1: 9h; 7: -9c 9s; S: 2c 3c 4c 5c", "1: 9h; 7: -9c 9s; W: 5c 4c 3c; S: -2c")]
    [InlineData("1: 9h; 7: -9c 9s; S: 8c 3c", "1: 9h; 7: -9c 9s; S: -8c -3c")]
    [InlineData("1: 9h; 7: -9c 9s; S: 2c 3c", "1: 9h; 7: -9c 9s; W: 3c 2c")]
    public void Each_press_on_the_stock_turns_over_a_card_also_while_the_table_is_busy(string before, string after)
    {
        // Each case runs once on a free table and once on a busy one, with the same result
        // expected. The three waits of 12 frames make 0.6 seconds, which is less than the 800
        // milliseconds, so the presses must not depend on the table becoming free.
        foreach (int busyMilliseconds in (int[])[0, 800])
        {
            game.Lay(before);
            if (busyMilliseconds > 0)
                game.Table.StartCoolDownOperation(busyMilliseconds);
            for (int press = 0; press < 3; press++)
            {
                game.Hand.Tap(TableGame.StockOnScreen);
                game.Frame(12);
            }
            game.Frame(90);
            Assert.Equal(after, CardGame.Text);
            // The third case leaves this panel open, and the second pass would then begin behind
            // it.
            UIKit.ClosePanel(UICfg.GameLosePanel);
        }
    }

    /// <summary>A quick player looks for a card, and would otherwise see it disappear below others.</summary>
    [Fact]
    public void The_stock_turns_over_no_more_cards_when_the_player_stops_pressing()
    {
        game.Lay("1: 9h; 7: -9c 8s; S: 2c 3c 4c 5c 6c 7c 8c Tc Jc Qc Kc 2s 3s 4s");
        // The table is busy for the first 0.4 seconds, while the ten waits of 6 frames last a
        // whole second.
        game.Table.StartCoolDownOperation(400);
        for (int press = 0; press < 10; press++)
        {
            game.Hand.Tap(TableGame.StockOnScreen);
            game.Frame(6);
        }
        // Read at once, without settling: ten presses have already moved ten of the fourteen
        // cards, and none is left to follow later.
        Assert.Equal("1: 9h; 7: -9c 8s; W: 4s 3s 2s Kc Qc Jc Tc 8c 7c 6c; S: -2c -3c -4c -5c", CardGame.Text);
    }

    /// <summary>
    /// The clubs from 2 to 6 lie at the ends of columns 3 to 7, so each one that goes up makes room
    /// on F1 for the next. InRow is the moment when only the 2c has gone, which leaves columns 2
    /// and 3 empty and out of the text.
    /// </summary>
    const string BeforeRow =
            "1: -Ks Th; 2: 9s; 3: 2c; 4: 3c; 5: 4c; 6: 5c; 7: -Kh 6c; F1: Ac; F2: Ah 2h 3h 4h; F3: Ad 2d 3d 4d; S: -7s -8s",
        InRow = "1: -Ks Th 9s; 4: 3c; 5: 4c; 6: 5c; 7: -Kh 6c; F1: Ac 2c; F2: Ah 2h 3h 4h; F3: Ad 2d 3d 4d; S: -7s -8s";

    /// <summary>Moves the 9 of spades, after which the game collects the clubs one after the other.</summary>
    void BeginRow()
    {
        game.Lay(BeforeRow);
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = true;
        game.Hand.Tap(At("9s"));
        // This is just longer than the 0.2 seconds of quick play, so one club has gone up and the
        // others are still to come. The check below makes sure that the tests really start in the
        // middle of the row.
        game.Run(.3f);
        Assert.Equal(InRow, CardGame.Text);
    }

    /// <summary>While the game collects a row of cards, the player need not wait for its end.</summary>
    [Fact]
    public void A_press_hurries_the_cards_that_go_up_by_themselves_and_follows_them()
    {
        BeginRow();
        game.Hand.Tap(AtPlace("S"));
        game.Run(.1f);
        // After only 0.1 seconds all clubs must have changed their pile and the press must have
        // drawn the 8s. The cards may still be flying, so their places are checked after settling.
        Assert.Equal("1: -Ks Th 9s; 7: Kh; F1: Ac 2c 3c 4c 5c 6c; F2: Ah 2h 3h 4h; F3: Ad 2d 3d 4d; W: 8s; S: -7s", CardGame.Text);
        game.Settle();
        Assert.Equal("20 cards", game.WhatIsWrong()); // Otherwise it would tell the first one that does not lie right.
    }

    [Fact]
    public void An_undo_stops_the_cards_that_go_up_by_themselves()
    {
        BeginRow();
        CardGame.Send(new KlondikeAskUndoEvent());
        game.Frame(6);
        // No further club may go up while the undo is under way.
        Assert.Equal(InRow, CardGame.Text);
        game.Settle();
        // One undo takes back both the 2c, which went up by itself, and the 9s that the player
        // moved before it.
        Assert.Equal(BeforeRow, CardGame.Text);
    }

    [Fact]
    public void Without_a_place_it_shakes_with_all_that_lies_on_it()
    {
        game.Lay("1: 9h 8c 7h; 2: Kc");
        game.Hand.Tap(At("8c"));
        Assert.Equal((false, true, true), (game.Card("9h").IsShaking, game.Card("8c").IsShaking, game.Card("7h").IsShaking));
    }

    /// <summary>
    /// These pairs hold the limits between 0.3 and 0.45 seconds and between 25 and 40 on the
    /// screen. Each is tested while the other value is small.
    /// </summary>
    [Theory]
    [InlineData(.3f, 0, true)]
    [InlineData(.45f, 0, false)]
    [InlineData(.1f, 25, true)]
    [InlineData(.1f, 40, false)]
    public void A_tap_is_short_and_stays_where_it_is(float seconds, float way, bool isTap)
    {
        game.Lay("1: 9h 8c; F1: Ac; 3: 2c");
        game.Hand.Press(At("2c"));
        game.Hand.Move(At("2c") + new Vector2(way, 0));
        game.Run(seconds);
        game.Hand.Release();
        game.Settle();
        // Only a tap sends the 2c to the foundation. A longer or wider press is a drag that ends
        // close to where it began, so the card stays in its column.
        Assert.Equal(isTap, game.Card("2c").CurBelongPileType == PilesType.Foundation1);
    }

    [Fact]
    public void A_slow_frame_does_not_make_a_tap_long()
    {
        game.Lay("1: 9h; F1: Ac; 3: 2c");
        // One such frame is longer than the 0.45 seconds that are too long for a tap in the test
        // above, so the length of the frames must not count as the length of the press.
        game.ExtraFrameSeconds = .7f;
        game.Hand.Tap(At("2c"));
        // Set back first, so that the table settles with frames of the usual length.
        game.ExtraFrameSeconds = 0;
        game.Settle();
        Assert.Equal("1: 9h; F1: Ac 2c", CardGame.Text);
    }

    [Theory]
    [InlineData("1: 9h; 3: 8c 7h", "8c", "9h", 0, "1: 9h 8c 7h")]
    [InlineData("1: 9h; 2: 9d; 3: 8c", "8c", "9h", 200, "1: 9h; 2: 9d 8c")] // touches both: the nearer one
    [InlineData("1: Kh; 2: Qc; 3: Kd", "Qc", "Kd", 0, "1: Kh; 3: Kd Qc")]
    [InlineData("1: 9h; 3: 8c", "8c", "9h", 500, "1: 9h; 3: 8c")] // meets nothing
    [InlineData("1: 9s; 3: 8c", "8c", "9s", 0, "1: 9s; 3: 8c")] // does not fit
    [InlineData("1: Th; F1: Ah 2h; 3: 9s", "2h", "9s", 0, "1: Th; 3: 9s; F1: Ah 2h")]
    [InlineData("1: 3s; F1: Ah 2h", "2h", "3s", 0, "1: 3s 2h; F1: Ah")] // back from a foundation
    public void A_dropped_run_goes_where_it_touches(string piles, string card, string target, float beside, string after)
    {
        game.Lay(piles);
        Assert.Equal(
            after,
            After(() =>
            {
                game.Hand.Press(At(card));
                // The card is held at its upper edge and led to the upper edge of the target, so
                // with 0 beside it comes to lie exactly on the target.
                game.Hand.Move(At(target) + new Vector2(beside, 0), frames: 10);
                // The card lags behind the pointer, and these frames let it catch up before it is
                // dropped.
                game.Frame(30);
                game.Hand.Release();
            })
        );
    }

    [Theory]
    [InlineData("Kh", 0, true)]
    [InlineData("Jh", 0, true)]
    [InlineData("Ts", 40, true)]
    [InlineData("9d", -40, true)]
    [InlineData("Ts", 100, false)] // More than half of the card lies beside the column.
    public void A_card_may_be_dropped_anywhere_on_a_long_column(string target, float beside, bool isTaken)
    {
        // The 6c fits only on the 7d at the end, but is dropped on cards far above it. The column
        // is therefore judged as a whole, and not by the card that is touched.
        game.Lay("1: Kh Qc Jh Ts 9d 8s 7d; 5: 6c");
        game.Hand.Drag(At("6c"), At(target) + new Vector2(beside, 0), frames: 20);
        game.Settle();
        Assert.Equal(isTaken, game.Card("6c").CurBelongPileType == PilesType.Table1);
    }

    [Theory]
    [InlineData(20, "1: Kh Qs Jh Tc; 2: Ts 9h")] // It touches the 10 beside the column on which it lies.
    [InlineData(-20, "1: Kh Qs Jh Tc; 2: Ts 9h")]
    public void A_card_goes_to_the_column_on_which_it_lies(float beside, string after)
    {
        // The 9h fits on both tens, so the text shows which column was chosen.
        game.Lay("1: Kh Qs Jh Tc; 2: Ts; 5: 9h");
        Assert.Equal(after, After(() => game.Hand.Drag(At("9h"), At("Ts") + new Vector2(beside, 0), frames: 20)));
        // Laid again because the first drag has moved the 9h. Now it is dropped at the height of
        // the Qs, which does not take it, and must go to the Tc at the end of that column.
        game.Lay("1: Kh Qs Jh Tc; 2: Ts; 5: 9h");
        Assert.Equal("1: Kh Qs Jh Tc 9h; 2: Ts", After(() => game.Hand.Drag(At("9h"), At("Qs") + new Vector2(beside, 0), frames: 20)));
    }

    [Theory]
    [InlineData("Qh", "Kc", 240, "1: Kc Qh; 3: Kd")]
    [InlineData("Qh", "Kc", 420, "1: Kc; 3: Kd; 5: Qh")] // Far below, it was put down somewhere.
    [InlineData("Kd", "Kc", 240, "1: Kc; 3: Kd; 5: Qh")]
    public void A_card_may_be_let_go_just_under_the_end_of_a_column(string card, string end, float under, string after)
    {
        // The Qh fits on both kings, so it must go to the one above it. The Kd does not fit on the
        // Kc and returns however close it is.
        game.Lay("1: Kc; 3: Kd; 5: Qh");
        Assert.Equal(after, After(() => game.Hand.Drag(At(card), At(end) - new Vector2(0, under), frames: 20)));
    }

    /// <summary>The table moves when the window changes.</summary>
    [
        Theory,
        InlineData(900, 700, 1.4f, true),
        InlineData(900, 700, 1.6f, false),
        InlineData(1920, 1080, 1.4f, true),
        InlineData(1920, 1080, 1.6f, false)
    ]
    public void A_card_finds_the_column_above_it_also_after_a_resize(int width, int height, float cardsBelow, bool isTaken)
    {
        game.Lay("1: Kc; 3: Kd; 5: Qh");
        Engine.Resize(new(width, height));
        game.Settle();
        // Twice HalfCard is a whole card, so cardsBelow counts card heights in the space of the
        // table. A distance on the screen, such as the 240 used above, would mean something else
        // in another window size. The position is read after settling because the resize has moved
        // the cards.
        var under = game.Card("Kc").Transform.Position - new Vector3(0, cardsBelow * 2 * GameCardPosFunc.HalfCard, 0);
        game.Hand.Drag(TableGame.OnScreen(game.Card("Qh")), TableGame.OnScreen(under), frames: 20);
        game.Settle();
        Assert.Equal(isTaken, game.Card("Qh").CurBelongPileType == PilesType.Table1);
    }

    [Fact]
    public void A_card_that_is_let_go_just_under_a_column_goes_there_though_it_touches_the_next_one()
    {
        game.Lay("1: Ts; 2: Kh Qs Jh Tc; 5: 9h");
        // The 9h also fits on the Tc. It is let go 240 under the Ts and 20 towards the longer
        // second column, which reaches down to that height, and still has to go to the first.
        Assert.Equal("1: Ts 9h; 2: Kh Qs Jh Tc", After(() => game.Hand.Drag(At("9h"), At("Ts") + new Vector2(20, -240), frames: 20)));
    }

    [Theory, InlineData(0), InlineData(60)]
    public void An_ace_on_an_empty_place_stays_there_though_it_touches_the_card_below(float under)
    {
        // All other columns end in a red two that would take the ace, so whichever lies below F1
        // is a rival to the empty place.
        game.Lay("1: 2d; 2: 2d; 3: 2h; 4: 2h; 5: 2d; 6: 2h; 7: As");
        // The 70 makes up for holding the card at its upper edge. With 0 it lies exactly on the
        // place, with 60 that much lower.
        Assert.Contains("F1: As", After(() => game.Hand.Drag(At("As"), AtPlace("F1") + new Vector2(0, 70 - under), frames: 20)));
    }

    [Fact]
    public void A_king_may_be_let_go_just_under_an_empty_place()
    {
        game.Lay("1: 2c Kh; 3: 8c");
        // The hand holds the card 70 above its middle and stops 180 below the place, so the middle
        // of the card ends 250 below it.
        Assert.Equal("1: 2c; 3: 8c; 5: Kh", After(() => game.Hand.Drag(At("Kh"), AtPlace("5") - new Vector2(0, 180), frames: 20)));
    }

    [Theory, InlineData(-45, 30), InlineData(0, 30), InlineData(45, 30), InlineData(45, 200)]
    public void A_card_that_is_put_back_stays_in_its_column_although_it_touches_the_next_one(float beside, float under)
    {
        // The Kc would take the Qd as well, so touching the third column could wrongly count as a
        // move.
        game.Lay("1: Kh; 2: Ks Qd; 3: Kc");
        game.Hand.Press(At("Qd"));
        // The card is first pulled clear of its column and then brought back, so this is a real
        // drag and not a tap.
        game.Hand.Move(At("Qd") - new Vector2(0, 200), frames: 10);
        game.Hand.Move(At("Ks") + new Vector2(beside, -under), frames: 10);
        Assert.Equal("1: Kh; 2: Ks Qd; 3: Kc", After(game.Hand.Release));
    }

    /// <summary>Otherwise half suits would appear under the ranks as soon as a run is lifted.</summary>
    [Fact]
    public void A_run_in_the_hand_shows_the_same_as_at_rest()
    {
        game.Lay("1: 9h 8c 7h; 3: Kc");
        game.Hand.Press(At("9h"));
        game.Hand.Move(At("Kc") + new Vector2(200, -300), frames: 10);
        game.Frame(10);
        // Only the last card of the run is uncovered, so it alone may show the large picture, in
        // the hand as on the table.
        Assert.Equal(["7h"], new[] { "9h", "8c", "7h" }.Where(ShowsPicture));
    }

    bool ShowsPicture(string card) => game.Card(card).ctn_view.Find("img_face/img_bigSuit")!.Object.ActiveSelf;

    [Fact]
    public void The_cards_of_the_waste_show_the_same_while_the_next_one_comes()
    {
        game.Lay("W: 6h 2d Kd; S: 9c");
        game.Hand.Tap(At("9c"));
        for (int frame = 0; frame < 30; frame++)
        {
            // Checked after each single frame, because a picture that appears only for a moment is
            // also wrong.
            game.Frame();
            Assert.False(ShowsPicture("2d"));
        }
        Assert.False(ShowsPicture("Kd"));
    }

    [Fact]
    public void A_card_that_is_dropped_on_the_stock_flies_back()
    {
        game.Lay("W: 5c 3d; S: Kh");
        var home = game.Card("3d").Transform.Position;
        game.Hand.Drag(At("3d"), At("Kh"));
        game.Settle();
        // The place is compared and not the text, which would be the same if the card came to rest
        // beside its pile.
        Assert.Equal(home, game.Card("3d").Transform.Position);
    }

    /// <summary>The card lags behind the pointer, so it is still far away when a quick hand lets go.</summary>
    [Fact]
    public void A_quick_drag_ends_where_the_hand_lets_go()
    {
        game.Lay("1: 9h; 7: 8c 7h");
        // In 2 frames the card cannot catch up with the pointer, so the place where the hand lets
        // go must decide, and not where the card is seen.
        Assert.Equal("1: 9h 8c 7h", After(() => game.Hand.Drag(At("8c"), At("9h"), frames: 2)));
    }

    [Theory]
    [InlineData(2, true), InlineData(6, true), InlineData(12, true)]
    [InlineData(2, false), InlineData(6, false), InlineData(12, false)]
    public void A_drawn_card_can_be_taken_while_it_still_flies_to_the_waste(int framesAfterDraw, bool isDragged)
    {
        game.Lay("1: 9h; W: 2c; S: 3d 8c");
        // Read before the draw, when the next place of the waste is the one that the 8c will take.
        // Afterwards it would be the place of the card after that.
        var waste = AtPlace("W");
        game.Hand.Tap(TableGame.StockOnScreen);
        game.Frame(framesAfterDraw);
        // The 2c already rests in the waste, but the press has to take the 8c that is still on its
        // way there.
        Assert.Equal("1: 9h 8c; W: 2c; S: -3d", After(Play));

        void Play()
        {
            if (isDragged)
                game.Hand.Drag(waste, At("9h"), frames: 8);
            else
                game.Hand.Tap(waste);
        }
    }

    [Theory]
    [InlineData(1, 8), InlineData(9, 3)]
    public void A_run_can_be_laid_on_one_that_has_not_landed_yet(int framesBetween, int framesOfDrag)
    {
        game.Lay("1: Th; 3: 9c 8h 7c 6h; 5: 5c 4d");
        game.Hand.Drag(At("9c"), At("Th"), framesOfDrag);
        game.Frame(framesBetween);
        // The target is counted from the Th, which lies still, because the run with the 6h at its
        // end may still be flying. The 5c has to join that run all the same.
        Assert.Equal("1: Th 9c 8h 7c 6h 5c 4d", After(() => game.Hand.Drag(At("5c"), At("Th") - new Vector2(0, 270), framesOfDrag)));
    }

    /// <summary>It hovers for more than a second before it flies to the 10 of spades.</summary>
    [Theory]
    [InlineData(65), InlineData(95), InlineData(120)]
    public void A_card_that_the_wand_holds_up_takes_no_press_on_another_column(int framesAfterWand)
    {
        game.Lay("2: -2c -3c -4c 8s; 3: Kc; 5: Qh; 6: Ts; 7: Tc; S: 3s 9h 5s");
        // The wand fetches the 9h out of the middle of the stock. The shortest wait of 65 frames
        // is just over a second, when the card still hovers.
        GameDataController.instance.UseMagicWand(MoveType.MagicWand);
        game.Frame(framesAfterWand);
        // Both must come true: the tap plays the Qh to the Kc, and the 9h still reaches the Ts.
        Assert.Equal(
            "2: -2c -3c -4c 8s; 3: Kc Qh; 6: Ts 9h; 7: Tc; S: -3s -5s",
            After(() => game.Hand.Tap(TableGame.OnScreen(game.Card("Qh")) - new Vector2(20, 30)))
        );
    }

    [Fact]
    public void A_card_is_laid_on_the_nearer_of_two_also_while_that_one_is_in_the_air()
    {
        game.Lay("1: Ts 9h; 2: Tc; 3: 8c; 7: 9d");
        game.Hand.Tap(At("9d"));
        game.Frame(6);
        // The 8c fits on both nines. This is the point halfway between the 9h and the place where
        // the flying 9d will land, and the 20 added below brings the card nearer to the second
        // column. The 70 again makes up for holding it at the upper edge.
        var middle = (TableGame.OnScreen(game.Card("9h")) + TableGame.OnScreen(game.Views.LastPlace(PilesType.Table2))) / 2;
        Assert.Equal("1: Ts 9h; 2: Tc 9d 8c", After(() => game.Hand.Drag(At("8c"), middle + new Vector2(20, 70), frames: 5)));
    }

    [Theory]
    [InlineData(.15, "1: Kc Qh; 2: Js; 3: Td")]
    [InlineData(.3, "1: Kc Qh; 2: Js Td")]
    public void A_habitual_double_click_plays_one_card_and_two_quick_clicks_play_two(double secondsBetween, string after)
    {
        game.Lay("1: Kc; 2: Js; 3: Td Qh");
        var place = TableGame.OnScreen(game.Card("Qh")); // Td lies there as well.
        for (int click = 0; click < 2; click++)
        {
            // The events are added by hand because the test has to set their time and click count.
            // The second press comes at 7.15 or 7.3 seconds, and the frames run below, 9 or 18,
            // match that distance.
            Engine.Input.Add(new(InputKind.PointerDown, place, Clicks: click + 1, Seconds: 7 + click * secondsBetween));
            Engine.Input.Add(new(InputKind.PointerUp, place));
            game.Frame((int)(secondsBetween * 60));
        }
        game.Settle();
        Assert.Equal(after, CardGame.Text);
    }

    [Fact]
    public void The_card_below_a_tapped_one_can_be_grabbed_at_once()
    {
        game.Lay("1: Kc; 2: Js; 3: Td Qh");
        game.Hand.Tap(At("Qh"));
        game.Frame(15);
        // The press carries a click count of 2, as it follows the first so quickly. It must still
        // take hold of the Td, because the hand then moves on and does not just click.
        Engine.Input.Add(new(InputKind.PointerDown, At("Td"), Clicks: 2));
        game.Hand.Move(At("Js"), frames: 6);
        Assert.Equal("1: Kc Qh; 2: Js Td", After(game.Hand.Release));
    }

    [Fact]
    public void A_held_card_goes_home_when_the_window_loses_the_focus()
    {
        game.Lay("1: 9h; 3: 8c");
        game.Hand.Press(At("8c"));
        game.Hand.Move(At("9h"), frames: 20);
        // The 8c is held over the 9h, which would take it if the hand let go. Losing the focus
        // must therefore count as breaking off and not as a release.
        Assert.Equal("1: 9h; 3: 8c", After(static () => Engine.Input.Add(new(InputKind.FocusLost))));
    }

    [Fact]
    public void A_king_goes_to_a_free_place()
    {
        game.Lay("1: -2c Kh Qs; 3: 8c");
        Assert.Equal("1: 2c; 3: 8c; 5: Kh Qs", After(() => game.Hand.Drag(At("Kh"), AtPlace("5"), frames: 20)));
    }

    [Fact]
    public void The_stock_is_drawn_and_turned_over()
    {
        game.Lay("1: -5c 9h; 2: 8c; S: 2c 3c 4c");
        CardGame.Game.isDraw3 = true;
        Assert.Equal("1: -5c 9h; 2: 8c; W: 4c 3c 2c", After(Draw));
        // With the stock empty, the same tap turns the waste over, and the cards lie in their
        // first order again.
        Assert.Equal("1: -5c 9h; 2: 8c; S: -2c -3c -4c", After(Draw));
        // One undo brings back the whole waste, not a single card.
        Assert.Equal("1: -5c 9h; 2: 8c; W: 4c 3c 2c", After(() => CardGame.Send(new KlondikeAskUndoEvent())));

        void Draw() => game.Hand.Tap(AtPlace("S"));
    }

    /// <summary>All shadows of the cards that fly as one stack would together be black.</summary>
    [Fact]
    public void A_waste_that_is_turned_over_throws_one_shadow_for_each_card_that_is_seen()
    {
        game.Lay("1: 9h; W: 2c 3c 4c 5c 6c 7c 8c 9c");
        game.Run(1);
        game.Hand.Tap(AtPlace("S"));
        game.Frame(6);
        var cards = game.Views.GetPileData(PilesType.Stock).downCards;
        // The cards belong to the stock from the start of their flight. This makes sure that the
        // shadows are counted in the air and not after landing.
        Assert.All(cards, static card => Assert.True(card.IsMoving));
        // Of the eight cards only three could be seen in the waste, so the other five must have
        // their shadows covered.
        Assert.Equal(3, cards.Count(static card => !card.CardView.GetInChildren<CardShadow>()!.IsCovered));
    }

    /// <summary>A card of the first draw would otherwise fly above those of the second.</summary>
    [Fact]
    public void Quick_draws_lay_each_card_on_the_older_ones()
    {
        game.Lay("1: 9h; S: 2c 3c 4c 5c 6c 7c");
        CardGame.Game.isDraw3 = true;
        game.Hand.Tap(AtPlace("S"));
        game.Frame(6);
        game.Hand.Tap(AtPlace("S"));
        // The second draw follows the first after about 6 frames, so all six cards are in the air
        // together, which the checks below confirm.
        game.Frame(3);
        var waste = game.Views.GetPileData(PilesType.Waste).upCards;
        Assert.Equal(6, waste.Count);
        Assert.All(waste, static card => Assert.True(card.IsMoving));
        Assert.Single(waste, static card => card.Transform.Parent!.Object.Get<SortingGroup>() != null);
        // The empty act only lets the cards land and reads the piles: the second draw lies on the
        // first.
        Assert.Equal("1: 9h; W: 7c 6c 5c 4c 3c 2c", After(static () => { }));
    }

    [Fact]
    public void A_card_on_its_way_back_to_the_waste_flies_below_those_that_are_drawn_meanwhile()
    {
        game.Lay("1: 9h; W: 2c; S: 3c 4c 5c");
        CardGame.Game.isDraw3 = true;
        // No pile takes the 2c there, so it is on its way back when the stock is tapped.
        game.Hand.Drag(At("2c"), At("2c") - new Vector2(200, 900), frames: 5);
        game.Hand.Tap(AtPlace("S"));
        var waste = game.Views.GetPileData(PilesType.Waste).upCards;
        // Waits until the three drawn cards have joined the 2c in the waste, which makes four.
        for (int frame = 0; frame < 60 && waste.Count < 4; frame++)
            game.Frame();
        game.Frame();
        // The first card of the waste is the 2c. If it had already landed, the check of the order
        // in flight would prove nothing.
        Assert.True(waste[0].IsMoving);
        Assert.Single(waste, static card => card.Transform.Parent!.Object.Get<SortingGroup>() != null);
    }

    /// <summary>An undo waits until the cards have stopped moving, however fast the player is.</summary>
    [Fact]
    public void A_card_in_the_air_is_taken_back_when_it_has_landed_and_the_one_before_it_afterwards()
    {
        game.Lay("F1: Ac; 3: 3h 2c; 4: 9h; 5: 8c");
        // Called only to let the 8c land. The text it returns is not needed.
        After(() => game.Hand.Tap(At("8c")));
        game.Hand.Tap(At("2c"));
        game.Frame(4);
        CardGame.Send(new KlondikeAskUndoEvent());
        CardGame.Send(new KlondikeAskUndoEvent());
        // Neither undo has done anything yet, as the 2c is still in the air. Both must be
        // remembered, and they work in turn once it has landed: first the 2c goes back, then the
        // 8c.
        Assert.Equal("3: 3h; 4: 9h 8c; F1: Ac 2c", CardGame.Text);
        game.Settle();
        Assert.Equal("3: 3h 2c; 4: 9h; 5: 8c; F1: Ac", CardGame.Text);
    }

    [Fact]
    public void A_press_that_comes_while_the_table_is_busy_is_not_lost()
    {
        game.Lay("1: 9h; 3: 8c; 4: Th; 5: 9s; S: 2c 3c");
        game.Table.StartCoolDownOperation(300);
        game.Hand.Tap(At("9s"));
        game.Hand.Drag(At("8c"), At("9h"), frames: 2);
        game.Hand.Tap(AtPlace("S"));
        // Nothing may have moved yet, so the three actions together have to fit into the 300
        // milliseconds. Slower ones would make this check fail.
        Assert.Equal("1: 9h; 3: 8c; 4: Th; 5: 9s; S: -2c -3c", CardGame.Text);
        game.Settle();
        // All three were kept and carried out: the 9s, the 8c and the draw of the 3c.
        Assert.Equal("1: 9h 8c; 4: Th 9s; W: 3c; S: -2c", CardGame.Text);
    }

    /// <summary>The table becomes free while the player is pulling at the third card.</summary>
    [Fact]
    public void Quick_drags_that_have_waited_are_all_made_though_the_next_card_is_in_the_hand()
    {
        game.Lay("1: 9h; 2: Ts; 3: 8c; 4: Jd; 5: 7d; S: 2c");
        game.Table.StartCoolDownOperation(600);
        game.Hand.Drag(At("8c"), At("9h"), frames: 2);
        game.Hand.Drag(At("Ts"), At("Jd"), frames: 2);
        game.Hand.Press(At("7d"));
        // While the table is busy the 8c still lies in the third column, so the hand is led there
        // first.
        game.Hand.Move(At("8c"), frames: 4);
        game.Frame(60);
        // By now the 8c has gone to the 9h, so the same call gives another point, where the 7d
        // fits.
        game.Hand.Move(At("8c"), frames: 4);
        game.Hand.Release();
        game.Settle();
        Assert.Equal("1: 9h 8c 7d; 4: Jd Ts; S: -2c", CardGame.Text);
    }

    [Fact]
    public void A_card_that_a_task_counts_keeps_nobody_waiting_while_it_hops()
    {
        game.Lay("3: 2s; 7: -9h 9c; F1: As; S: 2c 3c");
        game.Table.klondikeCardController.JumpCardOrCardToken(game.Card("As"), cb: null, forToken: false);
        game.Hand.Tap(AtPlace("S"));
        game.Hand.Tap(At("2s"));
        // Read right after the taps, without settling: the draw and the 2s must not have waited
        // for the hopping ace, although the 2s lands on it.
        Assert.Equal("7: -9h 9c; F1: As 2s; W: 3c; S: -2c", CardGame.Text);
        game.Settle();
        Assert.Equal("6 cards", game.WhatIsWrong()); // Otherwise it would tell the first one that does not lie right.
    }

    [Fact]
    public void A_double_click_plays_one_card_but_draws_two()
    {
        game.Lay("1: Kc; 2: Js; W: Td Qh; S: 2c 3c 4c");
        // The Js would take the Td, so a second click that counted as a tap would show in the
        // text. On the stock below, both clicks count and draw the 4c and the 3c.
        Assert.Equal("1: Kc Qh; 2: Js; W: Td; S: -2c -3c -4c", After(() => game.Hand.DoubleClick(At("Qh"), framesBetween: 12)));
        Assert.Equal("1: Kc Qh; 2: Js; W: Td 4c 3c; S: -2c", After(() => game.Hand.DoubleClick(AtPlace("S"), framesBetween: 6)));
    }

    [Fact]
    public void The_choice_goes_along_with_the_top_of_the_waste()
    {
        game.Lay("1: 9h; 2: Td; 5: 9d; 7: 6s; W: 2c 5c Jh; S: 3s 5s");
        Engine.Input.Choice.GoTo(game.Card("Jh").CardView);
        // Space draws the 5s, which covers the chosen Jh, so the choice must move on to the new
        // top card.
        game.Hand.Key(Key.Space);
        game.Frame(6);
        Assert.True(Engine.Input.Choice.Is(game.Card("5s").CardView));
        game.Hand.Key(Key.Left);
        Assert.True(Engine.Input.Choice.Is(game.Card("9d").CardView));
        // The arrow has led the choice away. It is put back on the 5s, so that the undo, which
        // takes that card away, has to hand it to the Jh.
        Engine.Input.Choice.GoTo(game.Card("5s").CardView);
        game.Settle();
        CardGame.Send(new KlondikeAskUndoEvent());
        game.Settle();
        Assert.True(Engine.Input.Choice.Is(game.Card("Jh").CardView));
    }

    /// <summary>
    /// The choice keeps its height in the column where it can: from the 8c, second in its column,
    /// it goes to the 6h, also second. From the 4d, fourth in its column, it goes to the 8c, the
    /// last of a shorter one.
    /// </summary>
    [Theory]
    [InlineData("4d", Key.Left, "8c")]
    [InlineData("4d", Key.Right, "7d")]
    [InlineData("7d", Key.Right, "4s")] // The sixth column is empty.
    [InlineData("8c", Key.Right, "6h")]
    public void An_arrow_leads_to_the_next_column_however_long_it_is(string card, Key key, string next)
    {
        game.Lay("1: Ks Qd Js; 2: 9h; 3: 9d 8c; 4: 7c 6h 5c 4d; 5: 7d; 7: 4s 3d");
        var choice = Engine.Input.Choice;
        choice.GoTo(game.Card(card).CardView);
        game.Hand.Key(key);
        Assert.True(choice.Is(game.Card(next).CardView));
    }

    [Fact]
    public void An_arrow_goes_on_from_where_a_played_card_will_lie()
    {
        game.Lay("3: 5c; 4: 7s; 5: 9c; 6: Jd; 7: 6h");
        Engine.Input.Choice.GoTo(game.Card("5c").CardView);
        game.Hand.Key(Key.Enter);
        game.Frame(6);
        // The 5c is flying from the third column to the 6h in the seventh. Counted from there, two
        // steps to the left pass the Jd and reach the 9c. Counted from its old column they would
        // end elsewhere.
        game.Hand.Key(Key.Left);
        game.Hand.Key(Key.Left);
        Assert.True(Engine.Input.Choice.Is(game.Card("9c").CardView));
    }
}
