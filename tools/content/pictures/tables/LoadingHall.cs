using SkiaSharp;

namespace Pelvane.Content;

/// <summary>
/// This is the loading screen's background, the workshop in the evening. The lorry is drawn over it with its wheels at y = 1300.
/// </summary>
static class LoadingHall
{
    public static void Paint(Easel e)
    {
        float middle = e.Middle,
            floor = e.Height * .5f + 250;
        Wall(e, floor);
        Door(e, middle, floor);
        Floor(e, middle, floor);
        Bench(e, middle, floor);
        Tyres(e, middle, floor);
        LoadingHallFurniture.Paint(e, middle, floor);
        Lamp(e, middle, floor);
        e.Glow(middle, floor - 420, 760, "#E8A85C", .30f);
        e.Pool(middle, floor + 190, 820, .30f, "#F0B76A", .50f);
        e.Edge("#050C0B", .62f);
    }

    public static float Material(float x, float y, Easel e) => .5f * Grain.Paper(x, y);

    static void Wall(Easel e, float floor)
    {
        e.Shade(new SKRect(0, 0, e.Width, floor), 0, floor, [0f, .55f, 1f], "#102322", "#1C3835", "#27443F");
        using var gap = new SKPaint { Color = SKColor.Parse("#081413").WithAlpha(120) };
        for (float x = e.Middle % 120; x < e.Width; x += 120)
            e.Canvas.DrawRect(x - 2, 0, 4, floor, gap);
    }

    static void Door(Easel e, float middle, float floor)
    {
        const float half = 400;
        float top = floor - 730;
        e.Box(middle - half - 34, top - 40, middle + half + 34, floor, "#3B2818", "#2A1B10", middle);
        e.Box(middle - half, top, middle + half, floor, "#2C5553", "#21423F", middle);
        using var paint = new SKPaint();
        for (float y = top; y < floor; y += 50)
        {
            paint.Color = SKColor.Parse("#08191A").WithAlpha(150);
            e.Canvas.DrawRect(middle - half, y, half * 2, 5, paint);
            paint.Color = SKColor.Parse("#7FB0A8").WithAlpha(46);
            e.Canvas.DrawRect(middle - half, y + 5, half * 2, 4, paint);
        }
    }

    static void Floor(Easel e, float middle, float floor)
    {
        e.Shade(new SKRect(0, floor, e.Width, e.Height), floor, e.Height, [0f, .35f, 1f], "#3A3A34", "#23302D", "#0F1B1A");
        using var joint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColor.Parse("#0A1211").WithAlpha(90),
            StrokeWidth = 4,
        };
        int joints = (int)(middle / 150);
        for (int i = -joints; i <= joints; i++)
            e.Canvas.DrawLine(middle + i * 150, floor, middle + i * 420, e.Height, joint);
        foreach (float y in new[] { 60f, 160, 330, 600 })
            e.Canvas.DrawLine(0, floor + y, e.Width, floor + y, joint);
    }

    static void Bench(Easel e, float middle, float floor)
    {
        e.Box(middle - 860, floor - 190, middle - 470, floor + 26, "#55361F", "#3A2414", middle - 560);
        e.Box(middle - 860, floor - 206, middle - 456, floor - 182, "#7A4F2F", "#5A3822", middle - 560);
    }

    static void Tyres(Easel e, float middle, float floor)
    {
        for (int i = 0; i < 4; i++)
        {
            float y = floor + 6 - i * 62;
            e.RoundBox(middle + 462, y - 58, middle + 640, y, 26, "#2B2A31", "#1D1C22", middle + 545);
            e.Box(middle + 470, y - 32, middle + 640, y - 27, "#43414B", "#2E2D35", middle + 545);
        }
    }

    static void Lamp(Easel e, float middle, float floor)
    {
        using (var cone = Easel.Outline(middle - 84, 170, middle + 84, 170, middle + 620, floor + 200, middle - 620, floor + 200))
        using (
            var light = new SKPaint
            {
                IsAntialias = true,
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 30),
                Shader = SKShader.CreateLinearGradient(
                    new(0, 160),
                    new(0, floor + 200),
                    [SKColor.Parse("#FFD58A").WithAlpha(70), SKColor.Parse("#FFC46B").WithAlpha(24), SKColor.Parse("#FFC46B").WithAlpha(0)],
                    [0f, .55f, 1f],
                    SKShaderTileMode.Clamp
                ),
            }
        )
            e.Canvas.DrawPath(cone, light);
        using (var cable = new SKPaint { Color = SKColor.Parse("#0A1312"), IsAntialias = true })
            e.Canvas.DrawRect(middle - 3, 0, 6, 96, cable);
        e.Glow(middle, 176, 150, "#FFE3A3", .75f);
        e.Shape("#D9962F", middle - 26, 92, middle, 92, middle, 172, middle - 96, 172);
        e.Shape("#A9701C", middle, 92, middle + 26, 92, middle + 96, 172, middle, 172);
        e.Box(middle - 98, 170, middle + 98, 178, "#FFF1C9", "#FFE3A3", middle);
    }
}
