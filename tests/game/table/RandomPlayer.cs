/*
 * Plays the table with gestures and requests drawn at random, one for each call of Act, which
 * returns a short text of what was done. Gestures go through the given Hand at the screen
 * positions of the card views, while undo, hint, wand and settings are sent as events. The table
 * is asked for anew at each use, because a caller may restart the game and so replace it.
 */
namespace Pelvane.Tests;

/// <summary>A random player that uses every gesture and button of the table.</summary>
sealed class RandomPlayer(Hand hand, Action<int> runFrames, Func<KlondikeLogicalController> table, int seed)
{
    /// <summary>
    /// The seed makes a run repeatable, as long as the table reacts in the same way.
    /// </summary>
    readonly Random chance = new(seed);

    public string Act()
    {
        // A case whose list is empty falls through to the next: a roll of 12 without a possible
        // move taps a card, and without a face-up card the stock.
        switch (chance.Next(100))
        {
            case < 30 when chance.Any(Moves.All()) is { } move:
                return Drag(move);
            case < 60 when chance.Any(UpCards()) is { } card:
                return Tap(card);
            case < 82:
                return TapStock();
            case < 98:
                return AskForAny();
            default:
                runFrames(chance.Next(60));
                return "waits";
        }
    }

    /// <summary>Asks for something that may have to wait, and then comes while the hand holds a card.</summary>
    string AskForAny() =>
        chance.Next(16) switch
        {
            < 8 => Ask(new KlondikeAskUndoEvent()),
            < 10 => Ask(new KlondikeAskHintEvent()),
            < 13 => Ask(new KlondikeAskUseMagicWandEvent(MoveType.MagicWand)),
            13 => Switch(SetType.RightHand),
            14 => Switch(SetType.LargerNum),
            _ => Switch(SetType.QuickPlay),
        };

    List<GameCard> UpCards() => [.. table().klondikePileController.GetAllPileData().Values.SelectMany(static pile => pile.upCards)];

    string Tap(GameCard card)
    {
        hand.Tap(TableGame.OnScreen(card));
        return "taps " + Position.Name(card.CardIndexId);
    }

    string Drag(MoveCardsData move)
    {
        var card = table().klondikeObjController.GetCurGameCardByCardId(GameCardFunc.instance.GetCardIdByCardIndexId(move.cardIndexId))!;
        // Both places are read before the press, since the card then follows the hand.
        var (from, to) = (TableGame.OnScreen(card), TableGame.OnScreen(table().klondikePileController.NextPlace(move.targetPile)));
        hand.Press(from);
        hand.Move(to, frames: chance.Next(2, 20));
        runFrames(chance.Next(15));
        // In one of four drags a request comes while the card is still held, before Release.
        string meanwhile = chance.Next(4) == 0 ? $" while {AskForAny()}" : "";
        runFrames(chance.Next(15));
        hand.Release();
        return $"drags {Position.Name(card.CardIndexId)} to {Position.Name(move.targetPile)}{meanwhile}";
    }

    string TapStock()
    {
        hand.Tap(TableGame.StockOnScreen);
        return "draws";
    }

    static string Ask<T>(T e)
    {
        CardGame.Send(e);
        return typeof(T).Name;
    }

    static string Switch(SetType setting)
    {
        var settings = CardGame.Model<UserModel>().userData.userSetData;
        // Flips the value, saves it and then tells the table, so that listeners find the new value
        // already stored.
        settings[setting] = !settings[setting];
        CardGame.Model<UserModel>().SaveUserData();
        CardGame.Send(new UserSettingChangeEvent(setting, settings[setting]));
        return $"{setting} {settings[setting]}";
    }
}
