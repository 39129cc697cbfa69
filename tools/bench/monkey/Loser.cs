using Pelvane.Klondike;
using Pelvane.Tests;

namespace Pelvane.Bench;

/// <summary>This robot leads the deal on the table into a dead end with the mouse, and then asks for a hint.</summary>
static class Loser
{
    /// <summary>Most deals are easy, so it may take some tries until a random player loses.</summary>
    const int MostTries = 5000,
        MostTurns = 300;

    static readonly Move draw = new(Pile.Stock, Pile.Waste, Count: 1);

    public static void Play(RunningGame game)
    {
        var chance = new Random(1);
        Queue<Move> plan = [];
        Position? foreseen = null;
        for (int turn = 0; turn < MostTurns; turn++)
        {
            var now = Winner.Look(game, draw.Count);
            // The plan is made anew when the game has moved cards to the foundations by itself.
            if (foreseen == null || Enum.GetValues<Pile>().Any(pile => !now[pile].SequenceEqual(foreseen[pile])))
                plan = FindDeadEnd(now, chance);
            if (!plan.TryDequeue(out var move))
                break;
            Winner.Make(game, now, move);
            (foreseen = now).Play(move);
        }
        game.Do("tap MainPanel/hintBtnTrans", "wait 3");
    }

    /// <summary>Returns moves after which only the stock can be turned over, or none when the deal is there already or is always won.</summary>
    static Queue<Move> FindDeadEnd(Position start, Random chance)
    {
        var useful = new List<Move>();
        for (int game = 0; game < MostTries; game++)
        {
            var position = start.Copy();
            var moves = new Queue<Move>();
            int length = 0; // It leaves out the draws in vain at the end.
            for (int draws = 0; draws <= position[Pile.Stock].Count + position[Pile.Waste].Count + 1; )
            {
                CasualPlayer.FindUseful(position, useful);
                var move = useful.Count > 0 ? useful[chance.Next(useful.Count)] : draw;
                if (!position.Allows(move))
                    break;
                draws = move.IsDraw ? draws + 1 : 0;
                moves.Enqueue(move);
                if (!move.IsDraw)
                    length = moves.Count;
                position.Play(move);
            }
            if (!position.IsWon)
                return new(moves.Take(length));
        }
        return [];
    }
}
