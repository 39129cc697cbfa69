using System.Numerics;
using SkiaSharp;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file bakes the textures of the ground's shader.
sealed partial class Land
{
    /// <summary>Bakes the sun's shadow map for 128 m across the road and 384 m along it, starting at z = -64.</summary>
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

    /// <summary>
    /// Bakes a noise texture with large clouds, fine clouds and grain in R, G and B. A 2D texture samples much faster than a 3D one.
    /// </summary>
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

    public static SKBitmap Picture(int width, int height, Func<int, int, SKColor> colour)
    {
        var pixels = new SKColor[width * height];
        Parallel.For(0, pixels.Length, i => pixels[i] = colour(i % width, i / width));
        return new(width, height) { Pixels = pixels };
    }
}
