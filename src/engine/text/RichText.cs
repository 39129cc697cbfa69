using System.Globalization;
using System.Text;

namespace Pelvane;

/// <summary>The style that rich-text tags give a run of text.</summary>
/// <param name="Scale">The factor on the font size.</param>
public readonly record struct TextMark(Color? Color = null, float Scale = 1, bool Bold = false, string? Icon = null, string? Link = null);

/// <summary>
/// Parses the rich-text tags color, size, b, link and sprite into plain text and styles. A sprite becomes one object replacement character.
/// Unknown tags stay as text.
/// </summary>
public sealed class RichText
{
    public const char IconCharacter = '\ufffc';

    static readonly TextMark Usual = new(null);

    readonly List<(int From, TextMark Mark)> marks = [(0, Usual)];

    public string Plain { get; }

    /// <param name="tags">Whether rich-text tags are parsed. Turn it off for player input.</param>
    public RichText(string text, bool tags = true)
    {
        if (!tags)
        {
            Plain = text;
            return;
        }
        var plain = new StringBuilder(text.Length);
        var open = new Stack<(string Tag, TextMark Before)>();
        var now = Usual;
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            if (end < 0)
            {
                plain.Append(text[i]);
                continue;
            }
            var tag = text[(i + 1)..end];
            if (tag.StartsWith('/'))
            {
                if (open.Count == 0 || open.Peek().Tag != tag[1..])
                {
                    plain.Append(text[i]);
                    continue;
                }
                now = open.Pop().Before;
            }
            else
            {
                var (name, value) = Split(tag);
                TextMark? next = name switch
                {
                    "color" when ReadColour(value) is { } c => now with { Color = c },
                    "size" when ReadSize(value) is { } s => now with { Scale = s },
                    "b" => now with { Bold = true },
                    "link" => now with { Link = value },
                    "sprite" => now with { Icon = value },
                    _ => null,
                };
                if (next == null)
                {
                    plain.Append(text[i]);
                    continue;
                }
                if (name == "sprite")
                {
                    Mark(plain.Length, next.Value);
                    plain.Append(IconCharacter);
                }
                else
                {
                    open.Push((name, now));
                    now = next.Value;
                }
            }
            Mark(plain.Length, now);
            i = end;
        }
        Plain = plain.ToString();
    }

    public TextMark At(int index)
    {
        int low = 0,
            high = marks.Count - 1;
        while (low < high)
        {
            int middle = (low + high + 1) / 2;
            if (marks[middle].From <= index)
                low = middle;
            else
                high = middle - 1;
        }
        return marks[low].Mark;
    }

    void Mark(int from, TextMark mark)
    {
        if (marks[^1].From == from)
            marks[^1] = (from, mark);
        else if (marks[^1].Mark != mark)
            marks.Add((from, mark));
    }

    static (string Name, string Value) Split(string tag)
    {
        int at = tag.IndexOfAny(['=', ' ']);
        if (at < 0)
            return (tag, "");
        string value = tag[(at + 1)..];
        if (value.StartsWith("name="))
            value = value[5..];
        return (tag[..at], value.Trim('"'));
    }

    static Color? ReadColour(string value) =>
        Color.TryParse(value, out var c) || Styles.Current.Colours.TryGetValue(value, out c) ? c : null;

    /// <summary>Parses a percentage such as "80%" into a factor.</summary>
    static float? ReadSize(string value) =>
        value.EndsWith('%') && float.TryParse(value.AsSpan(0, value.Length - 1), CultureInfo.InvariantCulture, out float part)
            ? part / 100
            : null;
}
