using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>Adds up the images of a camera at rest, each shifted by a fraction of a pixel (TAA).</summary>
sealed class GlTemporalImage : IDisposable
{
    /// <summary>The least share of a new image while things move, so that old ones fade within a few images.</summary>
    const float MovingShare = .2f;

    GlColorBuffer shown,
        spare;
    int images,
        imagesAtRest;
    bool hasMoved;

    public GlTemporalImage(GL gl, int width, int height)
    {
        // With 8 bits, the small share of each further image would be lost in rounding.
        shown = new(gl, width, height, isHdr: true);
        spare = new(gl, width, height, isHdr: true);
        shown.Clear(); // The first image is mixed with it, though with a share of 0.
    }

    /// <summary>Whether further images would make the shown one smoother.</summary>
    public bool IsRough(AntialiasingQuality quality) => imagesAtRest < MostImages(quality);

    /// <summary>The shift of the next image in pixels. The first has none, and the others spread evenly over the pixel.</summary>
    public Vector2 Shift(AntialiasingQuality quality) =>
        (images % MostImages(quality)) is > 0 and var image ? new(Reversed(image, 2) - .5f, Reversed(image, 3) - .5f) : default;

    static int MostImages(AntialiasingQuality quality) => 4 << (int)quality;

    /// <summary>Mirrors a number's digits at the decimal point, which gives the Halton sequence.</summary>
    static float Reversed(int number, int radix)
    {
        float result = 0,
            digit = 1;
        for (; number > 0; number /= radix)
            result += (digit /= radix) * (number % radix);
        return result;
    }

    /// <summary>Forgets the images so far, because the camera has moved.</summary>
    public void Restart() => (images, imagesAtRest, hasMoved) = (0, 0, false);

    /// <param name="isMoving">Whether something in view has changed since the last image.</param>
    public GlColorBuffer Add(GlPasses passes, GlColorBuffer picture, bool isMoving)
    {
        hasMoved |= isMoving && images > 0;
        imagesAtRest = isMoving ? 0 : imagesAtRest + 1;
        images++;
        var shader = passes.Read(picture, PostShaders.Taa, hasMoved ? "MOVING" : "");
        shader.Bind("history", shown.Texture);
        shader.Set("share", Math.Max(1f / images, hasMoved ? MovingShare : 0));
        passes.Draw(spare);
        (shown, spare) = (spare, shown);
        return shown;
    }

    public void Dispose()
    {
        shown.Dispose();
        spare.Dispose();
    }
}
