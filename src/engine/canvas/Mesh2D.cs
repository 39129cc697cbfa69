using System.Numerics;

namespace Pelvane;

/// <summary>Indexed triangles in a graphic's local space.</summary>
public sealed class Mesh2D
{
    /// <param name="Uv">The texture coordinates, from (0, 0) at the lower left to (1, 1) at the upper right.</param>
    public readonly record struct Vertex(Vector2 At, Vector2 Uv, Color Color);

    public List<Vertex> Vertices { get; } = [];
    public List<int> Triangles { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    public void AddTriangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }
}
