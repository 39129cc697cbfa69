/*
 * Shows the offered background's picture and waits for the player to decline or watch an advert.
 * The advert controller gets ShowEnd_Zanth as its callback, which stores the unlock and the
 * choice, informs listeners and then closes the panel.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

public sealed class RewardBgEventPanelData_Zanth : UIPanelData
{
    /// <summary>
    /// Without a background the panel closes as soon as it opens, before it pauses the game clock.
    /// </summary>
    public ThemeData? bgData_Zanth;
}

/// <summary>Offers one table background for an advert. Nothing in the game opens it yet.</summary>
public sealed class GameRewardBgPanel : UIPanel, ICanSendEvent, IBackKeyHandler
{
    const int Decline = 0,
        Watch = 1;

    public RawImage sBg_Zanth = null!;
    public LoadImageHelper_Zanth LoadImageHelperZanth = null!;

    /// <summary>
    /// Set once in OnOpen and kept for the advert's callback, which reads the id from here.
    /// </summary>
    ThemeData background = null!;

    protected override void OnOpen(IUIData? uiData)
    {
        if (uiData is not RewardBgEventPanelData_Zanth { bgData_Zanth: { } offered })
        {
            CloseSelf();
            return;
        }
        background = offered;
        // An empty URL means a built-in picture, so the table itself serves as preview.
        if (background.iconUrl == "")
            sBg_Zanth.Texture = ThemeFunc.LoadTable(background.id, isWide: false)?.Texture;
        else
            LoadImageHelperZanth.LoadImageAction_Zanth(sBg_Zanth, background.iconUrl);
        this.PauseGameClock(startAfterwards: true);
    }

    public void OnClickBtn(int type)
    {
        if (type == Watch)
            GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.FlyBeeAdUnlockThemeBg, ShowEnd_Zanth);
        else if (type == Decline)
            CloseSelf();
    }

    public void OnBackKey() => CloseSelf();

    /// <summary>Unlocks and chooses the background, even if the panel has closed during the advert.</summary>
    void ShowEnd_Zanth()
    {
        ThemeDataController.instance.UnlockThemeBg(background.id);
        ThemeDataController.instance.SetCurTheme(ThemeType.Bg, background.id, playerSelfSetBg: true);
        // SetCurTheme sends no change event if this background was already chosen; these two
        // events go out in either case.
        this.SendEvent(new UnlockAdRewardThemeBgEvent(background.id));
        this.SendEvent(new RefreshBgEvent());
        if (this.IsAlive())
            CloseSelf();
    }
}
