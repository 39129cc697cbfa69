using System.Numerics;

namespace Pelvane;

/// <summary>A 2D box collider for pointer hits and overlap tests. It rotates and scales with its object.</summary>
public sealed class HitBox : Component
{
    public Vector2 Size { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }

    public bool Contains(Vector2 point)
    {
        Span<Vector2> c = stackalloc Vector2[4];
        GetCorners(c);
        float side = 0;
        for (int i = 0; i < 4; i++)
        {
            var edge = c[(i + 1) % 4] - c[i];
            var way = point - c[i];
            float cross = edge.X * way.Y - edge.Y * way.X;
            if (cross * side < 0)
                return false;
            if (cross != 0)
                side = cross;
        }
        return side != 0;
    }

    /// <summary>Returns all active boxes that overlap this one, in the order in which they were enabled.</summary>
    public List<HitBox> Overlaps()
    {
        var found = new List<HitBox>();
        foreach (var other in Engine.Objects.Shapes)
            if (other != this && Touches(other))
                found.Add(other);
        return found;
    }

    public bool Touches(HitBox other)
    {
        Span<Vector2> a = stackalloc Vector2[4],
            b = stackalloc Vector2[4];
        GetCorners(a);
        other.GetCorners(b);
        return !IsApart(a, b) && !IsApart(b, a);
    }

    /// <summary>The separating axis test: whether the boxes' projections onto an edge of the first box are disjoint.</summary>
    static bool IsApart(Span<Vector2> a, Span<Vector2> b)
    {
        for (int i = 0; i < 2; i++)
        {
            var axis = a[i + 1] - a[i];
            var (minA, maxA) = Shadow(a, axis);
            var (minB, maxB) = Shadow(b, axis);
            if (maxA < minB || maxB < minA)
                return true;
        }
        return false;
    }

    static (float, float) Shadow(Span<Vector2> corners, Vector2 axis)
    {
        float min = float.MaxValue,
            max = float.MinValue;
        foreach (var c in corners)
        {
            float d = Vector2.Dot(c, axis);
            (min, max) = (Math.Min(min, d), Math.Max(max, d));
        }
        return (min, max);
    }

    void GetCorners(Span<Vector2> corners)
    {
        var world = Transform.ToWorld;
        for (int i = 0; i < 4; i++)
        {
            var p = Vector3.Transform(
                new Vector3(Offset.X + (i is 0 or 3 ? -.5f : .5f) * Size.X, Offset.Y + (i < 2 ? -.5f : .5f) * Size.Y, 0),
                world
            );
            corners[i] = new(p.X, p.Y);
        }
    }
}
