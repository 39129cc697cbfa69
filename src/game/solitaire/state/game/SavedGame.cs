namespace Zanth;

/// <summary>Loads and validates the saved game. Without a usable one, an empty game is returned.</summary>
static class SavedGame
{
    public static GameData Load(string key)
    {
        var game = GameStorageTool.LoadJson(key, GameData.WithoutCards(), IsValid);
        foreach (var pile in Enum.GetValues<PilesType>())
            game.cardsData.TryAdd(pile, new());
        return game;
    }

    internal static bool IsValid(GameData game) =>
        game is { cardsData: not null, operationQueue: not null }
        && game.cardsData.Values.All(static pile =>
            pile is { upCards: not null, downCards: not null } && pile.upCards.Concat(pile.downCards).All(IsValid)
        );

    /// <summary>The rules work with a card's numbers and its view with its id, so they must be of one card.</summary>
    static bool IsValid(CardData card) =>
        new CardData(card.cardId) is { cardIndexId: >= 0 and < GameCardFunc.CardCount } known
        && (card.cardIndexId, card.numValue, card.suitValue) == (known.cardIndexId, known.numValue, known.suitValue);
}
