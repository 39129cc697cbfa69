namespace Zanth.Game;

/// <summary>Collects the new materials that a step gives to renderers. Nothing is visible until the change is applied.</summary>
sealed class LookChange
{
    readonly Dictionary<MeshRenderer, Material> coming = [];

    public IEnumerable<MeshRenderer> Renderers => coming.Keys;

    /// <summary>Returns a renderer's pending material for editing. It starts as a copy of the current one.</summary>
    public Material this[MeshRenderer renderer] =>
        coming.TryGetValue(renderer, out var look) ? look : coming[renderer] = new(renderer.Materials[0]);

    public void Apply()
    {
        foreach (var (renderer, look) in coming)
        {
            VehicleSurface.ChooseVariant(look);
            renderer.Materials[0].CopyFrom(look);
        }
    }
}
