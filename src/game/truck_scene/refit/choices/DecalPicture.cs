/*
 * Turns a decal's mask into a sprite by using its red, green and blue as the weights of the ink,
 * line and body colours. The mask is first scaled onto a square canvas, then each pixel is
 * recoloured in place. Without a mask the sprite stays fully transparent. OptionPicture keeps the
 * result and releases its texture.
 */
using SkiaSharp;

namespace Zanth;

/// <summary>Draws a decal in the colours that it would have on the vehicle.</summary>
static class DecalPicture
{
    /// <summary>The picture's size in pixels.</summary>
    const int Side = 192;

    /// <param name="air">The pixels that stay free around the decal.</param>
    public static Sprite Draw(in DecalColours colours, int air)
    {
        var picture = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(picture))
        using (var mask = colours.Decal.ReadPixels())
        {
            canvas.Clear();
            if (mask != null)
                canvas.DrawBitmap(
                    mask,
                    SKRect.Create(air, air, Side - 2 * air, Side - 2 * air),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
                );
        }
        var (_, body, ink, line) = colours;
        var channels = picture.GetPixelSpan();
        for (int i = 0; i < channels.Length; i += 4)
        {
            // The weights are copied first, because the writes below replace them in the same
            // bytes.
            var (red, green, blue) = (channels[i], channels[i + 1], channels[i + 2]);
            channels[i] = Mix(ink.R, line.R, body.R);
            channels[i + 1] = Mix(ink.G, line.G, body.G);
            channels[i + 2] = Mix(ink.B, line.B, body.B);
            // The weights' sum becomes the alpha, which keeps the pixel premultiplied: red 128
            // alone with an ink.R of .5 gives 64 at alpha 128.
            channels[i + 3] = Mix(1, 1, 1);

            byte Mix(float ofInk, float ofLine, float ofBody) => (byte)MathF.Min(ofInk * red + ofLine * green + ofBody * blue, 255);
        }
        return new(new Texture(picture));
    }
}
