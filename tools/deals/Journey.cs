using Pelvane.Klondike;

namespace Pelvane.Deals;

/// <summary>A journey level is one row of the journey's table.</summary>
/// <param name="Amount">The limit in moves or seconds, or 0 without a limit.</param>
sealed record JourneyLevel(SolvedDeal Deal, JourneyTask Task, Limit Limit, int Amount);

/// <summary>Gives the journey's deals their tasks. Every second level after the first few has one; each round of all tasks is harder than the one before.</summary>
static class Journey
{
    const int FirstTask = 8;

    /// <summary>Limits allow for a player who cannot see the hidden cards and needs more moves than the solution.</summary>
    const double Leeway = 1.3,
        SecondsPerMove = 2;

    /// <summary>The targets come in this order, from the plainest to the trickiest.</summary>
    static readonly Target[] order =
    [
        Target.RankUp,
        Target.ClearColumn,
        Target.SuitSeen,
        Target.CardUp,
        Target.CountUp,
        Target.RankSeen,
        Target.Win,
        Target.CardSeen,
        Target.ColorUp,
        Target.ColorCountUp,
        Target.ColorSeen,
        Target.TwoCardsUp,
    ];

    public static IEnumerable<JourneyLevel> Make(IReadOnlyList<SolvedDeal> deals)
    {
        for (int i = 0; i < deals.Count; i++)
        {
            var (round, place) = Math.DivRem((i - FirstTask) / 2, order.Length);
            var limit =
                round == 0 ? Limit.None
                : round % 2 == 1 ? Limit.Moves
                : Limit.Seconds;
            yield return i < FirstTask || i % 2 == 1
                ? new(deals[i], new(Target.Win), Limit.None, 0)
                : Make(deals[i], order[place], limit, done: .4 + .15 * round);
        }
    }

    /// <param name="done">The share of the solution, for both draw counts, that is played when the task is met.</param>
    static JourneyLevel Make(SolvedDeal deal, Target target, Limit limit, double done)
    {
        var start = WithFullTanks(deal.Deal);
        var (task, moves) = JourneyTask
            .Of(target)
            .Where(task => !task.IsDone(start)) // The player would win the level before his first move.
            .Select(task => (Task: task, Moves: Math.Max(MovesUntil(task, deal, 1), MovesUntil(task, deal, 3))))
            .MinBy(choice => Math.Abs(choice.Moves - done * deal.Single.Count));
        return new(
            deal,
            task,
            limit,
            limit switch
            {
                Limit.Moves => RoundUp(moves * Leeway, 10),
                Limit.Seconds => RoundUp(moves * Leeway * SecondsPerMove, 30),
                _ => 0,
            }
        );
    }

    /// <summary>Returns the deal as a player finds it after ten wins in a row, which bring all aces and twos to the top.</summary>
    static Position WithFullTanks(Deal deal)
    {
        const int FirstToStay = 2;
        var dealt = new Position(deal, drawCount: 1);
        var position = new Position(drawCount: 1);
        foreach (var suit in Enumerable.Range(0, Card.Suits))
            position.Lay(Piles.Foundations.ElementAt(suit), Enumerable.Range(0, FirstToStay).Select(rank => new Card(suit, rank)));
        foreach (var table in Piles.Tables)
        {
            var left = dealt[table].Where(static card => card.Rank >= FirstToStay).ToList();
            position.Lay(table, left, faceDown: Math.Max(0, left.Count - 1));
        }
        return position;
    }

    static int MovesUntil(JourneyTask task, SolvedDeal deal, int drawCount)
    {
        var position = new Position(deal.Deal, drawCount);
        int moves = 0;
        foreach (var move in drawCount == 1 ? deal.Single : deal.Triple)
        {
            if (task.IsDone(position))
                break;
            position.Play(move);
            moves++;
        }
        return moves;
    }

    static int RoundUp(double number, int step) => (int)Math.Ceiling(number / step) * step;
}
