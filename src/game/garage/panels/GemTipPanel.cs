using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Localization;

namespace Garage.UI;

/// <summary>Explains gems. It cannot be closed in its first second, so that a double tap on the counter does not dismiss it.</summary>
public sealed class GemTipPanel : UIPanel, IBackKeyHandler
{
    const float LockSeconds = 1,
        NodeGapSeconds = .25f,
        GrowSeconds = .3f,
        SettleSeconds = .1f,
        Overshoot = 1.1f;

    /// <summary>The rows, which pop in one after another.</summary>
    public List<Transform> nodes = [];
    public Text textTip = null!;

    bool mCanClose;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        this.PauseGameClock();
        textTip.Value = Localization_Zanth.Format("Sapphires_tips3", GlobalFunc.instance.GetMaxGemCount());
        Engine.Tweens.Call(LockSeconds, () => mCanClose = true, this, unscaled: true);
        foreach (var (index, node) in nodes.Index())
        {
            node.LocalScale = Vector3.Zero;
            Engine
                .Tweens.Sequence(node)
                .AppendPause(index * NodeGapSeconds)
                .Append(node.ScaleTo(Overshoot, GrowSeconds))
                .Append(node.ScaleTo(1, SettleSeconds))
                .Unscaled();
        }
    }

    public void OnClickClose()
    {
        if (mCanClose)
            CloseSelf();
    }

    public void OnBackKey() => OnClickClose();
}
