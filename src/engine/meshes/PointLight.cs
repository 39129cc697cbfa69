using System.Numerics;

namespace Pelvane;

/// <summary>
/// A light at the object's position, without shadows. A scene uses one. It reaches only the surface shaders that read its uniforms:
/// "pointPosition", "pointColour", and "pointAxis" with the spill in w.
/// </summary>
public sealed class PointLight : Component
{
    /// <summary>The linear RGB colour at a distance of one metre.</summary>
    public Vector3 Colour { get; set; } = Vector3.One;

    /// <summary>The share of the light that also shines against the object's forward axis: 1 for a bare bulb, 0 for a metal shade.</summary>
    public float Spill { get; set; } = 1;
}
