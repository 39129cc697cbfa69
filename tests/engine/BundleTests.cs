using SkiaSharp;

namespace Pelvane.Tests;

public class BundleTests
{
    /// <summary>The table's background changes this way: the old one is still seen, and may have to be decoded again.</summary>
    [Fact]
    public void A_picture_can_be_decoded_after_its_bundle_was_unloaded_without_it()
    {
        using var world = new TestWorld();
        using var red = new SKBitmap(8, 8);
        red.Erase(SKColors.Red);
        var png = red.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, Bundle.Pack([(new BundleEntry("red", AssetKind.Texture, 0, png.Length), png)]));
        var bundle = Bundle.Open("red.ab", file);
        var picture = (Texture)bundle.Load(typeof(Texture), "red")!;

        bundle.Unload(withAssets: false);
        File.Delete(file);

        Assert.Equal(SKColors.Red, picture.Pixels!.GetPixel(4, 4));
        Assert.Equal(0, world.Errors);
    }
}
