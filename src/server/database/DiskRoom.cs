using System.Security.Cryptography;

namespace Pelvane.Server;

/// <summary>
/// Keeps known players going on a full disk. While the disk runs short, the server takes no new accounts and no long texts. When nothing
/// can be written any more, it gives up a file that has held some room back, piece by piece, and makes it anew once there is room again.
/// </summary>
/// <param name="database">The database, whose next backup needs as much room again.</param>
/// <param name="reservedBytes">The size of the file; 0 keeps none, and then the disk never counts as short.</param>
internal sealed class DiskRoom(string database, long reservedBytes)
{
    const int PieceBytes = 1 << 20,
        SecondsBetweenLooks = 5;

    readonly Lock gate = new();
    readonly FileInfo reserve = new(Path.Combine(Path.GetDirectoryName(Path.GetFullPath(database))!, "reserve"));
    long lookedAt = -SecondsBetweenLooks * 1000;
    bool isShort;

    /// <summary>Whether the disk has too little room for anything that known players can do without.</summary>
    public bool IsShort
    {
        get
        {
            lock (gate)
            {
                if (reservedBytes > 0 && Environment.TickCount64 - lookedAt >= SecondsBetweenLooks * 1000)
                    Look();
                return isShort;
            }
        }
    }

    /// <summary>Refuses a request that would need more of a disk that runs short.</summary>
    public void Require()
    {
        if (IsShort)
            throw new Refusal(ResultCode.TooManyRequests) { ReasonKey = "ServerFull" };
    }

    /// <summary>Gives up a piece of the reserve after a write has failed, and returns false when nothing is left of it.</summary>
    public bool GiveUpPiece()
    {
        lock (gate)
        {
            reserve.Refresh();
            if (!reserve.Exists || reserve.Length == 0)
                return false;
            using var file = reserve.OpenWrite();
            file.SetLength(Math.Max(0, file.Length - PieceBytes));
            isShort = true;
            return true;
        }
    }

    void Look()
    {
        lookedAt = Environment.TickCount64;
        try
        {
            long needed = reservedBytes + new FileInfo(database).Length;
            long free = new DriveInfo(reserve.DirectoryName!).AvailableFreeSpace;
            reserve.Refresh();
            long held = reserve.Exists ? reserve.Length : 0;
            if (held < reservedBytes && free + held >= reservedBytes + needed)
                held = Hold();
            isShort = held < reservedBytes || free < needed;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            isShort = true;
        }
    }

    /// <summary>The file holds random bytes, since some file systems store empty ones in no room at all.</summary>
    long Hold()
    {
        File.WriteAllBytes(reserve.FullName, RandomNumberGenerator.GetBytes((int)reservedBytes));
        return reservedBytes;
    }
}
