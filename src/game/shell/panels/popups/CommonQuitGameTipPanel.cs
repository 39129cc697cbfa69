using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth;
using Zanth.Common;

/// <summary>Asks whether the player really wants to quit the game.</summary>
public sealed class CommonQuitGameTipPanel : UIPanel, IBackKeyHandler
{
    /// <summary>The delay before quitting, which lets the panel's closing animation play.</summary>
    const float QuitDelaySeconds = .2f;

    enum Answer
    {
        Leave = 1,
        KeepPlaying,
        Close,
    }

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        new ExitPopUpWindowTAEvent().Track();
    }

    public void OnClickYes()
    {
        End(Answer.Leave);
        Engine.Tweens.Call(QuitDelaySeconds, Platform.Instance.Quit, unscaled: true);
    }

    public void OnClickKeepPlaying() => End(Answer.KeepPlaying);

    public void OnClickClose() => End(Answer.Close);

    public void OnBackKey() => OnClickClose();

    void End(Answer answer)
    {
        new ClickExitPopUpWindowTAEvent { clickexitpopupwindowtype = (int)answer }.Track();
        CloseSelf();
    }
}
