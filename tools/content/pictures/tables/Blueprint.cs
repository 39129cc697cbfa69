using SkiaSharp;

namespace Pelvane.Content;

/// <summary>This table background is a technical drawing of a lorry on folded blue paper.</summary>
static class Blueprint
{
    const string Ink = "#CFE6F0",
        Ruling = "#BFDDEB";

    public static void Paint(Easel e)
    {
        e.Fill("#17344C");
        e.Glow(e.Width * .42f, e.Height * .42f, e.Height * .62f, "#2A5876", .95f);
        Rule(e, 54, 13, 2);
        Rule(e, 270, 20, 2.5f);
        DrawLorry(e.Canvas, e.Middle, e.Height * .735f);
        DrawWheel(e.Canvas, e.Middle, e.Height * .40f);
        foreach (float part in new[] { .335f, .665f })
            Fold(e.Canvas, 0, e.Height * part, e.Width, e.Height * part);
        Fold(e.Canvas, e.Middle, 0, e.Middle, e.Height);
        e.Edge("#081824", .62f);
    }

    public static float Material(float x, float y, Easel e) => .6f * Grain.Paper(x, y);

    static void Rule(Easel e, float step, byte alpha, float width)
    {
        using var paint = Pen(Ruling, alpha, width);
        for (float x = e.Middle % step; x < e.Width; x += step)
            e.Canvas.DrawLine(x, 0, x, e.Height, paint);
        for (float y = e.Height * .5f % step; y < e.Height; y += step)
            e.Canvas.DrawLine(0, y, e.Width, y, paint);
    }

    static void DrawWheel(SKCanvas canvas, float x, float y)
    {
        using var paint = Pen(Ink, 26, 3);
        foreach (float radius in new[] { 210f, 196, 122, 112, 44 })
            canvas.DrawCircle(x, y, radius, paint);
        for (int i = 0; i < 8; i++)
            canvas.DrawCircle(x + 78 * MathF.Sin(i * MathF.PI / 4), y + 78 * MathF.Cos(i * MathF.PI / 4), 13, paint);
        canvas.DrawLine(x - 260, y, x + 260, y, paint);
        canvas.DrawLine(x, y - 250, x, y + 250, paint);
    }

    /// <summary>Draws the lorry from the side, 900 wide, with its dimension lines.</summary>
    static void DrawLorry(SKCanvas canvas, float x, float y)
    {
        const byte alpha = 58;
        canvas.Save();
        canvas.Translate(x, y);
        using var paint = Pen(Ink, alpha, 4);
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.StrokeCap = SKStrokeCap.Round;
        Line(
            "M-430 -190H104V90H-430ZM-430 60H104M-252 -190V60M-74 -190V60M116 90V-120C116 -134 124 -142 138 -142H236C250 -142 258 -136 262 -124L296 -34H372C396 -34 408 -20 410 0L416 62H440V96H392M262 96H116M150 -112H226L254 -34H150ZM296 -34V60M136 -20V82H262"
        );
        Line("M-430 90V110H-384M-236 110H-212M-64 110H250");
        foreach (float axle in new[] { -310f, -138, 327 })
        {
            paint.StrokeWidth = 4;
            canvas.DrawCircle(axle, 112, 66, paint);
            paint.StrokeWidth = 2.5f;
            canvas.DrawCircle(axle, 112, 42, paint);
            canvas.DrawCircle(axle, 112, 14, paint);
            for (int i = 0; i < 6; i++)
                canvas.DrawCircle(axle + 28 * MathF.Sin(i * MathF.PI / 3), 112 + 28 * MathF.Cos(i * MathF.PI / 3), 5, paint);
        }
        paint.StrokeWidth = 2.5f;
        paint.Color = SKColor.Parse(Ink).WithAlpha((byte)(alpha * .75f));
        Line(
            "M-430 -226V-256M440 20V-256M-430 -242H440M-416 -250L-430 -242L-416 -234M426 -250L440 -242L426 -234M-310 190V236M327 190V236M-310 222H327M-296 214L-310 222L-296 230M313 214L327 222L313 230M-470 -190H-500M-470 178H-500M-486 -190V178M-494 -176L-486 -190L-478 -176M-494 164L-486 178L-478 164M-500 180H490"
        );
        canvas.Restore();

        void Line(string data)
        {
            using var path = SKPath.ParseSvgPathData(data);
            canvas.DrawPath(path, paint);
        }
    }

    /// <summary>One side of a fold catches the light, the other lies in shade.</summary>
    static void Fold(SKCanvas canvas, float x0, float y0, float x1, float y1)
    {
        bool isLevel = y0 == y1;
        Side(-46, SKColor.Parse("#D8EEF8").WithAlpha(17));
        Side(46, SKColors.Black.WithAlpha(38));

        void Side(float depth, SKColor colour)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Shader = SKShader.CreateLinearGradient(
                    new(x0, y0),
                    isLevel ? new(x0, y0 + depth) : new(x0 + depth, y0),
                    [colour, colour.WithAlpha(0)],
                    null,
                    SKShaderTileMode.Clamp
                ),
            };
            canvas.DrawRect(
                isLevel
                    ? new SKRect(0, MathF.Min(y0, y0 + depth), x1, MathF.Max(y0, y0 + depth))
                    : new SKRect(MathF.Min(x0, x0 + depth), 0, MathF.Max(x0, x0 + depth), y1),
                paint
            );
        }
    }

    static SKPaint Pen(string colour, byte alpha, float width) =>
        new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            Color = SKColor.Parse(colour).WithAlpha(alpha),
            StrokeWidth = width,
        };
}
