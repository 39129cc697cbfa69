using Pelvane.Klondike;

namespace Pelvane.Tests;

/// <summary>This robot wins the deal on the table with the mouse, following the solver's moves.</summary>
static class Winner
{
    const string Result = "GameNewResultPanel",
        Pictures = "StripMainPanel",
        Wand = "MainPanel/ctn_magic";

    /// <summary>A notice says that newer progress has come from another computer.</summary>
    const string Notice = "CommonQuestionTipPanel/btn_yes";

    /// <summary>Plays until the deal is won, or a hidden picture asks for a search.</summary>
    public static void Play(RunningGame game, int drawCount = 1)
    {
        Queue<Move> plan = [];
        Position? foreseen = null;
        for (int turn = 0; turn < 400; turn++)
        {
            var now = Look(game, drawCount);
            // A won game is cleared at once, so an empty table counts as a win.
            if (now.IsWon || Enum.GetValues<Pile>().All(pile => now[pile].Count == 0))
                return;
            // The plan is made anew when the game has moved cards to the foundations by itself.
            if (foreseen == null || Enum.GetValues<Pile>().Any(pile => !now[pile].SequenceEqual(foreseen[pile])))
                plan = new(Solver.Solve(now, new(2_000_000)).Moves);
            if (!plan.TryDequeue(out var move))
            {
                // In rare deals a card that went up by itself was still needed, and only the wand helps.
                game.Press(game.Do($"any {Notice} {Wand}"));
                foreseen = null;
                continue;
            }
            string handle = Handle(now, move);
            string seen = game.Do($"any {Result} {Pictures} {Seeker.Magnifier} {Seeker.StrongMagnifier} {handle} {Notice}");
            if (seen == Notice)
            {
                game.Press(Notice);
                foreseen = null;
                continue;
            }
            if (seen != handle)
                return;
            Make(game, now, move);
            (foreseen = now).Play(move);
        }
        throw game.Failure("the game does not end");
    }

    /// <summary>Returns the position on the table once the automatic moves have ended.</summary>
    public static Position Look(RunningGame game, int drawCount)
    {
        // The next automatic move may begin a moment after the last card has landed.
        for (int still = 0; still < 3; still = game.Do("moving") == "yes" ? 0 : still + 1)
            game.Do("wait 0.1");

        var position = new Position(drawCount);
        foreach (var pile in game.Do("cards").Split(' '))
        {
            string[] parts = pile.Split(':', '.');
            if (int.Parse(parts[0]) is > 0 and var number)
                position.Lay((Pile)number, (parts[1] + parts[2]).Select(static letter => new Card(letter)), parts[1].Length);
        }
        return position;
    }

    static string Handle(Position now, Move move) => move.IsDraw ? "ctn_stockRayTarget" : $"GameCard_{now[move.From][^move.Count].Letter}";

    /// <summary>Makes a move with the mouse.</summary>
    public static void Make(RunningGame game, Position now, Move move) =>
        game.Try( // The game may have won meanwhile. Otherwise the next look finds that nothing has changed.
            move.IsDraw
                ? $"tap {Handle(now, move)}"
                : $"drag {Handle(now, move)} {(now[move.To] is [.., var top] ? $"GameCard_{top.Letter}" : $"PlaceHolder_{(int)move.To}")}"
        );
}
