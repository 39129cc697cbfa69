using System.Runtime.InteropServices;

namespace Pelvane.Server;

/// <summary>Creates data folders that other users of the machine cannot read, since they hold keys and session tokens.</summary>
public static partial class PrivateFolder
{
    const UnixFileMode OwnerBits = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
    const uint OthersBits = 0x3F;

    /// <summary>
    /// Creates the folder, or closes an existing one to others. Whatever this process writes from then on only its user can read, because
    /// the folder may be a shared one. On Windows a user's profile is private already.
    /// </summary>
    public static void Create(string path)
    {
        if (!OperatingSystem.IsWindows())
            SetFileModeMask(OthersBits);
        var folder = Directory.CreateDirectory(path);
        // A sticky folder is shared on purpose, as the system's temporary folder is.
        if (!OperatingSystem.IsWindows() && !folder.UnixFileMode.HasFlag(UnixFileMode.StickyBit) && (folder.UnixFileMode & ~OwnerBits) != 0)
            folder.UnixFileMode &= OwnerBits;
    }

    [LibraryImport("libc", EntryPoint = "umask")]
    private static partial uint SetFileModeMask(uint forbidden);
}
