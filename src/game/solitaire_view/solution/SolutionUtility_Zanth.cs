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

    [GeneratedRegex("[^0-9]+[0-9]*")]
    private static partial Regex Pieces();

    [GeneratedRegex(@"^([a-z]?)([A-KSW])([A-KSW])([0-9]{1,9})\z")]
    private static partial Regex Command();

    /// <summary>Splits a solution after each count. Digits at its beginning belong to no command.</summary>
    public string[] CommandsSplit_Zanth(string target) => [.. Pieces().Matches(target).Select(static piece => piece.Value)];

    /// <exception cref="FormatException">The text is no command.</exception>
    public SolutionCommand CommandSplit_Zanth(string command)
    {
        if (Command().Match(command) is not { Success: true, Groups: var parts })
            throw new FormatException($"\"{command}\" is no command of a solution");
        return new(
            Enum.Parse<SolutionPilesType>(parts[2].ValueSpan),
            Enum.Parse<SolutionPilesType>(parts[3].ValueSpan),
            int.Parse(parts[4].ValueSpan),
            parts[1].Value is [var letter] ? letter - 'a' + 1 : 1
        );
    }
}
