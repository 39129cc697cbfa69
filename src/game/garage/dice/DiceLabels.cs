/*
 * Paints a strip of 1536 by 256 pixels in which the cell at index i, counted from the left,
 * carries text i. DiceMesh maps each face to the cell of its own index, and GarageDice paints a
 * new strip whenever it rearranges the amounts, then releases the old one.
 */
using SkiaSharp;

namespace Garage;

/// <summary>Paints the die's texture: six square cells in a row, each with an amount over a gem.</summary>
static class DiceLabels
{
    /// <summary>
    /// DiceMesh divides its texture coordinates by this count and GarageDice sizes its texts by it,
    /// so painter, mesh and texts must agree on it.
    /// </summary>
    public const int Faces = 6;
    const int Cell = 256;
    const float NumberSize = 112,
        NumberWidth = 184,
        Baseline = 132,
        GemTop = 146,
        GemSize = 76;

    static readonly SKColor ivory = new(0xFF, 0xF8, 0xEA),
        ink = new(0x3B, 0x2A, 0x1E);

    public static Texture Paint(IReadOnlyList<string> texts)
    {
        // The bitmap has no using, unlike the canvas, paint and gem, because it goes into the
        // returned texture.
        var pixels = new SKBitmap(new SKImageInfo(Cell * Faces, Cell, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        using var paint = new SKPaint { Color = ink, IsAntialias = true };
        using var gem = SKImage.FromBitmap(PropPictures.Of(GamePropId.Gem)!.Texture.Pixels);
        canvas.Clear(ivory);
        foreach (var (face, text) in texts.Index())
        {
            // The centre of the cell in pixels: face 2 gives 2.5 * 256 = 640.
            float middle = (face + .5f) * Cell;
            var number = new TextBlock(text, Text.DefaultLanguage, bold: true, tags: false).Fit(
                NumberSize,
                NumberWidth,
                Cell,
                wraps: false
            );
            // Translations add up on a canvas, so without the reset the last number's offset would
            // shift this gem and number.
            canvas.ResetMatrix();
            canvas.DrawImage(
                gem,
                SKRect.Create(middle - GemSize / 2, GemTop, GemSize, GemSize),
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
            );
            canvas.Translate(middle - number.Width / 2, Baseline);
            canvas.DrawLine(number, paint);
        }
        return new(pixels, "die labels");
    }
}
