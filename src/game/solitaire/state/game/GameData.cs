namespace Zanth;

/// <summary>The running game, as it is stored.</summary>
public sealed class GameData
{
    public Dictionary<PilesType, PileCardData> cardsData = [];

    /// <summary>The undo stack. The newest operation is last.</summary>
    public List<GameOperationData> operationQueue = [];
    public bool isVictory;

    /// <summary>The deal string; null before the first deal.</summary>
    public string? curLevelStr;

    /// <summary>The source of the deal: 1 when the server chose it, otherwise 0.</summary>
    public int levelType;

    /// <summary>Creates a game in which every pile exists and is empty.</summary>
    public static GameData WithoutCards()
    {
        var game = new GameData();
        foreach (var pile in Enum.GetValues<PilesType>())
            game.cardsData[pile] = new();
        return game;
    }

    /// <summary>Whether the deal has been won, lost or given up. Its cards are gone then.</summary>
    internal bool IsOver => isVictory || CardCount == 0;

    internal int CardCount => cardsData.Values.Sum(static pile => pile.GetTotalCount());

    /// <summary>Whether each of the 52 cards is in the piles exactly once.</summary>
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
