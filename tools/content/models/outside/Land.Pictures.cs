using System.Numerics;
using SkiaSharp;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models;

// This file bakes the textures of the ground's shader.
sealed partial class Land
{
    /// <summary>The most lamp light that a surface gets. It is white in the ground's texture; the shader multiplies by it again.</summary>
    const float BrightestPool = 2;

    /// <summary>Bakes sunlight, lamp light and the yard's gravel into R, G and B, for 128 m across the road and 384 m along it from z = -64.</summary>
    public SKBitmap Sunlight()
    {
        const int width = 768,
            height = 2304,
            rays = 4;
        const float cell = 128f / width,
            sunSize = .012f;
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
                    if (SeesSun(from, Vector3.Normalize(Dusk.Sun + (t * sin + b * cos) * sunSize)))
                        free++;
                }
                float aside = (x + .5f) * cell - 64,
                    z = (y + .5f) * cell - 64,
                    lamp = LampLight(At(aside, z), Vector3.UnitY) / BrightestPool;
                return new((byte)(255 * free / rays), (byte)(255 * lamp), (byte)(255 * Yard(aside, z)));
            }
        );
    }

    bool SeesSun(Vector3 from, Vector3 way) => !solids.Hit(from, way, 60, any: true, out _, out _, out _, out _);

    /// <summary>Returns the light of all lamps on a surface. Lamps cast no shadows.</summary>
    float LampLight(Vector3 at, Vector3 normal)
    {
        float light = 0;
        foreach (var lamp in lamps)
        {
            var way = lamp.At - at;
            light += lamp.Strength * MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(way))) / (1 + way.LengthSquared());
        }
        // The soft limit keeps what is next to a bulb from burning out.
        return light / (1 + light / BrightestPool);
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
