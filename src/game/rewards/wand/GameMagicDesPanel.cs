/*
 * Runs CloseWithDeal as soon as the panel opens; the close button and the back key both end in
 * CloseSelf.
 */
namespace Zanth;

/// <summary>Explains what a magic wand does.</summary>
public sealed class GameMagicDesPanel : UIPanel, IBackKeyHandler
{
    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        this.CloseWithDeal();
    }

    public void OnClickClose() => CloseSelf();

    public void OnBackKey() => OnClickClose();
}
