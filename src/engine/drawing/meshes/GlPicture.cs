using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The picture of one camera, and what was in it when it was drawn.</summary>
sealed class GlPicture : IDisposable
{
    readonly GL gl;
    readonly GlTextures textures;
    readonly Camera camera;
    GlMirror? mirror;
    GlBlur? blur;

    public MeshView Shown { get; private set; } = new();
    public MeshView Next { get; private set; } = new();
    public GlTarget Target { get; private set; }
    public Texture Texture { get; private set; }
    public GlShadows Shadows { get; private set; }
    public GlMirror Mirror => mirror ??= new(gl, Target.Width, Target.Height);
    /// <summary>Draw it whatever it shows.</summary>
    public bool IsNew { get; private set; } = true;

    public GlPicture(GL gl, GlTextures textures, Camera camera, int width, int height, int samples)
    {
        (this.gl, this.textures, this.camera) = (gl, textures, camera);
        (Target, Shadows) = (new(gl, width, height, samples), new(gl, isEmpty: true));
        Texture = camera.Target ?? new RenderTexture(width, height, samples, camera.Name);
        textures.Lend(Texture, Target.Texture);
    }

    public bool Fits(int width, int height, int samples) => Target.Width == width && Target.Height == height && Target.Samples == samples && (camera.Target ?? Texture) == Texture;

    /// <summary>What was to come is shown from now on.</summary>
    /// <returns>True when the shadows must be drawn again.</returns>
    public bool Turn()
    {
        bool old = IsNew || !Next.HasSameShadows(Shown);
        (Shown, Next, IsNew) = (Next, Shown, false);
        if (!old) return false;
        if (Shown.Casters.IsEmpty != Shadows.IsEmpty)
        {
            Shadows.Dispose();
            Shadows = new(gl, Shown.Casters.IsEmpty);
        }
        return !Shadows.IsEmpty;
    }

    /// <summary>Blurs it, if its camera wants that: in long steps, and then in short ones that hide them.</summary>
    public void Soften(GlShader shader)
    {
        if (camera.Blur <= 0) return;
        blur ??= new(gl, Target);
        var reach = new Vector2((float)Target.Height / Target.Width, 1) * camera.Blur;
        gl.ColorMask(false, true, true, true);
        blur.Run(shader, reach * .52f);
        blur.Run(shader, reach * .31f);
        gl.ColorMask(true, true, true, true);
        blur.Run(shader, reach * .14f);
    }

    public void Dispose()
    {
        if (Texture == camera.Target) textures.Lend(Texture, 0);
        else Texture.Release();
        Target.Dispose();
        Shadows.Dispose();
        mirror?.Dispose();
        blur?.Dispose();
    }
}
