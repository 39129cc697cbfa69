/// <summary>A photo that was taken. The receiver must release its textures.</summary>
/// <param name="print">The photo with the game's logo and the player's name.</param>
/// <param name="clear">The same shot without them.</param>
/// <param name="png">The print, encoded as PNG, which takes longer than to show it.</param>
public sealed class TruckPhoto(Texture print, Texture clear, Task<byte[]> png)
{
    /// <summary>The timestamp that names the file, so that saving twice gives one file.</summary>
    public long TakenAt { get; } = TimeUtils_Zanth.GetCurTimeNum();

    public Texture Print => print;
    public Texture Clear => clear;
    public byte[] Png => png.Result;

    public void Release()
    {
        print.Release();
        clear.Release();
    }
}
