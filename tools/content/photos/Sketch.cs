using SkiaSharp;
using Svg.Skia;

namespace Pelvane.Content.Photos;

/// <summary>
/// A journey photo's scene of 1000 x 1000 while it is being drawn. Each shape is flat, lit on its left and darker right of a straight edge.
/// A photo on paper shows the heights from 148 to 898, a card back and the table show the middle.
/// </summary>
sealed partial class Sketch(SKCanvas canvas)
{
    public const float Size = 1000;

    static readonly Lazy<SKPicture> truck = new(static () =>
    {
        using var file = typeof(Sketch).Assembly.GetManifestResourceStream("photos/truck.svg")!;
        return new SKSvg().Load(file) ?? throw new FormatException("no picture in truck.svg");
    });

    // ---- shapes ----

    /// <summary>Fills the scene with colours from the top to the horizon, at equal distances.</summary>
    public void Sky(float horizon, params string[] colours)
    {
        using var paint = Fade(new(0, horizon), colours);
        canvas.DrawRect(0, 0, Size, Size, paint);
    }

    public void Shape(string colour, string data, float opacity = 1)
    {
        using var path = SKPath.ParseSvgPathData(data);
        using var paint = Fill(colour, opacity);
        canvas.DrawPath(path, paint);
    }

    /// <param name="turn">Where the shaded side begins.</param>
    /// <param name="shade">The part of the light that the shaded side keeps.</param>
    public void Facet(string colour, string data, float turn = 0, float shade = .78f)
    {
        Shape(colour, data);
        canvas.Save();
        canvas.ClipRect(new SKRect(turn, -Size, 2 * Size, 2 * Size));
        Shape(Darker(colour, shade), data);
        canvas.Restore();
    }

    /// <summary>
    /// Draws land that fills the scene below its line and is a little darker towards the right. On the table, an edge in the middle would look as if
    /// two pictures met there.
    /// </summary>
    public void Land(string colour, string line)
    {
        using var path = SKPath.ParseSvgPathData($"{line}V1000H0Z");
        using var paint = Fade(new(Size, 0), colour, Darker(colour, .88f));
        canvas.DrawPath(path, paint);
    }

    public void Line(string colour, float width, string data, float opacity = 1)
    {
        using var path = SKPath.ParseSvgPathData(data);
        using var paint = Fill(colour, opacity);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(path, paint);
    }

    public void Box(string colour, float left, float top, float width, float height, float opacity = 1)
    {
        using var paint = Fill(colour, opacity);
        canvas.DrawRect(left, top, width, height, paint);
    }

    /// <summary>Draws a box whose right half lies in shade.</summary>
    public void Block(string colour, float left, float top, float width, float height)
    {
        Box(colour, left, top, width, height);
        Box(Darker(colour, .78f), left + width / 2, top, width / 2, height);
    }

    public void Disc(string colour, float x, float y, float radius, float shade = .78f, float opacity = 1)
    {
        using var paint = Fill(colour, opacity);
        canvas.DrawCircle(x, y, radius, paint);
        if (shade == 1)
            return;
        paint.Color = SKColor.Parse(Darker(colour, shade));
        canvas.DrawArc(new SKRect(x - radius, y - radius, x + radius, y + radius), -90, 180, true, paint);
    }

    /// <summary>Draws a part with its origin at a place of the scene.</summary>
    public void At(float x, float y, float scale, Action draw, float turn = 0)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(scale);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws the player's truck on its shadow, the front wheel's foot at the given height.</summary>
    public void Truck(float x = 330, float y = 852, float scale = .95f) =>
        At(
            x,
            y,
            scale,
            () =>
            {
                using var paint = Fill("#04140F", .35f);
                canvas.DrawOval(204, 2, 206, 10, paint);
                canvas.DrawPicture(truck.Value, 0, -240);
            }
        );

    static SKPaint Fill(string colour, float opacity) =>
        new() { IsAntialias = true, Color = SKColor.Parse(colour).WithAlpha((byte)(255 * opacity)) };

    /// <summary>Fades from one colour to the next, at equal distances from the scene's upper left corner to the end.</summary>
    static SKPaint Fade(SKPoint end, params string[] colours) =>
        new()
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(default, end, Array.ConvertAll(colours, SKColor.Parse), null, SKShaderTileMode.Clamp),
        };

    /// <summary>Shade is a little cooler than what it falls on.</summary>
    static string Darker(string colour, float light)
    {
        var c = SKColor.Parse(colour);
        return $"#{(byte)(c.Red * light):X2}{(byte)(c.Green * light):X2}{(byte)(c.Blue * (1 + 3 * light) / 4):X2}";
    }
}
