namespace Pelvane;

/// <summary>
/// Loads assets from the bundles in some folders and opens each bundle on first use. Tools use it; the game has its own versioned loader.
/// </summary>
public sealed class FolderBundles(params string[] folders) : IAssetSource, IDisposable
{
    readonly Dictionary<string, Bundle?> open = [];

    public EngineObject? Load(Type kind, string path, string? bundle)
    {
        string name = string.IsNullOrEmpty(bundle) ? AssetPath.BundleOf(path) : bundle;
        if (!open.TryGetValue(name, out var found))
        {
            string? file = folders.Select(folder => Path.Combine(folder, name)).FirstOrDefault(File.Exists);
            open[name] = found = file != null ? Bundle.Open(name, file) : null;
        }
        return found?.Load(kind, path);
    }

    public void Dispose()
    {
        foreach (var bundle in open.Values)
            bundle?.Unload(withAssets: true);
        open.Clear();
    }
}
