using System.Numerics;

namespace Pelvane.Content.Models;

/// <summary>
/// This class stores in a mesh's vertices how open its surface is. A vertex may lie under a window's frame or inside a handle, while the
/// triangles around it lie free. Each vertex therefore gets the value with which the triangles, which blend their corners, come closest to
/// what was measured all over them.
/// </summary>
static class OcclusionFit
{
    /// <summary>The surface is measured once on each square of this size, and at each vertex.</summary>
    const float Spacing = .07f;

    /// <summary>This is the weight with which a triangle's corners become alike, against that of a measured place in the open.</summary>
    const float Evenness = .3f;

    /// <summary>After so many rounds the values hardly change any more.</summary>
    const int Rounds = 15;

    /// <summary>A measured place lies in a triangle, whose corners have these shares in its value.</summary>
    readonly record struct Place(int A, int B, int C, Vector3 Share, float Open);

    /// <param name="measure">Returns how open the surface is at a point with a normal.</param>
    public static void Store(Mesh mesh, Func<Vector3, Vector3, float> measure)
    {
        int[] shared = Shared(mesh);
        var open = new float[shared.Length];
        var places = new List<Place>();
        foreach (int i in shared.Distinct())
        {
            open[i] = measure(mesh.Points[i], mesh.Normals[i]);
            places.Add(new(i, i, i, Vector3.UnitX, open[i]));
        }

        var triangles = new List<(int A, int B, int C, float Weight)>();
        float area = 0;
        int measured = 0;
        foreach (int[] face in mesh.Corners.Chunk(3))
        {
            Vector3 a = mesh.Points[face[0]],
                b = mesh.Points[face[1]],
                c = mesh.Points[face[2]],
                across = Vector3.Cross(b - a, c - a);
            float squares = across.Length() / 2 / (Spacing * Spacing);
            var (i, j, k) = (shared[face[0]], shared[face[1]], shared[face[2]]);
            triangles.Add((i, j, k, Evenness * squares));
            for (area += squares; measured < area; measured++)
            {
                // These two steps spread the places evenly, however many there are.
                float away = MathF.Sqrt((measured * .7548777f + .5f) % 1),
                    along = (measured * .5698403f + .5f) % 1;
                var share = new Vector3(1 - away, away * (1 - along), away * along);
                places.Add(new(i, j, k, share, measure(a * share.X + b * share.Y + c * share.Z, Vector3.Normalize(across))));
            }
        }

        for (int round = 0; round < Rounds; round++)
            Improve(open, places, triangles);
        for (int i = 0; i < shared.Length; i++)
            mesh.Shade[i] = mesh.Shade[i] with { X = Math.Clamp(open[shared[i]], 0, 1) };
    }

    /// <summary>
    /// Returns for each vertex the first one with the same place and normal. They get the same value, so that no seam shows between them.
    /// </summary>
    static int[] Shared(Mesh mesh)
    {
        var first = new Dictionary<(Vector3, Vector3), int>();
        var shared = new int[mesh.Points.Count];
        for (int i = 0; i < shared.Length; i++)
        {
            var key = (Vector3.Round(mesh.Points[i] * 4096), Vector3.Round(mesh.Normals[i] * 64));
            if (!first.TryGetValue(key, out shared[i]))
                first[key] = shared[i] = i;
        }
        return shared;
    }

    /// <summary>Moves each vertex's value by the mean of what the places and triangles around it are off.</summary>
    static void Improve(float[] open, List<Place> places, List<(int A, int B, int C, float Weight)> triangles)
    {
        float[] off = new float[open.Length],
            weights = new float[open.Length];
        void Pull(int vertex, float by, float weight)
        {
            off[vertex] += by * weight;
            weights[vertex] += weight;
        }

        foreach (var (a, b, c, share, measured) in places)
        {
            float by = measured - Vector3.Dot(share, new(open[a], open[b], open[c]));
            float seen = measured * measured; // Where something lies close to the surface, hardly anybody sees it.
            Pull(a, by, share.X * seen);
            Pull(b, by, share.Y * seen);
            Pull(c, by, share.Z * seen);
        }
        foreach (var (a, b, c, weight) in triangles)
        {
            float mean = (open[a] + open[b] + open[c]) / 3;
            Pull(a, mean - open[a], weight);
            Pull(b, mean - open[b], weight);
            Pull(c, mean - open[c], weight);
        }
        for (int i = 0; i < open.Length; i++)
            if (weights[i] > 0)
                open[i] += off[i] / weights[i];
    }
}
