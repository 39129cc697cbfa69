using SkiaSharp;
using Svg.Skia;

namespace Pelvane.Content;

/// <summary>Draws a vector picture at the size written in its file.</summary>
static class SvgPicture
{
    public static byte[] Render(string file)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(file) ?? throw new FormatException("no picture in it");
        var area = picture.CullRect;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(area.Right), (int)MathF.Ceiling(area.Bottom), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawPicture(picture);
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        return data.ToArray();
    }
}
