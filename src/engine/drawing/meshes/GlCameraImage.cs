using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The cached image of one camera, with the view that it was rendered from.</summary>
sealed class GlCameraImage : IDisposable
{
    readonly GL gl;
    readonly GlTextures textures;
    readonly Camera camera;
    readonly RenderTexture? given;
    readonly Func<Detail, GlShadows?> findSpareShadows;
    readonly GlShadows noShadows;
    readonly GlTarget full;
    GlTarget shownTarget;
    GlTarget? reduced;
    GlShadows? fineShadows,
        quickShadows,
        nearShadows;
    GlColorBuffer? opaque;
    GlMirror? mirror;
    GlBlur? blur;
    GlPostProcessing? postProcessing;

    /// <summary>When the image was last asked for, on <see cref="Clock.Real"/>.</summary>
    public double LastUse { get; set; } = Engine.Clock.Real;

    public MeshView Shown { get; private set; } = new();
    public MeshView Next { get; private set; } = new();

    /// <summary>The framebuffer of the shown view. A quick image may have a smaller one.</summary>
    public GlTarget Target { get; private set; }
    public Texture Texture { get; private set; }
    public GlShadows Shadows { get; private set; }

    /// <summary>The more detailed shadow map around the camera, or null when this image has none. It is drawn for each image.</summary>
    public GlShadows? NearShadows { get; private set; }

    /// <summary>The copy that <see cref="CopyOpaqueImage"/> has made, or null when the view wants none.</summary>
    public uint? OpaqueImage => Shown.CopiesOpaqueImage ? opaque?.Texture : null;
    public GlMirror Mirror => mirror ??= new(gl, full.Width, full.Height);
    public bool CullsBackFaces => Detail == Detail.Quick && camera.QuickCullsBackFaces;

    /// <summary>The post-processing stage for <see cref="Target"/>.</summary>
    public GlPostProcessing PostProcessing
    {
        get
        {
            if (postProcessing?.Fits(Target) == true)
                return postProcessing;
            postProcessing?.Dispose();
            return postProcessing = new(gl, Target);
        }
    }

    /// <summary>Whether the shown image gets better when its unchanged view is drawn again.</summary>
    public bool IsRough => Detail == Detail.Fine && postProcessing?.IsRough(Shown.Effects) == true;
    public DetailChoice Choice { get; } = new();
    public Detail Detail { get; private set; }
    public DrawProgress Progress { get; } = new();

    /// <summary>
    /// Whether the next fine image can be drawn over several frames, since the shown one lies in another buffer.
    /// </summary>
    public bool CanPause => Detail == Detail.Quick && (full.Samples > 1 || Target != full) && Next.CanPause;

    /// <param name="findSpareShadows">See <see cref="GiveShadows"/>.</param>
    /// <param name="given">The texture that shall show the image. Without it, the image has one of its own.</param>
    /// <param name="stripHeight">See <see cref="GlTarget.StripHeight"/>.</param>
    public GlCameraImage(
        GL gl,
        GlTextures textures,
        Camera camera,
        Func<Detail, GlShadows?> findSpareShadows,
        int width,
        int height,
        int samples,
        RenderTexture? given = null,
        int? stripHeight = null
    )
    {
        this.gl = gl;
        this.textures = textures;
        this.camera = camera;
        this.findSpareShadows = findSpareShadows;
        this.given = given;
        Target = shownTarget = full = new(gl, width, height, samples, UsesHdr(camera), stripHeight);
        Shadows = noShadows = new(gl, 1) { IsCurrent = true };
        Texture = given ?? new RenderTexture(width, height, samples, camera.Name);
        textures.RegisterExternal(Texture, Target.Texture);
    }

    public bool Fits(int width, int height, int samples) =>
        full.Width == width && full.Height == height && full.Samples == samples && full.IsHdr == UsesHdr(camera) && given == camera.Target;

    static bool UsesHdr(Camera camera) => Engine.Quality.Hdr && camera.Target == null;

    /// <summary>Makes <see cref="Next"/> the shown view and picks its shadow map, which may still have to be drawn.</summary>
    public void SwapViews(Detail detail)
    {
        if (!Next.HasSameShadows(Shown))
        {
            fineShadows?.IsCurrent = false;
            quickShadows?.IsCurrent = false;
        }
        (Shown, Next) = (Next, Shown);
        Detail = detail;
        if (!Progress.IsFinished)
            full.FreeSamples(); // Something has moved before the fine image was finished.
        Progress.Begin();
        ChooseTarget();
        // Coarse meshes need the shadows of coarse meshes: where one dips below the fine surface, it would lie in that one's shadow.
        Shadows =
            Shown.Casters.IsEmpty ? noShadows
            : detail == Detail.Fine ? fineShadows ??= findSpareShadows(detail) ?? new(gl, 2048)
            : quickShadows ??= findSpareShadows(detail) ?? new(gl, 1024, Detail.Quick);
        NearShadows =
            detail == Detail.Fine && Shown is { Casters.IsEmpty: false, NearShadowSphere.Reach: > 0 }
                ? nearShadows ??= new(gl, 2048)
                : null;
    }

    /// <summary>
    /// Returns the shadow map of a camera that is off, for the one that has taken its place. In software rendering the memory of a new map would
    /// take longer than a frame.
    /// </summary>
    public GlShadows? GiveShadows(Detail detail)
    {
        if (camera is { Destroyed: false, IsActive: true })
            return null;
        ref var map = ref detail == Detail.Fine ? ref fineShadows : ref quickShadows;
        if (map is not { } given)
            return null;
        map = null;
        if (Shadows == given)
            ForgetShadows();
        given.IsCurrent = false;
        return given;
    }

    void ForgetShadows()
    {
        Shadows = noShadows;
        if (Progress.IsFinished)
            return;
        Progress.Stop();
        (Shown, Detail) = (new(), Detail.Quick); // The next frame of the camera begins anew.
    }

    /// <summary>Copies what has been drawn so far, for the shaders of the see-through meshes.</summary>
    public void CopyOpaqueImage()
    {
        if (opaque == null || opaque.Width != Target.Width || opaque.Height != Target.Height)
        {
            opaque?.Dispose();
            opaque = new(gl, Target.Width, Target.Height, Target.IsHdr);
        }
        Target.CopyTo(opaque);
    }

    void ChooseTarget()
    {
        float withinBudget = MathF.Sqrt(Engine.Quality.QuickPixelBudget / ((float)full.Width * full.Height)),
            scale = camera.QuickScale * Math.Min(1, withinBudget);
        bool isReduced = scale < 1 && Detail == Detail.Quick && camera is { Target: null, Blur: 0 };
        Target = isReduced ? reduced ??= new(gl, Reduce(full.Width), Reduce(full.Height), isHdr: full.IsHdr) : full;

        int Reduce(int pixels) => Math.Max(1, (int)MathF.Round(pixels * scale));
    }

    /// <summary>
    /// Shows the finished image. The texture stays the same object, so whatever shows it stretches a reduced image without knowing.
    /// </summary>
    public void Show()
    {
        if (shownTarget != Target)
            textures.RegisterExternal(Texture, Target.Texture);
        shownTarget = Target;
        Texture.Changed();
    }

    /// <summary>Applies the camera's blur: first in long steps, then in short ones that hide the banding.</summary>
    public void ApplyBlur(GlShader shader)
    {
        if (camera.Blur <= 0)
            return;
        blur ??= new(gl, Target.Resolved);
        var reach = new Vector2((float)Target.Height / Target.Width, 1) * camera.Blur;
        gl.ColorMask(false, true, true, true);
        blur.Run(shader, reach * .52f);
        blur.Run(shader, reach * .31f);
        gl.ColorMask(true, true, true, true);
        blur.Run(shader, reach * .14f);
    }

    /// <summary>Frees what only the next drawing needs. The image stays, since a panel may show it while the camera is off.</summary>
    public void FreeWorkspace()
    {
        fineShadows?.Dispose();
        quickShadows?.Dispose();
        nearShadows?.Dispose();
        opaque?.Dispose();
        mirror?.Dispose();
        blur?.Dispose();
        postProcessing?.Dispose();
        full.FreeSamples();
        (fineShadows, quickShadows, nearShadows, NearShadows) = (null, null, null, null);
        (mirror, blur, opaque, postProcessing) = (null, null, null, null);
        ForgetShadows();
    }

    public void Dispose()
    {
        FreeWorkspace();
        if (given != null)
            textures.RegisterExternal(given, 0);
        else
            Texture.Release();
        full.Dispose();
        reduced?.Dispose();
        noShadows.Dispose();
    }
}
