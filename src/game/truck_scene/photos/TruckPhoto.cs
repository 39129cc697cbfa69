using Zanth.Utils;

/// <summary>A photo that was taken. Whoever gets it releases it.</summary>
/// <param name="print">With the game's name and the player's.</param>
/// <param name="clear">The same shot without them.</param>
/// <param name="png">The print as a file.</param>
public sealed class TruckPhoto(Texture print, Texture clear, byte[] png)
{
    /// <summary>Saving it twice makes one file.</summary>
    readonly long takenAt = TimeUtils_Zanth.GetCurTimeNum();

    public Texture Print => print;
    public Texture Clear => clear;
    public byte[] Png => png;

    /// <summary>Into the game's album among the player's pictures. False, and the reason in the log, when it is not there afterwards.</summary>
    public bool SaveToGallery()
    {
        string path = Path.Combine(Engine.Folders.Pictures, $"{takenAt}.png");
        bool isSaved = FileUtils_Zanth.SafeWriteAllBytes_Zanth(path, png);
        if (isSaved)
            Log.Info("Image saved to gallery: " + path);
        return isSaved;
    }

    public void Release()
    {
        print.Release();
        clear.Release();
    }
}
