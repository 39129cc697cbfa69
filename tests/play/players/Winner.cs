using Pelvane.Klondike;

namespace Pelvane.Tests;

/// <summary>Plays the deal on the table to its end, with the mouse, as somebody would who sees through cards.</summary>
static class Winner
{
    public static void Play(RunningGame game, int drawCount = 1)
    {
        for (int turn = 0; turn < 400; turn++)
        {
            var now = Look(game, drawCount);
            // A won game is cleared away at once.
            if (now.IsWon || Enum.GetValues<Pile>().All(pile => now[pile].Count == 0)) return;
            var way = Solver.Solve(now, new(2_000_000));
            if (way.Moves.Count == 0) throw new InvalidOperationException($"the game on the table cannot be won any more: {way.Verdict}");
            Do(game, now, way.Moves[0]);
        }
        throw new InvalidOperationException("the game does not end");
    }

    /// <summary>The running game, once nothing moves in it by itself.</summary>
    public static Position Look(RunningGame game, int drawCount)
    {
        string before, now = game.Do("cards");
        do
        {
            before = now;
            game.Do("wait 0.4");
            now = game.Do("cards");
        }
        while (now != before);

        var position = new Position(drawCount);
        foreach (var pile in now.Split(' '))
        {
            string[] parts = pile.Split(':', '.');
            if (int.Parse(parts[0]) is > 0 and var number) position.Lay((Pile)number, (parts[1] + parts[2]).Select(static letter => new Card(letter)), parts[1].Length);
        }
        return position;
    }

    static void Do(RunningGame game, Position now, Move move)
    {
        if (move.IsDraw)
        {
            game.Do("tap ctn_stockRayTarget");
            return;
        }
        var target = now[move.To];
        game.Do($"drag GameCard_{now[move.From][^move.Count].Letter} {(target.Count > 0 ? $"GameCard_{target[^1].Letter}" : $"PlaceHolder_{(int)move.To}")}");
    }
}
