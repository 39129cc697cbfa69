using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The game's entry point for adverts. Only rewarded adverts exist, and the server decides when one may be shown.</summary>
public sealed partial class GameAdController : MonoSingleton<GameAdController>, ICanSendEvent, ICanRegisterEvent, ICanGetModel
{
    /// <summary>The longest time that input is blocked while the server's response is awaited.</summary>
    const float MaxResponseSeconds = 3;

    /// <summary>The server's permissions, cached by location until their advert is requested.</summary>
    readonly Dictionary<ENUM_AD_LOCATION_Zanth, ServerAdShowData> allowed = [];

    /// <summary>The callbacks that wait for the server's response, by location.</summary>
    readonly Dictionary<ENUM_AD_LOCATION_Zanth, Action<ServerAdShowData>> pendingCallbacks = [];
    ClickBlock? block;

    protected override void OnCreate() => this.RegisterEvent<AskServerCanShowAdEndEvent>(OnAskServerCanShowAdEndEvent);

    /// <summary>Asks whether a location may offer an advert now, and what the reward is.</summary>
    public void CheckCanShowAdLocation(ENUM_AD_LOCATION_Zanth adLocation, ServerAdDataCallInfo info) =>
        RequestPermission(
            adLocation,
            answer =>
            {
                if (info.callObj.IsAlive())
                    info.resultCall(answer.canShow, answer.propreward, answer.rewardmultiple);
            }
        );

    /// <param name="call">Called only when the player has earned the reward.</param>
    public void ShowRewardAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call) =>
        RequestPermission(
            adLocation,
            answer =>
            {
                allowed.Remove(adLocation);
                if (answer.canShow)
                    UIKit.OpenPanel(UICfg.AdvertPanel, UILevel.Top, uiData: new AdvertPanelData(adLocation, () => Reward(call)));
                else
                    CommonTipPanel.ShowTip("no_ads");
            }
        );

    void Reward(Action? call)
    {
        this.GetModel<StatisticModel>().totalWatchRewardAdCount.Value++;
        this.GetModel<HallStorageModel>().rewardAdPlayed.Value++;
        call?.Invoke();
    }

    // ---- asking the server ----

    void RequestPermission(ENUM_AD_LOCATION_Zanth place, Action<ServerAdShowData> then)
    {
        if (allowed.TryGetValue(place, out var known))
        {
            then(known);
            return;
        }
        bool isUnderWay = pendingCallbacks.TryGetValue(place, out var others);
        pendingCallbacks[place] = others + then;
        if (isUnderWay)
            return;

        block ??= UIRoot.Instance.BlockClicks(this, MaxResponseSeconds);
        var levels = this.GetModel<LevelModel>();
        var props = GamePropQuery.instance;
        this.SendEvent(
            new AskServerCanShowAdEvent
            {
                adtype = (int)ENUM_AD_TYPE_Zanth.Reward_Zanth,
                adstage = (int)place,
                totaldeal = levels.totalLevels_Dollar.Value,
                newdealcount = this.GetModel<GameModel>().GetTotalNewDealCount(),
                isfirstdeal = levels.playLevels_Dollar,
                level = PushMapDataQuery.instance.CurPushMapCompleteLevelCount(),
                blocklevel = Block.BlockController.instance.GetCurLevelIndex() - 1,
                hadwrench = props.Wrenches,
                hadgem = props.GetGamePropCountQuery(GamePropId.Gem),
                hadaditem = props.GetGamePropCountQuery(GamePropId.RewardCoupons),
            }
        );
    }

    void OnAskServerCanShowAdEndEvent(AskServerCanShowAdEndEvent e)
    {
        if (!pendingCallbacks.Remove(e.adLocation, out var waiting))
            return;
        if (pendingCallbacks.Count == 0)
        {
            block?.Release();
            block = null;
        }
        var answer = e.serverAdData.adshow;
        if (answer.canShow)
            allowed[e.adLocation] = answer;
        waiting(answer);
    }

    // ---- interstitials and banners, which desktops do not show ----

    public void ShowInterstitialAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call = null) { }

    public void ShowAd(ENUM_AD_TYPE_Zanth adType, ENUM_AD_LOCATION_Zanth adLocation, Action? call) { }

    public void CheckLoadInterstitialAD() { }

    public bool CanShowBanner() => false;
}
