using System.Globalization;

namespace Zanth;

/// <summary>A paint as materials take it.</summary>
public sealed record TruckColorData(float r, float g, float b, float a)
{
    public static readonly TruckColorData White = new(1, 1, 1, 1);

    public float texIntensity { get; init; }
    public float coat { get; init; }
    public float MainTex2_Met_Int { get; init; }
    public float SmoothSideB_Int { get; init; }
    public bool useEmission { get; init; }
    public Color emissionColor { get; init; }
    public Color platingColor { get; init; }

    public Color Color => new(r, g, b, a);

    public static TruckColorData Of(TruckColorConfigData row) => new(row.rgb[0] / 255f, row.rgb[1] / 255f, row.rgb[2] / 255f, row.ColorAlpha == 0 ? 1 : row.ColorAlpha / 255)
    {
        texIntensity = row.rgb.Thousandths(3),
        coat = row.rgb.Thousandths(4),
        MainTex2_Met_Int = row.rgb.Thousandths(5),
        SmoothSideB_Int = row.rgb.Thousandths(6),
        useEmission = row.activeEmission,
        emissionColor = row.activeEmission ? row.emissionRgb.ToColour(255) : Color.Clear,
        platingColor = row.platingRgb.ToColour(255),
    };
}

/// <summary>A metal as materials take it.</summary>
public readonly record struct MetallicParam(float mainTexMetInt, float mainTexIntRatio, float smoothSideInt, float coatMask);

/// <summary>How a new surface sweeps over the old one.</summary>
/// <param name="aniName">The clip of the effect that goes with it.</param>
/// <param name="includeAll">Every renderer of a part, and not only its first.</param>
/// <param name="useMat">A decal brings its own material.</param>
public sealed record DissoParam(float begin = 0, float end = 0, string aniName = "", bool includeAll = false, int direction = 2, bool useMat = false)
{
    /// <summary>From a step's words, in the order of its fields; begin and end are in thousandths.</summary>
    public static DissoParam Of(IReadOnlyList<string> operate)
    {
        if (operate.Count < 2) return new();
        return new(Number(0) / 1000f, Number(1) / 1000f, Word(2), Word(3) == "1", operate.Count > 4 ? Number(4) : 2, Word(5) == "1");

        string Word(int i) => operate.ElementAtOrDefault(i) ?? "";
        int Number(int i) => int.Parse(operate[i], CultureInfo.InvariantCulture);
    }
}
