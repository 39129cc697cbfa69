namespace Zanth.Game;

/// <summary>What a step will make of some renderers. They show none of it before it is applied.</summary>
sealed class LookChange
{
    readonly Dictionary<MeshRenderer, Material> coming = [];

    public IEnumerable<MeshRenderer> Renderers => coming.Keys;

    /// <summary>The look that it will have, to be worked on.</summary>
    public Material this[MeshRenderer renderer] =>
        coming.TryGetValue(renderer, out var look) ? look : coming[renderer] = new(renderer.Materials[0]);

    public void Apply()
    {
        foreach (var (renderer, look) in coming)
        {
            VehicleSurface.ChooseVariant(look);
            renderer.Materials[0].Become(look);
        }
    }
}
