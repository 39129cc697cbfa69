/*
 * Defines two benchmark scenes that drive the block puzzle by adding pointer events to the
 * engine's input. Each set-up calls `ToPuzzle` to reach a playable level, and returns an action
 * that turns the frame number into pointer input. One scene holds a piece and keeps moving it; the
 * other lets the greedy robot choose moves and drags the pieces into place.
 */
using System.Numerics;
using Pelvane.Tests;
using Zanth.Block;
using static Pelvane.Tests.BlockPlayer;

namespace Pelvane.Bench;

/// <summary>These benchmark scenes play the block puzzle with the pointer.</summary>
static class BlockScenes
{
    /// <summary>
    /// One move takes 24 frames: the press at step 0, the drag in steps 1 to 16, the release at
    /// step 17, and no input in steps 18 to 23.
    /// </summary>
    const int FramesPerMove = 24;

    public static readonly BenchScene[] All =
    [
        new(
            "a block piece is held",
            static play =>
            {
                var player = ToPuzzle(play);
                player.Hand.Press(Panel.BlockBoards[0].Transform.Position.AsVector2());
                var centre = Panel.blockPlace.placeRect.Position.AsVector2();
                // The piece is never released. The two rates differ, so the pointer sweeps over an
                // area up to 400 units from the centre on each axis instead of retracing one
                // circle.
                return frame => Point(InputKind.PointerMove, centre + 400 * new Vector2(MathF.Sin(frame * .05f), MathF.Cos(frame * .07f)));
            },
            IsGame: true
        ),
        new(
            "block pieces are placed and cleared",
            static play =>
            {
                ToPuzzle(play);
                // Both points outlive the frame, because the move is chosen only at step 0 and the
                // later steps still need it. At step 8 the pointer is halfway between them.
                Vector2 from = default,
                    to = default;
                return frame =>
                {
                    int step = frame % FramesPerMove;
                    if (step == 0 && GreedyBlockRobot.Choose(Model) is { } move)
                    {
                        from = ViewOf(move.Piece).Transform.Position.AsVector2();
                        to = DropPoint(move.Piece, move.Position);
                        Point(InputKind.PointerDown, from);
                    }
                    else if (step <= 16)
                        Point(InputKind.PointerMove, Vector2.Lerp(from, to, step / 16f));
                    else if (step == 17)
                        Point(InputKind.PointerUp, to);
                };
            },
            IsGame: true
        ),
    ];

    static void Point(InputKind kind, Vector2 where) => Engine.Input.Add(new(kind, where));

    /// <summary>Plays through both guides, as every player has, and then opens a long score level.</summary>
    static BlockPlayer ToPuzzle(Play play)
    {
        var player = new BlockPlayer(play.Frames);
        GameScenes.ToHall(play);
        Puzzle.SetGuideLevelIndex(0);
        player.Enter();
        // `Act` plays the guides and thereby raises the index that this loop waits for.
        while (Puzzle.GetGuideLevelIndex() < 2)
            player.Act();
        Puzzle.SetTotalLevelInex(59);
        player.UntilPlayable();
        return player;
    }
}
