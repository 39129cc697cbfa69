namespace Pelvane;

/// <summary>
/// The scene's baked light in textures. A mesh renderer names one by its number, and its mesh's second texture coordinates say where in it
/// each corner lies. Of several active components, the first holds.
/// </summary>
public sealed class Lightmaps : Component
{
    public List<Texture> Maps { get; set; } = [];
}
