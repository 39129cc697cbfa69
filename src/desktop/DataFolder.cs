using Pelvane.Server;

namespace Pelvane.Desktop;

sealed class DataFolderInUseException(string folder)
    : Exception($"The game is already running with the data in {folder}. Close it first, or choose another folder with --data.");

/// <summary>
/// The player's data folder, locked for this process. Two copies of the game would each cache the preferences and overwrite each other's
/// progress. The operating system releases the lock when the process ends, so a crash leaves no stale lock.
/// </summary>
sealed class DataFolder : IDisposable
{
    readonly FileStream? lockFile;
    readonly bool isTemporary;

    DataFolder(Folders folders, bool isTemporary)
    {
        Folders = folders;
        this.isTemporary = isTemporary;
        lockFile = Lock(folders.Data);
    }

    public Folders Folders { get; }

    /// <summary>The HResult of an IOException for a file that another process has locked: a Windows error code, or else EWOULDBLOCK.</summary>
    static int SharingViolation =>
        OperatingSystem.IsWindows() ? unchecked((int)0x80070020)
        : OperatingSystem.IsLinux() ? 11
        : 35;

    /// <exception cref="DataFolderInUseException">Another copy of the game holds the lock.</exception>
    public static DataFolder Open(Options options) =>
        options switch
        {
            { Data: { } folder } => new(Folders.Below(folder), isTemporary: false),
            { Shot: not null } => new(Folders.Below(Directory.CreateTempSubdirectory("pelvane-").FullName), isTemporary: true),
            _ => new(Folders.OfPlayer("Pelvane"), isTemporary: false),
        };

    static FileStream? Lock(string folder)
    {
        try
        {
            PrivateFolder.Create(folder);
            return new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (e.HResult == SharingViolation)
        {
            throw new DataFolderInUseException(Path.GetFullPath(folder));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A read-only or full disk must not keep the game from starting.
            Log.Warning($"The data folder {folder} cannot be locked: {e.Message}");
            return null;
        }
    }

    public void Dispose()
    {
        lockFile?.Dispose();
        if (isTemporary)
            Directory.Delete(Folders.Data, recursive: true);
    }
}
