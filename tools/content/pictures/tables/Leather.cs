using SkiaSharp;

namespace Pelvane.Content;

/// <summary>This table background is oxblood leather with gold tooling.</summary>
static class Leather
{
    const string Gold = "#E0A850";

    public static void Paint(Easel e)
    {
        e.Fill("#4A1E20");
        e.Glow(e.Width * .46f, e.Height * .38f, e.Height * .62f, "#763432", .95f);
        Emblem.Draw(e.Canvas, e.Width * .5f, e.Height * .715f, Gold, 46);
        if (e.Width < e.Height) // In wide windows, the cards reach from top to bottom, and the lines would run across them.
            Frame(e);
        e.Edge("#1C0909", .64f);
    }

    public static float Material(float x, float y, Easel e) => Grain.Leather(x, y);

    static void Frame(Easel e)
    {
        Lines(e, 154, 1);
        Lines(e, e.Height - 214, -1);
        Fan(e, 0, 1);
        Fan(e, e.Width, -1);
    }

    static void Lines(Easel e, float y, float inwards)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            Color = SKColor.Parse(Gold).WithAlpha(80),
            StrokeWidth = 4,
        };
        e.Canvas.DrawLine(0, y, e.Width, y, paint);
        paint.StrokeWidth = 2;
        e.Canvas.DrawLine(0, y + inwards * 13, e.Width, y + inwards * 13, paint);
    }

    /// <summary>Paints the gold fan in a lower corner.</summary>
    static void Fan(Easel e, float x, float direction)
    {
        var canvas = e.Canvas;
        float bottom = e.Height - 227;
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, e.Width, bottom));
        canvas.Translate(x, bottom);
        canvas.Scale(direction, -1);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            Color = SKColor.Parse(Gold).WithAlpha(52),
            StrokeWidth = 4,
        };
        canvas.DrawCircle(0, 0, 150, paint);
        paint.StrokeWidth = 2.5f;
        canvas.DrawCircle(0, 0, 136, paint);
        canvas.DrawCircle(0, 0, 84, paint);
        for (int i = 1; i < 6; i++)
        {
            var (sin, cos) = (MathF.Sin(i * MathF.PI / 12), MathF.Cos(i * MathF.PI / 12));
            canvas.DrawLine(84 * sin, 84 * cos, 136 * sin, 136 * cos, paint);
        }
        canvas.Restore();
    }
}
