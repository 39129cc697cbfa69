using System.Numerics;

namespace Pelvane;

public enum AlignX { Left, Center, Right }
public enum AlignY { Top, Middle, Bottom }

/// <summary>Words in a rectangle. Too long a text shrinks to 80 %, then takes more lines; it is never cut.</summary>
public class Text : Graphic
{
    TextBlock? block;
    (string, string, bool) shaped;
    (Vector2 Size, float Size2, bool, bool, float) wrapped;

    /// <summary>The language that everything without one of its own is written in: it decides the forms of letters.</summary>
    public static string DefaultLanguage { get; set; } = "en";

    public string Value { get; set; } = "";
    public string? Language { get; set; }
    public float Size { get; set; } = 34;
    public bool Bold { get; set; }
    public AlignX AlignX { get; set; } = AlignX.Center;
    public AlignY AlignY { get; set; } = AlignY.Middle;
    public bool Wraps { get; set; } = true;
    /// <summary>Off: keeps its size and runs over its rectangle.</summary>
    public bool Fits { get; set; } = true;
    public float LineSpacing { get; set; } = 1;
    /// <summary>The lower end of a gradient; none without it.</summary>
    public Color? LowColor { get; set; }
    /// <summary>Lengths of outline and shadow are parts of the text's size.</summary>
    public float Outline { get; set; }
    public Color OutlineColor { get; set; } = Color.Black;
    public float ShadowBlur { get; set; }
    public Vector2 ShadowOffset { get; set; }
    public Color ShadowColor { get; set; } = Color.Clear;

    /// <summary>A type style of the style sheet: size, weight and colour in one word.</summary>
    public string Style
    {
        get => style;
        set
        {
            style = value;
            if (value == "") return;
            if (!Styles.Current.Types.TryGetValue(value, out var s)) throw new ArgumentException($"no type style \"{value}\"");
            (Size, Bold, Color) = (s.Size, s.Bold, s.Color);
        }
    }
    string style = "";

    public Text() => TakesHits = false;

    /// <summary>The text as glyphs, broken for the present rectangle.</summary>
    public TextBlock Block
    {
        get
        {
            var wanted = (Value, Language ?? DefaultLanguage, Bold);
            if (block == null || shaped != wanted)
            {
                block = new(Value, wanted.Item2, Bold);
                shaped = wanted;
                wrapped = default;
            }
            var box = (Rect.Size, Size, Wraps, Fits, LineSpacing);
            if (wrapped != box)
            {
                wrapped = box;
                block.Spacing = LineSpacing;
                if (Fits) block.Fit(Size, box.Item1.X, box.Item1.Y, Wraps);
                else block.Wrap(Size, Wraps ? box.Item1.X : float.MaxValue);
            }
            return block;
        }
    }

    /// <summary>The room that it would like, in lines no wider than this.</summary>
    public Vector2 Preferred(float width = float.MaxValue)
    {
        var free = new TextBlock(Value, Language ?? DefaultLanguage, Bold) { Spacing = LineSpacing }.Wrap(Size, width);
        return new(free.Width, free.Height);
    }

    protected internal override void Draw(in Brush brush)
    {
        if (Value == "") return;
        var b = Block;
        if (ShadowColor.A > 0) Layer(brush, b, Outline, ShadowBlur, ShadowOffset * b.Size, ShadowColor);
        if (Outline > 0) Layer(brush, b, Outline, 0, default, OutlineColor);
        Layer(brush, b, 0, 0, default, null);
    }

    void Layer(in Brush brush, TextBlock b, float outline, float blur, Vector2 shift, Color? flat)
    {
        var area = Rect.Area;
        float scale = Engine.Screen.PixelsPerPoint, unit = 1 / scale;
        float top = AlignY switch { AlignY.Top => area.Max.Y, AlignY.Bottom => area.Min.Y + b.Height, _ => area.Centre.Y + b.Height / 2 };
        int outlined = (int)MathF.Round(outline * b.Size * scale * 4), blurred = (int)MathF.Round(blur * b.Size * scale * 4);
        // Upright text sits on whole pixels downwards and quarter pixels across: even spacing and crisp stems.
        bool crisp = brush.IsUpright;
        var origin = brush.Place(0, 0);
        for (int line = 0; line < b.Lines.Count; line++)
        {
            var (from, to, width) = b.Lines[line];
            float pen = AlignX switch { AlignX.Left => area.Min.X, AlignX.Right => area.Max.X - width * b.Size, _ => area.Centre.X - width * b.Size / 2 } + shift.X;
            float baseline = top - b.LineHeight * (line + .5f) - b.Drop + shift.Y;
            if (crisp) baseline = MathF.Round((baseline + origin.Y) * scale) * unit - origin.Y;
            for (int i = from; i < to; i++)
            {
                var g = b.Glyphs[i];
                var colour = flat ?? Tint(i, (g.Mark.Color ?? Color) with { A = Color.A * (g.Mark.Color?.A ?? 1) });
                if (g.Face == null) { if (flat == null) DrawIcon(brush, g, pen, baseline, b.Size, colour); }
                else
                {
                    float x = (pen + g.Dx * b.Size + (crisp ? origin.X : 0)) * scale, whole = MathF.Floor(x);
                    var glyph = GlyphStore.Find(new(g.Face, g.Id, (int)MathF.Round(b.Size * g.Mark.Scale * scale * 4), outlined, blurred, crisp ? (int)((x - whole) * 4) : 0));
                    if (glyph.Width > 0)
                    {
                        float left = ((crisp ? whole : x) + glyph.Left) * unit - (crisp ? origin.X : 0);
                        var box = new Rect(left, baseline + g.Dy * b.Size + (glyph.Top - glyph.Height) * unit, glyph.Width * unit, glyph.Height * unit);
                        var low = flat == null && LowColor is { } l ? l with { A = colour.A } : colour;
                        PlaceGlyph(brush, i, box, glyph.Region, colour, low);
                    }
                }
                pen += g.Advance * b.Size;
            }
        }
    }

    /// <summary>For texts that move or colour their letters one by one.</summary>
    protected virtual Color Tint(int glyph, Color colour) => colour;
    protected virtual void PlaceGlyph(in Brush brush, int glyph, Rect box, in Region region, Color top, Color low) => brush.Fill(box, region, top, low);

    static void DrawIcon(in Brush brush, in TextBlock.Glyph g, float pen, float baseline, float size, Color colour)
    {
        if (InlineIcons.Find(g.Mark.Icon) is not { } icon) return;
        float height = icon.Height * size * g.Mark.Scale, width = height * icon.Sprite.Width / icon.Sprite.Height;
        brush.Fill(new(pen, baseline - icon.Depth * size * g.Mark.Scale, width, height), Engine.Atlas.Place(icon.Sprite), icon.TakesTextColour ? colour : Color.White with { A = colour.A });
    }
}
