/*
 * Stays open for 1.8 seconds, then closes itself. The real work happens on closing: the theme
 * panel goes too, listeners are told to refresh, and the choice is tracked.
 */
namespace Zanth;

/// <summary>A loading screen that covers the table while a new theme is applied.</summary>
public sealed class ThemeLoadingPanel : UIPanel, ICanGetModel, ICanSendEvent
{
    const int LoadingMilliseconds = 1800;

    protected override void OnOpen(IUIData? uiData)
    {
        base.OnOpen(uiData);
        TimerManager.InstanceZanth.SetTimeout(_ => CloseSelf(), Object, LoadingMilliseconds);
    }

    protected override void OnClose()
    {
        base.OnClose();
        UIKit.ClosePanel(UICfg.ThemePanel);
        this.SendEvent(new RefreshThemeEvent());
        var chosen = this.GetModel<ThemeModel>().userThemeData;
        // Reports all three stored ids, even if the player changed only one.
        new ThemeSwitchSwitchTAEvent
        {
            themeID = chosen.curBgId,
            cardBackID = chosen.curCardBackId,
            cardFaceID = chosen.curCardFaceId,
        }.Track();
    }
}
