using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>Renders 3D cameras with OpenGL. Each camera's image is cached until something in view changes.</summary>
sealed class GlMeshPainter : IMeshPainter, IDisposable
{
    /// <summary>These matrices flip y, because screen points count upwards and texture rows downwards.</summary>
    static readonly Matrix4x4 toPicture = Projections.ToGlDepth * Matrix4x4.CreateScale(1, -1, 1),
        mirrored = Matrix4x4.CreateScale(1, -1, 1);

    /// <summary>The #defines that the renderer adds to those of a material.</summary>
    [Flags]
    enum ShaderExtras
    {
        Quick = 1,
        Cascades = 2,
        Lightmap = 4,
    }

    const int SmoothSamples = 4;

    /// <summary>
    /// A snapshot multisamples so many pixels at a time. A wide window's photo has 8 million, whose samples would take 250 MB at once.
    /// </summary>
    const int StripPixels = 1 << 20;

    /// <summary>A camera that is off for longer, such as the hall's while the player is in the garage, gives its shadow maps back.</summary>
    const int MostIdleFrames = 300;

    /// <summary>Software renderers compile apart for textures whose size is a power of two, and a real mirror's size is not.</summary>
    const int WarmUpSide = 12;

    readonly GL gl;
    readonly GlTextures textures;
    readonly GlProbe probe;
    readonly GlPasses passes;
    readonly GlShader shadow,
        blur;
    readonly Dictionary<(string Variant, ShaderExtras), (GlShader, SurfaceShader)> shaders = [];
    readonly HashSet<(string Variant, int Samples)> prepared = [];
    readonly Dictionary<Camera, GlCameraImage> pictures = [];
    readonly List<Camera> gone = [];
    readonly int maxSamples;
    readonly uint emptyVertexArray;
    readonly GlColorBuffer transparent;

    public GlMeshPainter(GL gl, GlTextures textures, int maxSamples)
    {
        this.gl = gl;
        this.textures = textures;
        this.maxSamples = maxSamples;
        Meshes = new(gl);
        probe = new(gl);
        passes = new(gl, textures);
        shadow = new(gl, "shadow", MeshShaders.ShadowVertex, MeshShaders.ShadowFragment, MeshShaders.Attributes);
        blur = new(gl, "blur", MeshShaders.FullScreenVertex, MeshShaders.Blur);
        emptyVertexArray = gl.GenVertexArray();
        transparent = new(gl, 1, 1);
        transparent.Clear();
    }

    public GlMeshes Meshes { get; }

    public Texture Render(Camera camera)
    {
        var (width, height, samples) = SizeOf(camera);
        if (!pictures.TryGetValue(camera, out var picture) || !picture.Fits(width, height, samples))
        {
            picture?.Dispose();
            pictures[camera] = picture = new(gl, textures, camera, width, height, samples, camera.Target);
        }
        picture.IdleFrames = 0;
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
            Redraw(camera, picture, detail);
        else if (picture.IsRough)
            Redraw(camera, picture, Detail.Fine);
        return picture.Texture;
    }

    public void Refine(Camera camera)
    {
        if (!pictures.TryGetValue(camera, out var picture) || picture.Detail == Detail.Fine)
            return;
        picture.Next.Collect(camera, isBehindUI: true);
        picture.Choice.Next(hasChanged: true, isQuickInMotion: false, Engine.Clock.Real);
        Redraw(camera, picture, Detail.Fine);
    }

    void Redraw(Camera camera, GlCameraImage picture, Detail detail)
    {
        try
        {
            Draw(picture, detail);
        }
        catch (InvalidOperationException e)
        {
            Log.Error($"{camera}: this graphics card cannot draw it", e); // The UI keeps working without the 3D image.
        }
        picture.Texture.Changed();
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
        int stripHeight = Math.Max(1, StripPixels / width / 2) * 2; // Shaders compare pixels in blocks of two rows.
        samples = detail == Detail.Fine ? Math.Min(samples, maxSamples) : 1;
        var picture = new GlCameraImage(gl, textures, camera, width, height, samples, stripHeight: stripHeight);
        try
        {
            picture.Next.Collect(camera);
            Draw(picture, detail);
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
            using var picture = new GlCameraImage(gl, textures, camera, WarmUpSide, WarmUpSide, samples);
            foreach (var detail in Enum.GetValues<Detail>())
            {
                if (detail == Detail.Quick && !Engine.Quality.IsQuickInMotion)
                    continue;
                picture.Next.CollectForWarmUp(camera, fresh);
                Draw(picture, detail);
            }
        }
        catch (InvalidOperationException e)
        {
            Log.Error($"{camera}: this graphics card cannot draw it", e);
        }
    }

    (int Width, int Height, int Samples) SizeOf(Camera camera)
    {
        if (camera.Target is { } own)
            return (own.Width, own.Height, Math.Min(own.Samples, maxSamples));
        var pixels = Engine.Screen.Size * Engine.Screen.PixelsPerPoint;
        float withinBudget = Math.Min(1, MathF.Sqrt(Engine.Quality.PixelBudget / (pixels.X * pixels.Y)));
        pixels *= withinBudget * Engine.Quality.RenderScale;
        return (
            Math.Max(1, (int)MathF.Round(pixels.X)),
            Math.Max(1, (int)MathF.Round(pixels.Y)),
            Math.Min(Engine.Quality.Samples, maxSamples)
        );
    }

    void Draw(GlCameraImage picture, Detail detail)
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.DepthMask(true);
        gl.ColorMask(true, true, true, true);
        picture.SwapViews(detail);
        if (!picture.Shadows.IsCurrent)
            picture.Shadows.Draw(picture.Shown, picture.Shown.ShadowSphere, shadow, Meshes);
        picture.NearShadows?.Draw(picture.Shown, picture.Shown.NearShadowSphere, shadow, Meshes);

        var view = picture.Shown;
        bool isMirrored = false,
            isPolished = false;
        foreach (ref readonly var item in view.Draws)
        {
            isMirrored |= item.Draw.IsMirrored;
            isPolished = isPolished || item.Draw.Material.HasKeyword("POLISHED");
        }
        bool hasMirror = isMirrored && isPolished;
        if (hasMirror)
        {
            picture.Mirror.Begin();
            Clear(Color.Clear);
            DrawMeshes(picture, mirrored * view.Projection * toPicture, isMirror: true);
            gl.BindVertexArray(emptyVertexArray);
            picture.Mirror.ApplyBlur(blur);
        }
        var effects = view.Effects;
        var toTarget = toPicture;
        if (effects != default)
            toTarget *= picture.PostProcessing.Shift(effects, cameraMoves: picture.Next.Projection != view.Projection);
        for (int row = 0; row < picture.Target.Height; row += picture.Target.StripHeight)
        {
            picture.Target.Begin(multisample: detail == Detail.Fine, row);
            Clear(view.Background);
            LeaveOut(view.Covered, picture.Target);
            DrawMeshes(picture, view.Projection * toTarget, isMirror: false, hasMirror ? picture.Mirror.Texture : transparent.Texture);
            picture.Target.Resolve();
        }
        gl.BindVertexArray(emptyVertexArray);
        picture.ApplyBlur(blur);

        gl.Disable(EnableCap.DepthTest);
        if (effects != default)
            picture.PostProcessing.Run(passes, effects, isMoving: !picture.Next.Equals(view));
        gl.BindVertexArray(0);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    void Clear(Color colour)
    {
        gl.ClearColor(colour.R * colour.A, colour.G * colour.A, colour.B * colour.A, colour.A);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Sets the depth of areas to the nearest one, so that every mesh fails the depth test there.</summary>
    void LeaveOut(ReadOnlySpan<Rect> areas, GlTarget target)
    {
        if (areas.IsEmpty)
            return;
        gl.Enable(EnableCap.ScissorTest);
        gl.ClearDepth(0);
        foreach (var area in areas)
        {
            int left = (int)MathF.Ceiling(area.Min.X * target.Width),
                right = (int)MathF.Floor(area.Max.X * target.Width),
                top = (int)MathF.Ceiling((1 - area.Max.Y) * target.Height),
                bottom = (int)MathF.Floor((1 - area.Min.Y) * target.Height);
            gl.Scissor(left, top, (uint)Math.Max(0, right - left), (uint)Math.Max(0, bottom - top)); // The image's first row is the top.
            gl.Clear(ClearBufferMask.DepthBufferBit);
        }
        gl.ClearDepth(1);
        gl.Disable(EnableCap.ScissorTest);
    }

    void DrawMeshes(GlCameraImage picture, in Matrix4x4 projection, bool isMirror, uint mirror = 0)
    {
        if (picture.CullsBackFaces)
            gl.Enable(EnableCap.CullFace);
        GlShader? current = null;
        bool copiesOpaque = picture.Shown.CopiesOpaqueImage && !isMirror;
        foreach (ref readonly var item in picture.Shown.Draws)
        {
            var draw = item.Draw;
            var mesh = draw.Mesh.For(picture.Detail);
            bool seeThrough = item.Queue >= Material.TransparentQueue;
            var toClip = draw.World * projection;
            // Transparent meshes skip frustum culling, because halos and particles are billboards that reach outside their bounds.
            if (isMirror && !draw.IsMirrored || !seeThrough && mesh.Bounds.IsOutsideFrustum(toClip))
                continue;
            if (seeThrough && copiesOpaque)
            {
                picture.CopyOpaqueImage();
                (copiesOpaque, current) = (false, null); // The next shader takes the new copy.
            }
            var (shader, surface) = ShaderOf(draw.Material, ExtrasOf(picture, draw));
            if (shader != current)
            {
                (current = shader).Use();
                SetScene(shader, picture, projection, isMirror, mirror);
            }
            SetValues(shader, surface.Defaults, draw);
            if (draw.Lightmap != null && shader.ActivateSampler("lightmap"))
            {
                textures.Bind(draw.Lightmap);
                shader.Set("lightmapPlace", draw.LightmapScaleOffset);
            }
            shader.Set("place", draw.World);
            shader.Set("turn", Matrix4x4.Invert(draw.World, out var back) ? Matrix4x4.Transpose(back) : draw.World);
            gl.FrontFace(draw.World.GetDeterminant() < 0 != isMirror ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
            gl.DepthMask(!seeThrough);
            if (seeThrough)
            {
                gl.Disable(EnableCap.CullFace);
                gl.Enable(EnableCap.Blend);
                gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
                Meshes.Draw(mesh);
            }
            else
                Meshes.DrawVisible(mesh, toClip);
        }
        gl.Disable(EnableCap.CullFace);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
    }

    void SetScene(GlShader shader, GlCameraImage picture, in Matrix4x4 projection, bool isMirror, uint mirror)
    {
        var view = picture.Shown;
        shader.Set("view", projection);
        shader.Set("eye", isMirror ? view.Eye with { Y = -view.Eye.Y } : view.Eye);
        shader.Set("right", view.Right);
        shader.Set("up", view.Up);
        shader.Set("fade", isMirror ? .7f : 0);
        shader.Set("sun", view.Sun.Towards);
        shader.Set("sunColour", view.Sun.Colour);
        shader.Set("fill", view.Fill.Towards);
        shader.Set("fillColour", view.Fill.Colour);
        shader.Set("pointPosition", view.Point.Position);
        shader.Set("pointColour", view.Point.Colour);
        shader.Set("pointAxis", view.Point.Axis);
        shader.Set("sunView", picture.Shadows.View);
        shader.Set("texel", picture.Shadows.Texel);
        if (picture.NearShadows is { } near)
        {
            shader.Set("nearSunView", near.View);
            shader.Set("nearTexel", near.Texel);
            shader.Bind("nearShadows", near.Texture);
        }
        shader.Set("room", view.Room);
        shader.Set("softLight", view.Probe.Harmonics);
        shader.Set("roomLow", view.Probe.Room.Min);
        shader.Set("roomHigh", view.Probe.Room.Max);
        shader.Set("roomCentre", view.Probe.Centre);
        shader.Set("roughest", view.Probe.Levels - 1f);
        shader.Set("pixels", new Vector2(picture.Target.Width, picture.Target.Height));
        shader.Set("firstRow", (float)picture.Target.FirstRow);
        if (shader.ActivateSampler("surroundings"))
            probe.Bind(view.Probe);
        shader.Bind("shadows", picture.Shadows.Texture);
        shader.Bind("mirror", mirror);
        shader.Bind("opaque", picture.OpaqueImage ?? transparent.Texture);
    }

    void SetValues(GlShader shader, Material defaults, in MeshDraw draw)
    {
        bool isSame = Engine.Quality.BatchesMaterials && draw.Overrides == null && shader.ShownValues == draw.Material.ValueStamp;
        Set(shader, defaults, isSame);
        Set(shader, draw.Material, isSame);
        if (draw.Overrides != null)
            Set(shader, draw.Overrides);
        shader.ShownValues = draw.Overrides == null ? draw.Material.ValueStamp : null;
    }

    /// <param name="onlyTextures">Whether the shader still holds the numbers. Other shaders use the same texture units meanwhile.</param>
    void Set(GlShader shader, Material material, bool onlyTextures = false)
    {
        if (!onlyTextures)
            shader.Set(material);
        foreach (var (name, value) in material)
            if (value is Texture { Destroyed: false } picture && shader.ActivateSampler(name))
                textures.Bind(picture);
    }

    static ShaderExtras ExtrasOf(GlCameraImage picture, in MeshDraw draw) =>
        (picture.Detail == Detail.Quick ? ShaderExtras.Quick : 0)
        | (picture.NearShadows != null ? ShaderExtras.Cascades : 0)
        | (draw.Lightmap is { Destroyed: false } ? ShaderExtras.Lightmap : 0);

    (GlShader Program, SurfaceShader Surface) ShaderOf(Material material, ShaderExtras extras)
    {
        if (shaders.TryGetValue((material.Variant, extras), out var known))
            return known;
        if (SurfaceShaders.Find(material.Shader) is not { } surface)
        {
            Log.Error($"Material {material.Name}: there is no surface \"{material.Shader}\"");
            surface = SurfaceShaders.Find(SurfaceShaders.Lit)!;
        }
        // The other extras only change how the sun's shadows are drawn. A second program with the same code would take 1 to 2 MB.
        bool hasShadows = surface.IsLit && (!material.HasKeyword("STORED_LIGHT") || surface.Code.Contains("sunlight("));
        if (!hasShadows)
        {
            var used = extras & ShaderExtras.Lightmap;
            if (used != extras)
                return shaders[(material.Variant, extras)] = ShaderOf(material, used);
        }
        string defines = string.Concat(material.Keywords.Order(StringComparer.Ordinal).Select(static word => $"#define {word}\n"));
        foreach (var extra in Enum.GetValues<ShaderExtras>())
            if (extras.HasFlag(extra))
                defines += $"#define {extra.ToString().ToUpperInvariant()}\n";
        string fragment = (surface.IsLit ? MeshShaders.Lit : MeshShaders.Unlit).Replace("SURFACE", surface.Code);
        return shaders[(material.Variant, extras)] = (
            new(gl, material.Variant, defines + MeshShaders.Vertex, defines + fragment, MeshShaders.Attributes),
            surface
        );
    }

    /// <summary>Keeps the textures in the cached images of the cameras that are on. The next movement needs them all at once.</summary>
    public void KeepShownTextures()
    {
        foreach (var picture in pictures.Values)
        {
            if (picture.IdleFrames >= MostIdleFrames)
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

    /// <summary>Frees the GPU resources of destroyed cameras and meshes, and part of those of cameras that are long off.</summary>
    public void DeleteUnused()
    {
        Meshes.DeleteUnused();
        foreach (var (camera, picture) in pictures)
            if (camera.Destroyed)
                gone.Add(camera);
            else if (++picture.IdleFrames == MostIdleFrames)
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
