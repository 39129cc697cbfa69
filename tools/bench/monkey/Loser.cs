using Pelvane.Klondike;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>This robot blocks the deal on the table with the moves that leave the fewest others, and then asks for hints.</summary>
static class Loser
{
    const int MostTurns = 120,
        DrawsInVain = 24,
        Hints = 3;

    public static void Play(RunningGame game)
    {
        var useful = new List<Move>();
        var draw = new Move(Pile.Stock, Pile.Waste, Count: 1);
        for (int turn = 0, draws = 0; turn < MostTurns && draws < DrawsInVain; turn++)
        {
            var now = Winner.Look(game, draw.Count);
            CasualPlayer.FindUseful(now, useful);
            draws = useful.Count > 0 ? 0 : draws + 1;
            Winner.Make(game, now, useful.Count > 0 ? useful.MinBy(move => WaysAfter(now, move)) : draw);
        }
        for (int hint = 0; hint < Hints; hint++)
            game.Do("tap MainPanel/hintBtnTrans", "wait 3");
    }

    static int WaysAfter(Position now, Move move)
    {
        var next = now.Copy();
        next.Play(move);
        return next.Moves().Count();
    }
}
