using System.Numerics;

namespace Pelvane;

/// <summary>Draws the caret, the selection and the IME underline of an input field.</summary>
sealed class TextCursor : Graphic
{
    internal const float Width = 3;
    const float BlinkSeconds = 1;

    float touched;

    [Runtime]
    public InputField? Field { get; set; }

    public TextCursor() => TakesHits = false;

    /// <summary>Restarts the blinking, so that the caret is visible right after an edit.</summary>
    public void RestartBlink() => touched = Engine.Clock.UnscaledTime;

    protected internal override void Draw(in Brush brush)
    {
        if (Field is not { IsSelected: true } field)
            return;
        var text = field.Text;
        var places = text.Layout;
        var colour = text.Color;
        float line = text.Block.LineHeight;
        var (from, to) = field.Composed;
        if (from != to)
            Highlight(brush, places, from, to, 2, colour);
        else if (field.Selection is var (first, last) && first != last)
            Highlight(brush, places, first, last, line, colour.Fade(.25f));
        if ((Engine.Clock.UnscaledTime - touched) % BlinkSeconds >= BlinkSeconds / 2)
            return;
        var caret = places.CaretPosition(field.ShownCaret);
        if (field.HasLines)
            caret.X = Math.Min(caret.X, text.Rect.Area.Max.X); // Spaces at the end of a full line reach beyond the field.
        brush.Fill(new(caret + new Vector2(-Width / 2, line * .12f), new(Width, line * .76f)), Engine.Atlas.White, colour);
    }

    static void Highlight(in Brush brush, in TextLayout places, int from, int to, float height, Color colour)
    {
        int last = places.LineOf(to);
        for (int line = places.LineOf(from); line <= last; line++)
        {
            var start = places.CaretPosition(Math.Max(from, places.StartOf(line)));
            float end = line < last ? places.RightOf(line) : places.CaretPosition(to).X;
            brush.Fill(new(start, new(end - start.X, height)), Engine.Atlas.White, colour);
        }
    }
}
