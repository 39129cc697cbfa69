using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth.Localization;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <param name="earned">Called when the player has seen it to its end, and not otherwise.</param>
public sealed class AdvertPanelData(ENUM_AD_LOCATION_Zanth place, Action earned) : UIPanelData
{
    public readonly ENUM_AD_LOCATION_Zanth place = place;
    public readonly Action earned = earned;
}

/// <summary>A short break in place of an advert. Whoever stays gets the gift.</summary>
public sealed class AdvertPanel : UIPanel, IBackKeyHandler
{
    /// <summary>In seconds.</summary>
    const float Length = 3;

    public Text countdown = null!;
    public Slider progress = null!;

    /// <summary>The break itself, and the question whether to leave it. One of them is shown.</summary>
    public SceneObject watching = null!,
        leaving = null!;

    AdvertPanelData data = null!;
    float seen;
    int shownSeconds;

    protected override void OnOpen(IUIData? uiData)
    {
        data = (AdvertPanelData)uiData!;
        this.PauseGameClock();
        OnClickStay();
        Tell(new ClickShowAdTAEvent());
    }

    protected override void OnClose()
    {
        base.OnClose();
        Tell(new AdClosedTAEvent { duration = (int)seen });
    }

    void Tell(BaseAdTAEvent what)
    {
        (what.adScene, what.adType) = ((int)data.place, (int)ENUM_AD_TYPE_Zanth.Reward_Zanth);
        what.Track();
    }

    protected override void OnUpdate()
    {
        if (State == PanelState.Closed || leaving.ActiveSelf)
            return;
        seen += Engine.Clock.UnscaledStep;
        progress.Value = seen / Length;
        int left = (int)MathF.Ceiling(Length - seen);
        if (left != shownSeconds)
            countdown.Value = Localization_Zanth.Format("ad_gift_in", shownSeconds = left);
        if (left > 0)
            return;
        CloseSelf();
        Tell(new AdRewardTAEvent());
        data.earned();
    }

    public void OnClickLeave() => Ask(true);

    public void OnClickStay() => Ask(false);

    public void OnBackKey() => Ask(!leaving.ActiveSelf);

    void Ask(bool whetherToLeave)
    {
        leaving.SetActive(whetherToLeave);
        watching.SetActive(!whetherToLeave);
    }
}
