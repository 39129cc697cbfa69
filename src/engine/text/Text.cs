using System.Numerics;

namespace Pelvane;

public enum AlignX
{
    Left,
    Center,
    Right,
}

public enum AlignY
{
    Top,
    Middle,
    Bottom,
}

/// <summary>
/// Draws text in a rectangle. A text that is too long wraps, then shrinks; a bold one first shrinks to 80 %. Only
/// <see cref="MaxLines"/> truncates it.
/// </summary>
public class Text : Graphic, ISized
{
    /// <summary>The whole text, and what is shown of it when <see cref="MaxLines"/> limits it.</summary>
    TextBlock? block,
        cut;
    (string, string, bool, bool, TextAsset?) shaped;
    (Vector2 Box, float, bool, bool, AlignX, float) wrapped;
    Letter[]? letters;
    ((string, string, bool, bool, TextAsset?), float, float) measured;
    Vector2 free;
    (float Width, Vector2 Size) narrow;

    /// <summary>The language of texts that set none. It selects fonts and glyph forms.</summary>
    public static string DefaultLanguage { get; set; } = "en";

    /// <summary>
    /// The name of a text style, which sets size, weight and colour. It is declared before them, because cloning copies properties in
    /// declaration order.
    /// </summary>
    public string Style
    {
        get => style;
        set
        {
            style = value;
            if (value == "")
                return;
            if (!Styles.Current.Types.TryGetValue(value, out var s))
                throw new ArgumentException($"no type style \"{value}\"");
            Size = s.Size;
            Bold = s.Bold;
            Color = s.Color;
        }
    }
    string style = "";

    public string Value { get; set; } = "";
    public string? Language { get; set; }

    /// <summary>Whether rich-text tags are parsed. Turn it off for player input.</summary>
    public bool Tags { get; set; } = true;

    /// <summary>The settings file of the sprite sheet that this text's sprite tags draw from. Without one, the game's default sheet.</summary>
    [Optional]
    public TextAsset? SpriteSheet { get; set; }
    public float Size { get; set; } = 34;
    public bool Bold { get; set; }
    public AlignX AlignX { get; set; } = AlignX.Center;
    public AlignY AlignY { get; set; } = AlignY.Middle;
    public bool Wraps { get; set; } = true;

    /// <summary>Whether the text shrinks to fit its rectangle. Otherwise it keeps its size and overflows.</summary>
    public bool Fits { get; set; } = true;

    /// <summary>The largest letters that a text which fits its rectangle may have, so that it looks like its neighbours.</summary>
    public float SizeLimit { get; set; } = float.MaxValue;

    /// <summary>Whether a bold text takes a second line before it shrinks. Headings of a list then look alike.</summary>
    public bool KeepsSize { get; set; }

    /// <summary>The number of lines after which the text ends in dots, while it keeps its size. 0 means that it shrinks.</summary>
    public int MaxLines { get; set; }
    public float LineSpacing { get; set; } = 1;

    /// <summary>The drop shadow's offset, as a fraction of the font size.</summary>
    public Vector2 ShadowOffset { get; set; }
    public Color ShadowColor { get; set; } = Color.Clear;

    public Text() => TakesHits = false;

    (string, string, bool, bool, TextAsset?) Wanted => (Value, Language ?? DefaultLanguage, Bold, Tags, SpriteSheet);

    TextBlock Shaped
    {
        get
        {
            var wanted = Wanted;
            if (block != null && shaped == wanted)
                return block;
            shaped = wanted;
            wrapped = default;
            letters = null;
            return block = new(Value, wanted.Item2, Bold, Tags, SpriteSheet);
        }
    }

    /// <summary>The shaped glyphs, wrapped for the current rectangle.</summary>
    public TextBlock Block
    {
        get
        {
            var b = Shaped;
            var box = (Box: Rect.Size, Size: Math.Min(Size, SizeLimit), Wraps, Fits, AlignX, LineSpacing);
            if (wrapped == box)
                return cut ?? b;
            wrapped = box;
            b.Spacing = LineSpacing;
            cut = MaxLines > 0 ? b.Cut(Size, box.Box.X, MaxLines) : null;
            if (cut != null)
                return cut;
            return Fits
                ? b.Fit(box.Size, box.Box.X, box.Box.Y, Wraps, KeepsSize)
                : b.Wrap(Size, Wraps ? box.Box.X : float.MaxValue, balanced: AlignX == AlignX.Center, anywhere: true);
        }
    }

    /// <summary>Whether the end of the text has made way for dots.</summary>
    public bool IsCut => Block != Shaped;

    public TextLayout Layout => new(Block, Rect.Area, AlignX, AlignY);

    /// <summary>Returns the size that the text needs when its lines are no wider than the given width.</summary>
    public Vector2 Preferred(float width = float.MaxValue)
    {
        var asked = (Wanted, Size, LineSpacing);
        if (measured != asked)
        {
            measured = asked;
            free = Measure(float.MaxValue);
            narrow = default;
        }
        if (width >= free.X)
            return free;
        if (narrow.Width != width)
            narrow = (width, Measure(width));
        return narrow.Size;
    }

    Vector2 Measure(float width)
    {
        var b = Shaped;
        b.Spacing = LineSpacing;
        if (MaxLines > 0)
            b = b.Cut(Size, width, MaxLines);
        else if (Fits ? b.NeedsLines(Size, width, KeepsSize) : b.Wrap(Size).Width > width)
            b.Wrap(Size, width, anywhere: !Fits);
        wrapped = default; // Measuring changed the line breaks, so the text must be wrapped again.
        return new(Math.Min(MathF.Ceiling(b.Width), width), MathF.Ceiling(b.Height));
    }

    /// <summary>Returns the id of the link at a local point, or null when there is none.</summary>
    public string? LinkAt(Vector2 point) => Layout.GlyphAt(point)?.Mark.Link;

    // ---- letter by letter ----

    /// <summary>The number of letters that are drawn, or null for all. Hidden letters keep their room.</summary>
    public int? ShownLetters { get; set; }
    public int LetterCount => Block.LetterCount;

    /// <summary>The text's letters, one for each shaping cluster, such as a Hindi syllable or a letter with its accents.</summary>
    public IReadOnlyList<Letter> Letters
    {
        get
        {
            var b = Block;
            if (letters != null)
                return letters;
            letters = new Letter[b.LetterCount];
            for (int i = b.Glyphs.Count - 1; i >= 0; i--)
                letters[b.Glyphs[i].Letter] = new()
                {
                    IsVisible = !char.IsWhiteSpace(b.Source.Plain[b.Glyphs[i].At]),
                    BaseColor = BaseColorOf(b.Glyphs[i].Mark),
                };
            return letters;
        }
    }

    Color BaseColorOf(in TextMark mark) => (ColorOverride ?? mark.Color ?? Color) with { A = Color.A * (mark.Color?.A ?? 1) };

    // ---- drawing ----

    /// <summary>A transparent text is still drawn once its letters are in use, because they may have their own colours.</summary>
    protected internal override bool HasVisibleContent => base.HasVisibleContent || letters != null;

    protected internal override void Draw(in Brush brush)
    {
        if (Value == "")
            return;
        var b = Block;
        if (ShadowColor.A > 0)
            DrawLayer(brush, b, ShadowOffset * b.Size, ShadowColor);
        DrawLayer(brush, b, default, null);
    }

    /// <param name="flat">The one colour of the shadow, which leaves out the icons. Null draws the text itself.</param>
    void DrawLayer(in Brush brush, TextBlock b, Vector2 shift, Color? flat)
    {
        var places = Layout;
        var glyphs = new GlyphBrush(brush, b.Size);
        for (int line = 0; line < b.Lines.Count; line++)
        {
            var pen = new Vector2(places.LeftOf(line) + shift.X, glyphs.Snap(places.BaselineOf(line) + shift.Y));
            for (int i = b.Lines[line].From; i < b.Lines[line].To; i++)
            {
                var g = b.Placed[i];
                if (g.Letter >= ShownLetters)
                {
                    pen.X += g.Advance * b.Size;
                    continue;
                }
                var letter = letters?[g.Letter];
                var moved = letter?.Shift ?? Vector2.Zero;
                var colour = letter?.Color ?? BaseColorOf(g.Mark);
                if (g.Face != null)
                    glyphs.Fill(g, pen, moved, flat?.Fade(colour.A) ?? colour);
                else if (flat == null)
                    DrawIcon(brush, g, pen + moved, b.Size, colour);
                pen.X += g.Advance * b.Size;
            }
        }
    }

    void DrawIcon(in Brush brush, in TextBlock.Glyph g, Vector2 pen, float size, Color colour)
    {
        if (InlineIcons.Find(SpriteSheet, g.Mark.Icon) is not { } icon)
            return;
        float height = icon.Height * size * g.Mark.Scale,
            width = height * icon.Sprite.Width / icon.Sprite.Height;
        brush.Fill(
            new(pen.X, pen.Y - icon.Depth * size * g.Mark.Scale, width, height),
            Engine.Atlas.Place(icon.Sprite),
            icon.TakesTextColour ? colour : Color.White with { A = colour.A }
        );
    }
}
