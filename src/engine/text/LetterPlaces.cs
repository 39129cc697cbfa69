using System.Globalization;

namespace Pelvane;

/// <summary>
/// Enumerates what a reader sees as the letters of a line, including the parts of ligatures. The glyphs follow each other from left to right.
/// </summary>
/// <param name="x">The left end of the line.</param>
struct LetterPlaces(TextBlock block, int line, float x)
{
    /// <summary>The place of the characters From to To. The caret stands at Before when it is before them, and at After when it is after them.</summary>
    public readonly record struct Place(int From, int To, float Before, float After);

    readonly int to = block.Lines[line].To;
    readonly string text = block.Source.Plain;
    int next = block.Lines[line].From,
        start,
        inside,
        end;
    float width;
    bool isRightToLeft;

    public readonly LetterPlaces GetEnumerator() => this;

    public Place Current { get; private set; }

    public bool MoveNext()
    {
        if (inside >= end && !MoveToNextGlyphs())
            return false;
        int from = inside;
        inside += StringInfo.GetNextTextElementLength(text.AsSpan(inside, end - inside));
        Current = new(from, inside, PlaceOf(from), PlaceOf(inside));
        return true;
    }

    readonly float PlaceOf(int at)
    {
        float part = width * (at - start) / (end - start);
        return isRightToLeft ? x + width - part : x + part;
    }

    /// <summary>Goes on to the glyphs that were shaped together.</summary>
    bool MoveToNextGlyphs()
    {
        if (next >= to)
            return false;
        x += width;
        width = 0;
        int first = IndexOf(next),
            last = first;
        for (; next < to && block.Glyphs[IndexOf(next)].Letter == block.Glyphs[first].Letter; next++)
        {
            last = Math.Max(last, IndexOf(next));
            width += block.Glyphs[IndexOf(next)].Advance * block.Size;
        }
        start = inside = block.Glyphs[first].At;
        end = last + 1 < block.Glyphs.Count ? block.Glyphs[last + 1].At : text.Length;
        isRightToLeft = block.Directions?.IsRightToLeft(start) ?? false;
        return true;
    }

    readonly int IndexOf(int place) => block.Order?[place] ?? place;
}
