namespace Zanth;

// Hints are moves that bring the game forward, the most useful kinds first.

partial class GameCardRuleFunc
{
    public List<HintData> GetAllHintData(Dictionary<PilesType, PileCardData> datas)
    {
        var hints = FindMoves(datas);
        if (hints.Count == 0 && datas[PilesType.Stock].GetTotalCount() + datas[PilesType.Waste].GetTotalCount() > 0)
            hints.Add(new(HintType.Draw));
        return hints;
    }

    /// <returns>One hint, if there is any.</returns>
    public List<HintData> GetRandomHintData(Dictionary<PilesType, PileCardData> datas)
    {
        var all = GetAllHintData(datas);
        return all.Count <= 1 ? all : [all.GetRandomOne()];
    }

    /// <summary>Returns a hint for the waste's top card, but only after a pass through the stock without a useful move.</summary>
    public List<HintData> GetWasteHintDatas(Dictionary<PilesType, PileCardData> datas)
    {
        if (
            !this.GetModel<GameModel>().isFlopOnce.Value
            || !datas.TryGetValue(PilesType.Waste, out var waste)
            || !datas.TryGetValue(PilesType.Stock, out var stock)
        )
            return [];
        if (stock.GetTotalCount() + waste.GetTotalCount() <= 2 || waste.GetUpCount() == 0)
            return [];
        int card = waste.GetUpLastCardIndexId();
        var target = TableFor(datas, card) is not PilesType.Unknown and var table ? table : FoundationFor(datas, card);
        return target == PilesType.Unknown ? [] : [new(HintType.Move, PilesType.Waste, target)];
    }

    /// <summary>Returns all moves that make progress, the most useful first.</summary>
    List<HintData> FindMoves(Dictionary<PilesType, PileCardData> datas)
    {
        List<HintData> moves = [],
            toFoundations = [];
        bool broughtDown = false; // One hint that takes a card from a foundation is enough.

        foreach (var from in Piles.Tables)
            if (!PlaysToFoundation(from) && datas[from] is { downCards.Count: > 0, upCards.Count: > 0 } pile)
                FindTable(from, pile.GetUpFirstCardIndexId(), pile.GetUpCount());
        PlaysToFoundation(PilesType.Waste);

        foreach (var from in Piles.Tables)
            if (
                datas[from] is { downCards.Count: 0, upCards.Count: > 0 } pile
                && !IsKing(pile.GetUpFirstCardIndexId())
                && FoundationFor(datas, pile.GetUpLastCardIndexId()) == PilesType.Unknown
            )
                MoveOnto(from, pile.GetUpFirstCardIndexId(), pile.GetUpCount());

        moves.AddRange(toFoundations);

        int waste = datas[PilesType.Waste].GetUpLastCardIndexId();
        if (waste != PileCardData.NoCard && FoundationFor(datas, waste) == PilesType.Unknown)
            FindTable(PilesType.Waste, waste, 1);

        foreach (var foundation in Piles.Foundations)
            if (datas[foundation].GetUpLastCardIndexId() is not PileCardData.NoCard and var top && !IsKing(top))
                Uncover(top + 1);
        return moves;

        bool PlaysToFoundation(PilesType from)
        {
            int card = datas[from].GetUpLastCardIndexId();
            if (card == PileCardData.NoCard || FoundationFor(datas, card) is not (not PilesType.Unknown and var to))
                return false;
            toFoundations.Add(new(HintType.Move, from, to));
            return true;
        }

        // This finds a column for the run, or a foundation card that can move to a column so that the run can follow it.
        void FindTable(PilesType from, int card, int count)
        {
            foreach (var table in Piles.Tables)
            {
                if (table == from)
                    continue;
                if (TableTakes(datas[table], card))
                {
                    moves.Add(new(HintType.Move, from, table, count));
                    return;
                }
                if (broughtDown)
                    return;
                foreach (var foundation in Piles.Foundations)
                {
                    int bridge = datas[foundation].GetUpLastCardIndexId();
                    if (!IsDiffColorDecrease(bridge, card) || !IsDiffColorDecrease(datas[table].GetUpLastCardIndexId(), bridge))
                        continue;
                    moves.Add(new(HintType.Move, foundation, table));
                    broughtDown = true;
                    break;
                }
            }
        }

        // This finds a column whose top card takes the run. Empty columns are skipped.
        void MoveOnto(PilesType from, int card, int count)
        {
            foreach (var table in Piles.Tables)
            {
                if (table == from || !IsDiffColorDecrease(datas[table].GetUpLastCardIndexId(), card))
                    continue;
                moves.Add(new(HintType.Move, from, table, count));
                return;
            }
        }

        // This finds a move for the cards that cover the card which a foundation needs next.
        void Uncover(int wanted)
        {
            foreach (var from in Piles.Tables)
            {
                var cards = datas[from].upCards;
                if (!datas[from].GetUpHaveThisCardIndexId(wanted, out int index) || index == cards.Count - 1)
                    continue;
                MoveOnto(from, cards[index + 1].cardIndexId, cards.Count - index - 1);
                return;
            }
        }
    }

    /// <summary>Plans moves from the foundations to the tableau that let a run uncover the face-down cards below it.</summary>
    public List<MoveStep> GetSmartHint(Dictionary<PilesType, PileCardData> originalData)
    {
        foreach (var from in Piles.Tables)
        {
            if (originalData[from] is not { downCards.Count: > 0, upCards: [var head, ..] })
                continue;
            foreach (var foundation in Piles.Foundations)
            foreach (var bridge in originalData[foundation].upCards)
            {
                if (
                    !CanAConnectB(head.cardIndexId, bridge.cardIndexId)
                    || new MoveCardSolver().Solve(originalData, bridge) is not { Count: > 0 } plan
                )
                    continue;
                plan.Add(
                    new()
                    {
                        Card = new(head.cardId),
                        From = from,
                        To = plan[^1].To,
                    }
                );
                foreach (var step in plan)
                    Log.Info(step.ToString());
                return plan;
            }
        }
        return [];
    }
}
