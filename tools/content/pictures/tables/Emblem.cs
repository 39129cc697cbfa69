using System.Text;
using SkiaSharp;

namespace Pelvane.Content;

/// <summary>The emblem is a cogwheel between the four suits, inlaid in a table.</summary>
static class Emblem
{
    const int Teeth = 20;

    /// <summary>These paths draw spade, heart, club and diamond in a square of 100.</summary>
    static readonly string[] suits =
    [
        "M50 3C55 14 94 36 94 62C94 76 84 84 72 84C64 84 58 80 54.500 74C55 85 60 92 68 97L32 97C40 92 45 85 45.500 74C42 80 36 84 28 84C16 84 6 76 6 62C6 36 45 14 50 3Z",
        "M50 94C45 84 5 62 5 33C5 17 17 7 30 7C39 7 46 12 50 20C54 12 61 7 70 7C83 7 95 17 95 33C95 62 55 84 50 94Z",
        "M27.5 26A22.5 22.5 0 1 1 72.5 26A22.5 22.5 0 1 1 27.5 26ZM4.0 59A22.5 22.5 0 1 1 49.0 59A22.5 22.5 0 1 1 4.0 59ZM51.0 59A22.5 22.5 0 1 1 96.0 59A22.5 22.5 0 1 1 51.0 59ZM50 28L66 50L60 66L54 64C54.500 82 60 91 68 97L32 97C40 91 45.500 82 46 64L40 66L34 50Z",
        "M50 1C58 18 75 37 92 50C75 63 58 82 50 99C42 82 25 63 8 50C25 37 42 18 50 1Z",
    ];

    public static void Draw(SKCanvas canvas, float x, float y, string colour, byte alpha)
    {
        canvas.Save();
        canvas.Translate(x, y);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColor.Parse(colour).WithAlpha(alpha),
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 7,
        };
        canvas.DrawCircle(0, 0, 206, paint);
        paint.StrokeWidth = 3;
        canvas.DrawCircle(0, 0, 192, paint);
        canvas.DrawCircle(0, 0, 112, paint);

        paint.Style = SKPaintStyle.Fill;
        using (var cog = Cog())
            canvas.DrawPath(cog, paint);
        canvas.DrawCircle(0, 0, 24, paint);
        for (int i = 0; i < 8; i++)
            canvas.DrawCircle(46 * MathF.Sin(MathF.PI * (i + .5f) / 4), 46 * MathF.Cos(MathF.PI * (i + .5f) / 4), 8, paint);

        for (int i = 0; i < suits.Length; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 90);
            canvas.Translate(0, -152);
            canvas.Scale(.54f);
            canvas.Translate(-50, -50);
            using (var suit = SKPath.ParseSvgPathData(suits[i]))
                canvas.DrawPath(suit, paint);
            canvas.Restore();

            canvas.Save();
            canvas.RotateDegrees(i * 90 + 45);
            canvas.DrawRect(-3, -184, 6, 64, paint);
            canvas.Restore();
        }
        canvas.Restore();
    }

    static SKPath Cog()
    {
        var path = new StringBuilder();
        for (int i = 0; i < Teeth; i++)
            foreach (var (side, radius) in new[] { (-.62, 82.0), (-.38, 96.0), (.38, 96.0), (.62, 82.0) })
            {
                double angle = Math.PI * (2 * i + side) / Teeth;
                path.Append(path.Length == 0 ? 'M' : 'L')
                    .Append(FormattableString.Invariant($"{radius * Math.Sin(angle):f1} {-radius * Math.Cos(angle):f1}"));
            }
        return SKPath.ParseSvgPathData(path + "ZM-68 0A68 68 0 1 0 68 0A68 68 0 1 0 -68 0Z")!;
    }
}
