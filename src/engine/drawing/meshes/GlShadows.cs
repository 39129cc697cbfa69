/*
 * Renders the depths of the shadow casters, as the sun sees them, into a texture that the mesh
 * shaders compare against. The constructor makes the texture and a framebuffer without colours.
 * Draw may need several calls for one map: the DrawProgress it is given remembers the next caster,
 * while View and the depths drawn so far stay as they are between the calls. IsCurrent becomes
 * true with the last caster.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>The sun's shadow map. It is cached until a shadow caster or the light moves.</summary>
sealed unsafe class GlShadows : IDisposable
{
    readonly GL gl;
    readonly uint target,
        side;
    readonly Detail detail;

    public uint Texture { get; }
    public float Texel => 1f / side;

    /// <summary>Whether the shadow map still matches the scene.</summary>
    public bool IsCurrent { get; set; }

    /// <summary>The matrix from world space to the light's clip space.</summary>
    public Matrix4x4 View { get; private set; } = Matrix4x4.Identity;

    public GlShadows(GL gl, uint side, Detail detail = Detail.Fine)
    {
        this.gl = gl;
        this.side = side;
        this.detail = detail;
        Texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(
            TextureTarget.Texture2D,
            0,
            InternalFormat.DepthComponent24,
            side,
            side,
            0,
            PixelFormat.DepthComponent,
            PixelType.UnsignedInt,
            null
        );
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Set(TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        // Sampling now returns the result of a depth comparison instead of the depth, so the
        // linear filter blends results and softens the edges.
        Set(TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        Set(TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);
        target = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None); // Otherwise OpenGL 3.3 wants colours to read.
        gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    void Set(TextureParameterName what, int value) => gl.TexParameter(TextureTarget.Texture2D, what, value);

    /// <param name="progress">Where to go on, if the map was begun before.</param>
    public void Draw(MeshView view, (Vector3 Centre, float Reach) sphere, GlShader shader, GlMeshes meshes, DrawProgress progress)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target);
        gl.Viewport(0, 0, side, side);
        // A map that goes on must keep its matrix and depths, or its casters would not fit
        // together.
        if (progress.Next == 0)
        {
            View = LightMatrix(view, sphere);
            gl.Clear(ClearBufferMask.DepthBufferBit);
        }
        shader.Use();
        shader.Set("view", View);
        for (; progress.GoesOn(view.Casters.Length); progress.Next++)
        {
            ref readonly var caster = ref view.Casters[progress.Next];
            // A solid hides its own back faces, so they can be skipped. An open sheet must cast a
            // shadow from both sides.
            if (detail == Detail.Quick && caster.IsPartOfSolid)
                gl.Enable(EnableCap.CullFace);
            else
                gl.Disable(EnableCap.CullFace);
            // This matrix does not flip y as the camera's does, so the windings are the reverse of
            // those in GlViewRenderer.DrawMeshes. A negative determinant mirrors the mesh and
            // reverses them once more.
            gl.FrontFace(caster.World.GetDeterminant() < 0 ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
            shader.Set("place", caster.World);
            meshes.Draw(caster.Mesh.For(detail));
        }
        gl.Disable(EnableCap.CullFace);
        // False when the time ran out before the last caster. Without casters the cleared map is
        // current at once.
        IsCurrent = progress.Next == view.Casters.Length;
    }

    static Matrix4x4 LightMatrix(MeshView view, (Vector3 Centre, float Reach) sphere)
    {
        var (centre, reach) = sphere;
        // Whatever stands between the sun and a small sphere casts a shadow into it too.
        float depth = Vector3.Distance(centre, view.ShadowSphere.Centre) + view.ShadowSphere.Reach;
        // Matrices apply from left to right: move the centre to the origin, turn towards the
        // light, then project. With a centre 3 away from that of the ShadowSphere and a Reach of
        // 10 there, depths go from -13 to 13.
        return Matrix4x4.CreateTranslation(-centre)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.Look(-view.Sun.Towards, Vector3.UnitY)))
            * Projections.Orthographic(reach, reach, -depth, depth)
            * Projections.ToGlDepth;
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(target);
        gl.DeleteTexture(Texture);
    }
}
