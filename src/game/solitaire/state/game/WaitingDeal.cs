namespace Zanth;

/// <summary>
/// A deal that the player has left for another kind of game. It waits with all that was counted in it, and goes on when the player returns to
/// its kind.
/// </summary>
public sealed class WaitingDeal
{
    public GameData game = GameData.WithoutCards();
    public bool isDraw3;
    public int score,
        moves,
        seconds,
        longestCombo,
        gems;
    public GameSingleLevelStatisticData counts = new();
    public List<KlondikeOperationRecord> operations = [];

    /// <summary>The record of the deal string, from which a replay deals.</summary>
    public LevelData level = new();

    /// <summary>The journey's level, and what continues have added to its limit. A level that has been passed meanwhile is not played again.</summary>
    public int journeyLevel,
        continues,
        timeContinues,
        moveContinues;

    internal static bool AreValid(Dictionary<GameMode, WaitingDeal> deals) =>
        deals.Values.All(static deal =>
            deal is { game: not null, counts: not null, operations: not null, level: not null } && SavedGame.IsValid(deal.game)
        );
}
