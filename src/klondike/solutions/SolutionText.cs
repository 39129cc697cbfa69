/*
 * Converts lists of moves to compact text and back, and checks such text by playing it. Write
 * folds equal consecutive moves into one command, which Read unfolds lazily. Wins plays what Read
 * yields on a copy of the start, so an illegal move returns false before any malformed text behind
 * it can throw.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Pelvane.Klondike;

/// <summary>
/// The text format of solutions. "AH1" moves one card from the first column to the first foundation, and "bSW3" draws three cards twice.
/// </summary>
public static partial class SolutionText
{
    const string PileLetters = " ABCDEFGHIJKWS"; // The letters are indexed by Pile.
    const int MostRepeats = 'z' - 'a' + 1;

    [GeneratedRegex("([a-z]?)([A-KWS])([A-KWS])([0-9]+)")]
    private static partial Regex Commands();

    public static string Write(IReadOnlyList<Move> moves)
    {
        var text = new StringBuilder();
        for (int i = 0, repeats; i < moves.Count; i += repeats)
        {
            var move = moves[i];
            // A run is cut at 26 moves, the most one letter can express: 30 equal moves become a
            // command with z and another with d.
            repeats = moves.Skip(i).Take(MostRepeats).TakeWhile(other => other == move).Count();
            if (repeats > 1)
                text.Append((char)('a' + repeats - 1));
            text.Append(PileLetters[(int)move.From])
                .Append(PileLetters[(int)move.To])
                .Append(CultureInfo.InvariantCulture, $"{move.Count}");
        }
        return text.ToString();
    }

    public static IEnumerable<Move> Read(string text)
    {
        int read = 0;
        foreach (Match command in Commands().Matches(text))
        {
            // The regex skips characters that fit no command, so a match that starts beyond the
            // text read so far reveals a gap.
            if (command.Index != read)
                break;
            read += command.Length;
            var move = new Move(
                PileOf(command.Groups[2].Value),
                PileOf(command.Groups[3].Value),
                int.Parse(command.Groups[4].Value, CultureInfo.InvariantCulture)
            );
            for (int repeats = command.Groups[1].Value is [var letter] ? letter - 'a' + 1 : 1; repeats > 0; repeats--)
                yield return move;
        }
        // This catches gaps and unreadable tails alike, but only after the moves before them were
        // yielded.
        if (read != text.Length)
            throw new FormatException($"\"{text}\" is no solution from its letter {read + 1} on");
    }

    /// <summary>Whether all moves of a solution are legal and win the game.</summary>
    public static bool Wins(string text, Deal deal, int drawCount) => Wins(text, new(deal, drawCount));

    public static bool Wins(string text, Position start)
    {
        var position = start.Copy();
        foreach (var move in Read(text))
        {
            if (!position.Allows(move))
                return false;
            position.Play(move);
        }
        return position.IsWon;
    }

    /// <summary>
    /// The space at index 0 of PileLetters makes A yield 1, which is Table1.
    /// </summary>
    static Pile PileOf(string letter) => (Pile)PileLetters.IndexOf(letter, StringComparison.Ordinal);
}
