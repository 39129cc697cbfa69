using Zanth;

namespace Pelvane.Tests;

public sealed class PlacesTests : IDisposable
{
    readonly TableGame game = new();

    public void Dispose() => game.Dispose();

    string Heights(string card) => string.Join(" ", Around(card).Select(static view => Round(view.Transform.Position.Y)));
    string Columns(string card) => string.Join(" ", Around(card).Select(static view => Round(view.Transform.Position.X)));
    static string Round(float value) => MathF.Round(value, 3).ToString(System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>All cards of its pile, from the bottom.</summary>
    GameCard[] Around(string card)
    {
        var pile = game.Views.GetPileData(game.Card(card).CurBelongPileType);
        return [.. pile.downCards, .. pile.upCards];
    }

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
        Assert.Equal("2.755 2.63 2.505 2.38 1.88", Heights("9h"));
        Assert.Equal("1.14 1.14 1.14 1.58 2.02", Columns("6h"));
        Assert.Equal("-3.03 3.03", Columns("Ac") + " " + Columns("Ks"));

        Set(SetType.LargerNum, true);
        Assert.Equal("2.755 2.63 2.505 2.38 1.75", Heights("9h"));

        Set(SetType.RightHand, false);
        Assert.Equal("-2.02 -2.02 -2.02 -1.58 -1.14", Columns("6h"));
        Assert.Equal("3.03 -3.03", Columns("Ac") + " " + Columns("Ks"));
        Assert.Equal("3.03 3.03 3.03 3.03 3.03", Columns("9h"));
    }

    /// <summary>Under others, only what shows of a card is drawn.</summary>
    [Fact]
    public void Covered_cards_are_not_drawn()
    {
        game.Lay("1: 9h 8c; W: 2h 3h 4h 5h 6h; F1: Ac 2c 3c; S: Ks Kh Kd");
        Assert.Equal("3c 4h 5h 6h 8c 9h Kd", Drawn());
        game.Table.klondikeCardController.ShakeCard(game.Card("3c"));
        game.Frame(3);
        Assert.Equal("2c 3c 4h 5h 6h 8c 9h Kd", Drawn());

        string Drawn() => string.Join(" ", from card in game.Table.klondikeObjController.GetAllCurCards() where card.CardView.ActiveSelf orderby card.CardIndexId % 13, card.CardIndexId select Position.Name(card.CardIndexId));
    }
}
