using GameFramework.Runtime.Kits.UIKit;
using Zanth;

namespace Race.UI;

/// <summary>The rules of racing, which pop in one after the other.</summary>
public sealed class RaceTipsPanel : UIPanel, IBackKeyHandler
{
    const float UnclosableSeconds = 1;
    const float Overshoot = 1.1f,
        GrowSeconds = .3f,
        SettleSeconds = .1f;

    public List<Transform> nodes = [];

    /// <summary>The entries start their animation within this many seconds.</summary>
    public float animationTime = 1;

    bool mCanClose;

    protected override void OnOpen(IUIData? uiData)
    {
        Engine.Tweens.Call(UnclosableSeconds, () => mCanClose = true, this, unscaled: true);
        StartRoutine(PopIn());
    }

    IEnumerator PopIn()
    {
        foreach (var node in nodes)
            node.LocalScale = Vector3.Zero;
        foreach (var node in nodes)
        {
            node.ScaleTo(Overshoot, GrowSeconds).OnComplete(() => node.ScaleTo(1, SettleSeconds));
            yield return Wait.Seconds(animationTime / nodes.Count);
        }
    }

    public void OnClickClose()
    {
        if (!mCanClose)
            return;
        mCanClose = false;
        CloseSelf();
        RaceHallManager.Instance.TrackGuideStep(buttonType: 7);
    }

    public void OnBackKey() => OnClickClose();
}
