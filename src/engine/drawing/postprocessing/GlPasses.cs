using System.Numerics;
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>Runs the full-screen passes of the post-processing. Their shaders are compiled when they are first needed.</summary>
sealed class GlPasses(GL gl, GlTextures textures)
{
    readonly Dictionary<(string Name, string Keywords), GlShader> shaders = [];

    /// <summary>Starts a pass that reads one picture. The caller sets the further uniforms, and then calls <see cref="Draw"/>.</summary>
    /// <param name="keywords">The #defines of the shader, separated by blanks.</param>
    /// <param name="name">The compiler fills it in with the constant that holds the code.</param>
    public GlShader Read(
        GlColorBuffer picture,
        string code,
        string keywords = "",
        [CallerArgumentExpression(nameof(code))] string name = ""
    )
    {
        if (!shaders.TryGetValue((name, keywords), out var shader))
        {
            string defines = string.Concat(
                keywords.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static word => $"#define {word}\n")
            );
            shaders[(name, keywords)] = shader = new(gl, $"{name} {keywords}", MeshShaders.FullScreenVertex, defines + code);
        }
        shader.Use();
        shader.Bind("picture", picture.Texture);
        shader.Set("texel", Vector2.One / new Vector2(picture.Width, picture.Height));
        return shader;
    }

    public void Bind(GlShader shader, string sampler, Texture texture)
    {
        if (shader.ActivateSampler(sampler))
            textures.Bind(texture);
    }

    /// <param name="adds">Whether the pass adds its colours to those of the target instead of replacing them.</param>
    public void Draw(GlColorBuffer to, bool adds = false)
    {
        to.Begin();
        if (adds)
        {
            gl.Enable(EnableCap.Blend);
            gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
        }
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.Disable(EnableCap.Blend);
    }
}
