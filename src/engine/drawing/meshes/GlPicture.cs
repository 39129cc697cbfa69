using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The picture of one camera, and what was in it when it was drawn.</summary>
sealed class GlPicture : IDisposable
{
    readonly GL gl;
    readonly GlTextures textures;
    readonly Camera camera;
    GlMirror? mirror;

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

    public void Dispose()
    {
        if (Texture == camera.Target) textures.Lend(Texture, 0);
        else Texture.Release();
        Target.Dispose();
        Shadows.Dispose();
        mirror?.Dispose();
    }
}
