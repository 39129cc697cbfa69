using System.Globalization;
using System.Numerics;

namespace Pelvane;

/// <summary>The positions of a text's lines and carets in its rectangle, and hit testing for them.</summary>
public readonly struct TextLayout(TextBlock block, Rect area, AlignX alignX, AlignY alignY)
{
    readonly float top = alignY switch
    {
        AlignY.Top => area.Max.Y,
        AlignY.Bottom => area.Min.Y + block.Height,
        _ => area.Centre.Y + block.Height / 2,
    };

    public float LeftOf(int line)
    {
        float width = block.Lines[line].Width * block.Size;
        return alignX switch
        {
            AlignX.Left => area.Min.X,
            AlignX.Right => area.Max.X - width,
            _ => area.Centre.X - width / 2,
        };
    }

    public float TopOf(int line) => top - block.LineHeight * line;

    public float BottomOf(int line) => TopOf(line) - block.LineHeight;

    public float BaselineOf(int line) => TopOf(line) - block.LineHeight / 2 - block.Drop;

    int LineAt(float y) => Math.Clamp((int)((top - y) / block.LineHeight), 0, block.Lines.Count - 1);

    /// <summary>Returns the glyph at a point, or null when there is none.</summary>
    public TextBlock.Glyph? GlyphAt(Vector2 point)
    {
        if (point.Y > top || point.Y < top - block.Height)
            return null;
        int line = LineAt(point.Y);
        float x = LeftOf(line);
        if (point.X < x)
            return null;
        for (int i = block.Lines[line].From; i < block.Lines[line].To; i++)
            if (point.X < (x += block.Placed[i].Advance * block.Size))
                return block.Placed[i];
        return null;
    }

    /// <summary>Returns the rectangle of a link's words on the first of its lines, or null when the text has no such link.</summary>
    public Rect? PlaceOf(string link)
    {
        for (int line = 0; line < block.Lines.Count; line++)
        {
            float x = LeftOf(line);
            float? start = null;
            float end = x;
            for (int i = block.Lines[line].From; i < block.Lines[line].To; i++)
            {
                var glyph = block.Placed[i];
                float next = x + glyph.Advance * block.Size;
                if (glyph.Mark.Link == link)
                    (start, end) = (start ?? x, next);
                x = next;
            }
            if (start is { } left)
                return new(new(left, BottomOf(line)), new(end - left, block.LineHeight));
        }
        return null;
    }

    // ---- caret positions, as indices into the plain text ----

    public int StartOf(int line) =>
        block.Lines[line].From < block.Glyphs.Count ? block.Glyphs[block.Lines[line].From].At : block.Source.Plain.Length;

    /// <summary>
    /// Returns the last caret index that is shown on a line: before the space or line break that ends it. A line that ends between two
    /// letters has it before its last letter, because the index after that one belongs to the next line.
    /// </summary>
    public int EndOf(int line) =>
        line + 1 < block.Lines.Count ? block.Glyphs[block.Lines[line + 1].From - 1].At : block.Source.Plain.Length;

    /// <summary>Returns where the visible letters of a line end.</summary>
    public float RightOf(int line) => LeftOf(line) + block.Lines[line].Width * block.Size;

    public int LineOf(int index)
    {
        int line = block.Lines.Count - 1;
        while (line > 0 && index < StartOf(line))
            line--;
        return line;
    }

    /// <summary>Returns the bottom of the caret that stands before a character.</summary>
    public Vector2 CaretPosition(int index)
    {
        int line = LineOf(index);
        float place = LeftOf(line);
        foreach (var (at, x) in new Stops(this, line))
        {
            if (at > index)
                break;
            place = x;
        }
        return new(place, BottomOf(line));
    }

    /// <summary>Returns the caret index that is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        int line = LineAt(point.Y),
            nearest = StartOf(line);
        float least = float.MaxValue;
        // On a wrapped line, the position after the last space belongs to the next line.
        int next = line + 1 < block.Lines.Count ? StartOf(line + 1) : int.MaxValue;
        foreach (var (at, x) in new Stops(this, line))
        {
            if (at >= next || MathF.Abs(x - point.X) >= least)
                continue;
            nearest = at;
            least = MathF.Abs(x - point.X);
        }
        return nearest;
    }

    /// <summary>Enumerates the caret positions of a line, including those inside ligatures.</summary>
    struct Stops(TextLayout places, int line)
    {
        readonly TextBlock block = places.Block;
        readonly int to = places.Block.Lines[line].To;
        int glyph = places.Block.Lines[line].From,
            start,
            inside,
            end;
        float x = places.LeftOf(line),
            width;
        bool begun;

        public readonly Stops GetEnumerator() => this;

        public (int At, float X) Current { get; private set; }

        public bool MoveNext()
        {
            if (!begun)
            {
                begun = true;
                Current = (places.StartOf(line), x);
                return true;
            }
            if (inside >= end)
            {
                if (glyph >= to)
                    return false;
                int letter = block.Glyphs[glyph].Letter;
                inside = block.Glyphs[glyph].At;
                x += width;
                width = 0;
                for (; glyph < to && block.Glyphs[glyph].Letter == letter; glyph++)
                    width += block.Glyphs[glyph].Advance * block.Size;
                end = glyph < block.Glyphs.Count ? block.Glyphs[glyph].At : block.Source.Plain.Length;
                start = inside;
            }
            string text = block.Source.Plain;
            inside += StringInfo.GetNextTextElementLength(text.AsSpan(inside, end - inside));
            Current = (inside, x + width * (inside - start) / (end - start));
            return true;
        }
    }

    TextBlock Block => block;
}
