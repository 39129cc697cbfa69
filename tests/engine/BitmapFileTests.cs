/*
 * Turns a small PNG into a bitmap file with BitmapFile.FromPng and decodes that again, to show
 * that size, colours and row order survive.
 */
using SkiaSharp;

namespace Pelvane.Tests;

public class BitmapFileTests
{
    [Fact]
    public void A_picture_keeps_its_pixels_and_its_way_up()
    {
        // Two rows without a repeated colour: turned upside down, the picture would begin with
        // White instead of Red.
        SKColor[] colours = [SKColors.Red, SKColors.Lime, SKColors.Blue, SKColors.White, SKColors.Black, SKColors.Teal];
        using var picture = new SKBitmap(3, 2) { Pixels = colours };
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var pasted = SKBitmap.Decode(BitmapFile.FromPng(png.ToArray()));
        Assert.Equal((3, 2), (pasted.Width, pasted.Height));
        Assert.Equal(colours, pasted.Pixels);
    }
}
