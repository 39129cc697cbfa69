/*
 * Turns marked text into plain text and a list of styles, each with the index where it begins.
 * Parse walks the characters once: a tag that TryApply accepts changes the current style and is
 * dropped, and everything else is copied. The starts ascend from 0, which the binary search in
 * RichText.At relies on. The fields are not reset, so each instance can parse only one text.
 */
using System.Globalization;
using System.Text;

namespace Pelvane;

/// <summary>Parses the tags color, size, b, link and sprite. Unknown tags, and those that close nothing, stay as text.</summary>
sealed class RichTextParser
{
    readonly StringBuilder plain = new();
    readonly List<(int From, TextMark Mark)> marks = [(0, TextMark.Usual)];
    readonly Stack<(string Tag, TextMark Before)> open = new();
    TextMark now = TextMark.Usual;

    /// <returns>The text without its tags, and the styles with the indices at which they begin.</returns>
    public (string Plain, IReadOnlyList<(int From, TextMark Mark)> Marks) Parse(string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '<' ? text.IndexOf('>', i) : -1;
            // After a refused tag only its "<" is copied, so a tag further in still counts:
            // "<x<b>" gives "<x" and turns bold on.
            if (end >= 0 && TryApply(text[(i + 1)..end]))
                i = end;
            else
                plain.Append(text[i]);
        }
        return (plain.ToString(), marks);
    }

    bool TryApply(string tag) => tag.StartsWith('/') ? TryClose(tag[1..]) : TryOpen(tag);

    bool TryClose(string name)
    {
        // Only the innermost open tag can close. In "<b><size=50%></b>" the "</b>" stays as text.
        if (!open.TryPeek(out var last) || last.Tag != name)
            return false;
        open.Pop();
        now = last.Before;
        Mark(now);
        return true;
    }

    bool TryOpen(string tag)
    {
        var (name, value) = Split(tag);
        if (name == "sprite")
        {
            Mark(now with { Icon = value });
            plain.Append(RichText.IconCharacter);
            Mark(now);
            return true;
        }
        // An unreadable value gives null, so the tag stays as text. A nested size replaces the
        // outer one: 50% within 50% is still 0.5.
        TextMark? next = name switch
        {
            "color" when ReadColour(value) is { } colour => now with { Color = colour },
            "size" when ReadSize(value) is { } size => now with { Scale = size },
            "b" => now with { Bold = true },
            "link" => now with { Link = value },
            _ => null,
        };
        if (next == null)
            return false;
        open.Push((name, now));
        now = next.Value;
        Mark(now);
        return true;
    }

    /// <summary>Gives what follows a style.</summary>
    void Mark(in TextMark mark)
    {
        // A style that no character has used yet is overwritten, so no two entries share a start.
        if (marks[^1].From == plain.Length)
            marks[^1] = (plain.Length, mark);
        else if (marks[^1].Mark != mark)
            marks.Add((plain.Length, mark));
    }

    static (string Name, string Value) Split(string tag)
    {
        // Both "sprite=x" and "sprite name="x"" give ("sprite", "x").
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
