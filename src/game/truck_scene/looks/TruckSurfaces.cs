namespace Zanth.Game;

/// <summary>
/// Tracks the renderers of a vehicle that steps may change, and their original materials. Each renderer has exactly one material.
/// </summary>
sealed class TruckSurfaces
{
    /// <summary>Objects with this name prefix keep their material, as do their descendants down to three levels.</summary>
    const string KeepsLook = "DCM_";
    const int KeepsLookLevels = 3;

    readonly Transform root;
    readonly Dictionary<MeshRenderer, Material> template = [];

    /// <summary>The parts that have a colour step of their own. Changes to a parent part skip them.</summary>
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
            renderer.Materials = [new(material)]; // A renderer that was never shown still holds the bundle's shared material.
        }
    }

    /// <summary>Puts what is not worn in primer, so that the step that paints it has a visible effect.</summary>
    public void PrimeNewOnes(IEnumerable<MeshRenderer> painted)
    {
        foreach (var renderer in painted)
            if (template[renderer].GetFloat(Look.Wear) == 0)
                template[renderer].Prime();
    }

    public void Reset()
    {
        foreach (var (renderer, material) in template)
            renderer.Materials[0].CopyFrom(material);
    }

    /// <summary>Returns a part's changeable renderers in hierarchy order, including hidden ones.</summary>
    public IEnumerable<MeshRenderer> GetPartModelAllMeshRender(SceneObject part) =>
        part.GetAllInChildren<MeshRenderer>(inactive: true)
            .Where(renderer =>
                template.ContainsKey(renderer)
                && !SelfAndParents(renderer.Transform, part.Transform).Any(at => Independent.Contains(at.Object))
            );

    /// <summary>Whether a transform and all its parents below the vehicle's root are active.</summary>
    public bool Shows(Transform thing) => SelfAndParents(thing, root).All(static at => at.Object.ActiveSelf);

    bool CanChangeMesh(Transform thing) =>
        !SelfAndParents(thing, root).Take(KeepsLookLevels + 1).Any(static at => at.Name.StartsWith(KeepsLook, StringComparison.Ordinal));

    /// <summary>Yields a transform and its parents, up to but excluding the top.</summary>
    static IEnumerable<Transform> SelfAndParents(Transform thing, Transform top)
    {
        for (var at = thing; at != null && at != top; at = at.Parent)
            yield return at;
    }
}
