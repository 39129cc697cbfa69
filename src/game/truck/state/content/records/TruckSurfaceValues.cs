/*
 * Converts a paint row's 0 to 255 channels and thousandths into fractions through one factory, and
 * declares the matching value type for metal finishes. Both types compare by value and are fixed
 * once built.
 */
namespace Zanth;

/// <summary>A paint converted to material values.</summary>
public sealed record TruckColorData(float r, float g, float b, float a)
{
    /// <summary>
    /// Sets the four channels only, so the surface numbers stay 0 and emission stays off.
    /// </summary>
    public static readonly TruckColorData White = new(1, 1, 1, 1);

    public float texIntensity { get; init; }
    public float coat { get; init; }
    public float MainTex2_Met_Int { get; init; }
    public float SmoothSideB_Int { get; init; }
    public bool useEmission { get; init; }
    public Color emissionColor { get; init; }
    public Color platingColor { get; init; }

    public Color Color => new(r, g, b, a);

    /// <summary>
    /// Throws if rgb has fewer than three entries, while missing later entries become 0. An alpha
    /// of 0 gives 1, and 51 gives 0.2.
    /// </summary>
    public static TruckColorData Of(TruckColorConfigData row) =>
        new(row.rgb[0] / 255f, row.rgb[1] / 255f, row.rgb[2] / 255f, row.ColorAlpha == 0 ? 1 : row.ColorAlpha / 255)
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

/// <summary>A metal finish converted to material values.</summary>
public readonly record struct MetallicParam(float mainTexMetInt, float mainTexIntRatio, float smoothSideInt, float coatMask);
