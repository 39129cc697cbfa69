/*
 * Plans on a copy of the piles, so the caller's position stays as it is while cards are shifted.
 * Solve resets the copied state, the step list and the visited set, then starts a recursion that
 * first moves the cards the target depends on. Each placed card adds a step and updates the copy,
 * so the steps must be played in list order. The public lookups read that same copy and need a
 * Solve call first.
 */
namespace Zanth;

/// <summary>Plans how to move a card from its foundation back to the tableau, including the cards that must move first.</summary>
public sealed class MoveCardSolver
{
    Dictionary<PilesType, PileCardData> state = [];
    List<MoveStep> steps = [];
    readonly HashSet<int> visited = [];

    /// <returns>The steps; an empty list when there is no plan or the card is not on a foundation.</returns>
    public List<MoveStep> Solve(Dictionary<PilesType, PileCardData> currentState, CardData targetCard)
    {
        state = CloneState(currentState);
        steps = [];
        visited.Clear();
        if (MoveCardWithDependencies(targetCard))
            return steps;
        Log.Info("无法移动目标卡牌");
        // A failed search may already have added steps, so a new list is returned instead of the
        // partial plan.
        return [];
    }

    /// <summary>Copies the piles deeply. The copied cards keep only their suit and value.</summary>
    public Dictionary<PilesType, PileCardData> CloneState(Dictionary<PilesType, PileCardData> original) =>
        original.ToDictionary(
            static pile => pile.Key,
            static pile => new PileCardData { upCards = Clone(pile.Value.upCards), downCards = Clone(pile.Value.downCards) }
        );

    static List<CardData> Clone(List<CardData> cards) =>
        [.. cards.Select(static card => new CardData(GameCardFunc.instance.GetCardIdBySuitAndValue(card.suitValue, card.numValue)))];

    /// <summary>
    /// True also means that nothing needs moving, because the card is already off the foundations.
    /// The recursion ends because each call goes one value higher, at most up to a king.
    /// </summary>
    public bool MoveCardWithDependencies(CardData card)
    {
        if (visited.Contains(card.cardIndexId) || GetCardLocationInFoundation(card) is not (not PilesType.Unknown and var from))
            return true;
        // For a red four, the five of its suit goes first because it lies on top, then any
        // collected black five that could carry the four. One failure ends the plan.
        foreach (
            var first in Collected()
                .Where(other => other.suitValue == card.suitValue && other.numValue == card.numValue + 1)
                .Concat(Collected().Where(other => CanStack(other, card)))
        )
            if (!MoveCardWithDependencies(first))
                return false;
        foreach (var table in Piles.Tables)
        {
            if (!CanPlaceOnTable(state[table].upCards, card))
                continue;
            steps.Add(
                new()
                {
                    From = from,
                    To = table,
                    Card = card,
                }
            );
            state[table].upCards.Add(card);
            // Compares indexes because the target is the caller's object, not the copy held here.
            state[from].upCards.RemoveAll(other => other.cardIndexId == card.cardIndexId);
            visited.Add(card.cardIndexId);
            return true;
        }
        return false;
    }

    /// <summary>
    /// The array is a snapshot, so the recursion can remove cards from the piles while the caller's
    /// loop runs.
    /// </summary>
    CardData[] Collected() => [.. Piles.Foundations.SelectMany(foundation => state[foundation].upCards)];

    public PilesType GetCardLocationInFoundation(CardData card)
    {
        foreach (var foundation in Piles.Foundations)
            if (state[foundation].GetUpHaveThisCardIndexId(card.cardIndexId, out _))
                return foundation;
        return PilesType.Unknown;
    }

    [Unused]
    public bool IsCardInFoundation(CardData card) => GetCardLocationInFoundation(card) != PilesType.Unknown;

    public CardColor GetCardColor(CardData card) => GameCardFunc.instance.GetCardColor((CardSuit)card.suitValue);

    public bool CanPlaceOnTable(List<CardData> table, CardData newCard) =>
        table is [.., var top] ? CanStack(top, newCard) : newCard.numValue == (int)CardValue.King;

    bool CanStack(CardData lower, CardData upper) => lower.numValue == upper.numValue + 1 && GetCardColor(lower) != GetCardColor(upper);
}
