using System.Numerics;

namespace Pelvane;

/// <summary>How strongly a corner follows each of up to four bones; the shares add up to 1.</summary>
public readonly record struct BoneWeights(int A, int B, int C, int D, Vector4 Weights);

/// <summary>How a mesh hangs on bones.</summary>
/// <param name="InverseBindMatrices">For each bone, from the mesh's space to the bone's, as both were when the mesh was drawn.</param>
/// <param name="Weights">For each corner.</param>
public sealed record Skin(Matrix4x4[] InverseBindMatrices, BoneWeights[] Weights);

/// <summary>Shows a mesh that bends with its bones.</summary>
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

    /// <summary>The shape of this moment as a mesh of its own, in the space of this object.</summary>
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
            (bent, shape) = (new MeshVertex[mesh.Vertices.Length], new(mesh.Vertices.ToArray(), mesh.Indices.ToArray(), mesh.Name));
        for (int i = 0; i < bent.Length; i++)
        {
            var (hold, v) = (skin.Weights[i], mesh.Vertices[i]);
            var at =
                pose[hold.A] * hold.Weights.X + pose[hold.B] * hold.Weights.Y + pose[hold.C] * hold.Weights.Z + pose[hold.D] * hold.Weights.W;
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
        (shape, pose) = (null, []);
    }

    protected override void OnDestroy() => Forget();
}
