namespace Zanth;

// A dead end is a position that cannot be won any more. Most positions have a move that makes progress, which is quick to see; only without
// one is the whole game searched.

partial class GameCardRuleFunc
{
    /// <param name="hasTask">Whether less than the whole game has to be won.</param>
    /// <returns>Found is false at a dead end. Steps is filled only when the sole way on takes cards back from the foundations.</returns>
    public (bool found, List<MoveStep> steps) HasValidStep(Dictionary<PilesType, PileCardData> datas, bool needDraw3, bool hasTask = false)
    {
        if (FindMoves(datas).Count > 0)
            return (true, []);

        int drawn = needDraw3 ? 3 : 1;
        var stock = datas[PilesType.Stock].downCards;
        for (int i = stock.Count - drawn; i > 0; i -= drawn)
            if (CanStockMoveToFoundationOrTable(datas, stock[i].cardIndexId))
                return (true, []);

        if (GetSmartHint(datas) is { Count: > 0 } plan)
            return (true, plan);

        if (TurnedUp(MakeNewStock(datas), drawn).Any(card => CanStockMoveToFoundationOrTable(datas, card.cardIndexId)))
            return (true, []);
        return FindWayOut(datas, needDraw3, hasTask) is { } way ? (true, way) : (false, []);
    }

    /// <summary>Returns the cards that come to the top of the waste in a pass through the stock.</summary>
    static IEnumerable<CardData> TurnedUp(List<CardData> stock, int drawn)
    {
        for (int i = stock.Count; i > 0; )
        {
            i = Math.Max(i - drawn, 0); // The last draw may have fewer cards.
            yield return stock[i];
        }
    }

    /// <summary>Whether the card could be played from the top of the waste.</summary>
    public bool CanStockMoveToFoundationOrTable(Dictionary<PilesType, PileCardData> datas, int stockData) =>
        FoundationFor(datas, stockData) != PilesType.Unknown || TableFor(datas, stockData) != PilesType.Unknown;

    /// <summary>Returns the stock as it will be after it has been drawn to its end and the waste is recycled.</summary>
    public List<CardData> MakeNewStock(Dictionary<PilesType, PileCardData> datas) =>
        [
            .. datas[PilesType.Stock].downCards,
            .. datas[PilesType.Waste].upCards.AsEnumerable().Reverse(),
            .. datas[PilesType.Waste].downCards.AsEnumerable().Reverse(),
        ];
}
