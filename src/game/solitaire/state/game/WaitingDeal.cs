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

    /// <summary>How far a hidden picture has come; see <see cref="StripUserData"/>.</summary>
    public List<int> clothsOff = [];
    public Dictionary<int, bool> itemsFound = [];
    public int magnifier;

    internal static bool AreValid<TKey>(Dictionary<TKey, WaitingDeal> deals)
        where TKey : notnull =>
        deals.Values.All(static deal =>
            deal
                is {
                    game: not null,
                    counts: not null,
                    operations: not null,
                    level: not null,
                    clothsOff: not null,
                    itemsFound: not null,
                    magnifier: >= StripConst.NoMagnifier and <= StripConst.PlusMagnifier,
                }
            && SavedGame.IsValid(deal.game)
        );
}
