using System.Numerics;

namespace Pelvane;

/// <summary>Finds out which part of a 3D picture the player has pressed.</summary>
public static class MeshPicking
{
    /// <summary>Returns how far away the nearest triangle below a place on the screen is, or null when the graphic isn't there.</summary>
    public static float? DistanceAt(this Graphic3D graphic, Camera camera, Vector2 screen)
    {
        if (!graphic.IsActive || graphic.Shape is not { } mesh || !Matrix4x4.Invert(graphic.MeshToWorld, out var toMesh))
            return null;
        var eye = Vector3.Transform(camera.Transform.Position, toMesh);
        // The ray's length is the distance along the view, so that it can be compared between meshes of any scale.
        var ray = Vector3.Transform(camera.FromScreen(new(screen, 1)), toMesh) - eye;
        float nearest = float.PositiveInfinity;
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        for (int i = 0; i + 2 < indices.Length; i += 3)
            nearest = MathF.Min(
                nearest,
                DistanceTo(vertices[indices[i]].Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position, eye, ray)
            );
        return nearest < float.PositiveInfinity ? nearest : null;
    }

    /// <summary>The ray-triangle intersection test. The distance is infinite when the ray misses.</summary>
    static float DistanceTo(Vector3 a, Vector3 b, Vector3 c, Vector3 eye, Vector3 ray)
    {
        var (ab, ac, ae) = (b - a, c - a, eye - a);
        var p = Vector3.Cross(ray, ac);
        var q = Vector3.Cross(ae, ab);
        float area = Vector3.Dot(ab, p),
            u = Vector3.Dot(ae, p) / area,
            v = Vector3.Dot(ray, q) / area,
            distance = Vector3.Dot(ac, q) / area;
        return area != 0 && u >= 0 && v >= 0 && u + v <= 1 && distance > 0 ? distance : float.PositiveInfinity;
    }
}
