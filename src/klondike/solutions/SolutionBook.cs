using System.Globalization;

namespace Pelvane.Klondike;

/// <summary>Solutions found beforehand, a line each: the deal, how many cards are drawn at a time, the moves.</summary>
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

    /// <returns>Null when none is known.</returns>
    public string? Find(Deal deal, int drawCount) => solutions.GetValueOrDefault((deal, drawCount));

    /// <summary>The solution that is known, or one found now; null when the deal cannot be won or the effort was not enough.</summary>
    public string? Solve(Deal deal, int drawCount, SearchLimits limits)
    {
        if (Find(deal, drawCount) is { } known)
            return known;
        var found = Solver.Solve(new(deal, drawCount), limits);
        return found.Verdict == Verdict.Winnable ? SolutionText.Write(found.Moves) : null;
    }
}
