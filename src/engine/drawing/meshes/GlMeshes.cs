using System.Numerics;
using Silk.NET.OpenGL;

namespace Pelvane;

/// <summary>Uploads meshes to GPU buffers and keeps the uploads up to date.</summary>
sealed unsafe class GlMeshes(GL gl)
{
    sealed class Copy
    {
        public uint VertexArray,
            Vertices,
            Indices;
        public int Version = -1;
        public bool IsUsed;
        public MeshClusters? Clusters;
    }

    /// <summary>The most indices of a batch, see <see cref="LimitsQueue"/>. They are multiples of three, so that no triangle is torn.</summary>
    const int MostQueuedIndices = 99_999,
        MostTimedIndices = 9_999;

    /// <summary>The floats in each attribute of <see cref="MeshVertex"/>. Both UV sets share one attribute.</summary>
    static readonly int[] attributeSizes = [3, 3, 4, 4];

    readonly Dictionary<Mesh, Copy> copies = [];
    readonly List<Mesh> gone = [];
    readonly List<(int Start, int End)> visible = [];
    int queuedIndices;

    /// <summary>The end of the batch whose pixels are being drawn, as an OpenGL sync object.</summary>
    nint drawnBatch;

    /// <summary>
    /// Whether to draw in batches. A software renderer keeps all triangles until their pixels are done, and those of a scene that loads took
    /// 30 MB.
    /// </summary>
    public bool LimitsQueue { get; init; }

    /// <summary>
    /// Whether the batches are short, so that the time in which a part of an image is drawn includes its pixels. A software renderer draws
    /// them on other threads, for many times as long as this one computes their vertices.
    /// </summary>
    public bool IsTimed { get; set; }

    public void Upload(Mesh mesh)
    {
        if (!mesh.Indices.IsEmpty)
            Bind(mesh);
    }

    public void Draw(Mesh mesh)
    {
        if (mesh.Indices.IsEmpty)
            return;
        Bind(mesh);
        DrawRange(0, mesh.Indices.Length);
    }

    /// <summary>Draws only the clusters in view. A mesh whose vertices change is drawn whole, since its clusters would be out of date.</summary>
    /// <param name="projection">The matrix from the mesh's space to clip space.</param>
    public void DrawVisible(Mesh mesh, in Matrix4x4 projection)
    {
        if (mesh.Version > 0 || mesh.Indices.IsEmpty)
        {
            Draw(mesh);
            return;
        }
        var clusters = Bind(mesh).Clusters ??= new(mesh);
        clusters.FindVisible(projection, visible);
        foreach (var (start, end) in visible)
            DrawRange(start, end);
    }

    void DrawRange(int start, int end)
    {
        int most = IsTimed ? MostTimedIndices : MostQueuedIndices;
        for (; start < end; start += most)
        {
            int count = Math.Min(end - start, most);
            gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(start * sizeof(int)));
            queuedIndices += count;
            if (LimitsQueue && queuedIndices >= most)
                EndBatch();
        }
    }

    /// <summary>
    /// Waits for the batch before this one. So the renderer's threads draw the pixels of one batch while this thread computes the vertices of
    /// the next.
    /// </summary>
    void EndBatch()
    {
        nint ended = gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
        gl.Flush();
        if (drawnBatch != 0)
        {
            gl.ClientWaitSync(drawnBatch, SyncObjectMask.Bit, ulong.MaxValue);
            gl.DeleteSync(drawnBatch);
        }
        drawnBatch = ended;
        queuedIndices = 0;
    }

    Copy Bind(Mesh mesh)
    {
        if (!copies.TryGetValue(mesh, out var copy))
            copies[mesh] = copy = new();
        if (copy.VertexArray == 0)
            Make(copy);
        copy.IsUsed = true;
        gl.BindVertexArray(copy.VertexArray);
        if (copy.Version != mesh.Version)
            Upload(copy, mesh);
        return copy;
    }

    void Make(Copy copy)
    {
        copy.VertexArray = gl.GenVertexArray();
        copy.Vertices = gl.GenBuffer();
        copy.Indices = gl.GenBuffer();
        gl.BindVertexArray(copy.VertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, copy.Vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, copy.Indices);
        int at = 0;
        for (uint i = 0; i < attributeSizes.Length; i++)
        {
            gl.EnableVertexAttribArray(i);
            gl.VertexAttribPointer(
                i,
                attributeSizes[i],
                VertexAttribPointerType.Float,
                normalized: false,
                (uint)sizeof(MeshVertex),
                (void*)at
            );
            at += attributeSizes[i] * sizeof(float);
        }
    }

    void Upload(Copy copy, Mesh mesh)
    {
        var use = copy.Version < 0 ? BufferUsageARB.StaticDraw : BufferUsageARB.StreamDraw;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, copy.Vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, mesh.Vertices, use);
        if (copy.Version < 0)
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, mesh.Indices, use);
        copy.Version = mesh.Version;
    }

    /// <summary>Starts to watch which meshes are drawn, for <see cref="DeleteIdle"/>.</summary>
    public void ForgetUse()
    {
        foreach (var copy in copies.Values)
            copy.IsUsed = false;
    }

    /// <summary>Deletes the GPU buffers that were not drawn since <see cref="ForgetUse"/>. They are filled again when they are needed.</summary>
    public void DeleteIdle()
    {
        foreach (var copy in copies.Values)
            if (!copy.IsUsed)
                DeleteBuffers(copy);
    }

    void DeleteBuffers(Copy copy)
    {
        gl.DeleteVertexArray(copy.VertexArray);
        gl.DeleteBuffer(copy.Vertices);
        gl.DeleteBuffer(copy.Indices);
        (copy.VertexArray, copy.Vertices, copy.Indices) = (0, 0, 0); // OpenGL may give the same numbers to the next mesh.
        copy.Version = -1;
    }

    /// <summary>Deletes the GPU buffers of destroyed meshes.</summary>
    public void DeleteUnused()
    {
        foreach (var mesh in copies.Keys)
            if (mesh.Destroyed)
                gone.Add(mesh);
        foreach (var mesh in gone)
        {
            DeleteBuffers(copies[mesh]);
            copies.Remove(mesh);
        }
        gone.Clear();
    }
}
