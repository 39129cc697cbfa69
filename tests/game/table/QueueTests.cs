/*
 * Sends taps, drags and undo requests at moments when the table cannot carry them out yet, and
 * then compares the resulting position as text. The table may be busy dealing, be held by name
 * through Hold, or still be moving the card before. The tests show both halves of the rule:
 * nothing changes while the table is busy, and afterwards the requests are done in the order in
 * which they came.
 */
namespace Pelvane.Tests;

/// <summary>Tests what becomes of a quick player's requests, which may come while the game lays cards.</summary>
public sealed class QueueTests : IDisposable
{
    readonly TableGame game = new();

    /// <summary>
    /// Moves that the game makes by itself would blur the expected positions. The field above is
    /// initialised before this body runs, so the game's models already exist.
    /// </summary>
    public QueueTests() => CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;

    public void Dispose() => game.Dispose();

    /// <summary>A press counts from the moment on at which it can only be meant for the table.</summary>
    [Fact]
    public void What_is_asked_for_while_the_cards_are_dealt_is_done_afterwards_in_order()
    {
        game.Settle();
        // Deal would wait until the cards lie; NewDeal with 0.7 seconds stops in the middle of
        // dealing.
        game.NewDeal();
        game.Run(.7f);
        string dealt = CardGame.Text;
        for (int press = 0; press < 3; press++)
            game.Hand.Tap(TableGame.StockOnScreen);
        CardGame.Send(new KlondikeAskUndoEvent());
        game.Hand.Tap(TableGame.StockOnScreen);
        CardGame.Send(new KlondikeAskUndoEvent());
        Assert.Equal(dealt, CardGame.Text);
        game.Settle();
        // Three draws, an undo, a draw and an undo leave 3 - 1 + 1 - 1 = 2 cards.
        Assert.Equal(2, CardGame.Cards[PilesType.Waste].upCards.Count);
        Assert.Equal("", game.WhatIsWrong());
    }

    /// <summary>The holder may take minutes, as the search in a picture does.</summary>
    [Fact]
    public void Requests_wait_as_long_as_somebody_holds_the_table()
    {
        game.Lay("1: 9h; 3: 8c; 4: Th; 5: 9s; S: 2c 3c");
        game.Table.Hold("a picture");
        game.Table.Hold("a question");
        game.Hand.Tap(TableGame.OnScreen(game.Card("9s")));
        game.Hand.Drag(TableGame.OnScreen(game.Card("8c")), TableGame.OnScreen(game.Card("9h")), frames: 4);
        game.Hand.Tap(TableGame.StockOnScreen);
        game.Run(60);
        // One of the two holders is left, so the table must still do nothing.
        game.Table.LetGo("a question");
        game.Run(1);
        Assert.Equal("1: 9h; 3: 8c; 4: Th; 5: 9s; S: -2c -3c", CardGame.Text);
        game.Table.LetGo("a picture");
        game.Settle();
        // All three requests were kept: 9s went to Th, 8c to 9h, and 3c was drawn.
        Assert.Equal("1: 9h 8c; 4: Th 9s; W: 3c; S: -2c", CardGame.Text);
    }

    [Theory, InlineData(2), InlineData(5), InlineData(12)]
    public void A_column_is_played_away_as_fast_as_hands_can(int framesBetween)
    {
        game.Lay("1: Kc; 4: 6d 5s 4d 3c 2h; F1: Ah; F2: Ac 2c; F3: Ad 2d 3d; F4: As 2s 3s 4s; S: Ks");
        // Each card covers the next, so a tap may come while the card above it is still flying to
        // its foundation.
        foreach (string card in (string[])["2h", "3c", "4d", "5s"])
        {
            game.Hand.Tap(TableGame.OnScreen(game.Card(card)));
            game.Frame(framesBetween);
        }
        game.Settle();
        Assert.Equal("1: Kc; 4: 6d; F1: Ah 2h; F2: Ac 2c 3c; F3: Ad 2d 3d 4d; F4: As 2s 3s 4s 5s; S: -Ks", CardGame.Text);
    }
}
