using System.Numerics;

namespace Pelvane;

/// <summary>What cameras with depth can see.</summary>
public abstract class Graphic3D : Component
{
    /// <summary>Its own copies. Each paints the whole mesh once, in the order of their queues: later ones lie on earlier ones like coats of paint.</summary>
    public List<Material> Materials { get; set; } = [];

    /// <summary>Values that win over those of all its materials.</summary>
    [Runtime]
    public Material? Overrides { get; set; }
    public bool CastsShadow { get; set; } = true;

    /// <summary>Shows in polished floors, which lie at height 0.</summary>
    public bool IsMirrored { get; set; }

    /// <summary>What it looks like now.</summary>
    protected internal abstract Mesh? Shape { get; }

    /// <summary>What stands in for the shape in a quick picture, if anything does.</summary>
    protected internal virtual Mesh? CoarseShape => null;

    /// <summary>From the shape's own space to the world.</summary>
    protected internal virtual Matrix4x4 MeshToWorld => Transform.ToWorld;

    /// <summary>In the world.</summary>
    public Bounds Bounds => Shape is { } shape ? shape.Bounds.Transformed(MeshToWorld) : Bounds.Empty;

    /// <summary>The material of that name.</summary>
    public Material? FindMaterial(string name) => Materials.Find(m => m.Name == name);

    protected override void OnCreate()
    {
        for (int i = 0; i < Materials.Count; i++)
            Materials[i] = new(Materials[i]);
    }
}
