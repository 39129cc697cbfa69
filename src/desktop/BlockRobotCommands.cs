using System.Numerics;
using System.Text.Json;
using GameFramework.Runtime.Kits.UIKit;
using Tovak.Common;
using Zanth.Block;
using Zanth.Common;

namespace Pelvane.Desktop;

/// <summary>The robot command that shows a script the block puzzle.</summary>
static class BlockRobotCommands
{
    public static void Register() => Robot.Commands["blocks"] = static _ => Describe();

    /// <summary>
    /// Returns the board and the offered pieces as JSON: their cells as bitboards, where to take each piece, and where to drop it for the
    /// board's lower left corner. A cell further right or up is "Pitch" screen points away. Nothing is returned while the puzzle is busy.
    /// </summary>
    static string Describe()
    {
        var puzzle = BlockController.instance;
        if (UIKit.GetPanel(PrefabRes_Zanth.BLOCK_GAME_PANEL) is not BlockPanel panel || !puzzle.CheckCanOperation())
            return "";
        var place = panel.blockPlace;
        var grid = puzzle.blockModel.Grid;
        return JsonSerializer.Serialize(
            new
            {
                grid.Filled,
                grid.Blocked,
                Pitch = (place.WorldPositionOf(1, 0) - place.WorldPositionOf(0, 0)).X,
                Pieces = panel.BlockBoards.Select(piece =>
                {
                    var shape = BlockShape.Of(piece.boardInfo.blockInfos.Keys);
                    return new
                    {
                        shape.Cells,
                        shape.Width,
                        shape.Height,
                        From = Coordinates(piece.Transform.Position),
                        To = Coordinates(place.WorldPositionOf(default, piece)),
                    };
                }),
            }
        );
    }

    static float[] Coordinates(Vector3 point) => [point.X, point.Y];
}
