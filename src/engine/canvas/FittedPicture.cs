using System.Numerics;
using SkiaSharp;

namespace Pelvane;

/// <summary>
/// A copy of a picture that covers the screen, with exactly the pixels that are seen. The whole picture would take more than twice the memory,
/// which the graphics driver has from the computer when there is no graphics card.
/// </summary>
sealed class FittedPicture
{
    /// <summary>The whole picture is drawn for so long after each change of its size, since every copy takes some 100 ms on another thread.</summary>
    const double SteadySeconds = 1;

    (Texture Picture, SKSizeI Size, SKRect Part) seen;
    double seenSince;

    /// <summary>Whether the last frame showed the copy.</summary>
    bool isDrawn;

    public Texture? Copy { get; private set; }

    /// <summary>Returns the copy, or null while the picture itself has to be drawn.</summary>
    /// <param name="part">What is seen of the picture.</param>
    /// <param name="pixels">How many pixels of the window it covers.</param>
    public Region? Find(Texture picture, in Region part, Vector2 pixels)
    {
        if (Engine.Renderer is not { IsSoftware: true } || !picture.StandsAlone)
            return null;
        var (width, height) = (picture.Width, picture.Height);
        (Texture Picture, SKSizeI Size, SKRect Part) now = (
            picture,
            new SKSizeI((int)MathF.Round(pixels.X), (int)MathF.Round(pixels.Y)),
            new SKRect(part.U0 * width, part.V0 * height, part.U1 * width, part.V1 * height)
        );
        if (seen != now)
        {
            if (Copy is { IsReady: true } && seen.Picture == picture && !picture.IsReady)
            {
                picture.Expect();
                Engine.StayAwake();
                return PartOf(Copy, now.Part); // The picture itself has to be decoded again.
            }
            Copy?.Release();
            Copy = null;
            seen = now;
            seenSince = Engine.Clock.Real;
        }
        if (Copy == null && Engine.Clock.Real - seenSince > SteadySeconds)
        {
            Copy = picture.FitTo(seen.Size, seen.Part);
            Copy?.Expect();
        }
        bool wasDrawn = isDrawn;
        isDrawn = Copy is { IsReady: true };
        if (!isDrawn)
            return null;
        picture.IsReplaced |= !wasDrawn;
        return Whole(Copy!);
    }

    static Region Whole(Texture copy) => new(copy, 0, 0, 1, 1, Engine.Atlas.Generation);

    /// <summary>
    /// Returns where another part of the picture lies on the copy. If the copy does not hold all of it, as when the window has become higher, the
    /// largest part of the same shape serves.
    /// </summary>
    Region PartOf(Texture copy, SKRect part)
    {
        var held = seen.Part;
        float scale = Math.Min(1, Math.Min(held.Width / part.Width, held.Height / part.Height)),
            width = part.Width * scale,
            height = part.Height * scale,
            left = Math.Clamp(part.MidX - width / 2, held.Left, Math.Max(held.Left, held.Right - width)),
            top = Math.Clamp(part.MidY - height / 2, held.Top, Math.Max(held.Top, held.Bottom - height));
        return Whole(copy)
            .SubRegion(
                (left - held.Left) / held.Width,
                (top - held.Top) / held.Height,
                (left + width - held.Left) / held.Width,
                (top + height - held.Top) / held.Height
            );
    }
}
