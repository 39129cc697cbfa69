using System.Numerics;
using System.Runtime.InteropServices;

namespace Pelvane;

/// <summary>A 2D vertex in screen points. Its colour is premultiplied, so a colour with alpha 0 blends additively.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(float X, float Y, float U, float V, uint Colour);

public enum MaskUse : byte
{
    /// <summary>The command draws colour where the current stencil masks allow it.</summary>
    None,

    /// <summary>The command adds its shape to the stencil mask and draws no colour.</summary>
    Enter,

    /// <summary>The command removes its shape from the stencil mask.</summary>
    Leave,
}

/// <summary>One draw call: a range of triangles with the same render state.</summary>
/// <param name="Version">The sum of the texture's and the material's versions. Both only grow, so any change alters the sum.</param>
public record struct DrawCommand(
    Texture Texture,
    Material? Material,
    int Version,
    Rect? Clip,
    MaskUse Mask,
    byte MaskDepth,
    int FirstIndex,
    int IndexCount
)
{
    /// <summary>Whether another command has the same render state, ignoring its index range.</summary>
    internal readonly bool LooksLike(in DrawCommand other) => Equals(other with { FirstIndex = FirstIndex, IndexCount = IndexCount });
}

/// <summary>
/// The 2D triangles and draw calls of one frame, built on the CPU. Equal lists give the same image, so a screen at rest is not drawn again.
/// </summary>
public sealed class DrawList
{
    Vertex[] vertices = new Vertex[4096];
    int[] indices = new int[6144];
    readonly List<DrawCommand> commands = [];
    DrawCommand state;

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public ReadOnlySpan<Vertex> Vertices => vertices.AsSpan(0, VertexCount);

    internal Span<Vertex> Since(int first) => vertices.AsSpan(first, VertexCount - first);

    public ReadOnlySpan<int> Indices => indices.AsSpan(0, IndexCount);
    public ReadOnlySpan<DrawCommand> Commands => CollectionsMarshal.AsSpan(commands);

    public Rect? Clip
    {
        get => state.Clip;
        set
        {
            if (state.Clip != value)
            {
                Close();
                state.Clip = value;
            }
        }
    }

    internal void Clear()
    {
        VertexCount = IndexCount = 0;
        commands.Clear();
        state = default;
    }

    public void Use(Texture texture, Material? material = null)
    {
        int version = texture.Version + (material?.Version ?? 0);
        if (ReferenceEquals(state.Texture, texture) && ReferenceEquals(state.Material, material) && state.Version == version)
            return;
        Close();
        state.Texture = texture;
        state.Material = material;
        state.Version = version;
    }

    public void SetMask(MaskUse use, int depth)
    {
        if (state.Mask == use && state.MaskDepth == depth)
            return;
        Close();
        state.Mask = use;
        state.MaskDepth = (byte)depth;
    }

    /// <summary>Adds a quad. Its corners run clockwise from the texture's upper left corner.</summary>
    public void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, in Region r, uint colour)
    {
        var v = Add(4, 6, out int first, out var at);
        v[0] = new(a.X, a.Y, r.U0, r.V0, colour);
        v[1] = new(b.X, b.Y, r.U1, r.V0, colour);
        v[2] = new(c.X, c.Y, r.U1, r.V1, colour);
        v[3] = new(d.X, d.Y, r.U0, r.V1, colour);
        at[0] = first;
        at[1] = first + 1;
        at[2] = first + 2;
        at[3] = first;
        at[4] = first + 2;
        at[5] = first + 3;
    }

    /// <summary>Reserves vertices and indices for the caller to fill. Each index must be offset by <paramref name="first"/>.</summary>
    public Span<Vertex> Add(int vertexCount, int indexCount, out int first, out Span<int> at)
    {
        if (VertexCount + vertexCount > vertices.Length)
            Array.Resize(ref vertices, Math.Max(vertices.Length * 2, VertexCount + vertexCount));
        if (IndexCount + indexCount > indices.Length)
            Array.Resize(ref indices, Math.Max(indices.Length * 2, IndexCount + indexCount));
        first = VertexCount;
        at = indices.AsSpan(IndexCount, indexCount);
        VertexCount += vertexCount;
        IndexCount += indexCount;
        state.IndexCount += indexCount;
        return vertices.AsSpan(first, vertexCount);
    }

    internal void Close()
    {
        if (state.IndexCount > 0)
            commands.Add(state);
        state.FirstIndex = IndexCount;
        state.IndexCount = 0;
    }

    internal bool Equals(DrawList other)
    {
        if (VertexCount != other.VertexCount || IndexCount != other.IndexCount || commands.Count != other.commands.Count)
            return false;
        for (int i = 0; i < commands.Count; i++)
            if (!commands[i].Equals(other.commands[i]))
                return false;
        return MemoryMarshal.AsBytes(Vertices).SequenceEqual(MemoryMarshal.AsBytes(other.Vertices)) && Indices.SequenceEqual(other.Indices);
    }
}
