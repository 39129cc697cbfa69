namespace Pelvane;

/// <summary>All bundles of one folder, opened when first asked. Tools use it; the game has its own loader with versions.</summary>
public sealed class FolderBundles(string folder) : IAssetSource, IDisposable
{
    readonly Dictionary<string, Bundle?> open = [];

    public Thing? Load(Type kind, string path, string? bundle)
    {
        string name = string.IsNullOrEmpty(bundle) ? AssetPath.BundleOf(path) : bundle;
        if (!open.TryGetValue(name, out var found))
        {
            string file = Path.Combine(folder, name);
            open[name] = found = File.Exists(file) ? Bundle.Open(name, file) : null;
        }
        return found?.Load(kind, path);
    }

    public void Dispose()
    {
        foreach (var bundle in open.Values) bundle?.Unload(withAssets: true);
        open.Clear();
    }
}
