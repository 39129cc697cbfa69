using SkiaSharp;
using Svg.Skia;

namespace Pelvane.Content;

/// <summary>This class rasterises an SVG file at the size that the file states.</summary>
static class SvgPicture
{
    public static SKBitmap Draw(byte[] file)
    {
        using var svg = new SKSvg();
        var drawing = svg.Load(new MemoryStream(file)) ?? throw new FormatException("no picture in it");
        var area = drawing.CullRect;
        var picture = new SKBitmap(
            new SKImageInfo((int)MathF.Ceiling(area.Right), (int)MathF.Ceiling(area.Bottom), SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        canvas.DrawPicture(drawing);
        return picture;
    }
}
