namespace Pelvane.Server;

/// <summary>Creates data folders that other users of the machine cannot enter, since they hold keys and session tokens.</summary>
public static class PrivateFolder
{
    const UnixFileMode OnlyOwner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Creates the folder if there is none. On Windows a user's profile is private already.</summary>
    public static void Create(string path)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, OnlyOwner);
    }
}
