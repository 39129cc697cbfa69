namespace Pelvane;

/// <summary>The style that rich-text tags give a run of text.</summary>
/// <param name="Scale">The factor on the font size.</param>
public readonly record struct TextMark(Color? Color = null, float Scale = 1, bool Bold = false, string? Icon = null, string? Link = null)
{
    /// <summary>The style of a text without tags.</summary>
    public static readonly TextMark Usual = new(null);
}

/// <summary>A plain text with the styles that its tags have given it. A sprite is one object replacement character.</summary>
public sealed class RichText
{
    public const char IconCharacter = '\ufffc';

    static readonly (int, TextMark)[] unmarked = [(0, TextMark.Usual)];

    readonly IReadOnlyList<(int From, TextMark Mark)> marks;

    public string Plain { get; }

    /// <param name="tags">Whether rich-text tags are parsed. Turn it off for player input.</param>
    public RichText(string text, bool tags = true) => (Plain, marks) = tags ? new RichTextParser().Parse(text) : (text, unmarked);

    /// <summary>Returns the style of the character at an index of the plain text.</summary>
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
}
