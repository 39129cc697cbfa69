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
        && !game.operationQueue.Contains(null!)
        && game.cardsData.Values.All(static pile =>
            pile is { upCards: not null, downCards: not null } && !pile.upCards.Contains(null!) && !pile.downCards.Contains(null!)
        );
}
