namespace Zanth;

/// <summary>Pops up the wrench multiplier's icon and lets it jump onto the amount that it multiplies.</summary>
public sealed class GameBuffAddEffectPanel : UIPanel
{
    const float JumpHeight = 75;

    public Transform buffNodeTrans = null!;

    public void SetBuffNodeActive(bool isActive) => buffNodeTrans.Object.SetActive(isActive);

    public void SetBuffNodePos(Vector3 position) => buffNodeTrans.Position = position;

    /// <param name="callback">Runs when the icon lands. The panel then closes.</param>
    public void PlayBuffNodeAppearAni(Vector3 targetPos, Action? callback)
    {
        SetBuffNodeActive(true);
        buffNodeTrans.LocalScale = Vector3.Zero;
        Engine
            .Tweens.Sequence(buffNodeTrans)
            .Append(buffNodeTrans.ScaleTo(1, seconds: .2f).Ease(Ease.OutBack))
            .AppendPause(seconds: .5f)
            .Append(buffNodeTrans.ScaleTo(new Vector3(1.1f, .8f, 1), seconds: .1f))
            .Append(buffNodeTrans.JumpTo(targetPos, JumpHeight, jumps: 1, seconds: .2f))
            .AppendCall(() => callback?.Invoke())
            .Append(buffNodeTrans.ScaleTo(.5f, seconds: .2f))
            .OnComplete(CloseSelf)
            .Unscaled();
    }
}
