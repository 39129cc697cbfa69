using SkiaSharp;

namespace Pelvane.Content;

/// <summary>This class paints the numbered table backgrounds and the loading screen's background.</summary>
static class TableBackgrounds
{
    public const int Count = 6;

    public static SKBitmap Hall(int width, int height) => Easel.Paint(width, height, LoadingHall.Paint, LoadingHall.Material);

    public static SKBitmap Paint(int table, int width, int height) =>
        table switch
        {
            1 => Easel.Paint(width, height, Felt.Paint, Felt.Material),
            2 => Easel.Paint(width, height, Walnut.Paint, Walnut.Material),
            3 => Easel.Paint(width, height, EveningBench.Paint, EveningBench.Material),
            4 => Easel.Paint(width, height, Blueprint.Paint, Blueprint.Material),
            5 => Easel.Paint(width, height, MountainPass.Paint, MountainPass.Material),
            6 => Easel.Paint(width, height, Leather.Paint, Leather.Material),
            _ => throw new ArgumentOutOfRangeException(nameof(table)),
        };

    /// <summary>Paints a thumbnail with round corners and a light rim for the theme list.</summary>
    public static SKBitmap Small(int table, int width, int height)
    {
        const float rim = 4;
        float radius = width * .1f;
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        using var big = Paint(table, 1080, 1080 * height / width);
        using var half = big.Resize(new SKImageInfo(width * 2, height * 2, SKColorType.Rgba8888, SKAlphaType.Premul), sampling)!;
        using var image = SKImage.FromBitmap(half);
        var small = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(small);
        canvas.Clear();
        using var paint = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#FFF6E3") };
        canvas.DrawRoundRect(0, 0, width, height, radius, radius, paint);
        canvas.ClipRoundRect(
            new SKRoundRect(new SKRect(rim, rim, width - rim, height - rim), radius - rim),
            SKClipOperation.Intersect,
            true
        );
        canvas.DrawImage(image, new SKRect(0, 0, width, height), sampling);
        return small;
    }
}
