using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>Keeps the image of each 3D camera, and draws it again when something in view has changed.</summary>
sealed class GlMeshPainter : IMeshPainter, IDisposable
{
    const int SmoothSamples = 4;

    /// <summary>
    /// A snapshot multisamples so many pixels at a time. A wide window's photo has 8 million, whose samples would take 250 MB at once.
    /// </summary>
    const int StripPixels = 1 << 20;

    /// <summary>A camera that is off for longer, such as the hall's while the player is in the garage, gives its shadow maps back.</summary>
    const double MostIdleSeconds = 5;

    /// <summary>Software renderers compile apart for textures whose size is a power of two, and a real mirror's size is not.</summary>
    const int WarmUpSide = 12;

    readonly GL gl;
    readonly GlTextures textures;
    readonly GlViewRenderer views;
    readonly HashSet<(string Variant, int Samples)> prepared = [];
    readonly Dictionary<Camera, GlCameraImage> pictures = [];
    readonly List<Camera> gone = [];
    readonly int maxSamples;
    CameraHandover? handover;

    public GlMeshPainter(GL gl, GlTextures textures, int maxSamples, bool isSoftware)
    {
        this.gl = gl;
        this.textures = textures;
        this.maxSamples = maxSamples;
        Meshes = new(gl) { LimitsQueue = isSoftware };
        views = new(gl, textures, Meshes);
    }

    public GlMeshes Meshes { get; }

    public const double UsualPartSeconds = .016;

    /// <summary>How long a frame may draw on a fine image that follows a quick one. The panels go on moving meanwhile.</summary>
    public double PartSeconds { get; set; } = UsualPartSeconds;

    public Texture Render(Camera camera)
    {
        var (width, height, samples) = SizeOf(camera);
        if (!pictures.TryGetValue(camera, out var picture) || !picture.Fits(width, height, samples))
        {
            picture?.Dispose();
            int? stripHeight = camera.Target == null ? StripHeight(width, height, Engine.Quality.QuickPixelBudget) : null;
            picture = new(gl, textures, camera, FindSpareShadows, width, height, samples, camera.Target, stripHeight);
            pictures[camera] = picture;
        }
        picture.LastUse = Engine.Clock.Real;
        if (handover?.Next == camera)
        {
            if (handover is { IsOver: false, Last: { Destroyed: false } last })
            {
                DrawFirst(picture, handover);
                return last;
            }
            handover = null;
        }
        picture.Next.Collect(camera, isBehindUI: true);
        // A render texture is always drawn in fine detail. A late fine pass would count as motion for every camera that sees the texture.
        if (
            picture.Choice.Next(
                !picture.Next.Equals(picture.Shown) || picture.Next.Uncovers(picture.Shown),
                Engine.Quality.IsQuickInMotion && camera.Target == null,
                Engine.Clock.Real
            ) is
            { } detail
        )
            Redraw(camera, picture, detail, mayPause: detail == Detail.Fine && Engine.Quality.IsQuickInMotion && picture.CanPause);
        else if (!picture.Progress.IsFinished)
            GoOn(camera, picture, PartSeconds);
        else if (picture.IsRough)
            Redraw(camera, picture, Detail.Fine);
        return picture.Texture;
    }

    public IWait HandOver(Camera last, Camera next) =>
        pictures.TryGetValue(last, out var shown) ? handover = new(next, shown.Texture) : Wait.Seconds(0);

    /// <summary>Draws a part of a camera's first image. What moves meanwhile is seen from the second one on.</summary>
    void DrawFirst(GlCameraImage picture, CameraHandover progress)
    {
        if (!progress.HasBegun)
        {
            progress.HasBegun = true;
            picture.Next.Collect(progress.Next); // The panels that cover a part of the last image will be gone.
            views.Begin(picture, picture.Choice.Next(hasChanged: true, Engine.Quality.IsQuickInMotion, Engine.Clock.Real)!.Value);
        }
        GoOn(progress.Next, picture, Engine.Quality.IsQuickInMotion && picture.Shown.CanPause ? PartSeconds : null);
        progress.IsOver = picture.Progress.IsFinished;
    }

    public bool Refine(Camera camera)
    {
        if (!pictures.TryGetValue(camera, out var picture) || picture is { Detail: Detail.Fine, Progress.IsFinished: true })
            return true;
        picture.LastUse = Engine.Clock.Real;
        picture.Next.Collect(camera, isBehindUI: true);
        if (picture.Detail == Detail.Fine && picture.Next.Equals(picture.Shown))
            GoOn(camera, picture, PartSeconds);
        else
        {
            picture.Choice.Next(hasChanged: true, isQuickInMotion: false, Engine.Clock.Real);
            Redraw(camera, picture, Detail.Fine, mayPause: picture.CanPause);
        }
        return picture.Progress.IsFinished;
    }

    /// <summary>
    /// Returns the height of strips of so many pixels, or null for an image that has no more. Each strip needs as much memory, and as much time for
    /// a mesh, as a small image.
    /// </summary>
    static int? StripHeight(int width, int height, int pixels) =>
        (long)width * height <= pixels ? null : Math.Max(1, pixels / width / 2) * 2; // Shaders compare pixels in blocks of two rows.

    void Redraw(Camera camera, GlCameraImage picture, Detail detail, bool mayPause = false)
    {
        views.Begin(picture, detail);
        GoOn(camera, picture, mayPause ? PartSeconds : null);
    }

    void GoOn(Camera camera, GlCameraImage picture, double? seconds)
    {
        try
        {
            if (!views.GoOn(picture, seconds))
            {
                Engine.StayAwake();
                return;
            }
            // A fine image is then drawn only at rest, so that making the samples again is quick in comparison.
            if (Engine.Quality.IsQuickInMotion && camera.Target == null)
                picture.Target.FreeSamples();
        }
        catch (InvalidOperationException e)
        {
            Log.Error($"{camera}: this graphics card cannot draw it", e); // The UI keeps working without the 3D image.
            picture.Progress.Stop();
        }
        picture.Show();
    }

    GlShadows? FindSpareShadows(Detail detail)
    {
        foreach (var picture in pictures.Values)
            if (picture.GiveShadows(detail) is { } map)
                return map;
        return null;
    }

    public SKBitmap? Read(RenderTexture picture)
    {
        foreach (var drawn in pictures.Values)
            if (drawn.Texture == picture)
                return drawn.Target.Read(isScreen: false);
        return null;
    }

    public ISnapshot TakeSnapshot(Camera camera, Detail detail)
    {
        var (width, height, samples) = camera.Target is { } own
            ? (own.Width, own.Height, own.Samples)
            : ((int)Engine.Screen.Width, (int)Engine.Screen.Height, SmoothSamples);
        int? stripHeight = StripHeight(width, height, StripPixels);
        samples = detail == Detail.Fine ? Math.Min(samples, maxSamples) : 1;
        var picture = new GlCameraImage(gl, textures, camera, FindSpareShadows, width, height, samples, stripHeight: stripHeight);
        try
        {
            picture.Next.Collect(camera);
            views.Draw(picture, detail);
            picture.FreeWorkspace();
            return new GlSnapshot(gl, picture);
        }
        catch
        {
            picture.Dispose();
            throw;
        }
    }

    // Drivers finish compiling a shader only at its first draw call, and again for multisampling, so both are drawn once.
    public void PrecompileShaders(Camera camera, IEnumerable<Material> materials)
    {
        int samples = SizeOf(camera).Samples;
        try
        {
            var fresh = materials.Where(material => prepared.Add((material.Variant, samples))).ToList();
            if (fresh.Count == 0)
                return;
            using var picture = new GlCameraImage(gl, textures, camera, FindSpareShadows, WarmUpSide, WarmUpSide, samples);
            foreach (var detail in Enum.GetValues<Detail>())
            {
                if (detail == Detail.Quick && !Engine.Quality.IsQuickInMotion)
                    continue;
                picture.Next.CollectForWarmUp(camera, fresh);
                views.Draw(picture, detail);
            }
        }
        catch (InvalidOperationException e)
        {
            Log.Error($"{camera}: this graphics card cannot draw it", e);
        }
    }

    public void Upload(IEnumerable<Graphic3D> graphics)
    {
        foreach (var graphic in graphics)
            if (((Engine.Quality.IsQuickInMotion ? graphic.CoarseShape : null) ?? graphic.Shape) is { } mesh)
                Meshes.Upload(mesh);
        gl.BindVertexArray(0);
    }

    (int Width, int Height, int Samples) SizeOf(Camera camera)
    {
        if (camera.Target is { } own)
            return (own.Width, own.Height, Math.Min(own.Samples, maxSamples));
        var pixels = Engine.Screen.Size * Engine.Screen.PixelsPerPoint * Engine.Quality.RenderScale;
        return (
            Math.Max(1, (int)MathF.Round(pixels.X)),
            Math.Max(1, (int)MathF.Round(pixels.Y)),
            Math.Min(Engine.Quality.Samples, maxSamples)
        );
    }

    /// <summary>Keeps the textures in the cached images of the cameras that are on. The next movement needs them all at once.</summary>
    public void KeepShownTextures()
    {
        foreach (var picture in pictures.Values)
        {
            if (IsIdle(picture))
                continue;
            foreach (ref readonly var item in picture.Shown.Draws)
            {
                Keep(item.Draw.Material);
                if (item.Draw.Lightmap is { } lightmap)
                    textures.Keep(lightmap);
                if (item.Draw.Overrides is { } overrides)
                    Keep(overrides);
            }
        }

        void Keep(Material material)
        {
            foreach (var (_, value) in material)
                if (value is Texture texture)
                    textures.Keep(texture);
        }
    }

    static bool IsIdle(GlCameraImage picture) => Engine.Clock.Real - picture.LastUse > MostIdleSeconds;

    /// <summary>Frees the GPU resources of destroyed cameras and meshes, and part of those of cameras that are long off.</summary>
    public void DeleteUnused()
    {
        Meshes.DeleteUnused();
        if (handover is { Next.Destroyed: true })
            handover = null;
        foreach (var (camera, picture) in pictures)
            if (camera.Destroyed)
                gone.Add(camera);
            else if (IsIdle(picture))
                picture.FreeWorkspace();
        foreach (var camera in gone)
        {
            pictures[camera].Dispose();
            pictures.Remove(camera);
        }
        gone.Clear();
    }

    public void Dispose()
    {
        foreach (var picture in pictures.Values)
            picture.Dispose();
        pictures.Clear();
    }
}
