using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;
using Zanth.Localization;

namespace Zanth;

/// <summary>Explains invitations in steps that pop up one after the other.</summary>
public sealed class ShareFaqPanel : UIPanel
{
    const float LockedSeconds = 1,
        GrowSeconds = .3f,
        SettleSeconds = .1f,
        Overshoot = 1.1f;

    public List<Transform> nodes = [];
    public Text text_level = null!;

    /// <summary>The seconds over which the steps' starts are spread.</summary>
    public float animationTime = 1;

    bool mCanClose;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        int level = (UIKit.GetPanel(UICfg.ShareListPanel) as ShareListPanel)?.FriendTarget ?? GetShareTaskResult.DefaultTargetLevel;
        text_level.Value = Localization_Zanth.Format("share_faq_2", level);
        Engine.Tweens.Call(LockedSeconds, () => mCanClose = true, this, unscaled: true);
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
    }
}
