namespace Zanth;

/// <summary>Explains what a magic wand does.</summary>
public sealed class GameMagicDesPanel : UIPanel, IBackKeyHandler
{
    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
