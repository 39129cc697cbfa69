namespace Pelvane;

/// <summary>Loads assets by path and type. Letter case and extension are ignored.</summary>
public interface IAssetSource
{
    /// <param name="bundle">The bundle's name. Null derives it from the path, and "" means the built-in assets.</param>
    /// <returns>The asset, or null when it is missing or of another type.</returns>
    EngineObject? Load(Type kind, string path, string? bundle);
}

public static class AssetSourceExtensions
{
    public static T? Load<T>(this IAssetSource source, string path, string? bundle = null)
        where T : EngineObject => (T?)source.Load(typeof(T), path, bundle);
}

/// <summary>An empty asset source, the default when a program has no content.</summary>
public sealed class NoAssets : IAssetSource
{
    public EngineObject? Load(Type kind, string path, string? bundle) => null;
}
