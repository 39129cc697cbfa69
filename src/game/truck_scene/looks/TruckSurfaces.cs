namespace Zanth.Game;

/// <summary>The renderers of a vehicle that steps may change, and their materials as the template has them. Each has one.</summary>
sealed class TruckSurfaces
{
    /// <summary>Objects named so keep their look, and so does what hangs up to three levels below them.</summary>
    const string KeepsLook = "DCM_";
    const int KeepsLookLevels = 3;

    readonly Transform root;
    readonly Dictionary<MeshRenderer, Material> template = [];

    /// <summary>Parts that a step of their own colours. They take no share in what happens to a part that they hang below.</summary>
    public HashSet<SceneObject> Independent { get; } = [];

    public IEnumerable<Material> Originals => template.Values;

    public TruckSurfaces(Transform root)
    {
        this.root = root;
        foreach (var renderer in root.Object.GetAllInChildren<MeshRenderer>(inactive: true))
        {
            if (renderer.Materials is not [{ Shader: VehicleSurface.Name } material] || !CanChangeMesh(renderer.Transform))
                continue;
            template[renderer] = new(material);
            renderer.Materials = [new(material)]; // one that has never been shown still holds the bundle's own
        }
    }

    public void Reset()
    {
        foreach (var (renderer, material) in template)
            renderer.Materials[0].Become(material);
    }

    /// <summary>In the order of the tree; hidden ones too.</summary>
    public IEnumerable<MeshRenderer> GetPartModelAllMeshRender(SceneObject part) =>
        part.GetAllInChildren<MeshRenderer>(inactive: true)
            .Where(renderer =>
                template.ContainsKey(renderer) && !Upwards(renderer.Transform, part.Transform).Any(at => Independent.Contains(at.Object))
            );

    /// <summary>Whether it would be seen if the vehicle were.</summary>
    public bool Shows(Transform thing) => Upwards(thing, root).All(static at => at.Object.ActiveSelf);

    bool CanChangeMesh(Transform thing) =>
        !Upwards(thing, root).Take(KeepsLookLevels + 1).Any(static at => at.Name.StartsWith(KeepsLook, StringComparison.Ordinal));

    /// <summary>The thing and its parents, without the top.</summary>
    static IEnumerable<Transform> Upwards(Transform thing, Transform top)
    {
        for (var at = thing; at != null && at != top; at = at.Parent)
            yield return at;
    }
}
