namespace Pelvane;

/// <summary>Finds assets by path and kind. Letter case and extension do not matter.</summary>
public interface IAssetSource
{
    /// <param name="bundle">Null: the one that the path's first folder names; "": what is built in.</param>
    /// <returns>Null when it is missing or of another kind.</returns>
    EngineObject? Load(Type kind, string path, string? bundle);
}

public static class AssetSourceExtensions
{
    public static T? Load<T>(this IAssetSource source, string path, string? bundle = null)
        where T : EngineObject => (T?)source.Load(typeof(T), path, bundle);
}

/// <summary>Has nothing.</summary>
public sealed class NoAssets : IAssetSource
{
    public EngineObject? Load(Type kind, string path, string? bundle) => null;
}
