namespace Pelvane;

/// <summary>What a picture may cost. Changes hold from the next frame on.</summary>
public sealed class Quality
{
    int samples = 1;

    /// <summary>Frames a second; 0 means as many as the display shows.</summary>
    public int FrameRate { get; set; }

    /// <summary>Pixels that cameras with depth draw for one of the window, in each direction. The interface is always drawn in full.</summary>
    public float RenderScale { get; set; } = 1;

    /// <summary>The most pixels that a 3D camera draws for the screen at a <see cref="RenderScale"/> of 1. A larger window stretches them.</summary>
    public int PixelBudget { get; set; } = int.MaxValue;

    /// <summary>Samples a pixel: 2 or 4 smooth the edges of what cameras with depth see.</summary>
    public int Samples
    {
        get => samples;
        set => samples = value is 1 or 2 or 4 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "1, 2 or 4 samples");
    }

    /// <summary>While something moves, what cameras show on the screen is drawn with less detail; one fine picture follows.</summary>
    public bool IsQuickInMotion { get; set; }

    /// <summary>Shadows end so many metres from the eye.</summary>
    public float ShadowDistance { get; set; } = 50;
}
