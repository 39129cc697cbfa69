using System.Numerics;

namespace Pelvane;

/// <summary>A mesh, and what stands in for it in a quick picture.</summary>
public readonly record struct MeshPair(Mesh Fine, Mesh Coarse)
{
    public Mesh For(Detail detail) => detail == Detail.Quick ? Coarse : Fine;
}

/// <summary>One coat of paint on one mesh.</summary>
/// <param name="Version">Of everything that it is made of, added up: each part only grows.</param>
public readonly record struct MeshDraw(
    MeshPair Mesh,
    Material Material,
    Material? Overrides,
    int Version,
    Matrix4x4 World,
    bool IsMirrored
);

/// <summary>A coat with its turn: by its queue, then the nearer first, which spares the painting of what they hide, then as they came.</summary>
/// <param name="Distance">0 for all that is see-through.</param>
public readonly record struct QueuedDraw(int Queue, float Distance, int Sequence, MeshDraw Draw) : IComparable<QueuedDraw>
{
    public int CompareTo(QueuedDraw other) => (Queue, Distance, Sequence).CompareTo((other.Queue, other.Distance, other.Sequence));
}

/// <summary>A mesh that stands in the light.</summary>
public readonly record struct ShadowCaster(MeshPair Mesh, int Version, Matrix4x4 World);
