namespace Zanth.Game;

/// <summary>A point on the surface of a mesh.</summary>
/// <param name="Own">The position in mesh space, which equals vehicle space while nothing is opened or lifted.</param>
public readonly record struct SurfacePoint(Graphic3D Renderer, Vector3 Own, Vector3 OwnNormal)
{
    /// <summary>Vertices whose ambient occlusion value is below this lie in hollows or inside the cab, and get few points.</summary>
    const float LeastOpen = .35f;

    /// <summary>The point's current position in world space.</summary>
    public Vector3 Place => Renderer.Transform.ToWorldPoint(Own);
    public Vector3 Normal => Vector3.TransformNormal(OwnNormal, Renderer.Transform.ToWorld);

    /// <summary>Samples points evenly over the outer surface of the renderers. The result is deterministic.</summary>
    public static List<SurfacePoint> Scatter(IEnumerable<Graphic3D> renderers, int count)
    {
        var faces = new List<(Graphic3D Renderer, Mesh Mesh, int First, float AreaSoFar)>();
        float area = 0;
        foreach (var renderer in renderers)
        {
            if (((renderer as MeshRenderer)?.Coarse ?? MeshOf(renderer)) is not { } mesh)
                continue;
            for (int i = 0; i < mesh.Indices.Length; i += 3)
            {
                var (a, b, c) = Corners(mesh, i);
                float open = (a.Colour.W + b.Colour.W + c.Colour.W) / 3;
                area += Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length() * (open < LeastOpen ? .02f : 1);
                faces.Add((renderer, mesh, i, area));
            }
        }

        var chance = new Random(faces.Count);
        var points = new List<SurfacePoint>(count);
        foreach (var face in faces)
            while (points.Count < count && (points.Count + .5f) / count * area < face.AreaSoFar)
            {
                var (a, b, c) = Corners(face.Mesh, face.First);
                float across = chance.NextSingle(),
                    away = MathF.Sqrt(chance.NextSingle());
                points.Add(new(face.Renderer, Vector3.Lerp(a.Position, Vector3.Lerp(b.Position, c.Position, across), away), a.Normal));
            }
        return points;
    }

    /// <summary>Returns a renderer's mesh, which for a skinned one is its current pose.</summary>
    public static Mesh? MeshOf(Graphic3D renderer) => renderer is SkinnedMesh skinned ? skinned.Bake() : (renderer as MeshRenderer)?.Mesh;

    static (MeshVertex, MeshVertex, MeshVertex) Corners(Mesh mesh, int first) =>
        (mesh.Vertices[mesh.Indices[first]], mesh.Vertices[mesh.Indices[first + 1]], mesh.Vertices[mesh.Indices[first + 2]]);
}
