namespace Zanth.Block;

// This part hands out the sets of pieces.
partial class BlockController
{
    /// <summary>The piece types of the next set, which then is not generated. The debug panel sets them.</summary>
    public List<BlockBoardType>? customBoardTypes;

    /// <summary>Registers the shape of a piece type. The first registration stays.</summary>
    public void AddBlockArrangeModel(BlockBoardType type, BlockBoardInfo template) => player.Model.BlockBoardInfoDic.TryAdd(type, template);

    public BlockBoardInfo CreateBlockBoardData(BlockBoardType type, int[,] shape, IReadOnlyList<BlockColor> colours) =>
        player.Model.CreateBlockBoardData(type, shape, colours);

    /// <summary>Replaces the offered pieces, for the debug panel.</summary>
    public void FocusRefreshBlockBoard()
    {
        if (!CheckCanOperation() || IsGuide)
            return;
        panel.PlayBlockBoardRecycleAni();
        blockModel.blockBoards.Clear();
        RefreshBlockBoard();
        BlockCanNotMergeStep();
    }

    /// <summary>Offers a new set once the last piece has been placed.</summary>
    void RefreshBlockBoard()
    {
        if (blockModel.blockBoards.Count > 0 || blockModel.GameState is not (GameState.Start or GameState.Game))
            return;
        bool isCustom = customBoardTypes is { Count: > 0 };
        DealSet(isCustom ? customBoardTypes : null);
        customBoardTypes = null;
        ShowPieces(isCustom);
    }

    /// <summary>Puts the next set into the model, records it and stores it.</summary>
    /// <param name="types">The set's piece types, or null to let a strategy choose them.</param>
    void DealSet(IEnumerable<BlockBoardType>? types)
    {
        if (blockModel.IsPlayBack)
        {
            DealRecordedSet();
            return;
        }
        int strategy = 0;
        if (types != null)
            refreshBlockContext.RefreshNewBlockBoards(types);
        else
        {
            strategy = refreshBlockContext.RefreshBlockBoard(Param);
            this.SendEvent(new BlockStrategyChangeEventArgs(strategy, blockModel.strategyCountList, blockModel.curLevelStrategyRates));
        }
        blockReportModel.AddPlayerBlockRefreshData(blockModel.blockBoards, blockModel.CurGroupCanMerge, strategy);
        SaveData();
    }

    /// <param name="isCustom">Whether the pieces sparkle as they appear.</param>
    void ShowPieces(bool isCustom)
    {
        var pieces = blockModel.blockBoards;
        // A resumed level has only the pieces that are left; the log has their whole set.
        var set = blockReportModel.playerBlockRefreshList.LastOrDefault()?.blockBoards ?? [];
        int boardCnt = pieces.Concat(set).Select(static piece => piece.index).DefaultIfEmpty().Max() + 1;
        panel.RefreshNewBlockBoards(pieces.ConvertAll(BlockBoardFactory.Instance.Create), isCustom, boardCnt);
    }
}
