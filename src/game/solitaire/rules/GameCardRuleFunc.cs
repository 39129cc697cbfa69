using static Zanth.GameCardFunc;

namespace Zanth;

/// <summary>
/// The rule book. It reads piles and changes none. Cards are numbers, suit × 13 + value: two that are one value apart differ in
/// colour when their sum is even. <see cref="PileCardData.NoCard"/> fits nothing.
/// </summary>
public sealed partial class GameCardRuleFunc : ICanGetModel
{
    static readonly PerRun<GameCardRuleFunc> made = new(static () => new());
    public static GameCardRuleFunc instance => made.Value;

    GameCardRuleFunc() { }

    // ---- cards ----

    public bool IsAce(int data) => data % CardsOfSuit == (int)CardValue.Ace;

    public bool IsKing(int data) => data % CardsOfSuit == (int)CardValue.King;

    public bool IsCardDecrease(int first, int last) => !IsAce(first) && !IsKing(last) && first % CardsOfSuit == last % CardsOfSuit + 1;

    public bool IsCardDiffColor(int first, int last) => (first + last) % 2 == 0;

    public bool IsCardSameSuit(int first, int last) => first / CardsOfSuit == last / CardsOfSuit;

    /// <summary>The big card may go onto the small one on a foundation.</summary>
    public bool IsSameSuitIncrease(int small, int big) => IsCardSameSuit(small, big) && IsCardDecrease(big, small);

    /// <summary>The small card may go onto the big one on a table.</summary>
    public bool IsDiffColorDecrease(int big, int small) => IsCardDiffColor(big, small) && IsCardDecrease(big, small);

    /// <summary>A may go onto B on a table.</summary>
    public bool CanAConnectB(int cardAIndexId, int cardBIndexId) => IsDiffColorDecrease(cardBIndexId, cardAIndexId);

    // ---- piles ----

    public bool IsTablePile(PilesType pileType) => pileType.IsTable();

    public bool HasReadableUpCard(PilesType pileType, PileCardData? pileData) =>
        pileData is { upCards.Count: > 0 } && (pileType.IsTable() || pileType == PilesType.Waste);

    /// <summary>The pile has lost all its face-up cards: the next one is to be turned.</summary>
    public bool CanFlipTopCard(Dictionary<PilesType, PileCardData> datas, PilesType pilesTypeZanth) =>
        pilesTypeZanth.IsTable() && datas.TryGetValue(pilesTypeZanth, out var pile) && pile is { downCards.Count: > 0, upCards.Count: 0 };

    public bool IsPileHaveEnoughUpCardsToMove(Dictionary<PilesType, PileCardData> datas, PilesType pilesType, int count) =>
        datas.TryGetValue(pilesType, out var pile) && pile.GetUpCount() >= Math.Max(count, 1);

    public bool IsGameVictory(Dictionary<PilesType, PileCardData> datas) =>
        Piles.Foundations.Sum(pile => datas[pile].GetUpCount()) == CardCount;

    /// <summary>A pile that holds nothing but face-down cards takes none.</summary>
    bool TableTakes(PileCardData table, int card) =>
        table.GetTotalCount() == 0 ? IsKing(card) : IsDiffColorDecrease(table.GetUpLastCardIndexId(), card);

    bool FoundationTakes(PileCardData foundation, int card) =>
        foundation.GetTotalCount() == 0 ? IsAce(card) : IsSameSuitIncrease(foundation.GetUpLastCardIndexId(), card);

    /// <summary>The first that takes the card, or <see cref="PilesType.Unknown"/>.</summary>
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

    /// <summary>Whether the run on top of a pile may go to another one. The caller knows that it lies there.</summary>
    /// <param name="headCardId">Its lowest card.</param>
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

    /// <summary>Where a tapped card goes: to a foundation if it can, else to a table with all cards that lie on it.</summary>
    /// <param name="index">Its place among the pile's face-up cards.</param>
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
