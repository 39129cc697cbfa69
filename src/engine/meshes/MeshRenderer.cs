namespace Pelvane;

/// <summary>Draws a mesh at its object's transform.</summary>
public sealed class MeshRenderer : Graphic3D
{
    public Mesh? Mesh { get; set; }

    /// <summary>An optional version of the mesh with fewer triangles (LOD), for <see cref="Detail.Quick"/>.</summary>
    public Mesh? Coarse { get; set; }

    protected internal override Mesh? Shape => Mesh.IsAlive() ? Mesh : null;
    protected internal override Mesh? CoarseShape => Coarse.IsAlive() ? Coarse : null;
}
