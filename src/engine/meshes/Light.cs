using System.Numerics;

namespace Pelvane;

/// <summary>A directional light along the object's forward axis. A scene uses one that casts shadows and one fill light.</summary>
public sealed class Light : Component
{
    /// <summary>The linear RGB colour. Values may exceed 1.</summary>
    public Vector3 Colour { get; set; } = new(3);
    public bool CastsShadows { get; set; } = true;
}
