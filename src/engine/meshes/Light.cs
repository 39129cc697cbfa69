using System.Numerics;

namespace Pelvane;

/// <summary>Light from far away, in the direction that the object faces. A scene has one that casts shadows and one that fills them.</summary>
public sealed class Light : Component
{
    /// <summary>Linear red, green and blue, of any strength.</summary>
    public Vector3 Colour { get; set; } = new(3);
    public bool CastsShadows { get; set; } = true;
}
