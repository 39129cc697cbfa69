namespace Zanth.Block;

public sealed record BlockGameWellDonePanelData(Action? closeCallBack) : IUIData;

/// <summary>Celebrates a won level, and closes by itself.</summary>
public sealed class BlockGameWellDonePanel : UIPanel, ICanGetModel
{
    const float ShownSeconds = 2.3f;

    public Text text_cleared = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        AudioKit.PlaySound(AudioRes.BLOCK_WIN);
        text_cleared.Value = Localization_Zanth.Format("common_level_cleared", this.GetModel<GameModel>().GetLevelProgress());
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
