/*
 * Wraps System.IO for files and folders. The small helpers test, convert or create paths and let
 * exceptions through. The Safe methods leave the work to SafeFiles and give it Log.Error as the
 * reporter. Control also runs the other way: SafeFiles.DeleteFolder calls DeleteDirectory_Zanth,
 * and its Write calls CheckFileAndCreateDirWhenNeeded_Zanth, so a change to either affects the
 * Safe methods too.
 */
using System.Security.Cryptography;

namespace Zanth.Utils;

/// <summary>File and folder helpers. The "Safe" methods log an error and return false or null instead of throwing.</summary>
public static class FileUtils_Zanth
{
    const string AssetsFolderName_Zanth = "Assets";

    public static bool FileExists_Zanth(string? name) => File.Exists(name);

    public static bool DirectoryExists_Zanth(string? dir) => Directory.Exists(dir);

    /// <summary>
    /// Throws if nothing exists at the path, whereas DirectoryExists_Zanth returns false.
    /// </summary>
    public static bool IsDirectory_Zanth(string path) => File.GetAttributes(path).HasFlag(FileAttributes.Directory);

    /// <summary>
    /// The dot stays: "Photo.PNG" gives ".png", and a name without an extension gives "".
    /// </summary>
    public static string GetFileExtension_Zanth(string path) => Path.GetExtension(path).ToLowerInvariant();

    public static string FormatToHostPath_Zanth(string path) => path.Replace('\\', '/');

    /// <summary>Converts a full path to one that begins with "Assets". Returns null for a path outside the shipped content.</summary>
    public static string? FullPathToAssetPath_Zanth(string fullPath)
    {
        string path = FormatToHostPath_Zanth(fullPath),
            shipped = FormatToHostPath_Zanth(Engine.Folders.Shipped);
        return path.StartsWith(shipped, StringComparison.Ordinal) ? AssetsFolderName_Zanth + path.Replace(shipped, "") : null;
    }

    /// <summary>
    /// Creates the folder around the file, not the file. A bare name such as "a.txt" has an empty
    /// folder part, so nothing is created.
    /// </summary>
    public static void CheckFileAndCreateDirWhenNeeded_Zanth(string? filePath)
    {
        if (!string.IsNullOrEmpty(filePath))
            CheckDirAndCreateWhenNeeded_Zanth(Path.GetDirectoryName(filePath));
    }

    public static void CheckDirAndCreateWhenNeeded_Zanth(string? folderPath)
    {
        if (!string.IsNullOrEmpty(folderPath))
            Directory.CreateDirectory(folderPath);
    }

    public static bool SafeWriteAllText_Zanth(string? outFile, string text) =>
        SafeFiles.Write("SafeWriteAllText", outFile, path => File.WriteAllText(path, text), Log.Error);

    public static bool SafeWriteAllBytes_Zanth(string? outFile, byte[] outBytes) =>
        SafeFiles.Write("SafeWriteAllBytes", outFile, path => File.WriteAllBytes(path, outBytes), Log.Error);

    public static string? SafeReadAllText_Zanth(string? inFile) => SafeFiles.ReadText(inFile, Log.Error);

    public static bool SafeDeleteFile_Zanth(string? filePath) => SafeFiles.DeleteFile(filePath, Log.Error);

    public static bool SafeDeleteDir_Zanth(string? folderPath) => SafeFiles.DeleteFolder(folderPath, Log.Error);

    /// <summary>
    /// Works from the inside out, because Directory.Delete without its recursive flag refuses a
    /// folder that still has content. Files go through SafeFiles.Delete, which also removes
    /// read-only ones. An exception ends the work midway, with the remaining entries still in
    /// place.
    /// </summary>
    public static void DeleteDirectory_Zanth(string dirPath)
    {
        foreach (string file in Directory.GetFiles(dirPath))
            SafeFiles.Delete(file);
        foreach (string folder in Directory.GetDirectories(dirPath))
            if (new DirectoryInfo(folder).LinkTarget == null)
                DeleteDirectory_Zanth(folder);
            else
                Directory.Delete(folder); // This deletes the symbolic link, not its target.
        Directory.Delete(dirPath);
    }

    /// <param name="extensions">
    /// Lower-case extensions with their dots: only these are listed, or with <paramref name="exclude"/> all others.
    /// </param>
    public static string[]? GetSpecifyFilesInFolder_Zanth(string? path, string[]? extensions = null, bool exclude = false)
    {
        if (string.IsNullOrEmpty(path))
            return null;
        string[] all = Directory.GetFiles(path, "*", SearchOption.AllDirectories);
        // The file's extension is lowered before the comparison, so with [".png"] a file A.PNG is
        // found. With exclude set, the same file gives true != true and is left out.
        return extensions == null ? all : [.. all.Where(file => extensions.Contains(GetFileExtension_Zanth(file)) != exclude)];
    }

    /// <summary>
    /// Hashes the file as a stream, without loading it whole, and returns 32 lower-case hex digits.
    /// </summary>
    public static string ComputeFileMD5(string filePath)
    {
        using var file = File.OpenRead(filePath);
        return Convert.ToHexStringLower(MD5.HashData(file));
    }

    /// <summary>Empties the persistent data folder. The preferences are stored elsewhere and stay.</summary>
    public static void ClearPersistentDataPath()
    {
        string folder = Engine.Folders.Persistent;
        if (!Directory.Exists(folder))
        {
            Log.Info("PersistentDataPath不存在: " + folder);
            return;
        }
        try
        {
            // Each entry is deleted on its own, so one that fails is logged by SafeFiles and the
            // loop goes on. The catch below is for errors outside those calls, such as a folder
            // that cannot be listed.
            foreach (string inner in Directory.GetDirectories(folder))
                SafeDeleteDir_Zanth(inner);
            foreach (string file in Directory.GetFiles(folder))
                SafeDeleteFile_Zanth(file);
            Log.Info("PersistentDataPath内容清空完成");
        }
        catch (Exception e)
        {
            Log.Error($"清空PersistentDataPath失败: {e.Message}\n{e.StackTrace}");
        }
    }
}
