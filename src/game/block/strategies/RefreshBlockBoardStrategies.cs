namespace Zanth.Block;

/// <summary>Offers the most helpful pieces, which all fit on the board together.</summary>
public sealed class NormalRefreshBlockBoardStrategy(BlockModel blockModel) : BaseRefreshBlockBoardStrategy(blockModel)
{
    const float MergeWeight = 10;

    protected override void PickPieces()
    {
        for (int i = 0; i < boardCnt; i++)
            GetFirstBlockBoard();
    }

    void GetFirstBlockBoard()
    {
        var types = GetVisibleBlockTypes();
        types.ShuffleHost(Model.Random);
        if (SearchFitting(types, MergeWeight) is not [.., var best])
            return;
        Pick(best);
        Model.CurGroupCanMerge |= canMergeDic[best.blockType];
    }
}

/// <summary>The base of the strategies whose later pieces fit only after the first has cleared a line.</summary>
public abstract class OrderedRefreshBlockBoardStrategy(BlockModel blockModel, float firstMergeWeight)
    : BaseRefreshBlockBoardStrategy(blockModel)
{
    /// <summary>The candidates for the later picks: types that had no place on the real board.</summary>
    protected List<BlockBoardType> noVisibleBlockTypes = [];

    protected void AddTypesWithoutPlace() =>
        noVisibleBlockTypes.AddRange(BlockModel.BlockTypes.Except([BlockBoardType.SingleStyle, .. visibleBlockTypes]));

    /// <summary>Picks the best placement, or in half of the cases the one that led before it.</summary>
    protected void GetFirstBlockBoard()
    {
        var moveSteps = SearchFitting(GetVisibleBlockTypes(), firstMergeWeight);
        if (moveSteps.Count == 0)
            return;
        var step = moveSteps.Count > 1 && Model.Random.Next(2) == 1 ? moveSteps[^2] : moveSteps[^1];
        Pick(step);
        grid = grid.ClearFullLines();
        OnFirstPick(step.blockType);
    }

    protected abstract void OnFirstPick(BlockBoardType type);

    protected void GetSecondBlockBoard(float mergeWeight)
    {
        noVisibleBlockTypes = GetRandomBlockBoardTypes(noVisibleBlockTypes);
        if (Search(noVisibleBlockTypes, mergeWeight) is not [.., var best])
        {
            GetFirstBlockBoard();
            return;
        }
        Pick(best);
        grid = grid.ClearFullLines();
        Model.CurGroupCanMerge |= canMergeDic[best.blockType];
    }
}

/// <summary>Offers a piece that clears lines, and two that need the room which it makes.</summary>
public sealed class MiddleRefreshBlockBoardStrategy(BlockModel blockModel)
    : OrderedRefreshBlockBoardStrategy(blockModel, firstMergeWeight: 30)
{
    protected override void PickPieces()
    {
        noVisibleBlockTypes.Clear();
        AddTypesWithoutPlace();
        if (boardCnt > 0)
            GetFirstBlockBoard();
        if (boardCnt > 1)
            GetSecondBlockBoard(mergeWeight: 0);
        if (boardCnt > 2 && refreshBlockBoardTypes.Count == 2)
            GetSecondBlockBoard(mergeWeight: 0);
    }

    protected override void OnFirstPick(BlockBoardType type) => Model.CurGroupCanMerge |= canMergeDic[type];
}

/// <summary>Offers two pieces that avoid clearing a line, and a third that can clear one.</summary>
public sealed class HardRefreshBlockBoardStrategy(BlockModel blockModel)
    : OrderedRefreshBlockBoardStrategy(blockModel, firstMergeWeight: -30)
{
    protected override void PickPieces()
    {
        // The candidates of the previous set stay in the list, so awkward pieces tend to come back.
        AddTypesWithoutPlace();
        if (boardCnt > 0)
            GetFirstBlockBoard();
        if (boardCnt > 1)
            GetSecondBlockBoard(mergeWeight: -30);
        if (boardCnt > 2)
            GetThirdBlockBoard();
    }

    void GetThirdBlockBoard() => GetSecondBlockBoard(mergeWeight: 30);

    protected override void OnFirstPick(BlockBoardType type)
    {
        if (!Model.CurGroupCanMerge)
            canMergeDic[type] = false;
    }
}
