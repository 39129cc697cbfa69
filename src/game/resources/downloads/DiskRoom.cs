namespace AssetBundles.Runtime.Downloader;

/// <summary>Keeps downloads from taking the room that the player's progress needs. On a full disk the game can neither save nor start.</summary>
public static class DiskRoom
{
    /// <summary>What every download leaves free. Between two starts, the databases grow by several megabytes.</summary>
    const long ReservedBytes = 8 << 20;

    /// <summary>What must be free besides before the game fetches several files that the player may need later.</summary>
    const long PrefetchBytes = 16 << 20;

    /// <summary>Whether there is room for files that the player has not asked for.</summary>
    public static bool AllowsPrefetch => HasRoomFor(PrefetchBytes);

    public static bool HasRoomFor(long bytes) => Engine.Device.FreeDiskBytes >= ReservedBytes + bytes;
}
