namespace Zanth.Game;

/// <summary>A place on the outside of a mesh.</summary>
/// <param name="Own">In the mesh's space, which is the vehicle's while nothing is opened or lifted.</param>
public readonly record struct SurfacePoint(MeshRenderer Renderer, Vector3 Own, Vector3 OwnNormal)
{
    /// <summary>Corners that see less of their surroundings lie in hollows and inside the cab.</summary>
    const float LeastOpen = .35f;

    /// <summary>In the world, as the mesh stands now.</summary>
    public Vector3 Place => Renderer.Transform.ToWorldPoint(Own);
    public Vector3 Normal => Vector3.TransformNormal(OwnNormal, Renderer.Transform.ToWorld);

    /// <summary>Spread evenly over the outside of the renderers; the same ones each time.</summary>
    public static List<SurfacePoint> Scatter(IEnumerable<MeshRenderer> renderers, int count)
    {
        var faces = new List<(MeshRenderer Renderer, Mesh Mesh, int First, float AreaSoFar)>();
        float area = 0;
        foreach (var renderer in renderers)
        {
            if ((renderer.Coarse ?? renderer.Mesh) is not { } mesh)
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

    static (MeshVertex, MeshVertex, MeshVertex) Corners(Mesh mesh, int first) =>
        (mesh.Vertices[mesh.Indices[first]], mesh.Vertices[mesh.Indices[first + 1]], mesh.Vertices[mesh.Indices[first + 2]]);
}
