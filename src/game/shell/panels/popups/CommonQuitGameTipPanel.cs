using GameFramework.Runtime.Kits.UIKit;
using Race;
using Sdk.ThinkingAnalytics;
using Zanth;
using Zanth.Common;
using Zanth.Localization;

/// <summary>Asks whether the player really wants to quit the game. A timed deal and a race stand still meanwhile.</summary>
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

    public LocalizationText_Zanth text_des = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        this.PauseGameClock();
        var race = RaceSimulator.Instance;
        if (race != null)
        {
            race.Pause();
            Hold(race, race.Resume);
        }
        text_des.ChangeKey_Zanth(
            race != null ? "quit_race"
            : UIKit.IsOpen(UICfg.MainPanel) ? "quit_des"
            : "quit_saved"
        );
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
