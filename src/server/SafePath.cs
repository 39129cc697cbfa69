namespace Pelvane.Server;

internal static class SafePath
{
    /// <summary>A file below a folder; null when there is none, or when the name leads out of the folder.</summary>
    public static string? Find(string folder, string name)
    {
        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar,
            file = Path.GetFullPath(Path.Combine(root, name));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
