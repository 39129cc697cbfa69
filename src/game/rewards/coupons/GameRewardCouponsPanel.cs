using GameFramework.Runtime.Kits.UIKit;

namespace Zanth;

/// <summary>Says what coupons do, point by point.</summary>
public sealed class GameRewardCouponsPanel : UIPanel, IBackKeyHandler
{
    const float Locked = 1,
        Grow = .3f,
        Settle = .1f;

    /// <summary>They pop in one after the other, all within this time.</summary>
    public Transform[] nodes = [];
    public float animationTime = 1;

    bool mCanClose;

    protected override void OnOpen(IUIData? uiData)
    {
        Engine.Tweens.Call(Locked, () => mCanClose = true, this, unscaled: true);
        StartRoutine(PlayAnimation());
    }

    public IEnumerator PlayAnimation()
    {
        foreach (var node in nodes)
            node.LocalScale = Vector3.Zero;
        foreach (var node in nodes)
        {
            node.ScaleTo(1.1f, Grow).Unscaled().OnComplete(() => node.ScaleTo(1, Settle).Unscaled());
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
