using SkiaSharp;

namespace Pelvane;

/// <summary>A line of text that is drawn into a picture.</summary>
public sealed class GlyphTextOverlayConfig(string text)
{
    const float ShadowBlur = 4;

    /// <summary>The room for the line in pixels. A longer line is written smaller.</summary>
    public Vector2 size { get; init; } = new(400, 100);

    /// <summary>The start of the baseline, in pixels from the picture's lower left corner.</summary>
    public Vector2 position { get; set; } = new(100);
    public Color fontColor { get; init; } = Color.White;
    public float fontSize { get; init; } = 36;

    public bool useOutline { get; init; }
    public Color outlineColor { get; init; } = Color.Black;

    /// <summary>The width as a part of the font size. The letters cover its inner half.</summary>
    public float outlineWidth { get; init; } = .2f;

    public bool useShadow { get; init; }
    public Vector2 shadowDistance { get; init; } = new(2, -2);
    public Color shadowColor { get; init; } = new(0, 0, 0, .5f);

    TextBlock Line =>
        field ??= new TextBlock(text, Text.DefaultLanguage, bold: true, tags: false).Fit(fontSize, size.X, size.Y, wraps: false);

    /// <summary>The length of the line in pixels.</summary>
    public float Width => Line.Width;

    public void RenderGlyphTextToTexture(SKBitmap picture)
    {
        using var canvas = new SKCanvas(picture);
        canvas.Translate(position.X, picture.Height - position.Y);
        using var shadow = SKImageFilter.CreateDropShadow(
            shadowDistance.X,
            -shadowDistance.Y,
            ShadowBlur,
            ShadowBlur,
            (SKColor)Convert(shadowColor)
        );
        using var ink = new SKPaint { IsAntialias = true, ImageFilter = useShadow ? shadow : null };
        if (useOutline)
        {
            ink.Style = SKPaintStyle.Stroke;
            ink.StrokeJoin = SKStrokeJoin.Round;
            ink.StrokeWidth = outlineWidth * Line.Size;
            ink.ColorF = Convert(outlineColor);
            canvas.DrawLine(Line, ink);
            ink.Style = SKPaintStyle.Fill;
            ink.ImageFilter = null;
        }
        ink.ColorF = Convert(fontColor);
        canvas.DrawLine(Line, ink);
    }

    static SKColorF Convert(Color colour) => new(colour.R, colour.G, colour.B, colour.A);
}
