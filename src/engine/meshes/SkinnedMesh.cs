using System.Numerics;

namespace Pelvane;

/// <summary>The skinning weights of a vertex for up to four bones. They add up to 1.</summary>
public readonly record struct BoneWeights(int A, int B, int C, int D, Vector4 Weights);

/// <summary>The binding of a mesh to its bones.</summary>
/// <param name="InverseBindMatrices">For each bone, the matrix from mesh space to bone space in the bind pose.</param>
/// <param name="Weights">The bone weights of each vertex.</param>
public sealed record Skin(Matrix4x4[] InverseBindMatrices, BoneWeights[] Weights);

/// <summary>Draws a mesh that its bones deform. The skinning runs on the CPU.</summary>
public sealed class SkinnedMesh : Graphic3D
{
    Matrix4x4[] pose = [];
    MeshVertex[] bent = [];
    Mesh? shape;

    public Mesh? Mesh
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }

    [Runtime]
    public Skin? Skin
    {
        get;
        set
        {
            field = value;
            Forget();
        }
    }
    public List<Transform> Bones { get; set; } = [];

    protected internal override Mesh? Shape
    {
        get
        {
            if (!Mesh.IsAlive())
                return null;
            if (Skin == null)
                return Mesh;
            if (HasMoved(Skin))
                Bend(Mesh, Skin);
            return shape;
        }
    }

    /// <summary>Returns the current pose as a new static mesh in local space.</summary>
    public Mesh? Bake() => Shape is { } now ? new(now.Vertices.ToArray(), now.Indices.ToArray(), Name) : null;

    bool HasMoved(Skin skin)
    {
        bool moved = pose.Length != Bones.Count;
        if (moved)
            pose = new Matrix4x4[Bones.Count];
        var toOwn = Transform.ToLocal;
        for (int i = 0; i < pose.Length; i++)
        {
            var now = skin.InverseBindMatrices[i] * Bones[i].ToWorld * toOwn;
            moved |= now != pose[i];
            pose[i] = now;
        }
        return moved;
    }

    void Bend(Mesh mesh, Skin skin)
    {
        if (shape == null)
        {
            bent = new MeshVertex[mesh.Vertices.Length];
            shape = new(mesh.Vertices.ToArray(), mesh.Indices.ToArray(), mesh.Name);
        }
        for (int i = 0; i < bent.Length; i++)
        {
            var hold = skin.Weights[i];
            var v = mesh.Vertices[i];
            var at =
                pose[hold.A] * hold.Weights.X
                + pose[hold.B] * hold.Weights.Y
                + pose[hold.C] * hold.Weights.Z
                + pose[hold.D] * hold.Weights.W;
            bent[i] = v with
            {
                Position = Vector3.Transform(v.Position, at),
                Normal = Vector3.Normalize(Vector3.TransformNormal(v.Normal, at)),
            };
        }
        shape.SetVertices(bent);
    }

    void Forget()
    {
        if (shape != null)
            shape.Destroyed = true;
        shape = null;
        pose = [];
    }

    protected override void OnDestroy() => Forget();
}
