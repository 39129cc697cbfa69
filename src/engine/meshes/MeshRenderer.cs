namespace Pelvane;

/// <summary>Shows a mesh where its object is.</summary>
public sealed class MeshRenderer : DeepGraphic
{
    public Mesh? Mesh { get; set; }

    protected internal override Mesh? Shape => Mesh.IsAlive() ? Mesh : null;
}
