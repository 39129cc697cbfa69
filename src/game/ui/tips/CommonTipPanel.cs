namespace Zanth.Common;

/// <summary>Shows a toast, a short text that closes itself. A new toast replaces the current one.</summary>
public sealed class CommonTipPanel : UIPanel
{
    const float FadeIn = .2f,
        DefaultSeconds = 2,
        LettersReadPerSecond = 14;

    public CanvasGroup group = null!;
    public LocalizationText_Zanth text_tip = null!;

    Tween? end;

    public static void ShowTip(string key, UILevel level = UILevel.Default) =>
        UIKit.OpenPanel(UICfg.CommonTipPanel, level, uiData: new CommonTipData { TextID = key });

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        if (uiData is not CommonTipData { Text: var words, TextID: var key, DisplayTime: var time } tip || words == "" && key == "")
        {
            CloseSelf();
            return;
        }
        ((RectTransform)group.Transform).At = new(0, tip.AboveMiddle);
        text_tip.ChangeKey_Zanth(words == "" ? key : "");
        if (words != "")
            text_tip.Value = words;
        Engine.Tweens.Kill(group);
        group.FadeTo(1, FadeIn).From(0).Unscaled();
        end?.Kill();
        float reading = text_tip.LetterCount / LettersReadPerSecond;
        end = Engine.Tweens.Call(Math.Max(time > 0 ? time : DefaultSeconds, reading), CloseSelf, this, unscaled: true);
    }
}
