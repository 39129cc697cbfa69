using System.Numerics;

namespace Pelvane;

/// <summary>
/// The transform of a UI rectangle. Anchors are fractions of the parent's rectangle. <see cref="SizeDelta"/> is added to the size that they
/// span, and <see cref="At"/> is the pivot's offset from them.
/// </summary>
public sealed class RectTransform : Transform
{
    static readonly Vector2 Middle = new(.5f);

    internal float Depth
    {
        get;
        set => Change(ref field, value);
    }

    public Vector2 AnchorMin
    {
        get;
        set => Change(ref field, value);
    } = Middle;

    public Vector2 AnchorMax
    {
        get;
        set => Change(ref field, value);
    } = Middle;

    public Vector2 Pivot
    {
        get;
        set => Change(ref field, value);
    } = Middle;

    public Vector2 At
    {
        get;
        set => Change(ref field, value);
    }

    public Vector2 SizeDelta
    {
        get;
        set => Change(ref field, value);
    } = new(100);

    /// <summary>The offset of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => At - SizeDelta * Pivot;
        set
        {
            var way = value - OffsetMin;
            SizeDelta -= way;
            At += way * (Vector2.One - Pivot);
        }
    }

    /// <summary>The offset of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => At + SizeDelta * (Vector2.One - Pivot);
        set
        {
            var way = value - OffsetMax;
            SizeDelta += way;
            At += way * Pivot;
        }
    }

    Vector2 ParentSize => Parent is RectTransform p ? p.Size : Vector2.Zero;

    public Vector2 Size
    {
        get => AnchorMin == AnchorMax ? SizeDelta : ParentSize * (AnchorMax - AnchorMin) + SizeDelta;
        set => SizeDelta = value - ParentSize * (AnchorMax - AnchorMin);
    }

    public float Width
    {
        get => Size.X;
        set => Size = new(value, Size.Y);
    }
    public float Height
    {
        get => Size.Y;
        set => Size = new(Size.X, value);
    }

    /// <summary>The rectangle in local space, where the pivot is the origin.</summary>
    public Rect Area
    {
        get
        {
            var size = Size;
            return new(-size * Pivot, size);
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(Anchor + At, Depth);
        set
        {
            At = new Vector2(value.X, value.Y) - Anchor;
            Depth = value.Z;
        }
    }

    /// <summary>The point between the anchors that <see cref="At"/> is measured from, in the parent's space.</summary>
    Vector2 Anchor
    {
        get
        {
            if (Parent is not RectTransform p)
                return Vector2.Zero;
            var area = p.Area;
            return area.Min + area.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);
        }
    }

    /// <summary>Anchors the rectangle to fill its parent, with the given insets.</summary>
    public void Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SizeDelta = new(-left - right, -top - bottom);
        At = new(left - (left + right) * Pivot.X, bottom - (bottom + top) * Pivot.Y);
    }

    /// <summary>Changes the pivot without moving the rectangle.</summary>
    public void SetPivotInPlace(Vector2 value)
    {
        var way = (value - Pivot) * Size;
        var moved = Vector3.Transform(new Vector3(way, 0) * LocalScale, LocalRotation);
        var place = LocalPosition + moved;
        Pivot = value;
        LocalPosition = place;
    }

    public void SetAnchors(Vector2 both)
    {
        AnchorMin = both;
        AnchorMax = both;
    }

    /// <summary>Writes the corners in world space: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners) => GetWorldCorners(corners, Area);

    /// <summary>Writes the corners of another rectangle, which is given in the coordinates of this one.</summary>
    public void GetWorldCorners(Span<Vector3> corners, Rect area)
    {
        var world = ToWorld;
        corners[0] = Vector3.Transform(new Vector3(area.Min, 0), world);
        corners[1] = Vector3.Transform(new Vector3(area.Min.X, area.Max.Y, 0), world);
        corners[2] = Vector3.Transform(new Vector3(area.Max, 0), world);
        corners[3] = Vector3.Transform(new Vector3(area.Max.X, area.Min.Y, 0), world);
    }

    /// <summary>Converts a 2D world point to local space. On an overlay canvas, world points are screen points.</summary>
    public Vector2 ToLocal2D(Vector2 point)
    {
        var p = ToLocalPoint(new(point, Position.Z));
        return new(p.X, p.Y);
    }

    public bool Contains(Vector2 point) => Area.Contains(ToLocal2D(point));
}
