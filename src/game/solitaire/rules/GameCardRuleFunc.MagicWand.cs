using static Zanth.GameCardFunc;

namespace Zanth;

// The magic wand fetches the card that helps most, wherever it lies.

partial class GameCardRuleFunc
{
    public UseMagicWandData GetUseMagicWandData(Dictionary<PilesType, PileCardData> datas)
    {
        var (card, to) = ForDeepestRun(datas) ?? ForKing(datas) ?? ForStockCard(datas) ?? NextOnFoundation(datas);
        foreach (var from in Piles.All)
        {
            if (from.IsFoundation())
                continue;
            if (datas[from].GetDownHaveThisCardIndexId(card, out int index))
                return new(success: true, from, to, isUpCard: false, index);
            if (datas[from].GetUpHaveThisCardIndexId(card, out index))
                return new(success: true, from, to, isUpCard: true, index);
        }
        return new(success: false, PilesType.Foundation1, to, isUpCard: true, 0);
    }

    /// <summary>Picks a card onto which the run that covers the most face-down cards can move.</summary>
    (int card, PilesType to)? ForDeepestRun(Dictionary<PilesType, PileCardData> datas)
    {
        (int, PilesType)? chosen = null;
        int deepest = 0;
        foreach (var pile in Piles.Tables)
        {
            int head = datas[pile].GetUpFirstCardIndexId(),
                depth = datas[pile].GetDownCount();
            if (depth <= deepest || head == PileCardData.NoCard || IsKing(head))
                continue;
            // The run can move onto the two cards of the other colour that are one higher. For a red run they are a club and a spade.
            int first = (1 - head / CardsOfSuit % 2) * CardsOfSuit + head % CardsOfSuit + 1;
            if (!GetHaveMatchCard(datas, first, first + 2 * CardsOfSuit, out var to, out int card))
                continue;
            chosen = (card, to);
            deepest = depth;
        }
        return chosen;
    }

    /// <summary>Finds the first column that takes one of the two cards, provided that the card still lies face down.</summary>
    public bool GetHaveMatchCard(Dictionary<PilesType, PileCardData> datas, int cardId1, int cardId2, out PilesType to, out int cardId)
    {
        foreach (var table in Piles.Tables)
        foreach (int card in (ReadOnlySpan<int>)[cardId1, cardId2])
        {
            if (!IsDiffColorDecrease(datas[table].GetUpLastCardIndexId(), card) || !GetDownCardHaveThis(datas, card))
                continue;
            to = table;
            cardId = card;
            return true;
        }
        to = PilesType.Foundation1;
        cardId = -1;
        return false;
    }

    public bool GetDownCardHaveThis(Dictionary<PilesType, PileCardData> datas, int cardId)
    {
        foreach (var pile in Piles.All)
            if (!pile.IsFoundation() && datas[pile].GetDownHaveThisCardIndexId(cardId, out _))
                return true;
        return false;
    }

    /// <summary>
    /// Picks a card that frees a column for a king which covers cards: a whole column can move onto the card, and the card onto another
    /// column.
    /// </summary>
    (int card, PilesType to)? ForKing(Dictionary<PilesType, PileCardData> datas)
    {
        if (!Piles.Tables.Any(pile => datas[pile].GetDownCount() > 0 && IsKing(datas[pile].GetUpFirstCardIndexId())))
            return null;
        foreach (var pile in Piles.Tables)
        foreach (var card in datas[pile].downCards)
        foreach (var column in Piles.Tables)
        {
            if (datas[column].GetDownCount() > 0 || !IsDiffColorDecrease(card.cardIndexId, datas[column].GetUpFirstCardIndexId()))
                continue;
            foreach (var to in Piles.Tables)
                if (to != column && IsDiffColorDecrease(datas[to].GetUpLastCardIndexId(), card.cardIndexId))
                    return (card.cardIndexId, to);
        }
        return null;
    }

    /// <summary>Picks a card that gives a stock or waste card a place in the tableau, so that a run can then move onto that card.</summary>
    (int card, PilesType to)? ForStockCard(Dictionary<PilesType, PileCardData> datas)
    {
        foreach (var pile in Piles.Tables)
        {
            if (datas[pile] is not { downCards.Count: > 0, upCards: [var head, ..] })
                continue;
            var wanted = datas[PilesType.Waste]
                .upCards.Concat(datas[PilesType.Stock].downCards)
                .FirstOrDefault(card => IsDiffColorDecrease(card.cardIndexId, head.cardIndexId));
            if (wanted == null || Piles.Tables.Any(table => IsDiffColorDecrease(datas[table].GetUpLastCardIndexId(), wanted.cardIndexId)))
                continue;
            var ground = Piles
                .Tables.SelectMany(table => datas[table].downCards)
                .LastOrDefault(card => IsDiffColorDecrease(card.cardIndexId, wanted.cardIndexId));
            if (ground == null)
                continue;
            foreach (var to in Piles.Tables)
                if (IsDiffColorDecrease(datas[to].GetUpLastCardIndexId(), ground.cardIndexId))
                    return (ground.cardIndexId, to);
        }
        return null;
    }

    (int card, PilesType to) NextOnFoundation(Dictionary<PilesType, PileCardData> datas)
    {
        Log.Info("Magic wand: the next card of a foundation");
        List<CardSuit> suits = [CardSuit.Club, CardSuit.Heart, CardSuit.Diamond, CardSuit.Spade];
        var empty = PilesType.Foundation1;
        var lowest = PilesType.Foundation1;
        int top = (int)CardValue.King;
        foreach (var foundation in Piles.Foundations)
        {
            int card = datas[foundation].GetUpLastCardIndexId();
            if (card == PileCardData.NoCard)
            {
                empty = foundation;
                continue;
            }
            suits.Remove((CardSuit)(card / CardsOfSuit));
            if (card % CardsOfSuit <= top % CardsOfSuit)
            {
                top = card;
                lowest = foundation;
            }
        }
        return suits is [var next, ..] ? ((int)next * CardsOfSuit, empty) : (top + 1, lowest);
    }
}
