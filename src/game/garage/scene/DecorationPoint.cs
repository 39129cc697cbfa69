namespace Garage;

/// <summary>A place in the room that shows one decoration. Its bubble floats over the position of its object.</summary>
public sealed partial class DecorationPoint : Component
{
    /// <summary>The point's own meshes, which a material decoration repaints.</summary>
    public List<MeshRenderer> decoMesh = [];

    /// <summary>Further anchors for bubbles, so that a large point can be reached from several views.</summary>
    public List<Transform> additionalPosition = [];

    /// <summary>The picture in a plain bubble. Without it, the bubble shows only the brush of its frame.</summary>
    [Optional]
    public Sprite? icon;

    /// <summary>The picture in the bubble while the player can afford something here.</summary>
    public Sprite highlightIcon = null!;

    /// <summary>Whether every anchor in view gets a bubble, and not only the first.</summary>
    public bool canShowMultiPointUI;

    SceneObject? mDecoration;

    [Runtime]
    public int PointId { get; set; }

    /// <summary>The decoration that is shown, or 0.</summary>
    [Runtime]
    public int DecorationId { get; private set; }

    [Runtime]
    public bool Unlocked { get; set; }

    [Unused]
    public bool HasDecoration() => mDecoration.IsAlive();

    public void SetDecoration(int decorationId, SceneObject decoration)
    {
        ClearDecoration();
        DecorationId = decorationId;
        mDecoration = decoration;
    }

    public void SetDecoration(int decorationId, IReadOnlyList<Material> materials)
    {
        DecorationId = decorationId;
        // Each mesh gets a copy, because a dissolve writes into it.
        foreach (var (mesh, material) in decoMesh.Zip(materials))
            mesh.Materials = [new(material)];
    }

    /// <summary>Shows or hides the placed object.</summary>
    public void ShowObject(bool isShown)
    {
        if (mDecoration.IsAlive())
            mDecoration.SetActive(isShown);
    }

    /// <summary>Destroys the placed object.</summary>
    public void ClearDecoration()
    {
        if (mDecoration.IsAlive())
            mDecoration.DestroyNow();
        mDecoration = null;
        DecorationId = 0;
    }
}
