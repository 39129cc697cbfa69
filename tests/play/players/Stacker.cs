using System.Text.Json;
using Zanth.Block;

namespace Pelvane.Tests;

/// <summary>This robot plays the block puzzle with the mouse.</summary>
static class Stacker
{
    sealed record Piece(ulong Cells, int Width, int Height, float[] From, float[] To)
    {
        public BlockShape Shape => new(Cells, Width, Height);
    }

    sealed record Board(ulong Filled, ulong Blocked, float Pitch, Piece[] Pieces);

    /// <summary>Places one piece. It does nothing while the puzzle is busy, or when no piece fits.</summary>
    /// <param name="isGood">Whether it plays to win. Otherwise it fills the board.</param>
    public static void Move(RunningGame game, bool isGood = true)
    {
        string answer = game.Do("blocks");
        if (answer == "" || JsonSerializer.Deserialize<Board>(answer) is not { } board)
            return;
        var grid = new BlockGrid(board.Filled, board.Blocked);
        var shapes = board.Pieces.Select(static piece => piece.Shape);
        if ((isGood ? GreedyBlockRobot.Choose(grid, shapes) : ChooseBad(grid, shapes)) is not var (index, position))
            return;
        var (from, to) = (board.Pieces[index].From, board.Pieces[index].To);
        game.Do(
            FormattableString.Invariant(
                $"drag {from[0]},{from[1]} {to[0] + position.X * board.Pitch},{to[1] + position.Y * board.Pitch} 0.1"
            )
        );
    }

    /// <summary>Returns the first move that clears the fewest lines.</summary>
    static (int Piece, Vector2Int Position)? ChooseBad(BlockGrid grid, IEnumerable<BlockShape> shapes) =>
        (
            from piece in shapes.Index()
            from position in BlockGameDef.allPositions
            where grid.CanPlace(piece.Item, position)
            orderby grid.Place(piece.Item, position).FullLines().Count
            select ((int, Vector2Int)?)(piece.Index, position)
        ).FirstOrDefault();
}
