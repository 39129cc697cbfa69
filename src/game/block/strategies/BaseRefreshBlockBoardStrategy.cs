namespace Zanth.Block;

/// <summary>A way to choose the piece types of a new set.</summary>
public interface IRefreshBlockBoardStrategy
{
    /// <summary>Chooses a set for the model's board, and sets <see cref="BlockModel.CurGroupCanMerge"/>.</summary>
    void ExecuteBlockBoardStrategy();

    /// <summary>Returns the chosen types. The list is reused for the next set.</summary>
    List<BlockBoardType> GetBlockBoardTypes();
    void SetBlockBoardCount(int count);
}

/// <summary>A simulated placement and its score.</summary>
public readonly record struct MoveStep(float score, BlockBoardType blockType, Vector2Int targetPos);

/// <summary>
/// The search that all strategies share. Each pick tries a few piece types in all their snug positions, and then stays on a copy of the
/// board, so that the next pick fits with it.
/// </summary>
public abstract class BaseRefreshBlockBoardStrategy(BlockModel blockModel) : IRefreshBlockBoardStrategy
{
    const int MaxCandidates = 6,
        MaxRepeats = 2;
    const float EmptyWeight = 1,
        HoleWeight = 1.5f;

    /// <summary>Whether a placement of the type has completed a line in any search so far.</summary>
    protected readonly Dictionary<BlockBoardType, bool> canMergeDic = [];
    protected readonly List<BlockBoardType> refreshBlockBoardTypes = [];

    /// <summary>The types that fit on the real board.</summary>
    protected List<BlockBoardType> visibleBlockTypes = [];

    /// <summary>The board with the picks so far.</summary>
    protected BlockGrid grid;
    protected int boardCnt;

    readonly BlockShape[] shapes = new BlockShape[BlockModel.BlockTypes.Length];

    protected BlockModel Model => blockModel;

    public void SetBlockBoardCount(int count) => boardCnt = count;

    public List<BlockBoardType> GetBlockBoardTypes() => refreshBlockBoardTypes;

    public void ExecuteBlockBoardStrategy()
    {
        foreach (var (type, template) in Model.BlockBoardInfoDic)
            shapes[(int)type] = template.Shape;
        grid = Model.Grid;
        Model.CurGroupCanMerge = false;
        visibleBlockTypes = GetVisibleBlockTypes();
        refreshBlockBoardTypes.Clear();
        PickPieces();
        GetRefreshBlockBoardTypes();
    }

    protected abstract void PickPieces();

    /// <summary>Lists the types that fit somewhere on the simulated board, except the single cell.</summary>
    protected List<BlockBoardType> GetVisibleBlockTypes() =>
        [.. BlockModel.BlockTypes.Where(type => type != BlockBoardType.SingleStyle && grid.HasPlace(shapes[(int)type]))];

    /// <summary>Draws the candidates of a search from a list that is too long to try it all.</summary>
    protected List<BlockBoardType> GetRandomBlockBoardTypes(List<BlockBoardType> types)
    {
        if (types.Count <= MaxCandidates)
            return types;
        var rest = types.ToList();
        return [.. Enumerable.Range(0, MaxCandidates).Select(_ => Model.Random.Take(rest))];
    }

    bool CanContinue(BlockBoardType type) => refreshBlockBoardTypes.Count(picked => picked == type) < MaxRepeats;

    /// <summary>Returns each placement that beats all those tried before it, so the best one comes last.</summary>
    protected List<MoveStep> Search(IEnumerable<BlockBoardType> candidates, float mergeWeight)
    {
        List<MoveStep> moveSteps = [];
        foreach (var type in candidates.Where(CanContinue))
        {
            var shape = shapes[(int)type];
            canMergeDic.TryAdd(type, false);
            foreach (var position in grid.GetAllVisibleBlockPos(shape))
            {
                var (score, canMerge) = grid.Place(shape, position).Evaluate(shape, position, mergeWeight, EmptyWeight, HoleWeight);
                canMergeDic[type] |= canMerge;
                if (moveSteps.Count == 0 || score > moveSteps[^1].score)
                    moveSteps.Add(new(score, type, position));
            }
        }
        return moveSteps;
    }

    /// <summary>Searches among types that fit on both the simulated and the real board.</summary>
    protected List<MoveStep> SearchFitting(List<BlockBoardType> types, float mergeWeight) =>
        Search(GetRandomBlockBoardTypes(types).Where(visibleBlockTypes.Contains), mergeWeight);

    protected void Pick(MoveStep step)
    {
        refreshBlockBoardTypes.Add(step.blockType);
        grid = grid.Place(shapes[(int)step.blockType], step.targetPos);
    }

    /// <summary>Completes the set with random types that fit, then with single cells, and shuffles it.</summary>
    void GetRefreshBlockBoardTypes()
    {
        var fitting = GetVisibleBlockTypes();
        while (refreshBlockBoardTypes.Count < boardCnt && fitting.Count > 0)
        {
            var type = Model.Random.Take(fitting);
            refreshBlockBoardTypes.Add(type);
            Model.CurGroupCanMerge |= CoversLine(shapes[(int)type]);
            if (refreshBlockBoardTypes.Count == BlockGameDef.blockBoardCnt)
                break;
        }
        while (refreshBlockBoardTypes.Count < boardCnt)
            refreshBlockBoardTypes.Add(BlockBoardType.SingleStyle);
        refreshBlockBoardTypes.ShuffleHost(Model.Random);
    }

    /// <summary>Whether a line would be full with the piece in all its snug positions at once.</summary>
    bool CoversLine(BlockShape shape)
    {
        var covered = grid.GetAllVisibleBlockPos(shape).Aggregate(grid, (board, position) => board.Place(shape, position));
        return covered != grid && covered.FullLines().Count > 0;
    }
}
