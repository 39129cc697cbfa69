namespace Pelvane;

/// <summary>The exposure in stops, and the contrast and saturation in per cent, of a <see cref="ColorAdjustments"/>.</summary>
public readonly record struct ColorGrading(float Exposure, float Contrast, float Saturation);

/// <summary>The values of the effects that a camera applies. An effect with the default values is left out.</summary>
public readonly record struct VolumeStack
{
    /// <summary>The threshold, intensity and scatter of the <see cref="Pelvane.Bloom"/>.</summary>
    public (float Threshold, float Intensity, float Scatter) Bloom { get; init; }

    /// <summary>The intensity and smoothness of the <see cref="Pelvane.Vignette"/>.</summary>
    public (float Intensity, float Smoothness) Vignette { get; init; }
    public ColorGrading Grading { get; init; }

    /// <summary>Reads the effects of the first active volume.</summary>
    public static VolumeStack Collect()
    {
        if (Engine.Objects.Meshes.Volumes is not [var volume, ..])
            return default;
        return new()
        {
            Bloom = Get<Bloom>() is { Intensity: > 0 } bloom ? (bloom.Threshold, bloom.Intensity, bloom.Scatter) : default,
            Vignette = Get<Vignette>() is { Intensity: > 0 } vignette ? (vignette.Intensity, vignette.Smoothness) : default,
            Grading = Get<ColorAdjustments>() is { } colours ? new(colours.PostExposure, colours.Contrast, colours.Saturation) : default,
        };

        T? Get<T>()
            where T : Component => volume.Object.Get<T>() is { IsActive: true } effect ? effect : null;
    }
}
