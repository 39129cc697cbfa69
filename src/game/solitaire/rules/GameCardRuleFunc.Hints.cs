namespace Zanth;

// Hints are moves that bring the game forward, the most useful kinds first.

partial class GameCardRuleFunc
{
    public List<HintData> GetAllHintData(Dictionary<PilesType, PileCardData> datas)
    {
        var hints = FindMoves(datas);
        if (hints.Count == 0 && !WillDrawUsefulCard(datas))
            hints = new ProgressFinder(this, datas).Run(); // A card that waits in vain goes back after all.
        if (hints.Count == 0 && datas[PilesType.Stock].GetTotalCount() + datas[PilesType.Waste].GetTotalCount() > 0)
            hints.Add(new(HintType.Draw));
        return hints;
    }

    bool WillDrawUsefulCard(Dictionary<PilesType, PileCardData> datas) =>
        CardsToDraw(datas).Any(card => CanStockMoveToFoundationOrTable(datas, card.cardIndexId));

    /// <summary>Returns the cards that come to the top of the waste in this pass through the stock and in the next.</summary>
    IEnumerable<CardData> CardsToDraw(Dictionary<PilesType, PileCardData> datas)
    {
        int drawn = this.GetModel<GameModel>().isDraw3 ? 3 : 1;
        return TurnedUp(datas[PilesType.Stock].downCards, drawn).Concat(TurnedUp(MakeNewStock(datas), drawn));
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
        var moves = new ProgressFinder(this, datas).Run();
        moves.RemoveAll(move => move.targetPileType.IsFoundation() && WaitsForCard(datas, move.fromPileType));
        return moves;
    }

    /// <summary>
    /// Whether the column ends with a card that the player has just brought down from a foundation, and another can still follow it there.
    /// Sending it back would lead him round in circles.
    /// </summary>
    bool WaitsForCard(Dictionary<PilesType, PileCardData> datas, PilesType column)
    {
        var game = this.GetModel<GameModel>();
        if (
            datas != game.mGameCardsData.cardsData
            || game.mGameCardsData.operationQueue.FindLast(last => last.fromPileType == column || last.targetPileType == column)
                is not { } latest
            || !latest.fromPileType.IsFoundation()
        )
            return false;
        int card = datas[column].GetUpLastCardIndexId();
        return Piles
            .Tables.SelectMany(pile => datas[pile].upCards.Take(1))
            .Concat(Piles.Foundations.Append(PilesType.Waste).SelectMany(pile => datas[pile].upCards.TakeLast(1)))
            .Concat(CardsToDraw(datas))
            .Any(follower => CanAConnectB(follower.cardIndexId, card));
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
