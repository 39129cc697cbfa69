namespace Zanth.Block;

/// <summary>Shows the score against the level's target.</summary>
public sealed class BlockGameScoreBar : Component
{
    public Text scoreText = null!,
        targetScoreText = null!;

    /// <summary>The bar's fill, which spans a part of its parent.</summary>
    public RectTransform scoreBar = null!;
    public SceneObject frameObj = null!;

    int maxScore,
        shownScore,
        finalScore;

    public Transform ScoreTrans => scoreText.Transform;
    public Transform TargetScoreTrans => targetScoreText.Transform;

    public void ResetScoreBar(int target)
    {
        maxScore = target;
        finalScore = 0;
        targetScoreText.Value = $"{target}";
        TargetScoreTrans.Object.SetActive(true);
        SetScoreFrameActivity(showFrame: false);
        RefreshBlockGameScore(0, addScoreTime: 0);
    }

    public void SetScoreFrameActivity(bool showFrame) => frameObj.SetActive(showFrame);

    /// <summary>Counts up to a score. The effects of two clears may end in either order, so a lower score changes nothing.</summary>
    /// <param name="addScoreTime">The seconds of counting.</param>
    public void RefreshBlockGameScore(int score, float addScoreTime)
    {
        finalScore = Math.Max(finalScore, score);
        Engine.Tweens.Kill(scoreText);
        if (addScoreTime > 0)
            ValueTweens.Run(scoreText, () => shownScore, Show, finalScore, addScoreTime);
        else
            Show(finalScore);
    }

    void Show(int score)
    {
        shownScore = score;
        scoreText.Value = $"{score}";
        scoreBar.AnchorMax = scoreBar.AnchorMax with { X = Math.Clamp((float)score / Math.Max(maxScore, 1), 0, 1) };
        scoreBar.Object.SetActive(score > 0);
    }
}
