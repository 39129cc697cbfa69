namespace Zanth.Block;

/// <summary>Tells the player that the level is lost, and offers another try and the way home.</summary>
public sealed class BlockGameLosePanel : UIPanel
{
    /// <summary>The clip shows the button at this time.</summary>
    const float ButtonSeconds = .5f;

    public ScaleAniBtn_Zanth_Zanth replayBtn = null!;
    public ClipPlayer animation = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        animation.Play("BlockGameLosePanel");
        AudioKit.PlaySound(AudioRes.BLOCK_LOSE);
        Engine.Tweens.Call(ButtonSeconds, static () => AudioKit.PlaySound(AudioRes.BLOCK_BTN_SHOW), this);
    }

    public void OnClickReplayBtn()
    {
        CloseSelf();
        BlockController.instance.SetEnterType(EnterBlockLevelType.Result_Replay);
        BlockController.instance.OnReplayBlockGame();
    }

    public void OnClickHall()
    {
        CloseSelf();
        PlayerPlace.GoTo(ProcedureState.TruckEnter);
    }
}
