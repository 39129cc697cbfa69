using System.Numerics;
using SkiaSharp;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// What the ground's shader reads.
sealed partial class Land
{
    /// <summary>How much of the sun each spot sees: 128 m across the road, and 384 m along it from -64 on.</summary>
    public SKBitmap Sunlight()
    {
        const int width = 768,
            height = 2304,
            rays = 4;
        const float cell = 128f / width,
            sunSize = .012f;
        var solids = new Bvh([.. things.SelectMany(static thing => thing.Mesh.Faces)]);
        var (t, b) = Rays.Basis(Dusk.Sun);
        return Picture(
            width,
            height,
            (x, y) =>
            {
                int free = 0;
                for (int i = 0; i < rays; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * i / rays + .46f);
                    var from = At((x + .5f + .4f * cos) * cell - 64, (y + .5f + .4f * sin) * cell - 64) + V3(0, .05f, 0);
                    if (
                        !solids.Hit(
                            from,
                            Vector3.Normalize(Dusk.Sun + (t * sin + b * cos) * sunSize),
                            60,
                            any: true,
                            out _,
                            out _,
                            out _,
                            out _
                        )
                    )
                        free++;
                }
                byte light = (byte)(255 * free / rays);
                return new(light, light, light);
            }
        );
    }

    /// <summary>Large clouds, fine clouds and grain, as red, green and blue. A flat picture is read much faster than a volume.</summary>
    public static SKBitmap Mottle()
    {
        const int side = 64;
        byte[] noise = Noise.Make(side);
        return Picture(
            side,
            side,
            (x, y) => noise.AsSpan((y * side + x) * 4, 4) is [var large, var fine, _, var grain] ? new(large, fine, grain) : default
        );
    }

    static SKBitmap Picture(int width, int height, Func<int, int, SKColor> colour)
    {
        var pixels = new SKColor[width * height];
        Parallel.For(0, pixels.Length, i => pixels[i] = colour(i % width, i / width));
        return new(width, height) { Pixels = pixels };
    }
}
