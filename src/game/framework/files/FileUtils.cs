/*
 * Forwards file and folder calls to FileUtils_Zanth and SafeFiles. The plain helpers pass straight
 * through, with the same results and exceptions. The Safe methods bypass their namesakes in
 * FileUtils_Zanth and call SafeFiles directly, because there the action that reports an error is
 * an argument.
 */
using Report = GameFramework.Runtime.Kits.LogKit.Log;

namespace GameFramework.Runtime.Kits.FileKit;

/// <summary>The framework's aliases of <see cref="FileUtils_Zanth"/>. Their errors go through the log-level filter.</summary>
public static class FileUtils
{
    /// <summary>
    /// SafeFiles calls this with one text, made of the operation, the path and the exception's
    /// message.
    /// </summary>
    static readonly Action<string> report = static text => Report.E(text);

    [Unused]
    public static bool FileExists(string? name) => FileUtils_Zanth.FileExists_Zanth(name);

    [Unused]
    public static bool DirectoryExists(string? dir) => FileUtils_Zanth.DirectoryExists_Zanth(dir);

    [Unused]
    public static bool IsDirectory(string path) => FileUtils_Zanth.IsDirectory_Zanth(path);

    [Unused]
    public static string GetFileExtension(string path) => FileUtils_Zanth.GetFileExtension_Zanth(path);

    [Unused]
    public static string FormatToHostPath(string path) => FileUtils_Zanth.FormatToHostPath_Zanth(path);

    [Unused]
    public static string? FullPathToAssetPath(string fullPath) => FileUtils_Zanth.FullPathToAssetPath_Zanth(fullPath);

    [Unused]
    public static void CheckFileAndCreateDirWhenNeeded(string? filePath) => FileUtils_Zanth.CheckFileAndCreateDirWhenNeeded_Zanth(filePath);

    [Unused]
    public static void CheckDirAndCreateWhenNeeded(string? folderPath) => FileUtils_Zanth.CheckDirAndCreateWhenNeeded_Zanth(folderPath);

    [Unused]
    public static void DeleteDirectory(string dirPath) => FileUtils_Zanth.DeleteDirectory_Zanth(dirPath);

    [Unused]
    public static string[]? GetSpecifyFilesInFolder(string? path, string[]? extensions = null, bool exclude = false) =>
        FileUtils_Zanth.GetSpecifyFilesInFolder_Zanth(path, extensions, exclude);

    /// <summary>
    /// The lambda must write to the path it receives, not to outFile: SafeFiles hands it outFile
    /// with ".new" appended and moves that file over the target once it is complete. A null or
    /// empty outFile gives false without a report.
    /// </summary>
    [Unused]
    public static bool SafeWriteAllText(string? outFile, string text) =>
        SafeFiles.Write(nameof(SafeWriteAllText), outFile, path => File.WriteAllText(path, text), report);

    [Unused]
    public static bool SafeWriteAllBytes(string? outFile, byte[] outBytes) =>
        SafeFiles.Write(nameof(SafeWriteAllBytes), outFile, path => File.WriteAllBytes(path, outBytes), report);

    /// <summary>
    /// Null has two meanings: the file was not found, which is not reported, or reading it failed,
    /// which is.
    /// </summary>
    [Unused]
    public static string? SafeReadAllText(string? inFile) => SafeFiles.ReadText(inFile, report);

    /// <summary>
    /// Returns true as well when there is no such file, so false means that a deletion was tried
    /// and failed.
    /// </summary>
    [Unused]
    public static bool SafeDeleteFile(string? filePath) => SafeFiles.DeleteFile(filePath, report);

    [Unused]
    public static bool SafeDeleteDir(string? folderPath) => SafeFiles.DeleteFolder(folderPath, Log.Error);
}
