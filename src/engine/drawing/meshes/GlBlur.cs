using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>Blurs a render target in place: horizontally into a spare target, then vertically back.</summary>
sealed class GlBlur(GL gl, GlColorBuffer picture) : IDisposable
{
    readonly GlColorBuffer spare = new(gl, picture.Width, picture.Height);

    /// <param name="reach">The distance between samples, as fractions of the width and the height.</param>
    public void Run(GlShader shader, Vector2 reach)
    {
        gl.Disable(EnableCap.DepthTest);
        shader.Use();
        shader.ActivateSampler("picture");
        Pass(picture, spare, reach with { Y = 0 });
        Pass(spare, picture, reach with { X = 0 });
        gl.Enable(EnableCap.DepthTest);

        void Pass(GlColorBuffer from, GlColorBuffer to, Vector2 step)
        {
            to.Begin();
            gl.BindTexture(TextureTarget.Texture2D, from.Texture);
            shader.Set("reach", step);
            gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }
    }

    public void Dispose() => spare.Dispose();
}
