namespace Pelvane;

/// <summary>Where particles begin: on a point, in a circle, on its edge, or in a rectangle.</summary>
public enum ParticleShape
{
    Point,
    Circle,
    Ring,
    Box,
}
