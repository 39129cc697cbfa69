using System.Numerics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>
/// The light around one point: a cube map whose mip levels serve rising roughness, and spherical harmonics for diffuse light.
/// </summary>
public sealed class LightProbe : EngineObject
{
    /// <summary>The number of spherical harmonics coefficients for each colour channel.</summary>
    public const int HarmonicCount = 9;

    /// <summary>The edge length of the cube map's first mip level, in pixels.</summary>
    public int Side { get; }
    public int Levels { get; }

    /// <summary>The RGB texels, level by level. Each level holds the faces +x, -x, +y, -y, +z, -z.</summary>
    public Half[] Pixels { get; }
    public Vector3[] Harmonics { get; }

    /// <summary>The point of capture. With <see cref="Room"/> it gives reflections their parallax correction.</summary>
    public Vector3 Centre { get; init; }
    public Bounds Room { get; init; } = new(new(-1000), new(1000));

    public LightProbe(int side, int levels, Half[] pixels, Vector3[] soft, string name = "")
    {
        if (pixels.Length != PixelCount(side, levels) * 3 || soft.Length != HarmonicCount)
            throw new InvalidDataException($"{name}: a light probe of another size");
        Side = side;
        Levels = levels;
        Pixels = pixels;
        Harmonics = soft;
        Name = name;
    }

    public static int PixelCount(int side, int levels)
    {
        int count = 0;
        for (int level = 0; level < levels; level++)
            count += 6 * (side >> level) * (side >> level);
        return count;
    }

    /// <summary>Returns the direction of a cube map texel. The coordinates s and t run from -1 to 1.</summary>
    public static Vector3 Direction(int side, float s, float t) =>
        Vector3.Normalize(
            side switch
            {
                0 => new(1, -t, -s),
                1 => new(-1, -t, s),
                2 => new(s, 1, t),
                3 => new(s, -1, -t),
                4 => new(s, -t, 1),
                _ => new(-s, -t, -1),
            }
        );

    /// <summary>Creates an outdoor probe that blends from a sky colour to a ground colour.</summary>
    public static LightProbe FromGradient(Vector3 sky, Vector3 ground)
    {
        var pixels = new Half[6 * 3];
        for (int side = 0; side < 6; side++)
        for (int c = 0; c < 3; c++)
            pixels[side * 3 + c] = (Half)(
                side switch
                {
                    2 => sky[c],
                    3 => ground[c],
                    _ => (sky[c] + ground[c]) / 2,
                }
            );
        var soft = new Vector3[HarmonicCount];
        soft[0] = (sky + ground) / 2;
        soft[1] = (sky - ground) / 2;
        return new(1, 1, pixels, soft);
    }

    // ---- serialization ----

    public byte[] ToBytes() =>
        [
            .. BitConverter.GetBytes(Side),
            .. BitConverter.GetBytes(Levels),
            .. MemoryMarshal.AsBytes<Vector3>([Centre, Room.Min, Room.Max, .. Harmonics]),
            .. MemoryMarshal.AsBytes<Half>(Pixels),
        ];

    /// <exception cref="InvalidDataException">The bytes are no light probe, or a damaged one.</exception>
    public static LightProbe Read(ReadOnlySpan<byte> bytes, string name = "")
    {
        const int head = 8 + (3 + HarmonicCount) * 12;
        if (bytes.Length < head)
            throw new InvalidDataException($"{name}: not a light probe");
        var places = MemoryMarshal.Cast<byte, Vector3>(bytes[8..head]);
        return new(
            BitConverter.ToInt32(bytes),
            BitConverter.ToInt32(bytes[4..]),
            MemoryMarshal.Cast<byte, Half>(bytes[head..]).ToArray(),
            places[3..].ToArray(),
            name
        )
        {
            Centre = places[0],
            Room = new(places[1], places[2]),
        };
    }
}
