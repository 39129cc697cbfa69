namespace Garage;

/// <summary>The root of a template that holds a look of the walls or the floor.</summary>
public sealed class GarageMaterialGroup : Component
{
    /// <summary>One material for each mesh of the point, in the order of <see cref="DecorationPoint.decoMesh"/>.</summary>
    public List<Material> materials = [];
}
