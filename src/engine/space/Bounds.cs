using System.Numerics;

namespace Pelvane;

/// <summary>An axis-aligned bounding box (AABB).</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>A box that contains nothing, as the starting value for merging points and boxes.</summary>
    public static readonly Bounds Empty = new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public bool IsEmpty => Min.X > Max.X;
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public static Bounds Around(ReadOnlySpan<MeshVertex> vertices)
    {
        var all = Empty;
        foreach (ref readonly var v in vertices)
            all = all.With(v.Position);
        return all;
    }

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(in Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>Returns the distance from the box to a point, which is 0 inside the box.</summary>
    public float DistanceTo(Vector3 point) => Vector3.Distance(point, Vector3.Min(Vector3.Max(point, Min), Max));

    public IEnumerable<Vector3> Corners
    {
        get
        {
            for (int corner = 0; corner < 8; corner++)
                yield return Corner(corner);
        }
    }

    Vector3 Corner(int number) =>
        new((number & 1) == 0 ? Min.X : Max.X, (number & 2) == 0 ? Min.Y : Max.Y, (number & 4) == 0 ? Min.Z : Max.Z);

    /// <summary>The frustum culling test: whether all corners lie beyond one side of the view or behind the camera.</summary>
    /// <param name="projection">The matrix from the box's space to clip space.</param>
    public bool IsOutsideFrustum(in Matrix4x4 projection)
    {
        int beyond = ~0;
        for (int corner = 0; corner < 8 && beyond != 0; corner++)
        {
            var p = Vector4.Transform(Corner(corner), projection);
            beyond &= (p.X < -p.W ? 1 : 0) | (p.X > p.W ? 2 : 0) | (p.Y < -p.W ? 4 : 0) | (p.Y > p.W ? 8 : 0) | (p.W <= 0 ? 16 : 0);
        }
        return beyond != 0;
    }

    /// <summary>Returns the axis-aligned box around this box after a transformation.</summary>
    public Bounds Transformed(in Matrix4x4 place)
    {
        if (IsEmpty)
            return Empty;
        var all = Empty;
        for (int corner = 0; corner < 8; corner++)
            all = all.With(Vector3.Transform(Corner(corner), place));
        return all;
    }
}
