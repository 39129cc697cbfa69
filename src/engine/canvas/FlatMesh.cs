using System.Numerics;

namespace Pelvane;

/// <summary>Triangles in a graphic's own space.</summary>
public sealed class FlatMesh
{
    /// <param name="Uv">Of the texture, from its lower left corner to its upper right one.</param>
    public readonly record struct Corner(Vector2 At, Vector2 Uv, Color Color);

    public List<Corner> Corners { get; } = [];
    public List<int> Triangles { get; } = [];

    public void Clear()
    {
        Corners.Clear();
        Triangles.Clear();
    }

    public void AddTriangle(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }
}
