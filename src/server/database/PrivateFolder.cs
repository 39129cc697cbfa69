namespace Pelvane.Server;

/// <summary>Creates data folders that other users of the machine cannot read, since they hold keys and session tokens.</summary>
public static class PrivateFolder
{
    const UnixFileMode OwnerBits = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Creates the folder, or closes an existing one to others. On Windows a user's profile is private already.</summary>
    public static void Create(string path)
    {
        var folder = Directory.CreateDirectory(path);
        // A sticky folder is shared on purpose, as the system's temporary folder is.
        if (!OperatingSystem.IsWindows() && !folder.UnixFileMode.HasFlag(UnixFileMode.StickyBit) && (folder.UnixFileMode & ~OwnerBits) != 0)
            folder.UnixFileMode &= OwnerBits;
    }
}
