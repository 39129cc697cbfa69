using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>A vertex of a 3D mesh.</summary>
/// <param name="Uv">The texture coordinates.</param>
/// <param name="Uv2">Second texture coordinates, or two values that a surface shader defines.</param>
/// <param name="Colour">The baked linear light, which may exceed 1. Its w is the ambient occlusion, 1 where nothing is occluded.</param>
[StructLayout(LayoutKind.Sequential)]
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector2 Uv, Vector2 Uv2, Vector4 Colour);

/// <summary>An indexed triangle mesh with clockwise front faces. Several renderers can share one mesh.</summary>
public sealed class Mesh : EngineObject
{
    MeshVertex[] vertices;
    int[] indices;
    Bounds? bounds;

    /// <summary>Reads the mesh's file. It is null when that is done, or when the mesh came from no file.</summary>
    Func<byte[]>? file;

    public ReadOnlySpan<MeshVertex> Vertices
    {
        get
        {
            Load();
            return vertices;
        }
    }

    public ReadOnlySpan<int> Indices
    {
        get
        {
            Load();
            return indices;
        }
    }

    /// <summary>A counter that grows when the vertices change, so that they are uploaded to the GPU again.</summary>
    public int Version { get; private set; }
    public Bounds Bounds => bounds ??= Bounds.Around(Vertices);

    public Mesh(MeshVertex[] vertices, int[] indices, string name = "")
    {
        foreach (int i in indices)
            if ((uint)i >= vertices.Length)
                throw new ArgumentException($"mesh {name}: a triangle asks for corner {i} of {vertices.Length}");
        this.vertices = vertices;
        this.indices = indices;
        Name = name;
    }

    /// <summary>
    /// Opens a mesh's file, which is read when somebody needs its vertices. A vehicle has hundreds of parts, and most of its options are never
    /// seen.
    /// </summary>
    public static Mesh Open(Func<byte[]> file, string name) => new([], [], name) { file = file };

    void Load()
    {
        if (file is not { } read)
            return;
        file = null;
        if (Destroyed)
            return; // The file may be closed.
        try
        {
            var mesh = Read(read(), Name);
            (vertices, indices) = (mesh.vertices, mesh.indices);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or ArgumentException)
        {
            Log.Error($"{Name}: the mesh is damaged", e);
        }
    }

    /// <summary>Overwrites the vertices. Their count and the indices stay.</summary>
    public void SetVertices(ReadOnlySpan<MeshVertex> changed)
    {
        Load();
        changed.CopyTo(vertices);
        bounds = null;
        Version++;
    }

    // The file holds the vertex count, the index count, and then both arrays, compressed with Brotli.

    static readonly int vertexSize = Marshal.SizeOf<MeshVertex>();

    public byte[] ToBytes()
    {
        var file = new MemoryStream();
        file.Write([.. BitConverter.GetBytes(Vertices.Length), .. BitConverter.GetBytes(Indices.Length)]);
        using (var packed = new BrotliStream(file, CompressionLevel.Optimal))
        {
            WriteTransposed(packed, MemoryMarshal.AsBytes(Vertices), Vertices.Length, vertexSize);
            WriteTransposed(packed, MemoryMarshal.AsBytes(Indices), Indices.Length, sizeof(int));
        }
        return file.ToArray();
    }

    static void WriteTransposed(Stream to, ReadOnlySpan<byte> table, int rows, int columns)
    {
        var turned = new byte[table.Length];
        Transpose(table, rows, columns, turned);
        to.Write(turned);
    }

    /// <exception cref="InvalidDataException">The bytes are no mesh, or a damaged one.</exception>
    public static unsafe Mesh Read(ReadOnlySpan<byte> bytes, string name = "")
    {
        const int most = 1 << 22; // A corrupt count must not exhaust memory.
        if (bytes.Length < 8)
            throw new InvalidDataException($"{name}: not a mesh");
        int corners = BitConverter.ToInt32(bytes),
            count = BitConverter.ToInt32(bytes[4..]);
        if (corners is < 0 or > most || count is < 0 or > most)
            throw new InvalidDataException($"{name}: not a mesh");
        var vertices = GC.AllocateUninitializedArray<MeshVertex>(corners);
        var indices = GC.AllocateUninitializedArray<int>(count);
        int size = corners * vertexSize + count * sizeof(int);
        // A scene reads many large meshes at once, whose arrays would stay on the managed heap until the next collection.
        byte* buffer = (byte*)NativeMemory.Alloc((nuint)size);
        try
        {
            var plain = new Span<byte>(buffer, size);
            if (!BrotliDecoder.TryDecompress(bytes[8..], plain, out int length) || length != size)
                throw new InvalidDataException($"{name}: damaged mesh");
            Transpose(plain, vertexSize, corners, MemoryMarshal.AsBytes(vertices.AsSpan()));
            Transpose(plain[(corners * vertexSize)..], sizeof(int), count, MemoryMarshal.AsBytes(indices.AsSpan()));
        }
        finally
        {
            NativeMemory.Free(buffer);
        }
        return new(vertices, indices, name);
    }

    /// <summary>
    /// Groups the first bytes of all rows, then the second bytes, and so on. Similar bytes become neighbours and compress far better.
    /// </summary>
    static void Transpose(ReadOnlySpan<byte> table, int rows, int columns, Span<byte> turned)
    {
        const int Block = 64; // The processor's cache holds so many columns of a vertex table.
        for (int first = 0; first < columns; first += Block)
        for (int row = 0; row < rows; row++)
        for (int column = first; column < Math.Min(first + Block, columns); column++)
            turned[column * rows + row] = table[row * columns + column];
    }
}
