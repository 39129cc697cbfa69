using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>What a polished floor shows: a quarter of the size, and soft.</summary>
sealed class GlMirror(GL gl, int width, int height) : IDisposable
{
    const int Smaller = 4;

    readonly GlTarget picture = new(gl, Math.Max(1, width / Smaller), Math.Max(1, height / Smaller)), half = new(gl, Math.Max(1, width / Smaller), Math.Max(1, height / Smaller));

    public uint Texture => picture.Texture;

    public void Begin() => picture.Begin();

    public void Soften(GlShader blur)
    {
        gl.Disable(EnableCap.DepthTest);
        blur.Use();
        blur.Aim("picture");
        Pass(picture, half, new(.8f / 270, 0));
        Pass(half, picture, new(0, .8f / 480));
        gl.Enable(EnableCap.DepthTest);

        void Pass(GlTarget from, GlTarget to, Vector2 reach)
        {
            to.Begin();
            gl.BindTexture(TextureTarget.Texture2D, from.Texture);
            blur.Set("reach", reach);
            gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }
    }

    public void Dispose()
    {
        picture.Dispose();
        half.Dispose();
    }
}
