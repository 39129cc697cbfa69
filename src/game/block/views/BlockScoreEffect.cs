namespace Zanth.Block;

/// <summary>Shows the score of a clear.</summary>
public sealed class BlockScoreEffect : Component, ICanRecycled
{
    const int PlusSprite = 10;
    const float RestSeconds = 1 / 6f;

    /// <summary>The score in sprite digits, and in plain ones.</summary>
    public Text scoreNumText = null!,
        normalScoreNumText = null!;

    /// <summary>Pops the score of a combo up and flies it to a world position.</summary>
    public void PlayAddScoreEffect(int scoreNum, Vector3 targetPosition)
    {
        scoreNumText.Value = SpriteAssetFontUtil.GetCurIntNumRichText(scoreNum, PlusSprite);
        PopUp(scoreNumText, seconds: .1f).Append(Transform.MoveTo(targetPosition, .1f)).Insert(.35f, Transform.ScaleTo(0, 1 / 15f));
    }

    public void PlayNormalAddScoreEffect(int scoreNum)
    {
        normalScoreNumText.Value = $"{scoreNum}";
        PopUp(normalScoreNumText, seconds: .2f);
    }

    Sequence PopUp(Text shown, float seconds)
    {
        scoreNumText.Object.SetActive(shown == scoreNumText);
        normalScoreNumText.Object.SetActive(shown == normalScoreNumText);
        Transform.LocalScale = Vector3.Zero;
        var sequence = Engine.Tweens.Sequence(this).Append(Transform.ScaleTo(1, seconds).Ease(Ease.OutBack)).AppendPause(RestSeconds);
        sequence.OnComplete(() => Object.SetActive(false));
        return sequence;
    }

    public void OnRecycled() => Engine.Tweens.Kill(this);
}
