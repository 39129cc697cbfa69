/*
 * Turns the stored JSON into a game with an entry for every pile type, so that GameModel can index
 * piles without checking for missing keys.
 */
namespace Zanth;

/// <summary>Loads and validates the saved game. A corrupt save is set aside, and an empty game is returned.</summary>
static class SavedGame
{
    public static GameData Load(string key)
    {
        if (GameStorageTool.LoadJson<GameData?>(key, null) is not { } game)
            return GameData.WithoutCards();
        if (!IsValid(game))
        {
            GameStorageTool.SetAside(key, GameStorageTool.LoadString(key, ""), "piles or cards are missing");
            return GameData.WithoutCards();
        }
        // Piles absent from the save are added empty and loaded ones stay untouched; IsValid has
        // already ruled out a null dictionary.
        foreach (var pile in Enum.GetValues<PilesType>())
            game.cardsData.TryAdd(pile, new());
        return game;
    }

    static bool IsValid(GameData game) =>
        game is { cardsData: not null, operationQueue: not null }
        && !game.operationQueue.Contains(null!)
        && game.cardsData.Values.All(static pile =>
            pile is { upCards: not null, downCards: not null } && !pile.upCards.Contains(null!) && !pile.downCards.Contains(null!)
        );
}
