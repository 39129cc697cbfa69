using SkiaSharp;

namespace Pelvane.Content;

/// <summary>This table background is a mountain pass at nightfall with a lorry coming down.</summary>
static class MountainPass
{
    /// <summary>Each fir has a position relative to the middle of the horizon, and a size.</summary>
    static readonly (float X, float Y, float Size)[] firs =
    [
        (-610, 178, .62f),
        (-486, 172, .6f),
        (640, 206, .66f),
        (452, 236, .72f),
        (540, 252, .8f),
        (-650, 330, .92f),
        (-436, 322, .9f),
        (700, 360, 1),
        (-520, 366, 1.02f),
        (470, 420, 1.1f),
        (610, 470, 1.25f),
        (-720, 490, 1.25f),
        (390, 512, 1.3f),
        (-500, 540, 1.4f),
        (500, 580, 1.5f),
        (-640, 640, 1.6f),
        (660, 660, 1.7f),
    ];

    public static void Paint(Easel e)
    {
        float middle = e.Middle,
            horizon = e.Height * .60f;
        e.Shade(
            new SKRect(0, 0, e.Width, horizon + 80),
            0,
            horizon + 60,
            [0f, .38f, .68f, .90f, 1f],
            "#122339",
            "#1E3D57",
            "#37596B",
            "#6E6A66",
            "#8A6A52"
        );
        e.Glow(middle + 190, horizon, 640, "#E59B55", .34f);
        Range(
            e,
            horizon + 40,
            "#45586A",
            "#374A5C",
            0,
            [-760, -150, -540, -250, -330, -170, -90, -330, 120, -190, 330, -300, 560, -160, 800, -240]
        );
        Range(
            e,
            horizon + 100,
            "#304C5B",
            "#263E4D",
            1,
            [-800, -190, -600, -110, -410, -240, -200, -100, 20, -180, 250, -90, 470, -230, 720, -120, 900, -200]
        );
        Hill(e, horizon + 40, "#234246", 60, 0);
        Hill(e, horizon + 150, "#1B363A", 46, 1.9f);
        Road(e.Canvas, middle, horizon + 10);
        Lorry(e, middle - 222, horizon + 508, 1.06f);
        foreach (var (x, y, size) in firs)
            Fir(e, middle + x, horizon + y, size);
        Stars(e, horizon);
        e.Edge("#060D14", .58f);
    }

    public static float Material(float x, float y, Easel e) => .35f * Grain.Paper(x, y);

    /// <summary>Paints a mountain range from alternating peak and saddle heights, with each right flank in shade.</summary>
    static void Range(Easel e, float y, string light, string dark, int seed, float[] heights)
    {
        float stretch = MathF.Max(1, e.Width / 1400);
        var ridge = new float[heights.Length];
        for (int i = 0; i < heights.Length; i += 2)
            (ridge[i], ridge[i + 1]) = (e.Middle + heights[i] * stretch, y + heights[i + 1]);
        e.Shape(light, [.. ridge, e.Width + 900, y + 60, -900, y + 60]);
        for (int i = 2; i + 3 < ridge.Length; i += 2)
            if (ridge[i + 1] < ridge[i - 1] && ridge[i + 1] < ridge[i + 3])
                e.Shape(
                    dark,
                    ridge[i],
                    ridge[i + 1],
                    ridge[i + 2],
                    ridge[i + 3],
                    ridge[i + 2] - 150,
                    y + 60,
                    ridge[i] + 10 + 40 * Noise.At(i, seed, 61),
                    y + 60,
                    ridge[i] - 30 + 36 * Noise.At(i, seed, 62),
                    ridge[i + 1] * .45f + y * .55f
                );
    }

    static void Hill(Easel e, float y, string colour, float swing, float phase)
    {
        var line = new List<float> { -10, e.Height + 10 };
        for (float x = -10; x <= e.Width + 20; x += 20)
        {
            float u = (x - e.Middle) / 540;
            line.Add(x);
            line.Add(y + swing * (MathF.Sin(u * 2.1f + phase) + .5f * MathF.Sin(u * 4.7f + phase * 2)));
        }
        e.Shape(colour, [.. line, e.Width + 10, e.Height + 10]);
    }

    static void Road(SKCanvas canvas, float x, float y)
    {
        canvas.Save();
        canvas.Translate(x, y);
        using var road = SKPath.ParseSvgPathData(
            "M-20 66C-70 92 -206 96 -196 140C-184 190 236 186 220 268C204 350 -330 372 -300 520C-284 610 -180 690 -120 900L0 1300H460L260 900C140 740 -60 640 -40 540C-20 430 390 410 380 270C372 160 -90 178 -96 140C-100 110 0 98 22 66Z"
        );
        using var tar = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#2B3A44") };
        canvas.DrawPath(road, tar);
        using var line = SKPath.ParseSvgPathData(
            "M2 66C-36 96 -150 100 -148 140C-144 180 306 176 300 269C294 372 -188 390 -172 530C-160 630 -20 720 70 900L230 1300"
        );
        using var dashes = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            Color = SKColor.Parse("#D9A95B").WithAlpha(120),
            StrokeWidth = 5,
            PathEffect = SKPathEffect.CreateDash([26f, 22f], 0),
        };
        canvas.DrawPath(line, dashes);
        canvas.Restore();
    }

    /// <summary>Paints the lorry from the front with its lights on.</summary>
    static void Lorry(Easel e, float x, float y, float scale)
    {
        var canvas = e.Canvas;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        e.Pool(0, 30, 190, .34f, "#FFD58A", .62f);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#0C1416").WithAlpha(150) };
        canvas.DrawOval(0, 22, 54, 9, paint);
        e.RoundBox(-39, 4, -21, 24, 4, "#15171A", "#15171A", 0);
        e.RoundBox(21, 4, 39, 24, 4, "#15171A", "#15171A", 0);
        e.RoundBox(-40, -82, 40, 10, 9, "#86343A", "#612329", 0);
        e.RoundBox(-33, -72, 33, -42, 5, "#5D8089", "#45656E", 0);
        e.RoundBox(-17, -34, 17, -6, 4, "#8D9BA1", "#6A787F", 0);
        e.RoundBox(-47, -1, 47, 13, 6, "#97A5AB", "#707F86", 0);
        paint.Color = SKColor.Parse("#FFE7A8");
        canvas.DrawCircle(-29, -18, 8, paint);
        canvas.DrawCircle(29, -18, 8, paint);
        e.Glow(-29, -18, 50, "#FFE7A8", .7f);
        e.Glow(29, -18, 50, "#FFE7A8", .7f);
        canvas.Restore();
    }

    static void Fir(Easel e, float x, float y, float scale)
    {
        e.Canvas.Save();
        e.Canvas.Translate(x, y);
        e.Canvas.Scale(scale);
        e.Shape("#2A1E16", -4, 0, 4, 0, 4, 14, -4, 14);
        for (int i = 0; i < 3; i++)
        {
            float top = -96 + i * 26,
                bottom = -34 + i * 18,
                half = 24 + i * 8;
            e.Shape("#244B47", 0, top, half, bottom, -half, bottom);
            e.Shape("#173633", 0, top, half, bottom, 0, bottom);
        }
        e.Canvas.Restore();
    }

    static void Stars(Easel e, float horizon)
    {
        for (int i = 0; i < 46; i++)
        {
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Color = SKColor.Parse("#E8E2C8").WithAlpha((byte)(40 + 70 * Noise.At(i, 3, 53))),
            };
            e.Canvas.DrawCircle(Noise.At(i, 1, 51) * e.Width, Noise.At(i, 2, 52) * horizon * .62f, 1.4f + 1.6f * Noise.At(i, 4, 54), paint);
        }
    }
}
