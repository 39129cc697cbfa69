using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>A corner of a mesh.</summary>
/// <param name="Uv">Where it lies on a picture.</param>
/// <param name="Uv2">A second place, or two numbers that a surface has its own use for.</param>
/// <param name="Colour">Stored light, linear and of any strength. Its fourth number says how much of the surroundings the corner sees.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Vector2 Uv2, Vector4 Colour);

/// <summary>Triangles in space, clockwise as seen from outside. Many renderers may show the same one.</summary>
public sealed class Mesh : EngineObject
{
    MeshVertex[] vertices;
    int[] indices;
    Bounds? bounds;

    public ReadOnlySpan<MeshVertex> Vertices => vertices;
    public ReadOnlySpan<int> Indices => indices;

    /// <summary>Grows with every change, so that those who copied it know.</summary>
    public int Version { get; private set; }
    public Bounds Bounds => bounds ??= Bounds.Around(vertices);

    public Mesh(MeshVertex[] vertices, int[] indices, string name = "")
    {
        foreach (int i in indices)
            if ((uint)i >= vertices.Length)
                throw new ArgumentException($"mesh {name}: a triangle asks for corner {i} of {vertices.Length}");
        (this.vertices, this.indices, Name) = (vertices, indices, name);
    }

    /// <summary>Moves corners; their number and the triangles stay.</summary>
    public void SetVertices(ReadOnlySpan<MeshVertex> changed)
    {
        changed.CopyTo(vertices);
        bounds = null;
        Version++;
    }

    // ---- as a file: number of corners, number of indices, then both, packed ----

    static readonly int vertexSize = Marshal.SizeOf<MeshVertex>();

    public byte[] ToBytes()
    {
        var file = new MemoryStream();
        file.Write([.. BitConverter.GetBytes(vertices.Length), .. BitConverter.GetBytes(indices.Length)]);
        using (var packed = new BrotliStream(file, CompressionLevel.Optimal))
        {
            packed.Write(Transposed(MemoryMarshal.AsBytes(Vertices), vertices.Length, vertexSize));
            packed.Write(Transposed(MemoryMarshal.AsBytes(Indices), indices.Length, sizeof(int)));
        }
        return file.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are no mesh, or a damaged one.</exception>
    public static Mesh Read(ReadOnlySpan<byte> bytes, string name = "")
    {
        const int most = 1 << 22; // a damaged number must not take all memory
        if (bytes.Length < 8)
            throw new InvalidDataException($"{name}: not a mesh");
        int corners = BitConverter.ToInt32(bytes),
            count = BitConverter.ToInt32(bytes[4..]);
        if (corners is < 0 or > most || count is < 0 or > most)
            throw new InvalidDataException($"{name}: not a mesh");
        Span<byte> plain = new byte[corners * vertexSize + count * sizeof(int)];
        if (!BrotliDecoder.TryDecompress(bytes[8..], plain, out int length) || length != plain.Length)
            throw new InvalidDataException($"{name}: damaged mesh");
        return new(
            MemoryMarshal.Cast<byte, MeshVertex>(Transposed(plain, vertexSize, corners)).ToArray(),
            MemoryMarshal.Cast<byte, int>(Transposed(plain[(corners * vertexSize)..], sizeof(int), count)).ToArray(),
            name
        );
    }

    /// <summary>The first bytes of all rows, then the second ones, and so on: neighbours are alike then, and pack to a fraction.</summary>
    static byte[] Transposed(ReadOnlySpan<byte> table, int rows, int columns)
    {
        var turned = new byte[rows * columns];
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
            turned[column * rows + row] = table[row * columns + column];
        return turned;
    }
}
