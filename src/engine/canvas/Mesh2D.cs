using System.Numerics;

namespace Pelvane;

/// <summary>Triangles in a graphic's own space.</summary>
public sealed class Mesh2D
{
    /// <param name="Uv">Of the texture, from its lower left corner to its upper right one.</param>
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
