namespace Pelvane;

/// <summary>The emitter's shape, in which new particles are placed.</summary>
public enum ParticleShape
{
    Point,
    Circle,
    Ring,
    Box,
}
