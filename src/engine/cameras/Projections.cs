using System.Numerics;

namespace Pelvane;

/// <summary>Left-handed projection matrices with depth from 0 to 1.</summary>
public static class Projections
{
    /// <summary>Remaps depth from 0..1 to the -1..1 that OpenGL expects.</summary>
    public static readonly Matrix4x4 ToGlDepth = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    public static Matrix4x4 Orthographic(float halfWidth, float halfHeight, float near, float far) =>
        new(1 / halfWidth, 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 1 / (far - near), 0, 0, 0, -near / (far - near), 1);

    /// <param name="field">The vertical field of view in degrees.</param>
    public static Matrix4x4 Perspective(float field, float aspect, float near, float far)
    {
        float y = 1 / MathF.Tan(field * MathF.PI / 360);
        return new(y / aspect, 0, 0, 0, 0, y, 0, 0, 0, 0, far / (far - near), 1, 0, 0, -near * far / (far - near), 0);
    }
}
