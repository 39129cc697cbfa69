namespace Pelvane;

/// <summary>Helpers for asset paths. Slashes separate folders, and lookups ignore letter case.</summary>
public static class AssetPath
{
    /// <summary>A top folder whose name has this suffix is split into one bundle for each subfolder.</summary>
    const string BundleGroupSuffix = "Asset/";

    static readonly string[] Extensions = [".prefab", ".png", ".svg", ".mp3", ".wav", ".ogg", ".json", ".xml", ".asset", ".mat"];

    /// <summary>Returns the lookup key of a path: lower case, without extension.</summary>
    public static string Key(string path) => WithoutExtension(path).ToLowerInvariant();

    /// <summary>Removes known extensions only, because a name may contain a dot of its own.</summary>
    public static string WithoutExtension(string path)
    {
        for (bool cut = true; cut; )
        {
            cut = false;
            foreach (var e in Extensions)
                if (path.EndsWith(e, StringComparison.OrdinalIgnoreCase))
                {
                    path = path[..^e.Length];
                    cut = true;
                    break;
                }
        }
        return path;
    }

    /// <summary>Returns the bundle file of an asset: it is named after the top folder, or after the subfolder in a bundle group.</summary>
    public static string BundleOf(string path)
    {
        int slash = path.IndexOf('/');
        if (path.AsSpan(0, slash + 1).EndsWith(BundleGroupSuffix, StringComparison.OrdinalIgnoreCase))
            slash = Math.Max(slash, path.IndexOf('/', slash + 1));
        return (slash < 0 ? path : path[..slash]).ToLowerInvariant() + ".ab";
    }
}
