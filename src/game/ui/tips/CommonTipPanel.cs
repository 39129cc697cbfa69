/*
 * Opening sets the text, fades it in and works out how long it stays. CloseWhenRead then starts
 * the closing timer, and a pause or resume of the application starts it over with the full time.
 */
namespace Zanth.Common;

/// <summary>Shows a toast, a short text that closes itself. A new toast replaces the current one.</summary>
public sealed class CommonTipPanel : UIPanel
{
    const float FadeIn = .2f,
        DefaultSeconds = 2,
        LettersReadPerSecond = 14;

    public CanvasGroup group = null!;
    public LocalizationText_Zanth text_tip = null!;

    float seconds;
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
        // A finished text wins over a key when both are given.
        text_tip.ChangeKey_Zanth(words == "" ? key : "");
        if (words != "")
            text_tip.Value = words;
        Engine.Tweens.Kill(group);
        group.FadeTo(1, FadeIn).From(0).Unscaled();
        // Needs the text set above: 42 letters take 42 / 14 = 3 seconds, which beats a display
        // time of 2.
        seconds = Math.Max(time > 0 ? time : DefaultSeconds, text_tip.LetterCount / LettersReadPerSecond);
        CloseWhenRead();
    }

    /// <summary>A minimised window keeps the text until somebody sees it.</summary>
    void CloseWhenRead()
    {
        // Without this, an earlier timer would close the toast too soon.
        end?.Kill();
        if (Engine.Input.IsWindowVisible)
            end = Engine.Tweens.Call(seconds, CloseSelf, this, unscaled: true);
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (State != PanelState.Closed)
            CloseWhenRead();
    }
}
