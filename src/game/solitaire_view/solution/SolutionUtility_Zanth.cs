using System.Text.RegularExpressions;

namespace Zanth;

/// <summary>The pile letters of the solution notation. Each has the value of its <see cref="PilesType"/>.</summary>
public enum SolutionPilesType
{
    A = PilesType.Table1,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    W,
    S,
}

/// <summary>One command of a solution: move Count cards from one pile to another, Repeat times. From the stock it is a draw.</summary>
public readonly record struct SolutionCommand(SolutionPilesType From, SolutionPilesType To, int Count, int Repeat);

/// <summary>
/// Parses the solution notation. "AH1bSW3GA2" moves a card from the first column to the first foundation, draws three cards twice, and
/// moves two cards from the seventh column to the first. A draw from an empty stock recycles the waste.
/// </summary>
public sealed partial class SolutionUtility_Zanth
{
    public static SolutionUtility_Zanth instance { get; } = new();

    SolutionUtility_Zanth() { }

    [GeneratedRegex(@"^\d*(?:([a-z]?)([A-KSW])([A-KSW])([0-9]{1,9}))*$")]
    private static partial Regex Commands();

    /// <exception cref="FormatException">The text is not in the solution notation.</exception>
    public List<SolutionCommand> CommandsSplit_Zanth(string target)
    {
        var found = Commands().Match(target);
        if (!found.Success)
            throw new FormatException("the text is no solution: " + target);
        var repeats = found.Groups[1].Captures;
        var from = found.Groups[2].Captures;
        var to = found.Groups[3].Captures;
        var counts = found.Groups[4].Captures;
        return
        [
            .. from.Select(
                (_, i) =>
                    new SolutionCommand(
                        Pile(from[i]),
                        Pile(to[i]),
                        int.Parse(counts[i].ValueSpan),
                        repeats[i].Value is [var letter] ? letter - 'a' + 1 : 1
                    )
            ),
        ];
    }

    static SolutionPilesType Pile(Capture name) => Enum.Parse<SolutionPilesType>(name.ValueSpan);
}
