/*
 * Pairs a texture with a framebuffer that draws into it, so that one pass can render an image and
 * a later one sample it. The constructor allocates both and leaves them bound. Call Begin before
 * drawing, or Clear where old contents would show through, and bind another framebuffer before
 * sampling Texture. The size is fixed, so a new size needs a new buffer, and Dispose must run
 * while the GL context is current.
 */
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>A texture that shaders draw into and read from. Its first contents are undefined, and may be NaN in an HDR buffer.</summary>
sealed unsafe class GlColorBuffer : IDisposable
{
    readonly GL gl;

    public int Width { get; }
    public int Height { get; }
    public uint Texture { get; }
    public uint Framebuffer { get; }

    /// <param name="isHdr">Whether the colours are floats, which may exceed 1.</param>
    public GlColorBuffer(GL gl, int width, int height, bool isHdr = false)
    {
        this.gl = gl;
        Width = width;
        Height = height;
        Texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        // The null pointer reserves storage without uploading pixels. The byte type describes only
        // upload data, so it also serves the float format.
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            FormatOf(isHdr),
            (uint)width,
            (uint)height,
            0,
            GlTextures.Order,
            PixelType.UnsignedByte,
            null
        );
        // OpenGL's default minifying filter expects mipmaps. With level 0 alone the texture would
        // be incomplete and could not be sampled properly.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        // Clamping keeps linear filtering at one edge from mixing in colours of the opposite edge.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        Framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
    }

    public static InternalFormat FormatOf(bool isHdr) => isHdr ? InternalFormat.Rgba16f : InternalFormat.Rgba8;

    public void Begin()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        // The viewport is global state and stays at this size until the next target sets its own.
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Makes the whole texture transparent.</summary>
    public void Clear()
    {
        // A clear affects the bound framebuffer, so this one is bound first. An enabled scissor
        // test or colour mask would still restrict it.
        Begin();
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(Framebuffer);
        gl.DeleteTexture(Texture);
    }
}
