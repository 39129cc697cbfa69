using System.Numerics;

namespace Pelvane;

/// <summary>The base class of everything that 3D cameras render.</summary>
public abstract class Graphic3D : Component
{
    /// <summary>
    /// The graphic's own copies of its materials. Each draws the whole mesh once, in render queue order, like coats of paint.
    /// </summary>
    public List<Material> Materials { get; set; } = [];

    /// <summary>Uniform values that override those of all the graphic's materials.</summary>
    [Runtime]
    public Material? Overrides { get; set; }

    /// <summary>The number of the graphic's texture in the scene's <see cref="Lightmaps"/>, or -1 for none.</summary>
    public int LightmapIndex { get; set; } = -1;

    /// <summary>The part of the lightmap that belongs to the graphic: its scale in x and y, and its lower corner in z and w.</summary>
    public Vector4 LightmapScaleOffset { get; set; } = new(1, 1, 0, 0);
    public bool CastsShadow { get; set; } = true;

    /// <summary>Whether the graphic is reflected in polished floors, which lie at height 0.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>The mesh to draw in this frame.</summary>
    protected internal abstract Mesh? Shape { get; }

    /// <summary>An optional low-detail mesh (LOD) for <see cref="Detail.Quick"/>.</summary>
    protected internal virtual Mesh? CoarseShape => null;

    /// <summary>The matrix from the mesh's space to world space.</summary>
    protected internal virtual Matrix4x4 MeshToWorld => Transform.ToWorld;

    /// <summary>Reads the files of the meshes, for which the first drawing would wait otherwise.</summary>
    public void ReadMeshes()
    {
        _ = Shape?.Bounds;
        _ = CoarseShape?.Bounds;
    }

    /// <summary>The bounding box in world space.</summary>
    public Bounds Bounds => Shape is { } shape ? shape.Bounds.Transformed(MeshToWorld) : Bounds.Empty;

    internal bool IsPartOfSolid => Materials.TrueForAll(static material => SurfaceShaders.Find(material.Shader)?.IsOfSolids == true);

    public Material? FindMaterial(string name) => Materials.Find(m => m.Name == name);

    protected override void OnCreate()
    {
        for (int i = 0; i < Materials.Count; i++)
            Materials[i] = new(Materials[i]);
    }
}
