namespace Pelvane;

/// <summary>The graphics quality settings. Changes apply from the next frame.</summary>
public sealed class Quality
{
    int samples = 1;

    /// <summary>The target frames per second. 0 uses the display's refresh rate.</summary>
    public int FrameRate { get; set; }

    /// <summary>
    /// The resolution of 3D cameras relative to the window, in each direction. The UI is always drawn at full resolution.
    /// </summary>
    public float RenderScale { get; set; } = 1;

    /// <summary>
    /// The most pixels of a <see cref="Detail.Quick"/> image. A larger window stretches them until the motion ends.
    /// </summary>
    public int QuickPixelBudget { get; set; } = int.MaxValue;

    /// <summary>The MSAA sample count of 3D cameras: 1, 2 or 4.</summary>
    public int Samples
    {
        get => samples;
        set => samples = value is 1 or 2 or 4 ? value : throw new ArgumentOutOfRangeException(nameof(value), value, "1, 2 or 4 samples");
    }

    /// <summary>
    /// Whether 3D cameras on the screen use less detail while something moves. One fine image follows when the motion ends.
    /// </summary>
    public bool IsQuickInMotion { get; set; }

    /// <summary>Whether 3D cameras on the screen show the effects of the scene's <see cref="Volume"/>.</summary>
    public bool PostProcessing { get; set; }

    /// <summary>Whether post-processing still knows how much brighter than white a lamp is. The images then take twice the memory.</summary>
    public bool Hdr { get; set; }
    public AntialiasingMode Antialiasing { get; set; }
    public AntialiasingQuality AntialiasingQuality { get; set; } = AntialiasingQuality.High;

    /// <summary>
    /// How many shadow maps 3D cameras have: 1 or 2. The second one shows the surroundings of the camera in four times the detail. It is
    /// left out in <see cref="Detail.Quick"/> images.
    /// </summary>
    public int ShadowCascades { get; set; } = 1;

    /// <summary>Whether a mesh keeps the shader's values of the mesh before it when both have the same material.</summary>
    public bool BatchesMaterials { get; set; } = true;

    /// <summary>
    /// Whether 3D cameras copy the image of the opaque meshes before they draw the see-through ones, whose surface shaders can then read
    /// it as the sampler "opaque", at "imagePixel() / pixels".
    /// </summary>
    public bool CopiesOpaqueImage { get; set; }

    /// <summary>The largest radius of the shadow map around the camera, in metres.</summary>
    public float ShadowDistance { get; set; } = 50;
}
