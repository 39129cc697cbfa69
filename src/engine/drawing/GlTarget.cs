using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>A framebuffer with colour, depth and stencil, and optional multisampling (MSAA).</summary>
sealed unsafe class GlTarget : IDisposable
{
    readonly GL gl;
    readonly List<uint> sampleBuffers = [];
    uint draw,
        depth,
        multisampled;

    public int Width => Resolved.Width;
    public int Height => Resolved.Height;
    public int Samples { get; }
    public bool IsHdr { get; }

    /// <summary>
    /// How many rows the multisampled buffers have. When they hold only a strip of the image, it is drawn strip by strip, each with its own
    /// <see cref="Begin"/> and <see cref="Resolve"/>.
    /// </summary>
    public int StripHeight { get; }

    /// <summary>The first row of the strip that is being drawn.</summary>
    public int FirstRow { get; private set; }

    /// <summary>The image with one sample for each pixel, once <see cref="Resolve"/> was called.</summary>
    public GlColorBuffer Resolved { get; }
    public uint Texture => Resolved.Texture;

    /// <param name="stripHeight">
    /// See <see cref="StripHeight"/>. Without it, the buffers hold the whole image, which can then also be drawn with one sample.
    /// </param>
    public GlTarget(GL gl, int width, int height, int samples = 1, bool isHdr = false, int? stripHeight = null)
    {
        this.gl = gl;
        Samples = samples;
        IsHdr = isHdr;
        Resolved = new(gl, width, height, isHdr);
        draw = Resolved.Framebuffer;
        StripHeight = samples > 1 ? Math.Min(stripHeight ?? height, height) : height;
    }

    void AddDepth()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Resolved.Framebuffer);
        depth = Attach(InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment, 0);
        Check();
    }

    void FreeDepth()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Resolved.Framebuffer);
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer,
            FramebufferAttachment.DepthStencilAttachment,
            RenderbufferTarget.Renderbuffer,
            0
        );
        gl.DeleteRenderbuffer(depth);
        depth = 0;
    }

    void AddSamples()
    {
        multisampled = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, multisampled);
        sampleBuffers.Add(Attach(GlColorBuffer.FormatOf(IsHdr), FramebufferAttachment.ColorAttachment0, Samples));
        sampleBuffers.Add(Attach(InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment, Samples));
        Check();
    }

    void Check()
    {
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"no framebuffer of {Width} × {Height} with {Samples} samples");
    }

    /// <summary>Frees the multisampled buffers, which take most of the memory. The next drawing makes them again.</summary>
    public void FreeSamples()
    {
        if (multisampled == 0)
            return;
        gl.DeleteFramebuffer(multisampled);
        foreach (uint buffer in sampleBuffers)
            gl.DeleteRenderbuffer(buffer);
        sampleBuffers.Clear();
        multisampled = 0;
        draw = Resolved.Framebuffer;
    }

    uint Attach(InternalFormat format, FramebufferAttachment at, int samples)
    {
        uint id = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, id);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)StripHeight);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, at, RenderbufferTarget.Renderbuffer, id);
        return id;
    }

    /// <param name="multisample">False draws with one sample, even if the target has more.</param>
    /// <param name="row">The first row of the strip to draw.</param>
    /// <param name="usesDepth">False frees the depth and stencil buffer, which a software renderer would clear and test for each pixel.</param>
    /// <exception cref="InvalidOperationException">The graphics card has no such framebuffer. Only the first call says so.</exception>
    public void Begin(bool multisample = true, int row = 0, bool usesDepth = true)
    {
        if (multisample && Samples > 1)
        {
            if (multisampled == 0)
                AddSamples();
            draw = multisampled;
        }
        else
        {
            if (usesDepth && depth == 0)
                AddDepth();
            else if (!usesDepth && depth != 0)
                FreeDepth();
            draw = Resolved.Framebuffer;
        }
        FirstRow = row;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, draw);
        // The viewport is always that of the whole image, so that every strip gets exactly the pixels that the image would have there.
        gl.Viewport(0, -row, (uint)Width, (uint)Height);
    }

    /// <summary>Resolves the multisampled buffer into the texture. OpenGL can resolve only at the same size.</summary>
    public void Resolve()
    {
        if (draw == Resolved.Framebuffer)
            return;
        CopyStrip(Resolved);
        draw = Resolved.Framebuffer; // A second call must not undo what was done to the resolved image since.
    }

    /// <summary>Copies what has been drawn so far into a buffer of the image's size. The drawing can go on afterwards.</summary>
    public void CopyTo(GlColorBuffer buffer)
    {
        CopyStrip(buffer);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, draw);
    }

    void CopyStrip(GlColorBuffer image)
    {
        int rows = Math.Min(StripHeight, Height - FirstRow);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, draw);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, image.Framebuffer);
        const BlitFramebufferFilter Exact = BlitFramebufferFilter.Nearest;
        gl.BlitFramebuffer(0, 0, Width, rows, 0, FirstRow, Width, FirstRow + rows, ClearBufferMask.ColorBufferBit, Exact);
    }

    /// <summary>Reads the pixels back from the GPU, top row first.</summary>
    /// <param name="isScreen">True for the screen's target, whose rows are flipped and whose alpha is forced to opaque.</param>
    public SKBitmap Read(bool isScreen)
    {
        Resolve();
        gl.Finish(); // Software renderers would otherwise return an unfinished image.
        var picture = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Resolved.Framebuffer);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 4);
        gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, (void*)picture.GetPixels());
        if (!isScreen)
            return picture;
        int rowBytes = Width * 4;
        var bytes = new Span<byte>((void*)picture.GetPixels(), rowBytes * Height);
        var row = new byte[rowBytes];
        for (int a = 0, b = Height - 1; a < b; a++, b--)
        {
            Span<byte> top = bytes.Slice(a * rowBytes, rowBytes),
                low = bytes.Slice(b * rowBytes, rowBytes);
            top.CopyTo(row);
            low.CopyTo(top);
            row.CopyTo(low);
        }
        for (int i = 3; i < bytes.Length; i += 4)
            bytes[i] = 255;
        return picture;
    }

    public void Dispose()
    {
        FreeSamples();
        Resolved.Dispose();
        gl.DeleteRenderbuffer(depth);
    }
}
