/*
 * Holds a small picture of the reflection: after Begin the caller draws the mirrored meshes,
 * ApplyBlur softens them, and Texture hands the result to the shaders.
 */
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The planar reflection of a polished floor, rendered at quarter size and blurred.</summary>
sealed class GlMirror : IDisposable
{
    const int Downscale = 4;

    readonly GlTarget picture;
    readonly GlBlur blur;

    public GlMirror(GL gl, int width, int height)
    {
        // A side under four pixels divides to 0, so it is raised to 1; 1080 becomes 270.
        picture = new(gl, Math.Max(1, width / Downscale), Math.Max(1, height / Downscale));
        blur = new(gl, picture.Resolved);
    }

    public uint Texture => picture.Texture;

    public void Begin() => picture.Begin();

    public void ApplyBlur(GlShader shader) => blur.Run(shader, new(.8f / 270, .8f / 480));

    public void Dispose()
    {
        picture.Dispose();
        blur.Dispose();
    }
}
