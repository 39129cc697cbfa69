namespace Zanth;

/// <summary>One pile of card views on the table, ordered like <see cref="PileCardData"/>.</summary>
public sealed class GamePileData
{
    public List<GameCard> upCards = [],
        downCards = [];

    [Unused]
    public GameCard? GetGameCardByCardIndexId(int indexId) => Find(upCards, indexId) ?? Find(downCards, indexId);

    static GameCard? Find(List<GameCard> cards, int indexId)
    {
        foreach (var card in cards)
            if (card.CardIndexId == indexId)
                return card;
        return null;
    }
}
