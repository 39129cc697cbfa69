using Silk.NET.OpenGL;
using SkiaSharp;

namespace Pelvane;

/// <summary>A framebuffer with colour, depth and stencil, and optional multisampling (MSAA).</summary>
sealed unsafe class GlTarget : IDisposable
{
    readonly GL gl;
    readonly List<uint> buffers = [];
    uint draw,
        multisampled;

    public int Width => Resolved.Width;
    public int Height => Resolved.Height;
    public int Samples { get; }
    public bool IsHdr { get; }

    /// <summary>The image with one sample for each pixel, once <see cref="Resolve"/> was called.</summary>
    public GlColorBuffer Resolved { get; }
    public uint Texture => Resolved.Texture;

    public GlTarget(GL gl, int width, int height, int samples = 1, bool isHdr = false)
    {
        this.gl = gl;
        Samples = samples;
        IsHdr = isHdr;
        Resolved = new(gl, width, height, isHdr);
        draw = Resolved.Framebuffer;
        Attach(InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment, 0);
        if (samples > 1)
            AddSamples();
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"no picture of {width} × {height} with {samples} samples");
    }

    void AddSamples()
    {
        multisampled = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, multisampled);
        Attach(GlColorBuffer.FormatOf(IsHdr), FramebufferAttachment.ColorAttachment0, Samples);
        Attach(InternalFormat.Depth24Stencil8, FramebufferAttachment.DepthStencilAttachment, Samples);
    }

    /// <summary>Frees the multisampled buffers, which take most of the memory. The next drawing makes them again.</summary>
    public void FreeSamples()
    {
        if (multisampled == 0)
            return;
        gl.DeleteFramebuffer(multisampled);
        foreach (uint buffer in buffers[1..])
            gl.DeleteRenderbuffer(buffer);
        buffers.RemoveRange(1, buffers.Count - 1);
        multisampled = 0;
        draw = Resolved.Framebuffer;
    }

    void Attach(InternalFormat format, FramebufferAttachment at, int samples)
    {
        uint id = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, id);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, at, RenderbufferTarget.Renderbuffer, id);
        buffers.Add(id);
    }

    /// <param name="multisample">False draws with one sample, even if the target has more.</param>
    public void Begin(bool multisample = true)
    {
        if (multisample && Samples > 1 && multisampled == 0)
            AddSamples();
        draw = multisample && Samples > 1 ? multisampled : Resolved.Framebuffer;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, draw);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Resolves the multisampled buffer into the texture. OpenGL can resolve only at the same size.</summary>
    public void Resolve()
    {
        if (draw == Resolved.Framebuffer)
            return;
        Copy(draw, Resolved.Framebuffer, 0, 0, Width, Height, BlitFramebufferFilter.Nearest);
        draw = Resolved.Framebuffer; // A second call must not undo what was done to the resolved image since.
    }

    /// <summary>Copies what has been drawn so far into a buffer of the same size. The drawing can go on afterwards.</summary>
    public void CopyTo(GlColorBuffer buffer)
    {
        Copy(draw, buffer.Framebuffer, 0, 0, Width, Height, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, draw);
    }

    public void Present(int x, int y, int width, int height)
    {
        Resolve();
        Copy(
            Resolved.Framebuffer,
            0,
            x,
            y,
            width,
            height,
            width == Width && height == Height ? BlitFramebufferFilter.Nearest : BlitFramebufferFilter.Linear
        );
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    void Copy(uint from, uint to, int x, int y, int width, int height, BlitFramebufferFilter filter)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, Width, Height, x, y, x + width, y + height, ClearBufferMask.ColorBufferBit, filter);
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
        var bytes = new Span<byte>((void*)picture.GetPixels(), Width * Height * 4);
        var row = new byte[Width * 4];
        for (int a = 0, b = Height - 1; a < b; a++, b--)
        {
            Span<byte> top = bytes.Slice(a * Width * 4, Width * 4),
                low = bytes.Slice(b * Width * 4, Width * 4);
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
        foreach (uint buffer in buffers)
            gl.DeleteRenderbuffer(buffer);
    }
}
