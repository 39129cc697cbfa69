using static Zanth.GameCardFunc;

namespace Zanth;

/// <summary>
/// The rules of Klondike. They read piles and never change them. A card is its index, suit × 13 + value; two cards that are one value apart
/// differ in colour when their sum is even. <see cref="PileCardData.NoCard"/> matches nothing.
/// </summary>
public sealed partial class GameCardRuleFunc : OncePerRun<GameCardRuleFunc>, ICanGetModel
{
    GameCardRuleFunc() { }

    // ---- cards ----

    public bool IsAce(int data) => data % CardsOfSuit == (int)CardValue.Ace;

    public bool IsKing(int data) => data % CardsOfSuit == (int)CardValue.King;

    public bool IsCardDecrease(int first, int last) => !IsAce(first) && !IsKing(last) && first % CardsOfSuit == last % CardsOfSuit + 1;

    public bool IsCardDiffColor(int first, int last) => (first + last) % 2 == 0;

    public bool IsCardSameSuit(int first, int last) => first / CardsOfSuit == last / CardsOfSuit;

    /// <summary>Whether the big card may go onto the small one on a foundation.</summary>
    public bool IsSameSuitIncrease(int small, int big) => IsCardSameSuit(small, big) && IsCardDecrease(big, small);

    /// <summary>Whether the small card may go onto the big one in the tableau.</summary>
    public bool IsDiffColorDecrease(int big, int small) => IsCardDiffColor(big, small) && IsCardDecrease(big, small);

    /// <summary>Whether card A may go onto card B in the tableau.</summary>
    public bool CanAConnectB(int cardAIndexId, int cardBIndexId) => IsDiffColorDecrease(cardBIndexId, cardAIndexId);

    // ---- piles ----

    [Unused]
    public bool IsTablePile(PilesType pileType) => pileType.IsTable();

    public bool HasReadableUpCard(PilesType pileType, PileCardData? pileData) =>
        pileData is { upCards.Count: > 0 } && (pileType.IsTable() || pileType == PilesType.Waste);

    /// <summary>Whether the column has only face-down cards left, so that its top card must be turned up.</summary>
    public bool CanFlipTopCard(Dictionary<PilesType, PileCardData> datas, PilesType pilesTypeZanth) =>
        pilesTypeZanth.IsTable() && datas.TryGetValue(pilesTypeZanth, out var pile) && pile is { downCards.Count: > 0, upCards.Count: 0 };

    [Unused]
    public bool IsPileHaveEnoughUpCardsToMove(Dictionary<PilesType, PileCardData> datas, PilesType pilesType, int count) =>
        datas.TryGetValue(pilesType, out var pile) && pile.GetUpCount() >= Math.Max(count, 1);

    public bool IsGameVictory(Dictionary<PilesType, PileCardData> datas) =>
        Piles.Foundations.Sum(pile => datas[pile].GetUpCount()) == CardCount;

    /// <summary>Whether the column accepts the card. A column with only face-down cards accepts none.</summary>
    bool TableTakes(PileCardData table, int card) =>
        table.GetTotalCount() == 0 ? IsKing(card) : IsDiffColorDecrease(table.GetUpLastCardIndexId(), card);

    bool FoundationTakes(PileCardData foundation, int card) =>
        foundation.GetTotalCount() == 0 ? IsAce(card) : IsSameSuitIncrease(foundation.GetUpLastCardIndexId(), card);

    /// <summary>Returns the first foundation that accepts the card, or <see cref="PilesType.Unknown"/>.</summary>
    PilesType FoundationFor(Dictionary<PilesType, PileCardData> datas, int card)
    {
        foreach (var foundation in Piles.Foundations)
            if (FoundationTakes(datas[foundation], card))
                return foundation;
        return PilesType.Unknown;
    }

    PilesType TableFor(Dictionary<PilesType, PileCardData> datas, int card)
    {
        foreach (var table in Piles.Tables)
            if (TableTakes(datas[table], card))
                return table;
        return PilesType.Unknown;
    }

    // ---- moves ----

    /// <summary>Whether a run may move from one pile to another. It does not check that the run lies on the source pile.</summary>
    /// <param name="headCardId">The index of the run's bottom card.</param>
    public bool CanMoveCards(Dictionary<PilesType, PileCardData> datas, PilesType fromType, PilesType toType, int headCardId, int length)
    {
        if (length < 1 || fromType == toType || !datas.ContainsKey(fromType) || !datas.TryGetValue(toType, out var target))
            return false;
        if (toType.IsTable())
            return TableTakes(target, headCardId);
        if (toType.IsFoundation())
            return length == 1 && FoundationTakes(target, headCardId);
        return (fromType, toType) is (PilesType.Stock, PilesType.Waste) or (PilesType.Waste, PilesType.Stock);
    }

    /// <summary>
    /// Returns the move for a tapped card: to a foundation if possible, otherwise to a column with all cards on top of it.
    /// </summary>
    /// <param name="index">The card's index among the pile's face-up cards.</param>
    public MoveCardsData? EasyClickHint(
        Dictionary<PilesType, PileCardData> datas,
        PilesType from,
        int index,
        CardData card,
        out bool hasClickHint
    )
    {
        hasClickHint = true;
        int above = datas[from].GetUpCount() - index;
        if (above == 1 && FoundationFor(datas, card.cardIndexId) is not PilesType.Unknown and var foundation)
            return new(from, foundation, card.cardIndexId, 1);
        if (TableFor(datas, card.cardIndexId) is not PilesType.Unknown and var table)
            return new(from, table, card.cardIndexId, above);
        hasClickHint = false;
        return null;
    }
}
