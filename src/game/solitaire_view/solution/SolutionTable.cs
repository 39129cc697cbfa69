namespace Zanth;

/// <summary>The piles during a solution playback. It checks only card counts and trusts the solver on the rules.</summary>
public sealed class SolutionTable
{
    /// <summary>One pile as lists of card ids. The last id of a list is on top.</summary>
    public sealed record Pile(List<char> Down, List<char> Up)
    {
        public int Count => Down.Count + Up.Count;
    }

    readonly Dictionary<PilesType, Pile> piles = Piles.All.ToDictionary(static pile => pile, static _ => new Pile([], []));

    /// <param name="deal">A deal string, whose first card is dealt first.</param>
    public SolutionTable(string deal)
    {
        int next = 0;
        for (int round = 0; round < Piles.Tables.Count; round++)
            foreach (var table in Piles.Tables.Skip(round))
                (table == Piles.Tables[round] ? this[table].Up : this[table].Down).Add(deal[next++]);
        this[PilesType.Stock].Down.AddRange(deal[next..].Reverse());
    }

    public Pile this[PilesType pile] => piles[pile];

    /// <summary>Plays the command once, whatever its repeat count.</summary>
    /// <returns>False when the source pile has too few cards; nothing changes then.</returns>
    public bool Play(SolutionCommand command)
    {
        var from = this[(PilesType)command.From];
        var to = this[(PilesType)command.To];
        if (command.From == SolutionPilesType.S)
            return Draw(from.Down, to.Up, command.Count);
        if (command.Count < 1 || from.Up.Count < command.Count)
            return false;
        var target = command.To == SolutionPilesType.S ? to.Down : to.Up;
        target.AddRange(from.Up[^command.Count..]);
        from.Up.RemoveRange(from.Up.Count - command.Count, command.Count);
        if (from is { Up: [], Down: [.., var bare] })
        {
            from.Down.RemoveAt(from.Down.Count - 1);
            from.Up.Add(bare);
        }
        return true;
    }

    static bool Draw(List<char> stock, List<char> waste, int count)
    {
        if (stock.Count == 0)
        {
            stock.AddRange(waste.AsEnumerable().Reverse());
            waste.Clear();
            return stock.Count > 0;
        }
        count = Math.Min(count, stock.Count);
        waste.AddRange(stock.AsEnumerable().Reverse().Take(count));
        stock.RemoveRange(stock.Count - count, count);
        return count > 0;
    }

    /// <summary>Whether every move of the solution finds enough cards.</summary>
    public static bool CanPlay(string deal, List<SolutionCommand> solution)
    {
        var table = new SolutionTable(deal);
        return solution.All(command => Enumerable.Range(0, command.Repeat).All(_ => table.Play(command)));
    }
}
