using System.Globalization;

namespace Pelvane.Klondike;

/// <summary>Precomputed solutions. Each line of the file holds a deal, the draw count and the moves, separated by tabs.</summary>
public sealed class SolutionBook
{
    readonly Dictionary<(Deal Deal, int DrawCount), string> solutions = [];

    public static SolutionBook Read(TextReader lines)
    {
        var book = new SolutionBook();
        for (int line = 1; lines.ReadLine() is { } text; line++)
        {
            if (text.Split('\t') is not [var letters, var drawCount and ("1" or "3"), var solution] || Deal.Read(letters) is not { } deal)
                throw new FormatException($"line {line} is not a deal, 1 or 3, and a solution");
            book.Add(deal, drawCount[0] - '0', solution);
        }
        return book;
    }

    public void Write(TextWriter lines)
    {
        foreach (var ((deal, drawCount), solution) in solutions)
            lines.Write(string.Create(CultureInfo.InvariantCulture, $"{deal}\t{drawCount}\t{solution}\n"));
    }

    public void Add(Deal deal, int drawCount, string solution) => solutions.TryAdd((deal, drawCount), solution);

    /// <returns>The stored solution, or null when there is none.</returns>
    public string? Find(Deal deal, int drawCount) => solutions.GetValueOrDefault((deal, drawCount));

    /// <summary>
    /// Returns the stored solution or runs the solver. Returns null when the deal is unwinnable or the search reaches its limits.
    /// </summary>
    public string? Solve(Deal deal, int drawCount, SearchLimits limits) => Find(deal, drawCount) ?? Solve(new(deal, drawCount), limits);

    /// <summary>Runs the solver. Returns null when the position is unwinnable or the search reaches its limits.</summary>
    public static string? Solve(Position start, SearchLimits limits)
    {
        var found = Solver.Solve(start, limits);
        return found.Verdict == Verdict.Winnable ? SolutionText.Write(found.Moves) : null;
    }
}
