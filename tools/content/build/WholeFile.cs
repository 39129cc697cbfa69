namespace Pelvane.Content;

/// <summary>Writes files that are there as a whole or not at all, however the build ends.</summary>
static class WholeFile
{
    const string Unfinished = ".part";

    public static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string part = $"{path}.{Environment.CurrentManagedThreadId}{Unfinished}"; // two threads may draw the same picture
        File.WriteAllBytes(part, bytes);
        File.Move(part, path, overwrite: true);
    }

    /// <summary>Leaves a file alone that holds these bytes already.</summary>
    public static void Update(string path, byte[] bytes)
    {
        if (!File.Exists(path) || new FileInfo(path).Length != bytes.Length || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
            Write(path, bytes);
    }
}
