namespace Zanth;

static class SceneTextures
{
    /// <summary>Returns the pictures that the materials below an object show.</summary>
    /// <param name="properties">The material properties to look at, or none for all.</param>
    public static IEnumerable<Texture> Of(SceneObject root, params string[] properties)
    {
        foreach (var renderer in root.GetAllInChildren<MeshRenderer>(inactive: true))
        foreach (var material in renderer.Materials)
        foreach (var (name, value) in material)
            if (value is Texture and not VolumeTexture && (properties.Length == 0 || properties.Contains(name)))
                yield return (Texture)value;
    }
}
