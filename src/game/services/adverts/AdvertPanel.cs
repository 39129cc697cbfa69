using GameFramework.Runtime.Kits.UIKit;
using Sdk.ThinkingAnalytics;
using Zanth.Localization;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <param name="earned">Called only when the player has watched to the end.</param>
public sealed class AdvertPanelData(ENUM_AD_LOCATION_Zanth place, Action earned) : UIPanelData
{
    public readonly ENUM_AD_LOCATION_Zanth place = place;
    public readonly Action earned = earned;
}

/// <summary>A short countdown that stands in for a rewarded advert. The player earns the reward by waiting until it ends.</summary>
public sealed class AdvertPanel : UIPanel, IBackKeyHandler
{
    const float LengthSeconds = 3;

    public Text countdown = null!;
    public Slider progress = null!;

    /// <summary>The countdown page and the page that asks whether to leave. One of them is shown at a time.</summary>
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
        TrackEvent(new ClickShowAdTAEvent());
    }

    protected override void OnClose()
    {
        base.OnClose();
        TrackEvent(new AdClosedTAEvent { duration = (int)seen });
    }

    void TrackEvent(BaseAdTAEvent what)
    {
        what.adScene = (int)data.place;
        what.adType = (int)ENUM_AD_TYPE_Zanth.Reward_Zanth;
        what.Track();
    }

    protected override void OnUpdate()
    {
        if (State == PanelState.Closed || leaving.ActiveSelf)
            return;
        seen += Engine.Clock.UnscaledStep;
        progress.Value = seen / LengthSeconds;
        int left = (int)MathF.Ceiling(LengthSeconds - seen);
        if (left != shownSeconds)
            countdown.Value = Localization_Zanth.Format("ad_gift_in", shownSeconds = left);
        if (left > 0)
            return;
        CloseSelf();
        TrackEvent(new AdRewardTAEvent());
        data.earned();
    }

    public void OnClickLeave() => ShowLeaveQuestion(true);

    public void OnClickStay() => ShowLeaveQuestion(false);

    public void OnBackKey() => ShowLeaveQuestion(!leaving.ActiveSelf);

    void ShowLeaveQuestion(bool show)
    {
        leaving.SetActive(show);
        watching.SetActive(!show);
    }
}
