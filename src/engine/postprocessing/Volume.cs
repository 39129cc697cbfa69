namespace Pelvane;

/// <summary>
/// The post-processing effects of a scene, which stand beside it on its object. The first active volume holds for all cameras that
/// draw meshes to the screen.
/// </summary>
/// <example><code>
/// &lt;Volume&gt;
///   &lt;With type="Bloom" intensity="0.4" /&gt;
///   &lt;With type="Vignette" intensity="0.3" /&gt;
/// &lt;/Volume&gt;
/// </code></example>
public sealed class Volume : Component;

/// <summary>Lets bright things glow into their surroundings.</summary>
public sealed class Bloom : Component
{
    /// <summary>The brightness, from 0 to 1, above which a colour glows.</summary>
    public float Threshold { get; set; } = .8f;
    public float Intensity { get; set; } = .5f;

    /// <summary>How far the glow reaches: 0 stays close, 1 fills the picture.</summary>
    public float Scatter { get; set; } = .6f;
}

/// <summary>Darkens the picture towards its corners.</summary>
public sealed class Vignette : Component
{
    public float Intensity { get; set; } = .3f;

    /// <summary>How gradually the darkness sets in.</summary>
    public float Smoothness { get; set; } = .4f;
}

/// <summary>Grades the colours of the whole picture.</summary>
public sealed class ColorAdjustments : Component
{
    /// <summary>The change of brightness in stops: 1 doubles the light.</summary>
    public float PostExposure { get; set; }

    /// <summary>The change of contrast in per cent, from -100 to 100.</summary>
    public float Contrast { get; set; }

    /// <summary>The change of saturation in per cent, where -100 leaves no colour.</summary>
    public float Saturation { get; set; }
}
