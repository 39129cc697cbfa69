namespace Pelvane;

/// <summary>How the post-processing stage smooths the edges of a finished image. MSAA is independent of it.</summary>
public enum AntialiasingMode
{
    None,

    /// <summary>Blurs along every contrast (fast approximate anti-aliasing).</summary>
    FXAA,

    /// <summary>Finds the steps of each edge and blends its pixels as a straight edge would cover them (morphological anti-aliasing).</summary>
    SMAA,

    /// <summary>
    /// Adds up images whose pixels are shifted by fractions (temporal anti-aliasing). It starts anew whenever the camera moves, so it
    /// smooths what a camera at rest sees.
    /// </summary>
    TAA,
}

/// <summary>How far <see cref="AntialiasingMode"/> follows an edge, or how many images it adds up.</summary>
public enum AntialiasingQuality
{
    Low,
    Medium,
    High,
}
