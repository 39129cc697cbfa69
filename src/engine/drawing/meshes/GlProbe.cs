/*
 * Keeps one cube map texture and refills it when Bind gets another probe than the last time. Bind
 * works on the active texture unit, so the caller must activate the right sampler first.
 */
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The GPU cube map of the light probe that was used last.</summary>
sealed unsafe class GlProbe
{
    readonly GL gl;
    readonly uint cube;
    LightProbe? shown;

    public GlProbe(GL gl)
    {
        this.gl = gl;
        cube = gl.GenTexture();
        gl.Enable(EnableCap.TextureCubeMapSeamless);
    }

    public void Bind(LightProbe probe)
    {
        gl.BindTexture(TextureTarget.TextureCubeMap, cube);
        if (shown == probe)
            return;
        shown = probe;
        // A pixel takes 6 bytes, so a row of one pixel would be padded to 8 under the default
        // alignment of 4, which is restored below.
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 2);
        int at = 0;
        fixed (Half* pixels = probe.Pixels)
            for (int level = 0; level < probe.Levels; level++)
            for (int side = 0; side < 6; side++)
            {
                int size = probe.Side >> level;
                gl.TexImage2D(
                    TextureTarget.TextureCubeMapPositiveX + side,
                    level,
                    InternalFormat.Rgb16f,
                    (uint)size,
                    (uint)size,
                    0,
                    PixelFormat.Rgb,
                    PixelType.HalfFloat,
                    pixels + at
                );
                // Counts Halfs, not bytes: a side of 64 pixels moves it by 12,288.
                at += size * size * 3;
            }
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 4);
        gl.TexParameter(TextureTarget.TextureCubeMap, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapLinear);
        gl.TexParameter(TextureTarget.TextureCubeMap, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        // Without this limit OpenGL expects levels down to one pixel, and calls the texture
        // incomplete if they are missing.
        gl.TexParameter(TextureTarget.TextureCubeMap, TextureParameterName.TextureMaxLevel, probe.Levels - 1);
    }
}
