using Zanth.Utils;

/// <summary>A photo that was taken. The receiver must release its textures.</summary>
/// <param name="print">The photo with the game's logo and the player's name.</param>
/// <param name="clear">The same shot without them.</param>
/// <param name="png">The print, encoded as PNG.</param>
public sealed class TruckPhoto(Texture print, Texture clear, byte[] png)
{
    /// <summary>The timestamp that names the file, so that saving twice gives one file.</summary>
    readonly long takenAt = TimeUtils_Zanth.GetCurTimeNum();

    public Texture Print => print;
    public Texture Clear => clear;
    public byte[] Png => png;

    /// <summary>Saves the photo in the game's folder among the player's pictures. A failure is logged and returns false.</summary>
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
