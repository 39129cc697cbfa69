namespace Zanth;

/// <summary>
/// A panel that explains something point by point. It cannot be closed in its first second, so that a double tap on the button that opened
/// it does not dismiss it.
/// </summary>
public abstract class ExplanationPanel : UIPanel, IBackKeyHandler
{
    const float LockSeconds = 1,
        Overshoot = 1.1f,
        GrowSeconds = .3f,
        SettleSeconds = .1f;

    /// <summary>The points, which pop in one after the other. Their starts are spread over <see cref="animationTime"/> seconds.</summary>
    public List<Transform> nodes = [];
    public float animationTime = 1;

    bool mCanClose;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        Engine.Tweens.Call(LockSeconds, () => mCanClose = true, this, unscaled: true);
        StartRoutine(PlayAnimation());
    }

    public IEnumerator PlayAnimation()
    {
        foreach (var node in nodes)
            node.LocalScale = Vector3.Zero;
        foreach (var node in nodes)
        {
            node.ScaleTo(Overshoot, GrowSeconds).Unscaled().OnComplete(() => node.ScaleTo(1, SettleSeconds).Unscaled());
            yield return Wait.RealSeconds(animationTime / nodes.Count);
        }
    }

    public void OnClickClose()
    {
        if (!mCanClose)
            return;
        mCanClose = false;
        CloseSelf();
        OnDismissed();
    }

    public void OnBackKey() => OnClickClose();

    /// <summary>Called when the player has closed the panel.</summary>
    protected virtual void OnDismissed() { }
}
