namespace Zanth.Block;

/// <summary>Deals the sets of pieces: it settles the combo, draws a strategy, runs it and puts the pieces into the model.</summary>
public sealed class RefreshBlockContext(BlockModel model)
{
    readonly IRefreshBlockBoardStrategy[] strategies =
    [
        new NormalRefreshBlockBoardStrategy(model),
        new MiddleRefreshBlockBoardStrategy(model),
        new HardRefreshBlockBoardStrategy(model),
    ];

    /// <summary>Deals a set that a strategy chooses.</summary>
    /// <returns>The index of that strategy.</returns>
    public int RefreshBlockBoard(BlockParam param)
    {
        EndUnusedCombo();
        int index = SetRefreshBlockBoardStrategy(param);
        var strategy = strategies[index];
        strategy.SetBlockBoardCount(model.CurBlockLevelData.PiecesPerSet);
        strategy.ExecuteBlockBoardStrategy();
        Offer(strategy.GetBlockBoardTypes().Select(model.CreateBlockBoardInfo));
        return index;
    }

    /// <summary>Deals a set of given types, as the guide and the wand do.</summary>
    public void RefreshNewBlockBoards(IEnumerable<BlockBoardType> types)
    {
        EndUnusedCombo();
        Offer(types.Select(model.CreateBlockBoardInfo));
    }

    /// <summary>Deals a recorded set.</summary>
    public void RefreshNewBlockBoardsByBlockBoardInfos(PlayerBlockRefreshData set)
    {
        EndUnusedCombo();
        model.CurGroupCanMerge = set.canMerge;
        model.strategyCountList[set.strategy]++;
        Offer(set.blockBoards);
    }

    /// <summary>Only score levels get harder during a combo.</summary>
    bool CheckNeedChangeStrategy() => model.CurLevelType == BlockLevelType.Normal;

    /// <summary>Ends the combo if the last set could have cleared a line and did not.</summary>
    void EndUnusedCombo()
    {
        if (!model.NeedClearCombo.Value)
            return;
        model.ClearComboCount();
        if (CheckNeedChangeStrategy())
            model.SetCurLevelStrategyRate(model.CurBlockLevelData.strategy);
    }

    int SetRefreshBlockBoardStrategy(BlockParam param)
    {
        if (CheckNeedChangeStrategy())
            model.SetCurLevelStrategyRateByCombo(model.ComboCount.Value, param);
        int index = model.Random.PickIndex(model.curLevelStrategyRates, model.curLevelStrategyRates.Sum()) ?? 0;
        model.strategyCountList[index]++;
        return index;
    }

    void Offer(IEnumerable<BlockBoardInfo> pieces)
    {
        model.blockBoards.Clear();
        foreach (var piece in pieces)
        {
            piece.index = model.blockBoards.Count;
            model.AddBlockBoard(piece);
        }
        model.TotalBlockGroupCnt.Value++;
        model.NeedClearCombo.Value = model.CurGroupCanMerge;
        if (!model.CurGroupCanMerge)
            model.CanNotMergeBlockGroupCnt.Value++;
    }
}
