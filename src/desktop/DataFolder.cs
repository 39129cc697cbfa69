using Microsoft.Data.Sqlite;
using Pelvane.Server;

namespace Pelvane.Desktop;

/// <summary>
/// The player's data folder, locked for this process. Two copies of the game would each cache the preferences and overwrite each other's
/// progress. The operating system releases the lock when the process ends, so a crash leaves no stale lock.
/// </summary>
sealed class DataFolder : IDisposable
{
    /// <summary>The free space that the databases need to open and to take the first saves.</summary>
    const int NeededBytes = 2 << 20;

    /// <summary>SQLite's result code for a database that another program has locked.</summary>
    const int Busy = 5;

    readonly FileStream lockFile;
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

    /// <exception cref="StartException">Another copy of the game holds the lock, or the folder cannot be written.</exception>
    public static DataFolder Open(Options options) =>
        options switch
        {
            { Data: { } folder } => new(Folders.Below(folder), isTemporary: false),
            { Shot: not null } => new(Folders.Below(Directory.CreateTempSubdirectory("pelvane-").FullName), isTemporary: true),
            _ => new(Folders.OfPlayer("Pelvane"), isTemporary: false),
        };

    /// <summary>Describes a folder in which the game could not save.</summary>
    public static StartException CannotWrite(string folder, Exception cause) =>
        new($"The game cannot save in {Path.GetFullPath(folder)}: {ReasonOf(folder, cause)}.");

    static string ReasonOf(string folder, Exception cause) =>
        File.Exists(folder) ? "that is a file, not a folder"
        : cause is UnauthorizedAccessException ? "you are not allowed to write there"
        : cause is SqliteException { SqliteErrorCode: Busy } ? "another program, such as a backup, has locked a file there"
        : $"the disk may be full or read-only ({cause.Message.Split(" : ")[0].TrimEnd('.')})";

    static FileStream Lock(string folder)
    {
        try
        {
            PrivateFolder.Create(folder);
            var locked = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            CheckRoom(folder);
            return locked;
        }
        catch (IOException e) when (e.HResult == SharingViolation)
        {
            throw new StartException(
                $"The game is already running with the data in {Path.GetFullPath(folder)}. Close it first, or choose another folder with --data."
            );
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw CannotWrite(folder, e);
        }
    }

    /// <summary>Writes a file and deletes it again, because free space, quotas and rights cannot all be asked for.</summary>
    static void CheckRoom(string folder)
    {
        using var probe = File.Create(Path.Combine(folder, "probe"), bufferSize: 1, FileOptions.DeleteOnClose);
        var piece = new byte[1 << 16];
        for (int written = 0; written < NeededBytes; written += piece.Length)
            probe.Write(piece);
    }

    public void Dispose()
    {
        lockFile.Dispose();
        if (isTemporary)
            Directory.Delete(Folders.Data, recursive: true);
    }
}
