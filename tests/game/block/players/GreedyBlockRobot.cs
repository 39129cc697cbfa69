using System.Numerics;

namespace Pelvane.Tests;

/// <summary>Plays the block puzzle one piece at a time, without looking ahead, and so stands for a casual player.</summary>
static class GreedyBlockRobot
{
    public readonly record struct Move(BlockBoardInfo Piece, Vector2Int Position);

    /// <summary>Returns the move that clears most and leaves the tidiest board, or null when no piece fits.</summary>
    public static Move? Choose(BlockModel model) =>
        Choose(model.Grid, model.blockBoards.ConvertAll(static piece => BlockShape.Of(piece.blockInfos.Keys))) is var (index, position)
            ? new(model.blockBoards[index], position)
            : null;

    /// <summary>Returns the index of the piece and where it goes.</summary>
    public static (int Piece, Vector2Int Position)? Choose(BlockGrid grid, IEnumerable<BlockShape> pieces)
    {
        (int, Vector2Int)? best = null;
        int bestValue = int.MinValue;
        foreach (var (index, shape) in pieces.Index())
        foreach (var position in BlockGameDef.allPositions.Where(position => grid.CanPlace(shape, position)))
            if (ValueOf(grid.Place(shape, position)) + BitOperations.PopCount(shape.Cells) is var value && value > bestValue)
            {
                best = (index, position);
                bestValue = value;
            }
        return best;
    }

    static int ValueOf(BlockGrid grid)
    {
        ulong filled = grid.ClearFullLines().Filled;
        int roughness = BitOperations.PopCount(BlockGrid.Neighbours(filled) & ~filled);
        int lonelyHoles = BitOperations.PopCount(~filled & ~BlockGrid.Neighbours(~filled));
        return 20 * grid.FullLines().Count - roughness - 3 * lonelyHoles;
    }

    /// <summary>Plays a level on the rules alone, without panels and without the wand.</summary>
    /// <returns>Whether it was won, and the number of moves made.</returns>
    public static (bool IsWon, int Moves) Play(BlockModel model, RefreshBlockContext dealer, BlockLevelData level)
    {
        var tasks = new BlockTaskController(model);
        model.ClearGameData();
        model.SetCurBlockLevelData(level);
        tasks.SelectTaskByCfg(level);
        tasks.ResetBlockTask();
        for (int moves = 0; ; moves++)
        {
            if (tasks.CheckBlockTaskVictory())
                return (true, moves);
            if (model.blockBoards.Count == 0)
                dealer.RefreshBlockBoard(model.GetBlockParamByUserGroup(0));
            if (Choose(model) is not { } move)
                return (false, moves);
            model.PlaceToTarget(move.Piece, move.Position, BlockTag.normal);
            model.RemoveBlockBoard(move.Piece);
            if (!model.CheckCanMergeBlock(BlockTag.normal))
                continue;
            model.BeginClear();
            model.ClearMergeBlockData();
            tasks.GrowBlockTask();
        }
    }

    /// <summary>Returns a model that is not stored and has the shipped pieces and parameters. The game's content must be loaded.</summary>
    public static BlockModel NewModel(int seed)
    {
        var shapes = BlockController.instance.blockModel.BlockBoardInfoDic;
        if (shapes.Count == 0)
            BlockBoardFactory.Instance.BlockBoardFactoryInit();
        var model = new BlockModel(BlockStorage.Memory, new(seed)) { BlockBoardInfoDic = shapes };
        model.LoadBlockParamConfig();
        return model;
    }
}
