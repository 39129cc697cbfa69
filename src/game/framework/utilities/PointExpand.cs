namespace Zanth.Common;

/// <summary>A 3D point as a class, for events to carry.</summary>
public sealed class PointExpand(float x, float y, float z)
{
    public float x = x,
        y = y,
        z = z;

    public PointExpand(Vector3 point)
        : this(point.X, point.Y, point.Z) { }

    public Vector2 vector2 => new(x, y);
    public Vector3 vector => new(x, y, z);
}
