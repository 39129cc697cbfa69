using System.Numerics;

namespace Pelvane;

/// <summary>
/// Splits a mesh into runs of triangles with a bounding box each. A room or a stretch of scenery is one mesh that is never wholly out of
/// view, so frustum culling needs these smaller parts.
/// </summary>
public sealed class MeshClusters
{
    public const int TrianglesEach = 192;
    const int IndicesEach = TrianglesEach * 3;

    readonly Bounds[] boxes;
    readonly int indexCount;

    public MeshClusters(Mesh mesh)
    {
        indexCount = mesh.Indices.Length;
        boxes = new Bounds[(indexCount + IndicesEach - 1) / IndicesEach];
        Array.Fill(boxes, Bounds.Empty);
        for (int i = 0; i < indexCount; i++)
            boxes[i / IndicesEach] = boxes[i / IndicesEach].With(mesh.Vertices[mesh.Indices[i]].Position);
    }

    /// <summary>Replaces the list's content with the ranges of the index buffer that may be in view. Neighbours are joined.</summary>
    /// <param name="projection">The matrix from the mesh's space to clip space.</param>
    public void FindVisible(in Matrix4x4 projection, List<(int Start, int End)> ranges)
    {
        ranges.Clear();
        for (int i = 0; i < boxes.Length; i++)
        {
            if (boxes[i].IsOutsideFrustum(projection))
                continue;
            int start = i * IndicesEach,
                end = Math.Min(start + IndicesEach, indexCount);
            if (ranges is [.., var last] && last.End == start)
                ranges[^1] = (last.Start, end);
            else
                ranges.Add((start, end));
        }
    }
}
