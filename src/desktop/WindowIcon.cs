/*
 * Cuts the truck's rectangle out of its texture and scales it into a square bitmap for the window.
 */
using SkiaSharp;

namespace Pelvane.Desktop;

/// <summary>Draws the window's icon, which is the truck of the loading screen.</summary>
static class WindowIcon
{
    const string Picture = "common/UI/texture/loading/truck";
    const int Side = 128;

    public static void Set(SdlWindow window)
    {
        // Without the sprite or its pixels, the window keeps the icon it has.
        if (Engine.Assets.Load<Sprite>(Picture) is not { } truck)
            return;
        using var pixels = truck.Texture.ReadPixels();
        if (pixels == null)
            return;
        using var icon = new SKBitmap(Side, Side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(icon);
        using var image = SKImage.FromBitmap(pixels);
        canvas.Clear();
        // AspectFit keeps the proportions and centres: a sprite of 200 by 100 covers 128 by 64,
        // with 32 transparent rows above and below.
        canvas.DrawImage(
            image,
            SKRect.Create(truck.X, truck.Y, truck.Width, truck.Height),
            SKRect.Create(Side, Side).AspectFit(new(truck.Width, truck.Height)),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        window.SetIcon(icon);
    }
}
