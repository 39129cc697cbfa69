namespace Zanth.Block;

public sealed record BlockGameWellDonePanelData(Action? closeCallBack) : IUIData;

/// <summary>Celebrates a won level, and closes by itself.</summary>
public sealed class BlockGameWellDonePanel : UIPanel
{
    const float ShownSeconds = 2.3f;

    protected override void OnOpen(IUIData? uiData)
    {
        AudioKit.PlaySound(AudioRes.BLOCK_WIN);
        var timer = Engine.Tweens.Call(
            ShownSeconds,
            () =>
            {
                (uiData as BlockGameWellDonePanelData)?.closeCallBack?.Invoke();
                CloseSelf();
            },
            this
        );
        Hold(nameof(timer), timer.Kill);
    }
}
