using Zanth.Utils;

namespace Pelvane;

/// <summary>File work that reports an error in place of raising it.</summary>
static class SafeFiles
{
    /// <summary>Whole or not at all: a killed program leaves the old file.</summary>
    public static bool Write(string operation, string? path, Action<string> write, Action<string> report) =>
        !string.IsNullOrEmpty(path)
        && Try(
            $"{operation} failed! path = {path} with err = ",
            report,
            () =>
            {
                FileUtils_Zanth.CheckFileAndCreateDirWhenNeeded_Zanth(path);
                string made = path + ".new";
                write(made);
                if (File.Exists(path))
                    File.SetAttributes(path, FileAttributes.Normal);
                File.Move(made, path, overwrite: true);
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

    /// <summary>Read-only files too.</summary>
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
