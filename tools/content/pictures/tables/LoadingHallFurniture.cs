using SkiaSharp;

namespace Pelvane.Content;

/// <summary>These things stand beside the door of <see cref="LoadingHall"/>. A window of 9:16 shows none of them.</summary>
static class LoadingHallFurniture
{
    const string Steel = "#93A7A6",
        SteelLow = "#667A7A",
        Brass = "#C9973F",
        BrassLow = "#94692A";

    public static void Paint(Easel e, float middle, float floor)
    {
        foreach (float left in new[] { -1780f, -1330, 950, 1400 })
            Window(e, middle + left, floor - 730);
        ToolBoard(e, middle - 880, floor - 640);
        Drawers(e, middle - 850, floor - 160);
        Vice(e, middle - 820, floor - 206);
        Crate(e, middle - 1230, floor + 30, 210);
        Crate(e, middle - 1180, floor - 180, 150);
        Crate(e, middle - 1640, floor + 30, 180);
        Cabinet(e, middle + 760, floor + 24);
        Barrel(e, middle + 1090, floor + 30);
        Barrel(e, middle + 1540, floor + 30);
    }

    static void Shadow(Easel e, float left, float right, float bottom)
    {
        using var dark = new SKPaint
        {
            IsAntialias = true,
            Color = SKColor.Parse("#050C0B").WithAlpha(130),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9),
        };
        e.Canvas.DrawOval(new SKRect(left - 16, bottom - 16, right + 26, bottom + 18), dark);
    }

    static void Window(Easel e, float left, float top)
    {
        const float width = 330,
            height = 300,
            frame = 16,
            pane = (width - 4 * frame) / 3;
        float turn = left + width;
        e.Box(left, top, left + width, top + height, "#1B2C2A", "#1B2C2A", turn);
        for (int column = 0; column < 3; column++)
        for (int row = 0; row < 2; row++)
        {
            float x = left + frame + column * (pane + frame),
                y = top + frame + row * (height - frame) / 2;
            var glass = new SKRect(x, y, x + pane, y + (height - frame) / 2 - frame);
            e.Shade(glass, top, top + height, [0f, .6f, 1f], "#22405A", "#4A5F74", "#A87C5C");
        }
        e.Box(left - 18, top + height, left + width + 18, top + height + 18, "#37524D", "#2B433F", turn);
    }

    static void ToolBoard(Easel e, float left, float top)
    {
        e.Box(left, top, left + 400, top + 290, "#6B4930", "#4F3421", left + 300);
        e.Box(left, top, left + 400, top + 12, "#8A6040", "#65452C", left + 300);
        for (int i = 0; i < 5; i++)
            Spanner(e, left + 48 + i * 42, top + 46, 190 - i * 26);
        Hammer(e, left + 300, top + 50);
        Screwdriver(e, left + 358, top + 50);
    }

    static void Spanner(Easel e, float x, float top, float length)
    {
        using var steel = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 9,
            StrokeCap = SKStrokeCap.Round,
            Color = SKColor.Parse(Steel),
        };
        e.Canvas.DrawLine(x, top + 16, x, top + length - 14, steel);
        e.Canvas.DrawCircle(x, top + length, 10, steel);
        e.Canvas.DrawArc(new SKRect(x - 12, top - 10, x + 12, top + 14), -50, 280, false, steel);
    }

    static void Hammer(Easel e, float x, float top)
    {
        e.RoundBox(x - 7, top + 20, x + 7, top + 190, 5, "#B98550", "#8A5E36", x);
        e.RoundBox(x - 34, top, x + 30, top + 34, 7, Steel, SteelLow, x);
    }

    static void Screwdriver(Easel e, float x, float top)
    {
        e.Box(x - 4, top + 70, x + 4, top + 170, Steel, SteelLow, x);
        e.RoundBox(x - 11, top, x + 11, top + 76, 9, "#B8433C", "#852C2A", x);
    }

    /// <summary>The drawers of the hall's bench.</summary>
    static void Drawers(Easel e, float left, float top)
    {
        for (int i = 0; i < 3; i++)
        {
            float y = top + i * 58;
            e.RoundBox(left, y, left + 278, y + 48, 6, "#6A4529", "#6A4529", left + 278);
            e.RoundBox(left + 108, y + 18, left + 170, y + 29, 5, Brass, BrassLow, left + 139);
        }
    }

    static void Vice(Easel e, float left, float bench)
    {
        e.Box(left + 24, bench - 34, left + 96, bench, "#3E6B74", "#2B4E56", left + 66);
        e.RoundBox(left, bench - 74, left + 52, bench - 30, 6, "#4B8089", "#356069", left + 34);
        e.RoundBox(left + 64, bench - 74, left + 116, bench - 30, 6, "#4B8089", "#2B4E56", left + 90);
        e.Box(left + 116, bench - 58, left + 150, bench - 48, Steel, SteelLow, left + 134);
        e.RoundBox(left + 146, bench - 86, left + 156, bench - 22, 5, Steel, SteelLow, left + 151);
    }

    static void Crate(Easel e, float left, float bottom, float size)
    {
        Shadow(e, left, left + size, bottom);
        float turn = left + size * .72f;
        e.Box(left, bottom - size, left + size, bottom, "#5E4128", "#432D1A", turn);
        for (int i = 0; i < 4; i++)
            e.Box(
                left,
                bottom - size + i * size * .26f,
                left + size,
                bottom - size + i * size * .26f + size * .2f,
                "#7A5636",
                "#573B23",
                turn
            );
        e.Box(left + size * .08f, bottom - size, left + size * .2f, bottom, "#8A6340", "#8A6340", turn);
        e.Box(left + size * .54f, bottom - size, left + size * .66f, bottom, "#8A6340", "#8A6340", turn);
    }

    static void Cabinet(Easel e, float left, float bottom)
    {
        const float width = 250,
            height = 330;
        float top = bottom - height,
            turn = left + 178;
        Shadow(e, left, left + width, bottom);
        e.RoundBox(left, top, left + width, bottom - 18, 10, "#A33A36", "#742625", turn);
        for (int i = 0; i < 5; i++)
        {
            float y = top + 20 + i * 57;
            e.Box(left + 14, y, turn - 10, y + 46, "#B94843", "#B94843", turn);
            e.RoundBox(left + 50, y + 10, turn - 46, y + 20, 5, Steel, Steel, turn);
        }
        foreach (float x in new[] { left + 34, left + width - 34 })
            e.RoundBox(x - 16, bottom - 28, x + 16, bottom, 14, "#24262B", "#17181C", x);
        e.Box(left + 30, top - 70, left + 100, top, Brass, BrassLow, left + 78);
        e.RoundBox(left + 40, top - 82, left + 90, top - 66, 5, Steel, SteelLow, left + 72);
        e.RoundBox(left + 124, top - 46, left + 226, top, 6, "#3E6B74", "#2B4E56", left + 196);
        e.RoundBox(left + 150, top - 60, left + 200, top - 42, 6, Steel, SteelLow, left + 180);
    }

    static void Barrel(Easel e, float left, float bottom)
    {
        Shadow(e, left, left + 170, bottom);
        e.RoundBox(left, bottom - 250, left + 170, bottom, 14, "#35615C", "#244541", left + 118);
        foreach (float y in new[] { 242f, 168, 92, 14 })
            e.RoundBox(left - 5, bottom - y - 6, left + 175, bottom - y + 6, 6, "#4A7C76", "#305852", left + 118);
    }
}
