namespace Pelvane.Content;

/// <summary>This class writes files atomically, so that an interrupted build leaves no partial file.</summary>
static class AtomicFile
{
    const string Unfinished = ".part";

    public static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string part = $"{path}.{Environment.CurrentManagedThreadId}{Unfinished}"; // two threads may draw the same picture
        File.WriteAllBytes(part, bytes);
        File.Move(part, path, overwrite: true);
    }

    /// <summary>Writes the file unless it already holds these bytes.</summary>
    public static void Update(string path, byte[] bytes)
    {
        if (!File.Exists(path) || new FileInfo(path).Length != bytes.Length || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
            Write(path, bytes);
    }
}
