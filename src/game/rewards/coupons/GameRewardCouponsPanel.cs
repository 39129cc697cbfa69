using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>Explains what coupons do, point by point.</summary>
public sealed class GameRewardCouponsPanel : UIPanel, IBackKeyHandler
{
    const float LockedSeconds = 1,
        GrowSeconds = .3f,
        SettleSeconds = .1f;

    /// <summary>The points of the explanation. They pop in one after the other, within <see cref="animationTime"/> seconds.</summary>
    public Transform[] nodes = [];
    public float animationTime = 1;

    bool mCanClose;

    protected override void OnOpen(IUIData? uiData)
    {
        Engine.Tweens.Call(LockedSeconds, () => mCanClose = true, this, unscaled: true);
        StartRoutine(PlayAnimation());
    }

    public IEnumerator PlayAnimation()
    {
        foreach (var node in nodes)
            node.LocalScale = Vector3.Zero;
        foreach (var node in nodes)
        {
            node.ScaleTo(1.1f, GrowSeconds).Unscaled().OnComplete(() => node.ScaleTo(1, SettleSeconds).Unscaled());
            yield return Wait.RealSeconds(animationTime / nodes.Length);
        }
    }

    public void OnClickClose()
    {
        if (!mCanClose)
            return;
        mCanClose = false;
        CloseSelf();
    }

    public void OnBackKey() => OnClickClose();
}
