namespace Zanth.Block;

/// <summary>The pool of piece views. It also measures the shape of each piece type from its template.</summary>
public sealed class BlockBoardFactory : MonoSingleton<BlockBoardFactory>
{
    readonly Dictionary<BlockBoardType, ViewPool> pools = [];
    readonly List<BlockBoard> measured = [];

    public void BlockBoardFactoryInit()
    {
        var puzzle = BlockController.instance;
        foreach (var type in BlockModel.BlockTypes)
        {
            // Measuring names the cells of this copy, and the pooled views inherit those names from it.
            var board = BlockAssets
                .Template(string.Format(PrefabRes_Zanth.BLOCK_BOARD, (int)type))
                .Instantiate(Transform)
                .Get<BlockBoard>()!;
            board.Object.SetActive(false);
            var shape = BlockUtils.GetBlockBoardArrangePos(board);
            puzzle.AddBlockArrangeModel(type, puzzle.CreateBlockBoardData(type, shape, [BlockColor.green]));
            measured.Add(board);
            pools[type] = new(board.Object, Transform, readyCount: 1);
        }
    }

    public BlockBoard Create(BlockBoardInfo info)
    {
        var view = pools[(BlockBoardType)info.boardType].Take(Transform).Get<BlockBoard>()!;
        view.OnBlockBoradInit(info);
        return view;
    }

    public void RecycleBlockBoard(BlockBoard view)
    {
        Engine.Tweens.Kill(view.Transform);
        pools[view.boardType].Return(view.Object);
    }

    public void ReleaseAllEffect()
    {
        foreach (var pool in pools.Values)
            pool.Release();
        foreach (var board in measured)
            board.Object.Destroy();
        pools.Clear();
        measured.Clear();
    }
}
