using System.Numerics;

namespace Pelvane;

/// <summary>
/// Bakes colour grading into a lookup table (LUT), a cube of colours by red, green and blue. A pixel then needs one texture read for all
/// adjustments together.
/// </summary>
public static class ColorGradingLutPass
{
    /// <summary>The colours along each edge of the cube.</summary>
    public const int Side = 32;

    static readonly Vector3 brightness = new(.2126f, .7152f, .0722f);
    static readonly PerRun<bool> optimize = new(static () => true);
    static readonly PerRun<(ColorGrading Grading, VolumeTexture? Table)> last = new(static () => default);

    /// <summary>Whether the table is kept for the next image while the grading stays the same. Otherwise each image bakes its own.</summary>
    public static bool Optimize
    {
        get => optimize.Value;
        set => optimize.Value = value;
    }

    /// <summary>Frees the kept table. The next image bakes it again.</summary>
    public static void ReleaseTable()
    {
        last.Value.Table?.Release();
        last.Value = default;
    }

    internal static VolumeTexture TableFor(ColorGrading grading)
    {
        if (Optimize && last.Value is { Table: { } kept } && last.Value.Grading == grading)
            return kept;
        ReleaseTable();
        var table = new VolumeTexture(Bake(grading), nameof(ColorGradingLutPass));
        last.Value = (grading, table);
        return table;
    }

    static byte[] Bake(ColorGrading grading)
    {
        // The colours are stored with a gamma of 2.2, so the gain of the linear light becomes a smaller one.
        float gain = MathF.Pow(2, grading.Exposure / 2.2f),
            contrast = 1 + grading.Contrast / 100,
            saturation = 1 + grading.Saturation / 100;
        var table = new byte[Side * Side * Side * 4];
        for (int i = 0; i < table.Length; i += 4)
        {
            int place = i / 4;
            var colour = new Vector3(place % Side, place / Side % Side, place / Side / Side) / (Side - 1) * gain;
            colour = (colour - new Vector3(.5f)) * contrast + new Vector3(.5f);
            colour = Vector3.Lerp(new(Vector3.Dot(colour, brightness)), colour, saturation);
            for (int channel = 0; channel < 3; channel++)
                table[i + channel] = (byte)MathF.Round(Math.Clamp(colour[channel], 0, 1) * 255);
            table[i + 3] = 255;
        }
        return table;
    }
}
