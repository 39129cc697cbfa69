namespace Pelvane;

/// <summary>Shows a mesh where its object is.</summary>
public sealed class MeshRenderer : Graphic3D
{
    public Mesh? Mesh { get; set; }

    /// <summary>The same shape with fewer triangles, for pictures that must be quick.</summary>
    public Mesh? Coarse { get; set; }

    protected internal override Mesh? Shape => Mesh.IsAlive() ? Mesh : null;
    protected internal override Mesh? CoarseShape => Coarse.IsAlive() ? Coarse : null;
}
