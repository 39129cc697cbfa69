using System.Numerics;

namespace Pelvane;

/// <summary>A mesh and its low-detail version (LOD).</summary>
public readonly record struct MeshPair(Mesh Fine, Mesh Coarse)
{
    public Mesh For(Detail detail) => detail == Detail.Quick ? Coarse : Fine;
}

/// <summary>One draw call: a mesh with one material.</summary>
/// <param name="Version">The sum of the versions of mesh and materials. Each only grows, so any change alters the sum.</param>
public readonly record struct MeshDraw(MeshPair Mesh, Material Material, Material? Overrides, int Version, Matrix4x4 World, bool IsMirrored)
{
    /// <summary>The baked light that multiplies the mesh's own, or null.</summary>
    public Texture? Lightmap { get; init; }
    public Vector4 LightmapScaleOffset { get; init; }
}

/// <summary>A draw call with its sort key: the render queue, then front to back to reduce overdraw, then the order of submission.</summary>
/// <param name="Distance">The distance from the camera, or 0 for transparent meshes.</param>
public readonly record struct QueuedDraw(int Queue, float Distance, int Sequence, MeshDraw Draw) : IComparable<QueuedDraw>
{
    public int CompareTo(QueuedDraw other) => (Queue, Distance, Sequence).CompareTo((other.Queue, other.Distance, other.Sequence));
}

/// <summary>A mesh that is drawn into the shadow map.</summary>
/// <param name="IsPartOfSolid">Whether what looks away from the sun lies in the shadow of what faces it.</param>
public readonly record struct ShadowCaster(MeshPair Mesh, int Version, Matrix4x4 World, bool IsPartOfSolid);
