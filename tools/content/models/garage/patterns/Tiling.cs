using System.Numerics;
using static Pelvane.Content.Models.Ops;

namespace Pelvane.Content.Models.Furnishing;

/// <summary>A brick, board or tile at some point of a pattern.</summary>
/// <param name="Seed">A number that differs from tile to tile.</param>
/// <param name="ToEdge">The distance to the tile's nearest edge in metres.</param>
readonly record struct Tile(int Column, int Row, int Seed, float ToEdge)
{
    /// <summary>A number from 0 to 1 by which this tile differs from its neighbours.</summary>
    public float Chance => Tiling.Hash(Seed, 0, 0);
}

/// <summary>These functions give the grids and the noise of patterns. All repeat without a seam.</summary>
static class Tiling
{
    public static float Hash(int x, int y, int seed)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 974634777);
        h = (h ^ h >> 13) * 1274126177;
        return ((h ^ h >> 16) * 2246822519 >> 8) / 16777216f;
    }

    /// <summary>Returns value noise from -0.5 to 0.5, with the given numbers of cells across and along one repeat.</summary>
    /// <param name="uv">The place in the repeat, from 0 to 1.</param>
    public static float Clouds(Vector2 uv, int across, int along, int seed)
    {
        float x = uv.X * across,
            y = uv.Y * along;
        int left = (int)MathF.Floor(x),
            low = (int)MathF.Floor(y);
        float Corner(int i, int j) => Hash((left + i + across) % across, (low + j + along) % along, seed);
        float sideways = Smooth(0, 1, x - left);
        return Lerp(Lerp(Corner(0, 0), Corner(1, 0), sideways), Lerp(Corner(0, 1), Corner(1, 1), sideways), Smooth(0, 1, y - low)) - .5f;
    }

    /// <summary>Returns three octaves of <see cref="Clouds"/>.</summary>
    public static float Mottle(Vector2 uv, int across, int along, int seed) =>
        Clouds(uv, across, along, seed)
        + .6f * Clouds(uv, across * 3, along * 3, seed + 1)
        + .4f * Clouds(uv, across * 8, along * 8, seed + 2);

    /// <summary>Returns wood grain that runs along v, from about -0.5 to 0.5.</summary>
    public static float WoodGrain(Vector2 uv, int rings, int seed)
    {
        float bent = uv.X * rings + 4 * Clouds(uv, rings / 5, 4, seed);
        return .17f * MathF.Sin(bent * MathF.Tau) + .45f * Clouds(uv, rings * 3, 8, seed + 1) + .4f * Clouds(uv, rings / 3, 3, seed + 2);
    }

    /// <summary>Finds the tile at a point.</summary>
    /// <param name="columns">The number of tiles in a row of one repeat.</param>
    /// <param name="shift">The share of a tile by which each row is shifted against the one before.</param>
    public static Tile TileAt(Vector2 p, Vector2 size, int columns, float shift = 0)
    {
        int row = (int)(p.Y / size.Y);
        float x = p.X / size.X + row * shift,
            inX = x % 1,
            inY = p.Y / size.Y - row;
        int column = (int)x % columns;
        return new(column, row, column * 131 + row * 7 + 1, MathF.Min(MathF.Min(inX, 1 - inX) * size.X, MathF.Min(inY, 1 - inY) * size.Y));
    }

    /// <summary>Sets a tile into its joint, with a rounded and slightly darker edge.</summary>
    public static Texel Laid(Texel face, Texel joint, float toEdge, float jointWidth, float rounding = .008f)
    {
        float half = jointWidth / 2,
            raised = Smooth(half - .002f, half + rounding, toEdge);
        var rounded = face with { Colour = face.Colour * (.78f + .22f * raised), Height = face.Height + rounding * .45f * raised };
        return joint.Towards(rounded, Smooth(half - .002f, half + .002f, toEdge));
    }

    /// <summary>The furniture's shader multiplies its colours by this: wood grain in red, the nap of cloth in green.</summary>
    public static Pattern Grain { get; } =
        new(
            Vector2.One,
            256,
            256,
            static uv =>
            {
                var shares = V3(
                    .5f + .7f * WoodGrain(new(uv.Y, uv.X), 25, 1),
                    .5f + .3f * Mottle(uv, 5, 5, 4) + .5f * Clouds(uv, 128, 128, 8),
                    0
                );
                return new(shares * shares);
            }
        );
}
