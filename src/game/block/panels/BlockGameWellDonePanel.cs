/*
 * Plays the win sound, shows the level progress and starts a timer that leaves through the same
 * method as the Escape key, so whichever comes first runs the callback and closes the panel.
 */
namespace Zanth.Block;

public sealed record BlockGameWellDonePanelData(Action? closeCallBack) : IUIData;

/// <summary>Celebrates a won level, and closes by itself or with Escape.</summary>
public sealed class BlockGameWellDonePanel : UIPanel, IBackKeyHandler, ICanGetModel
{
    const float ShownSeconds = 2.3f;

    public Text text_cleared = null!;
    Action? next;

    protected override void OnOpen(IUIData? uiData)
    {
        next = (uiData as BlockGameWellDonePanelData)?.closeCallBack;
        AudioKit.PlaySound(AudioRes.BLOCK_WIN);
        text_cleared.Value = Localization_Zanth.Format("common_level_cleared", this.GetModel<GameModel>().GetLevelProgress());
        var timer = Engine.Tweens.Call(ShownSeconds, OnBackKey, this);
        Hold(nameof(timer), timer.Kill);
    }

    public void OnBackKey()
    {
        next?.Invoke();
        // Cleared so that a later call finds no callback to run again.
        next = null;
        CloseSelf();
    }
}
