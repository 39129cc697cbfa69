namespace Pelvane;

/// <summary>Joins untrusted names to a folder and refuses path traversal.</summary>
public static class SafePath
{
    /// <exception cref="InvalidDataException">The name leads out of the folder.</exception>
    public static string Join(string folder, string name)
    {
        string whole = Path.GetFullPath(folder),
            path = Path.GetFullPath(Path.Combine(whole, name.Replace('\\', '/')));
        return
            path == whole
            || path.StartsWith(Path.TrimEndingDirectorySeparator(whole) + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : throw new InvalidDataException($"\"{name}\" leads out of {folder}");
    }
}
