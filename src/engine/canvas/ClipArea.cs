using System.Numerics;

namespace Pelvane;

/// <summary>Cuts what hangs below it at its rectangle. Upright rectangles only; any other shape is a <see cref="ShapeMask"/>.</summary>
public sealed class ClipArea : Component
{
    /// <summary>Positive numbers cut more away.</summary>
    public Border Padding { get; set; }

    internal Rect OnScreen
    {
        get
        {
            var (area, world) = (Rect.Area.Shrink(Padding), Transform.ToWorld);
            var (min, max) = (Vector3.Transform(new(area.Min, 0), world), Vector3.Transform(new(area.Max, 0), world));
            return new(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    /// <summary>What is cut away takes no hits.</summary>
    internal bool Contains(Vector2 point) => Rect.Area.Shrink(Padding).Contains(Rect.ToLocal2D(point));
}
