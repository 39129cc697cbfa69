using System.Globalization;
using System.Numerics;

namespace Pelvane;

/// <summary>The words that a program was started with, one after the other. What does not fit is told with words for whoever typed it.</summary>
/// <exception cref="FormatException">A value is missing or of another form.</exception>
public sealed class Arguments(string[] words)
{
    int next;

    public bool Read(out string word)
    {
        word = next < words.Length ? words[next] : "";
        return next++ < words.Length;
    }

    /// <summary>What belongs to the word that was read last.</summary>
    public string Value() => next < words.Length ? words[next++] : throw new FormatException($"{words[^1]} wants a value");

    /// <summary>Two numbers above 0: 9:16, 540x960.</summary>
    public Vector2 Pair(char between) =>
        Value().Split(between) is [var a, var b]
        && float.TryParse(a, CultureInfo.InvariantCulture, out float x)
        && float.TryParse(b, CultureInfo.InvariantCulture, out float y)
        && x > 0
        && y > 0
            ? new(x, y)
            : throw new FormatException($"\"{words[next - 1]}\": write two numbers like 9{between}16");
}
