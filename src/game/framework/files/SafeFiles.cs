namespace Pelvane;

/// <summary>File operations that report an error instead of throwing.</summary>
static class SafeFiles
{
    /// <summary>Writes a file atomically, through a temporary file: a killed process leaves the old file intact.</summary>
    public static bool Write(string operation, string? path, Action<string> write, Action<string> report) =>
        !string.IsNullOrEmpty(path)
        && Try(
            $"{operation} failed! path = {path} with err = ",
            report,
            () =>
            {
                FileUtils_Zanth.CheckFileAndCreateDirWhenNeeded_Zanth(path);
                string made = path + ".new";
                try
                {
                    write(made);
                    if (File.Exists(path))
                        File.SetAttributes(path, FileAttributes.Normal);
                    File.Move(made, path, overwrite: true);
                }
                catch
                {
                    File.Delete(made); // A full disk has no room for half a file.
                    throw;
                }
            }
        );

    public static string? ReadText(string? path, Action<string> report)
    {
        string? text = null;
        if (File.Exists(path))
            Try($"SafeReadAllText failed! path = {path} with err = ", report, () => text = File.ReadAllText(path));
        return text;
    }

    public static bool DeleteFile(string? path, Action<string> report) =>
        !File.Exists(path) || Try($"SafeDeleteFile failed! path = {path} with err: ", report, () => Delete(path));

    public static bool DeleteFolder(string? path, Action<string> report) =>
        !Directory.Exists(path)
        || Try($"SafeDeleteDir failed! path = {path} with err: ", report, () => FileUtils_Zanth.DeleteDirectory_Zanth(path));

    /// <summary>Deletes a file, even a read-only one.</summary>
    public static void Delete(string file)
    {
        File.SetAttributes(file, FileAttributes.Normal);
        File.Delete(file);
    }

    static bool Try(string failure, Action<string> report, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e)
        {
            report(failure + e.Message);
            return false;
        }
    }
}
