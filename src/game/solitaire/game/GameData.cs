namespace Zanth;

/// <summary>The running game, as it is stored.</summary>
public sealed class GameData
{
    public Dictionary<PilesType, PileCardData> cardsData = [];

    /// <summary>What can be undone, the newest last.</summary>
    public List<GameOperationData> operationQueue = [];
    public bool isVictory;

    /// <summary>The deal string; null before the first deal.</summary>
    public string? curLevelStr;

    /// <summary>1 when the server chose the deal.</summary>
    public int levelType;

    /// <summary>With every pile, all empty.</summary>
    public static GameData WithoutCards()
    {
        var game = new GameData();
        foreach (var pile in Enum.GetValues<PilesType>())
            game.cardsData[pile] = new();
        return game;
    }

    internal int CardCount => cardsData.Values.Sum(static pile => pile.GetTotalCount());

    /// <summary>All 52 cards lie on the table, none of them twice.</summary>
    internal bool HasWholeDeck()
    {
        var known = new HashSet<string>();
        foreach (var pile in cardsData.Values)
        foreach (var card in pile.downCards.Concat(pile.upCards))
            if (GameCardFunc.instance.GetCardIndexIdById(card.cardId) is < 0 or >= GameCardFunc.CardCount || !known.Add(card.cardId))
                return false;
        return known.Count == GameCardFunc.CardCount;
    }
}
