/*
 * Checks where the table puts its cards, which of them it draws and how buttons over it make room.
 * Each test lays a position, changes settings through Set and then reads positions from the card
 * views, not from the game's data. Heights and Columns give world coordinates as text, from the
 * bottom card of a pile to its top one, while the tests of long columns use screen pixels or the
 * king's own units. Tests that resize the window do so through Engine.Resize and let the table
 * settle before they measure.
 */
namespace Pelvane.Tests;

public sealed class PlacesTests : IDisposable
{
    readonly TableGame game = new();

    public void Dispose() => game.Dispose();

    string Heights(string card) => string.Join(" ", Around(card).Select(static view => Round(view.Transform.Position.Y)));

    string Columns(string card) => string.Join(" ", Around(card).Select(static view => Round(view.Transform.Position.X)));

    /// <summary>
    /// The invariant culture keeps the decimal point whatever the language of the machine, as the
    /// expected texts need it.
    /// </summary>
    static string Round(float value) => MathF.Round(value, 3).ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>Returns all cards of the pile that holds the given card, from the bottom up.</summary>
    GameCard[] Around(string card)
    {
        var pile = game.Views.GetPileData(game.Card(card).CurBelongPileType);
        return [.. pile.downCards, .. pile.upCards];
    }

    /// <summary>
    /// Changing the stored value alone does not tell the table, so the event follows it, and then
    /// the cards get time to move to their new places.
    /// </summary>
    void Set(SetType setting, bool on)
    {
        CardGame.Model<UserModel>().userData.userSetData[setting] = on;
        CardGame.Send(new HostGameFramework.Runtime.UserSettingChangeEvent(setting, on));
        game.Settle();
    }

    [Fact]
    public void Cards_lie_in_steps_and_fans_for_both_hands()
    {
        game.Lay("1: -2c -3c -4c 9h 8c; W: 2h 3h 4h 5h 6h; F1: Ac; S: Ks");
        Set(SetType.LargerNum, false);
        // A face-down card takes a step of 0.125 and a face-up one 0.5, as from 2.38 to 1.88.
        // Larger figures widen the latter to 0.63.
        Assert.Equal("2.755 2.63 2.505 2.38 1.88", Heights("9h"));
        // Only the top three cards of the waste are spread, 0.44 apart; those below lie under the
        // third from the top.
        Assert.Equal("1.14 1.14 1.14 1.58 2.02", Columns("6h"));
        Assert.Equal("-3.03 3.03", Columns("Ac") + " " + Columns("Ks"));

        Set(SetType.LargerNum, true);
        Assert.Equal("2.755 2.63 2.505 2.38 1.75", Heights("9h"));

        Set(SetType.RightHand, false);
        // The fan moves to the other side but is not mirrored: its top card is still the rightmost
        // one, at -1.14.
        Assert.Equal("-2.02 -2.02 -2.02 -1.58 -1.14", Columns("6h"));
        Assert.Equal("3.03 -3.03", Columns("Ac") + " " + Columns("Ks"));
        Assert.Equal("3.03 3.03 3.03 3.03 3.03", Columns("9h"));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_button_over_the_table_gives_way_to_the_column_that_grows_down_to_it(bool isRightHand)
    {
        var canvas = TestWorld.Canvas();
        SceneObject[] buttons =
        [
            TestWorld.Box(canvas, "left", new(96, 320), new(116, 116)),
            TestWorld.Box(canvas, "right", new(984, 320), new(116, 116)),
        ];
        foreach (var button in buttons)
            button.Add<GivesWayToCards>();
        Set(SetType.RightHand, isRightHand);
        game.Lay("1: Kh Qc Jh Tc 9h 8c 7h 6c 5h 4c 3h 2c; 7: Ks");
        // The first column is the long one and lies on the left for right-handed players, so the
        // left button lets touches through; for left-handed ones it is the other way round. The
        // lone king in the last column disturbs no button.
        Assert.Equal([!isRightHand, isRightHand], buttons.Select(static button => button.Get<CanvasGroup>()!.TakesHits));

        Engine.Resize(new(1920, 1080)); // The buttons stand beside a wide table.
        game.Settle();
        Assert.All(buttons, static button => Assert.True(button.Get<CanvasGroup>()!.TakesHits));
    }

    /// <summary>Every card's corner index stays visible, and no button covers the last card.</summary>
    [Theory]
    [InlineData(true, GameMode.Normal)]
    [InlineData(false, GameMode.Normal)]
    [InlineData(true, GameMode.PushMap)]
    public void A_long_column_ends_above_the_tools(bool larger, GameMode mode)
    {
        // Quick play could put the ace up by itself and shorten the column before it is measured.
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;
        game.Lay("7: -2c -4c -6s -7s -8c -9c Ks Qh Jc Td 9s 8h 7c 6d 5s 4h 3c 2d As; 2: 2h", mode);
        Set(SetType.LargerNum, larger);
        float[] heights = [.. Around("As").Select(static card => TableGame.OnScreen(card).Y)];
        // Taking half the card's height of 223 from its centre gives the lower edge of the last
        // card, in pixels from the bottom of the screen.
        Assert.InRange(heights[^1] - 223 / 2f, 200, 250);
        // Six cards are face down, so index 6 is the king. These are the twelve steps between
        // face-up cards; the next line checks the six steps below them, the last of which leads to
        // the king.
        Assert.All(heights.Skip(6).Zip(heights.Skip(7)), static pair => Assert.InRange(pair.First - pair.Second, 62, 95));
        Assert.All(heights.Take(6).Zip(heights.Skip(1)), static pair => Assert.InRange(pair.First - pair.Second, 16, 19));

        game.Hand.Drag(TableGame.OnScreen(game.Card("As")), TableGame.OnScreen(game.Card("2h")), frames: 20);
        game.Settle();
        Assert.Equal(PilesType.Table2, game.Card("As").CurBelongPileType);
        // Index 7 is the queen. With larger figures the column was squeezed, so she must sink by
        // more than a pixel once the ace has left; with normal ones she must not.
        Assert.Equal(larger, TableGame.OnScreen(game.Card("Qh")).Y < heights[7] - 1); // the others have room again
    }

    [Theory]
    [InlineData("img_num", false)]
    [InlineData("img_largerNum", true)]
    public void The_longest_column_of_a_wide_window_shows_whole_ranks(string rank, bool larger)
    {
        Engine.Resize(new(1280, 720));
        CardGame.Model<UserModel>().userData.userSetData[SetType.QuickPlay] = false;
        game.Lay("7: -2c -4c -6s -7s -8c -9c Ks Qh Jc Td 9s 8h 7c 6d 5s 4h 3c 2d As; 2: 2h");
        Set(SetType.LargerNum, larger);
        var (king, queen) = (game.Card("Ks").Transform, game.Card("Qh").Transform);
        // Inactive parts are searched too, so the figure is found whichever of the two is switched
        // on.
        var figure = king.Object.GetAllInChildren<SpriteRenderer>(inactive: true).First(part => part.Name == rank);
        // Both values are heights in the king's own units. The figure's lower edge is its centre
        // less half its scaled height, and the next card's upper edge is the queen's centre plus
        // half a card, 223 / 200 = 1.115.
        float lowerEdge =
                figure.Transform.LocalPosition.Y - figure.Sprite!.Height / figure.Sprite.PixelsPerUnit / 2 * figure.Transform.LocalScale.Y,
            nextCard = (queen.LocalPosition.Y - king.LocalPosition.Y) / king.LocalScale.Y + 223 / 200f;
        // The figure must end above the next card, with 0.001 for rounding, but by no more than
        // 0.3, so that the column wastes no room.
        Assert.InRange(lowerEdge, nextCard - .001f, nextCard + .3f);
    }

    /// <summary>Cards that are fully covered by others are not drawn.</summary>
    [Fact]
    public void Covered_cards_are_not_drawn()
    {
        game.Lay("1: 9h 8c; W: 2h 3h 4h 5h 6h; F1: Ac 2c 3c; S: Ks Kh Kd");
        Assert.Equal("3c 4h 5h 6h 8c 9h Kd", Drawn());
        // A shaking card bares the one below it, so 2c has to be drawn as well, while Ac stays
        // hidden under 2c.
        game.Table.klondikeCardController.ShakeCard(game.Card("3c"));
        game.Frame(3);
        Assert.Equal("2c 3c 4h 5h 6h 8c 9h Kd", Drawn());

        // Sorted by rank and then by suit, so the text does not depend on the order in which the
        // table lists its cards.
        string Drawn() =>
            string.Join(
                " ",
                from card in game.Table.klondikeObjController.GetAllCurCards()
                where card.CardView.ActiveSelf
                orderby card.CardIndexId % 13, card.CardIndexId
                select Position.Name(card.CardIndexId)
            );
    }
}
