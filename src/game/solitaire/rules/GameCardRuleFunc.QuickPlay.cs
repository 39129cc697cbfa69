using static Zanth.GameCardFunc;

namespace Zanth;

// These rules decide which moves the game makes automatically: auto-collect and quick play.

partial class GameCardRuleFunc
{
    /// <summary>Whether the game is decided, so that all remaining cards can be auto-collected.</summary>
    public bool CanAutoCollection(Dictionary<PilesType, PileCardData> datas, bool needDraw3)
    {
        foreach (var table in Piles.Tables)
            if (datas[table].GetDownCount() > 0)
                return false;
        return !needDraw3 || datas[PilesType.Stock].GetTotalCount() + datas[PilesType.Waste].GetTotalCount() < 2;
    }

    /// <summary>Finds a card that quick play can move to its foundation because the tableau no longer needs it.</summary>
    public bool CanQuickPlay(Dictionary<PilesType, PileCardData> datas, out PilesType from, out PilesType to, out int cardId)
    {
        from = PilesType.Stock;
        to = PilesType.Stock;
        cardId = 0;
        foreach (var pile in Piles.All)
        {
            if (!HasReadableUpCard(pile, datas[pile]))
                continue;
            from = pile;
            cardId = datas[pile].GetUpLastCardIndexId();
            foreach (var foundation in Piles.Foundations)
            {
                to = foundation;
                if (FoundationTakes(datas[foundation], cardId) && IsSafe(datas, datas[pile], cardId))
                    return true;
            }
        }
        return false;
    }

    bool IsSafe(Dictionary<PilesType, PileCardData> datas, PileCardData from, int card)
    {
        int value = card % CardsOfSuit,
            suit = card / CardsOfSuit;
        if (value <= (int)CardValue.Two)
            return true;
        if (from is { upCards.Count: 1, downCards.Count: > 0 })
        {
            Log.Info("触发条件1快速收牌");
            return true;
        }
        // The card is safe once the cards that could be placed on it can go to their own foundations.
        if (!IsCollected(datas, (suit + 1) % 4 * CardsOfSuit + value - 2) || !IsCollected(datas, (suit + 3) % 4 * CardsOfSuit + value - 2))
            return false;
        Log.Info("触发异色减2快速收牌");
        return true;
    }

    static bool IsCollected(Dictionary<PilesType, PileCardData> datas, int card)
    {
        foreach (var foundation in Piles.Foundations)
            if (datas[foundation].GetUpHaveThisCardIndexId(card, out _))
                return true;
        return false;
    }

    [Unused]
    public bool GetThisListHaveKey(List<CardData> list, int id) => list.Exists(card => card.cardIndexId == id);
}
