namespace Pelvane;

/// <summary>Paths of assets: slashes between folders, letter case kept but not asked for.</summary>
public static class AssetPath
{
    /// <summary>A first folder whose name ends so is a shelf of bundles, one for each folder in it.</summary>
    const string BundleGroupSuffix = "Asset/";

    static readonly string[] Extensions =
    [
        ".prefab",
        ".png",
        ".jpg",
        ".jpeg",
        ".svg",
        ".mp3",
        ".wav",
        ".ogg",
        ".opus",
        ".json",
        ".txt",
        ".csv",
        ".xml",
        ".asset",
        ".mat",
        ".anim",
        ".bytes",
        ".unity",
        ".controller",
        ".ttf",
        ".mixer",
        ".obj",
        ".fbx",
    ];

    /// <summary>What two spellings of one path have in common.</summary>
    public static string Key(string path) => WithoutExtension(path).ToLowerInvariant();

    /// <summary>Only known endings go: a name may hold a point of its own.</summary>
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

    /// <summary>The bundle that a path belongs to: its first folder, or on a shelf its second.</summary>
    public static string BundleOf(string path)
    {
        int slash = path.IndexOf('/');
        if (path.AsSpan(0, slash + 1).EndsWith(BundleGroupSuffix, StringComparison.OrdinalIgnoreCase))
            slash = Math.Max(slash, path.IndexOf('/', slash + 1));
        return (slash < 0 ? path : path[..slash]).ToLowerInvariant() + ".ab";
    }
}
