namespace Pelvane.Server;

internal static class SafePath
{
    /// <summary>
    /// Returns the full path of a file below a folder, or null when it does not exist or the name leads out of the folder.
    /// </summary>
    public static string? Find(string folder, string name)
    {
        string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar,
            file = Path.GetFullPath(Path.Combine(root, name));
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}
