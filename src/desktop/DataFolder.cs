using System.Diagnostics;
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

    /// <summary>How long the game waits for an earlier one that is ending, or, when a person waits for a window, starting.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(1),
        patienceOfPlayer = TimeSpan.FromSeconds(5);

    readonly FileStream lockFile;
    readonly bool isTemporary;

    DataFolder(Folders folders, FileStream lockFile, bool isTemporary)
    {
        Folders = folders;
        this.lockFile = lockFile;
        this.isTemporary = isTemporary;
    }

    public Folders Folders { get; }

    /// <summary>The HResult of an IOException for a file that another process has locked: a Windows error code, or else EWOULDBLOCK.</summary>
    static int SharingViolation =>
        OperatingSystem.IsWindows() ? unchecked((int)0x80070020)
        : OperatingSystem.IsLinux() ? 11
        : 35;

    /// <returns>The locked folder, or null when another copy of the game holds it and has shown its window to the player.</returns>
    /// <exception cref="StartException">Another copy of the game holds the lock, or the folder cannot be written.</exception>
    public static DataFolder? Open(Options options)
    {
        bool isTemporary = options is { Data: null, Shot: not null };
        var folders = isTemporary ? Folders.Below(Directory.CreateTempSubdirectory("pelvane-").FullName) : Of(options);
        var waited = Stopwatch.StartNew();
        while (true)
        {
            if (Lock(folders.Data) is { } lockFile)
                return new(folders, lockFile, isTemporary);
            if (options.HasPlayer && SecondStart.RaiseFirst(folders.Data))
                return null;
            if (waited.Elapsed > (options.HasPlayer ? patienceOfPlayer : patience))
                throw new StartException("running", Path.GetFullPath(folders.Data));
            Thread.Sleep(50);
        }
    }

    /// <summary>Returns the folders of a player, whether or not they can be used.</summary>
    public static Folders Of(Options options) => options.Data is { } folder ? Folders.Below(folder) : Folders.OfPlayer("Pelvane");

    /// <summary>Says why the game could not save in a folder, and what the player can do.</summary>
    public static StartException CannotWrite(string folder, Exception cause)
    {
        string path = Path.GetFullPath(folder);
        return File.Exists(folder) ? new("data_is_file", path)
            : cause is UnauthorizedAccessException ? new("data_forbidden", path)
            : cause is SqliteException { SqliteErrorCode: Busy } ? new("data_locked", path)
            : new("data_full", path, cause.Message.Split(" : ")[0].TrimEnd('.'));
    }

    /// <returns>The open lock file, or null when another process has locked it.</returns>
    static FileStream? Lock(string folder)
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
            return null;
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
