namespace Zanth.Block;

/// <param name="targetTrans">The target number of the score bar, which is hidden until this dialog's number arrives there.</param>
public sealed record BlockGameStartPanelData(int targetScore, Transform targetTrans) : IUIData;

/// <summary>Announces the target of a score level, and flies it to the score bar.</summary>
public sealed class BlockGameStartPanel : UIPanel
{
    const float ShownSeconds = 1.3f,
        FlightSeconds = .3f,
        LandingScale = .45f,
        FlagGap = 24;

    /// <summary>How far the middle of the flight lies beside the straight way.</summary>
    static readonly Vector3 bend = new(100, -100, 0);

    public Text targetScoreText = null!;
    public Transform scoreNode = null!;

    /// <summary>The flag before the number. Both together stand in the middle.</summary>
    public RectTransform flag = null!;

    /// <summary>Everything but the number.</summary>
    public CanvasGroup backdrop = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        var data = (BlockGameStartPanelData)uiData!;
        targetScoreText.Value = $"{data.targetScore}";
        flag.At = flag.At with { X = -(targetScoreText.Preferred().X + FlagGap) / 2 };
        data.targetTrans.Object.SetActive(false);
        StartRoutine(Announce(data.targetTrans));
    }

    protected override void OnClose()
    {
        base.OnClose();
        StopRoutines();
    }

    /// <summary>A flight aims at a point of the old screen, so it ends at once.</summary>
    protected override void OnScreenResize() => Engine.Tweens.Kill(scoreNode, complete: true);

    IEnumerator Announce(Transform target)
    {
        AudioKit.PlaySound(AudioRes.BLOCK_SCORE_SHOW);
        yield return Wait.Seconds(ShownSeconds);
        backdrop.FadeTo(0, FlightSeconds);
        scoreNode.ScaleTo(LandingScale, FlightSeconds);
        // The middle of a cubic Bézier curve follows its two control points by three quarters.
        var start = scoreNode.Position;
        var first = Vector3.Lerp(start, target.Position, 1 / 3f) + bend / .75f;
        var second = Vector3.Lerp(start, target.Position, 2 / 3f) + bend / .75f;
        yield return scoreNode.MoveAlongBezier(target.Position, first, second, FlightSeconds).Ease(Ease.Linear);
        AudioKit.PlaySound(AudioRes.BLOCK_SCORE_DOWN);
        target.Object.SetActive(true);
        scoreNode.Object.SetActive(false);
        CloseSelf();
    }
}
