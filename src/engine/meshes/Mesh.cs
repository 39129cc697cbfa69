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
public sealed class Mesh : Thing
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
            if ((uint)i >= vertices.Length) throw new ArgumentException($"mesh {name}: a triangle asks for corner {i} of {vertices.Length}");
        (this.vertices, this.indices, Name) = (vertices, indices, name);
    }

    /// <summary>Moves corners; their number and the triangles stay.</summary>
    public void Change(ReadOnlySpan<MeshVertex> changed)
    {
        changed.CopyTo(vertices);
        bounds = null;
        Version++;
    }

    // ---- as a file: number of corners, number of indices, then both ----

    public byte[] ToBytes() => [.. BitConverter.GetBytes(vertices.Length), .. BitConverter.GetBytes(indices.Length), .. MemoryMarshal.AsBytes(Vertices), .. MemoryMarshal.AsBytes(Indices)];

    /// <exception cref="InvalidDataException">The bytes are no mesh, or a damaged one.</exception>
    public static Mesh Read(ReadOnlySpan<byte> bytes, string name = "")
    {
        if (bytes.Length < 8) throw new InvalidDataException($"{name}: not a mesh");
        long corners = BitConverter.ToInt32(bytes), count = BitConverter.ToInt32(bytes[4..]), size = corners * Marshal.SizeOf<MeshVertex>();
        if (corners < 0 || count < 0 || bytes.Length != 8 + size + count * sizeof(int)) throw new InvalidDataException($"{name}: damaged mesh");
        return new(MemoryMarshal.Cast<byte, MeshVertex>(bytes.Slice(8, (int)size)).ToArray(), MemoryMarshal.Cast<byte, int>(bytes[(8 + (int)size)..]).ToArray(), name);
    }
}
