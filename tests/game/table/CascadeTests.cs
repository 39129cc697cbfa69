/*
 * Lays decided positions, starts the collection by an event or leaves it to quick play, and then
 * runs frames while the cards fly. The tests watch the number of cards on the foundations, the
 * victory events and the error count. They disturb the cascade with slow frames, resizes, holds
 * and a killed game, and expect it to end in a single win. Listeners are attached before the win
 * that they have to count.
 */
namespace Pelvane.Tests;

/// <summary>Tests the auto-collect, which moves the rest of a decided game to the foundations.</summary>
public sealed class CascadeTests : IDisposable
{
    /// <summary>
    /// All 52 cards lie face up in four runs from king to ace, so every ace is free at once and
    /// each card taken frees the next of its column.
    /// </summary>
    const string Decided = """
        1: Kc Qh Jc Th 9c 8h 7c 6h 5c 4h 3c 2h Ac; 2: Kh Qc Jh Tc 9h 8c 7h 6c 5h 4c 3h 2c Ah;
        3: Ks Qd Js Td 9s 8d 7s 6d 5s 4d 3s 2d As; 4: Kd Qs Jd Ts 9d 8s 7d 6s 5d 4s 3d 2s Ad
        """;

    readonly TableGame game = new(more: [.. TableGame.Plain(UICfg.GameNewResultPanel), .. ShowTests.Files]);

    public void Dispose() => game.Dispose();

    static void Collect() => CardGame.Send(new KlondikeStartAutoCollectionEvent());

    /// <summary>
    /// Reads the piles' data and not the pictures, so a card may count while it is still in flight.
    /// </summary>
    int OnFoundations => Piles.Foundations.Sum(pile => game.Views.GetPileData(pile).upCards.Count);

    static SceneObject Buttons => ((MainPanel)UIKit.GetPanel(UICfg.MainPanel)!).ctn_middle;

    /// <summary>The card that makes it possible grows to twice its size, and is then as wide as the columns beside it.</summary>
    [Theory, InlineData(PilesType.Table1), InlineData(PilesType.Table4), InlineData(PilesType.Table7)]
    public void The_last_card_that_is_turned_up_grows_within_the_window(PilesType column)
    {
        game.Lay("1: Kc; 4: Kh; 7: Ks");
        var card = game.Views.GetTargetBottomUpCard(column)!;
        game.Table.klondikeCardController.PlayCardVictoryAni(card, time: .3f, null);
        for (int frame = 0; frame < 30; frame++)
        {
            game.Frame();
            // Half the card's width in its own coordinates. ToWorldPoint applies the current
            // scale, so the two points follow the edges as the card grows.
            var half = new Vector3(card.Collider.Size.X / 2, 0, 0);
            Assert.InRange(TableGame.OnScreen(card.ctn_view.ToWorldPoint(-half)).X, -.1f, Engine.Screen.Size.X);
            Assert.InRange(TableGame.OnScreen(card.ctn_view.ToWorldPoint(half)).X, 0, Engine.Screen.Size.X + .1f);
        }
        game.Run(1);
        // A card near the window's edge may be shifted while it is large, and must end exactly in
        // its place.
        Assert.Equal(Vector3.Zero, card.ctn_view.LocalPosition);
    }

    /// <summary>Players without quick play collect when they like, also after they come back.</summary>
    [Fact]
    public void It_is_offered_to_those_who_come_back()
    {
        // This has to be set before the position is laid, or quick play could start the collection
        // by itself.
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;
        game.Lay(Decided);
        Assert.False(Buttons.ActiveInHierarchy);
        game.Run(5);
        Assert.False(game.Table.haveStartAutoCollecting.Value);
    }

    [Fact]
    public void Aces_go_first_and_the_last_king_wins_once()
    {
        game.Lay(Decided);
        var wins = CardGame.Listen<KlondikeGameVictoryEvent>();
        var order = new List<string>();
        Collect();
        // The second request must not start another cascade, which the single win at the end
        // confirms.
        Collect();
        // The count before a card's arrival tells its pile, since the cascade serves the four
        // foundations in turn. With 5 cards there, 5 % 4 = 1 picks the second foundation, where
        // the 2h is now on top.
        for (int frame = 0, before = 0; frame < 207; frame++, before = OnFoundations)
        {
            game.Frame();
            if (OnFoundations > before)
                order.Add(Position.Name(game.Views.GetPileData(Piles.Foundations[before % 4]).upCards[^1].CardIndexId));
        }
        Assert.Equal("Ac Ah As Ad 2c 2h 2s 2d", string.Join(" ", order.Take(8)));
        Assert.Equal((51, 0), (OnFoundations, wins.Count)); // the last one starts after 3.47 s
        game.Run(5);
        Assert.Equal((1, true, 0), (wins.Count, CardGame.Data.isVictory, game.Errors));
    }

    /// <summary>Several cards take off in one frame then.</summary>
    [Fact]
    public void Every_card_arrives_when_frames_are_slow()
    {
        game.Lay(Decided);
        var wins = CardGame.Listen<KlondikeGameVictoryEvent>();
        Collect();
        // If the 52nd card starts after 3.47 s, one starts about every .07 s. A frame of more than
        // .08 s therefore has to launch more than one at times.
        game.ExtraFrameSeconds = .08;
        game.Run(5);
        Assert.Equal((1, 52, 0), (wins.Count, OnFoundations, game.Errors));
    }

    [Fact]
    public void A_resize_between_upright_and_wide_takes_the_flying_cards_along()
    {
        game.Lay(Decided);
        var wins = CardGame.Listen<KlondikeGameVictoryEvent>();
        Collect();
        // Each round takes 1.1 s, so the third resize comes after 2.7 s, while the cascade is
        // still launching cards.
        foreach (var shape in (Vector2[])[new(1920, 1080), new(1080, 1920), new(1920, 1080)])
        {
            game.Run(.5f);
            Engine.Resize(shape);
            // Without a card in flight, the resize would test nothing.
            Assert.True(game.Table.HaveMovingCard());
            game.Run(.6f); // as long as a flight
            foreach (
                var (card, pile) in Piles.Foundations.SelectMany(pile => game.Views.GetPileData(pile).upCards.Select(card => (card, pile)))
            )
                if (!card.IsMoving)
                    Assert.Equal(
                        GameCardPosFunc.instance.GetCardPosByPileTypeAndCount(pile, 0, 0).X,
                        card.Transform.LocalPosition.X,
                        1e-4f
                    );
        }
        game.Run(5);
        Assert.Equal((1, 52, 0), (wins.Count, OnFoundations, game.Errors));
    }

    [Fact]
    public void Foundations_keep_their_suits()
    {
        // Clubs and hearts stay on the first and third foundations, where they have begun. Spades
        // and diamonds fill the gaps in between.
        game.Lay("F1: Ac; F3: Ah 2h; 1: As; 2: Ad; 3: 2c; 4: 2s");
        Assert.Equal([CardSuit.Club, CardSuit.Spade, CardSuit.Heart, CardSuit.Diamond], game.Views.GetCurAutoCollectionSuitOrder());
    }

    [Fact]
    public void It_waits_while_the_program_sleeps()
    {
        game.Lay(Decided);
        var wins = CardGame.Listen<KlondikeGameVictoryEvent>();
        Collect();
        game.Run(1);
        game.Table.Hold(this);
        // Two holders stop the table independently. When one lets go, the other must still keep
        // the cascade waiting.
        game.Table.Hold("a question");
        game.Table.LetGo("a question");
        game.Run(20);
        int collected = OnFoundations;
        // A cascade that ignored the hold would have collected all 52 cards within these 20
        // seconds.
        Assert.InRange(collected, 8, 20);
        Assert.False(CardGame.Data.isVictory);
        game.Table.LetGo(this);
        game.Run(1);
        Assert.InRange(OnFoundations, collected + 8, collected + 20);
        game.Run(5);
        Assert.Equal((1, 0), (wins.Count, game.Errors));
    }

    /// <summary>The auto-collect button may still be showing from before an undo.</summary>
    [Fact]
    public void It_does_not_begin_while_a_card_lies_face_down()
    {
        game.Lay("1: -Kc Qh");
        Collect();
        game.Run(1);
        Assert.False(game.Table.haveStartAutoCollecting.Value);
    }

    /// <summary>Quick play turns the last card up a moment before the cascade begins.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void It_goes_on_at_the_next_start(bool hasBegun)
    {
        game.Lay(Decided);
        if (hasBegun)
            Collect();
        // Two seconds are too short for the whole cascade, so the game is killed before its win.
        game.Run(2);
        game.Kill();
        // Attached after the kill, so that it counts the win of the restarted game.
        var wins = CardGame.Listen<KlondikeGameVictoryEvent>();
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Unknown, DealEntrance.HallPlay_NewDeal);
        game.Run(.5f);
        Assert.False(Buttons.ActiveInHierarchy);
        game.Run(7);
        Assert.Equal((1, true), (wins.Count, CardGame.Data.isVictory));
    }
}
