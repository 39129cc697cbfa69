namespace Garage;

/// <summary>Builds the die: a cube with round edges, each of whose faces shows one cell of the <see cref="DiceLabels"/>.</summary>
public static class DiceMesh
{
    /// <summary>Half the length of an edge, and the radius of its rounding.</summary>
    public const float Half = .14f,
        Rounding = .032f;

    /// <summary>The Euler angles at which each face is on top, readable from the -z side. The roll clips end on the first four.</summary>
    static readonly Vector3[] onTop = [new(0, 0, 0), new(90, 0, 0), new(180, 0, 0), new(270, 0, 0), new(0, 0, 90), new(0, 0, 270)];

    /// <summary>The grid lines across a face, dense where it curves.</summary>
    static readonly float[] lines = [-1, -.93f, -.85f, -(1 - Rounding / Half), 1 - Rounding / Half, .85f, .93f, 1];

    /// <summary>Returns the direction in which a face looks, in the die's own space.</summary>
    public static Vector3 NormalOf(int face) => Vector3.Transform(Vector3.UnitY, FromTop(face));

    static Quaternion FromTop(int face) => Quaternion.Inverse(Angles.ToRotation(onTop[face]));

    public static Mesh Create()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        for (int face = 0; face < DiceLabels.Faces; face++)
        for (int row = 0; row < lines.Length; row++)
        for (int column = 0; column < lines.Length; column++)
        {
            int here = vertices.Count,
                behind = here + lines.Length;
            vertices.Add(Vertex(face, lines[column], lines[row]));
            if (row + 1 < lines.Length && column + 1 < lines.Length)
                indices.AddRange([here, behind, behind + 1, here, behind + 1, here + 1]);
        }
        return new([.. vertices], [.. indices], "die");
    }

    static MeshVertex Vertex(int face, float x, float z)
    {
        var sharp = Vector3.Transform(new Vector3(x, 1, z) * Half, FromTop(face));
        var core = Vector3.Clamp(sharp, new(Rounding - Half), new(Half - Rounding));
        var normal = Vector3.Normalize(sharp - core);
        return new(core + normal * Rounding, normal, new((face + (x + 1) / 2) / DiceLabels.Faces, (1 - z) / 2), default, Vector4.One);
    }

    /// <summary>Returns the height of the die's centre when it touches the table at a rotation.</summary>
    public static float RestingHeight(Quaternion rotation)
    {
        var up = Vector3.Abs(Vector3.Transform(Vector3.UnitY, Quaternion.Inverse(rotation)));
        return (up.X + up.Y + up.Z) * (Half - Rounding) + Rounding;
    }
}
