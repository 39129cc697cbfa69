/// <summary>Copies the shape of a mesh, without its texture coordinates and light.</summary>
public static class MeshDataReader
{
    /// <returns>A mesh with the same corners and triangles. Its normals follow from the shape, and are smooth across shared corners.</returns>
    public static Mesh Read(Mesh sourceMesh)
    {
        var normals = new Vector3[sourceMesh.Vertices.Length];
        var indices = sourceMesh.Indices;
        for (int i = 0; i < indices.Length; i += 3)
        {
            Vector3 a = sourceMesh.Vertices[indices[i]].Position,
                b = sourceMesh.Vertices[indices[i + 1]].Position,
                c = sourceMesh.Vertices[indices[i + 2]].Position;
            var normal = Vector3.Cross(b - a, c - a); // Its length is proportional to the triangle's area, so larger ones weigh more.
            for (int corner = 0; corner < 3; corner++)
                normals[indices[i + corner]] += normal;
        }
        var vertices = new MeshVertex[normals.Length];
        for (int i = 0; i < vertices.Length; i++)
            vertices[i] = new(
                sourceMesh.Vertices[i].Position,
                normals[i] == Vector3.Zero ? Vector3.Zero : Vector3.Normalize(normals[i]),
                Uv: default,
                Uv2: default,
                Vector4.One
            );
        return new(vertices, indices.ToArray(), sourceMesh.Name);
    }
}
