using System.Numerics;

namespace Pelvane;

/// <summary>
/// Clips its descendants to its rectangle with a scissor test. Rotated rectangles and other shapes need a <see cref="ShapeMask"/>.
/// </summary>
public sealed class ClipArea : Component
{
    /// <summary>The inset of the clipping rectangle. Positive values clip more.</summary>
    public Border Padding { get; set; }

    internal Rect OnScreen
    {
        get
        {
            var area = Rect.Area.Shrink(Padding);
            var world = Transform.ToWorld;
            var (min, max) = (Vector3.Transform(new(area.Min, 0), world), Vector3.Transform(new(area.Max, 0), world));
            return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    /// <summary>Whether a point is inside the clipping rectangle. Points outside hit no descendant.</summary>
    internal bool Contains(Vector2 point) => Rect.Area.Shrink(Padding).Contains(Rect.ToLocal2D(point));
}
