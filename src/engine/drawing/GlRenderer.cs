using System.Drawing;
using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>Renders draw lists with OpenGL and presents the result in a window.</summary>
public sealed unsafe class GlRenderer : IRenderer, IDisposable
{
    /// <summary>Software renderers are recognised by name, because OpenGL has no query for them.</summary>
    static readonly string[] softwareDrivers = ["llvmpipe", "softpipe", "software", "swiftshader", "basic render"];

    /// <summary>
    /// A large texture leaves the graphics card when nothing has shown it for so long, such as that of a panel or of a decoration that the
    /// player has only looked at. It is decoded again when it is needed.
    /// </summary>
    const double IdleSeconds = 30;

    readonly GL gl;
    readonly IWindow window;
    readonly Dictionary<string, GlShader> shaders = [];
    readonly uint vertexArray,
        vertices,
        indices;

    /// <summary>The picture before it is copied to the window.</summary>
    GlTarget? target;
    GlMeshPainter? meshes;
    readonly bool canReleaseCompiler;
    double idleCheck;
    Rectangle dirtyPixels; // Only these pixels are redrawn.

    /// <summary>Where the window's buffer holds the last picture, or null when it may hold anything.</summary>
    Rect? shownPlace;

    /// <summary>See <see cref="KeepsPicture"/>. It is null until the first picture is shown.</summary>
    bool? keepsPicture;

    public GlRenderer(GL gl, IWindow window)
    {
        this.gl = gl;
        this.window = window;
        Textures = new(gl);
        MaxSamples = gl.GetInteger((GetPName)GLEnum.MaxSamples);
        string driver = gl.GetStringS(StringName.Renderer);
        IsSoftware = softwareDrivers.Any(name => driver.Contains(name, StringComparison.OrdinalIgnoreCase));
        canReleaseCompiler = gl.IsExtensionPresent("GL_ARB_ES2_compatibility");
        vertexArray = gl.GenVertexArray();
        gl.BindVertexArray(vertexArray);
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        uint size = (uint)sizeof(Vertex);
        gl.EnableVertexAttribArray(0);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, normalized: false, size, (void*)0);
        gl.EnableVertexAttribArray(1);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, normalized: false, size, (void*)8);
        gl.EnableVertexAttribArray(2);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, normalized: true, size, (void*)16);
        gl.BindVertexArray(0);
    }

    public int MaxSamples { get; }
    public bool IsSoftware { get; }

    internal GlTextures Textures { get; }

    /// <summary>Starts to watch what is drawn, for <see cref="DeleteIdle"/>.</summary>
    internal void ForgetUse()
    {
        Textures.ForgetUse();
        meshes?.Meshes.ForgetUse();
    }

    /// <summary>
    /// Frees the textures and meshes on the graphics card that were not drawn since <see cref="ForgetUse"/>, and what the driver keeps to
    /// compile shaders, which it makes again when it needs it.
    /// </summary>
    internal void DeleteIdle()
    {
        Keep(Engine.Painter.Current);
        Textures.DeleteIdle();
        meshes?.Meshes.DeleteIdle();
        if (canReleaseCompiler)
            gl.ReleaseShaderCompiler();
    }

    /// <summary>The 3D renderer. It is created on first use, because the card table does not need it.</summary>
    public IMeshPainter Meshes => meshes ??= new(gl, Textures, MaxSamples, IsSoftware);

    /// <summary>
    /// Does the slow part of the first frame: it makes the textures that every screen needs, compiles the shader and shows a black window.
    /// It needs no engine, so a program can call it while the engine still loads on another thread.
    /// </summary>
    public void Prepare()
    {
        Fit();
        BeginImage(new(0, 0, target!.Width, target.Height), hasMasks: false);
        Textures.PreparePage();
        Shader(Shaders2D.Plain).Use();
        BeginShapes(new Vertex[3], [0, 1, 2]);
        gl.DrawElements(PrimitiveType.Triangles, 3, DrawElementsType.UnsignedInt, null); // Drivers finish a shader at its first use.
        gl.BindVertexArray(0);
        Show();
    }

    public void Draw(DrawList list, Rect changed)
    {
        DeleteUnused(); // It comes first, so that a new atlas page takes the place of an old one.
        dirtyPixels = Fit() ? AllPixels : Pixels(changed, spare: 1);
        BeginImage(dirtyPixels, HasMasks(list));
        Execute(list);
        Show(dirtyPixels);
        DeleteLargeIdle(list);
    }

    Rectangle AllPixels => new(0, 0, (int)window.Picture.Width, (int)window.Picture.Height);

    /// <summary>Allows drawing only in these pixels of the picture.</summary>
    void Limit(Rectangle part) => gl.Scissor(part.X, part.Y, (uint)part.Width, (uint)part.Height);

    /// <summary>Clears a part of the picture and allows drawing there.</summary>
    void BeginImage(Rectangle part, bool hasMasks)
    {
        target!.Begin(usesDepth: hasMasks);
        gl.Enable(EnableCap.ScissorTest);
        Limit(part);
        gl.StencilMask(255);
        gl.ColorMask(true, true, true, true);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.StencilBufferBit);
    }

    /// <summary>Frees large textures that nothing has shown for a while, see <see cref="IdleSeconds"/>.</summary>
    void DeleteLargeIdle(DrawList shown)
    {
        if (shown.IndexCount == 0 || Engine.Clock.Real - idleCheck <= IdleSeconds)
            return;
        idleCheck = Engine.Clock.Real;
        Texture.DropEarlyPixels();
        Keep(shown);
        meshes?.KeepShownTextures();
        Textures.DeleteLargeIdle();
    }

    /// <summary>Keeps the textures of a picture. What lies outside of the changed pixels is seen, though it was not drawn.</summary>
    void Keep(DrawList shown)
    {
        foreach (ref readonly var command in shown.Commands)
            Textures.Keep(command.Texture);
    }

    /// <summary>Frees the resources on the graphics card whose objects are gone.</summary>
    internal void DeleteUnused()
    {
        meshes?.DeleteUnused();
        Textures.DeleteUnused();
    }

    /// <summary>Presents the last image again, after the window was resized or exposed.</summary>
    public void Show()
    {
        if (target == null)
            return;
        shownPlace = null;
        Show(new(0, 0, target.Width, target.Height));
    }

    /// <summary>Presents the image, of which only a part has changed since the last time.</summary>
    void Show(Rectangle part)
    {
        keepsPicture ??= IsSoftware && KeepsPicture();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        var place = window.Picture;
        if (shownPlace == place && window.HasNewSize)
            return; // Only the changed part would be seen.
        if (shownPlace != place)
        {
            gl.ClearColor(0, 0, 0, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        else
        {
            gl.Enable(EnableCap.ScissorTest);
            gl.Scissor((int)place.Min.X + part.X, (int)place.Min.Y + part.Y, (uint)part.Width, (uint)part.Height);
        }
        DrawToWindow(target!, place);
        window.Swap();
        shownPlace = keepsPicture == true ? place : null;
    }

    /// <summary>
    /// Whether the window's buffer still holds the picture after it was shown. It does where the picture is copied to the screen, as software
    /// renderers do. Graphics cards exchange two or more buffers instead. Nobody can tell the two shades from black.
    /// </summary>
    bool KeepsPicture()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Disable(EnableCap.ScissorTest);
        for (byte shade = 1; shade <= 2; shade++)
        {
            gl.ClearColor(shade / 255f, shade / 255f, shade / 255f, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
            window.Swap();
            uint pixel = 0;
            gl.ReadPixels(0, 0, 1, 1, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
            if ((byte)pixel != shade)
                return false;
        }
        return true;
    }

    /// <summary>
    /// Draws the image with the shader of the sprites. A copy by the driver would do too, but software renderers then compile a shader of their
    /// own at every start. They cache this one on the disk.
    /// </summary>
    void DrawToWindow(GlTarget image, Rect place)
    {
        gl.Viewport((int)place.Min.X, (int)place.Min.Y, (uint)place.Width, (uint)place.Height);
        const uint White = uint.MaxValue;
        BeginShapes([new(0, 0, 0, 0, White), new(1, 0, 1, 0, White), new(1, 1, 1, 1, White), new(0, 1, 0, 1, White)], [0, 1, 2, 0, 2, 3]);
        gl.Disable(EnableCap.Blend);
        var shader = Shader(Shaders2D.Plain);
        shader.Use();
        shader.Set("screen", Vector2.One);
        shader.Set("origin", Vector2.Zero);
        gl.BindTexture(TextureTarget.Texture2D, image.Texture);
        gl.DrawElements(PrimitiveType.Triangles, 6, DrawElementsType.UnsignedInt, null);
        gl.Enable(EnableCap.Blend);
        gl.BindVertexArray(0);
    }

    public SKBitmap Capture() => target?.Read(isScreen: true) ?? throw new InvalidOperationException("nothing was drawn yet");

    /// <summary>Resizes the render target to the window. Returns true when the target is new and so must be drawn whole.</summary>
    bool Fit()
    {
        var size = window.Picture.Size;
        if (target != null && target.Width == (int)size.X && target.Height == (int)size.Y)
            return false;
        target?.Dispose();
        target = new(gl, (int)size.X, (int)size.Y);
        // The window shows it pixel by pixel, and software renderers take twice as long to smooth it.
        gl.BindTexture(TextureTarget.Texture2D, target.Texture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Nearest);
        return true;
    }

    /// <summary>Converts a rectangle from screen points to the picture's pixels.</summary>
    /// <param name="spare">Extra pixels on each side, for vertices that lie between two pixels.</param>
    Rectangle Pixels(Rect area, int spare)
    {
        var whole = Engine.Screen.WithFooter;
        var scale = window.Picture.Size / whole.Size;
        var (min, max) = ((area.Min - whole.Min) * scale, (area.Max - whole.Min) * scale);
        return Rectangle.Intersect(
            AllPixels,
            Rectangle.FromLTRB(Round(min.X) - spare, Round(min.Y) - spare, Round(max.X) + spare, Round(max.Y) + spare)
        );

        static int Round(float at) => (int)MathF.Round(Math.Clamp(at, -1e6f, 1e6f));
    }

    void BeginShapes(ReadOnlySpan<Vertex> corners, ReadOnlySpan<int> triangles)
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        // The buffers are reallocated each time, because the GPU may still be reading the last ones.
        fixed (Vertex* p = corners)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(corners.Length * sizeof(Vertex)), p, BufferUsageARB.StreamDraw);
        fixed (int* p = triangles)
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(triangles.Length * sizeof(int)), p, BufferUsageARB.StreamDraw);
    }

    void Execute(DrawList list)
    {
        BeginShapes(list.Vertices, list.Indices);
        GlShader? current = null;
        foreach (ref readonly var c in list.Commands)
        {
            var seen = c.Clip is { } clip ? Rectangle.Intersect(dirtyPixels, Pixels(clip, spare: 0)) : dirtyPixels;
            if (seen.IsEmpty)
                continue;
            Limit(seen);
            var shader = Shader(c.Mask != MaskUse.None ? Shaders2D.Mask : c.Material?.Shader ?? Shaders2D.Plain);
            if (shader != current)
            {
                (current = shader).Use();
                shader.Set("screen", Engine.Screen.WithFooter.Size);
                shader.Set("origin", Engine.Screen.WithFooter.Min);
            }
            if (c.Material != null)
                shader.Set(c.Material);
            Textures.Bind(c.Texture);
            SetMask(c);
            gl.DrawElements(PrimitiveType.Triangles, (uint)c.IndexCount, DrawElementsType.UnsignedInt, (void*)(c.FirstIndex * sizeof(int)));
        }
        gl.ColorMask(true, true, true, true);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.ScissorTest);
        gl.BindVertexArray(0);
    }

    /// <summary>Sets the stencil state. Each nested mask raises the stencil value that its content must match.</summary>
    void SetMask(in DrawCommand c)
    {
        gl.ColorMask(c.Mask == MaskUse.None, c.Mask == MaskUse.None, c.Mask == MaskUse.None, c.Mask == MaskUse.None);
        if (c is { Mask: MaskUse.None, MaskDepth: 0 })
        {
            gl.Disable(EnableCap.StencilTest);
            return;
        }
        gl.Enable(EnableCap.StencilTest);
        gl.StencilFunc(StencilFunction.Equal, c.MaskDepth + (c.Mask == MaskUse.Leave ? 1 : 0), 255);
        gl.StencilOp(
            StencilOp.Keep,
            StencilOp.Keep,
            c.Mask switch
            {
                MaskUse.Enter => StencilOp.Incr,
                MaskUse.Leave => StencilOp.Decr,
                _ => StencilOp.Keep,
            }
        );
    }

    static bool HasMasks(DrawList list)
    {
        foreach (ref readonly var command in list.Commands)
            if (command.Mask != MaskUse.None)
                return true;
        return false;
    }

    GlShader Shader(string name)
    {
        if (shaders.TryGetValue(name, out var shader))
            return shader;
        if (!Shaders2D.Fragments.TryGetValue(name, out var code))
        {
            Log.Error($"Material: there is no flat shader \"{name}\"");
            return shaders[name] = Shader(Shaders2D.Plain);
        }
        return shaders[name] = new(gl, name, Shaders2D.Vertex, code, "position", "uv", "colour");
    }

    public void Dispose()
    {
        meshes?.Dispose();
        target?.Dispose();
        gl.DeleteVertexArray(vertexArray);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(indices);
    }
}
