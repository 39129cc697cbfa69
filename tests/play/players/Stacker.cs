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
    public static void Move(RunningGame game)
    {
        string answer = game.Do("blocks");
        if (answer == "" || JsonSerializer.Deserialize<Board>(answer) is not { } board)
            return;
        var shapes = board.Pieces.Select(static piece => piece.Shape);
        if (GreedyBlockRobot.Choose(new(board.Filled, board.Blocked), shapes) is not var (index, position))
            return;
        var (from, to) = (board.Pieces[index].From, board.Pieces[index].To);
        game.Do(
            FormattableString.Invariant(
                $"drag {from[0]},{from[1]} {to[0] + position.X * board.Pitch},{to[1] + position.Y * board.Pitch} 0.1"
            )
        );
    }
}
