using static Sdk.Ad.AdSdkDef_Zanth;

namespace Zanth;

/// <summary>The game's entry point for adverts. A feature names its location, and the server decides whether an advert is shown.</summary>
public sealed partial class GameAdController : MonoSingleton<GameAdController>, ICanSendEvent, ICanRegisterEvent, ICanGetModel
{
    /// <summary>The longest time that input is blocked while the server's response is awaited.</summary>
    const float MaxResponseSeconds = 3;

    /// <summary>The callbacks of the show requests that wait for the server's response.</summary>
    readonly Dictionary<ENUM_AD_LOCATION_Zanth, Action?> mWaitInvokeAdAction = [];

    /// <summary>The permissions that no advert has used yet. Refusals are not kept, because their reason passes.</summary>
    readonly Dictionary<ENUM_AD_LOCATION_Zanth, ServerAdShowData> mAdLocationToAdServerDataMap = [];
    readonly Dictionary<ENUM_AD_LOCATION_Zanth, ServerAdDataCallInfo> mdAdLocationToCheckShowCallMap = [];
    readonly List<(ENUM_AD_LOCATION_Zanth Location, ClickBlock Block)> clickBlocks = [];

    /// <summary>The server's last word on the banner.</summary>
    bool mCanShowBanner;

    static AdSdk_Zanth Ads => AdSdk_Zanth.Instance;
    UserModel User => this.GetModel<UserModel>();

    /// <summary>Whether the player is spared interstitials and the banner, for a time or for good.</summary>
    public bool HasNoAds => GamePropQuery.instance.IsTimePropEffectiveQuery(GamePropId.NoAds) || User.haveBuyNoAd.Value;

    /// <summary>Whether a full-screen advert is on the screen.</summary>
    public bool IsCovering => UIKit.IsInSight(UICfg.AdvertPanel, AdvertPanel.Level);

    /// <summary>
    /// Whether a full-screen advert is on the screen, or may still come because the question for it has not been answered. An answer comes
    /// within two seconds.
    /// </summary>
    public bool IsInterrupting =>
        IsCovering
        || UIKit.IsOpen(UICfg.CommonAdLoadingPanel)
        || mWaitInvokeAdAction.Keys.Any(static location => location != ENUM_AD_LOCATION_Zanth.DefaultShowBanner);

    protected override void OnCreate() => this.RegisterEvent<AskServerCanShowAdEndEvent>(OnAskServerCanShowAdEndEvent);

    /// <summary>Asks whether a location may offer a rewarded advert now, and what the reward is.</summary>
    public void CheckCanShowAdLocation(ENUM_AD_LOCATION_Zanth adLocation, ServerAdDataCallInfo info)
    {
        if (mAdLocationToAdServerDataMap.TryGetValue(adLocation, out var permission))
        {
            Answer(info, permission);
            return;
        }
        mdAdLocationToCheckShowCallMap[adLocation] = info;
        // Nobody has pressed anything for this question, so what is pressed meanwhile counts.
        GetAdServerData(ENUM_AD_TYPE_Zanth.Reward_Zanth, adLocation, keepsClick: true);
    }

    /// <param name="call">Called only when the player has earned the reward.</param>
    /// <param name="isCheckNoAdTip">Whether a player who has no-ads is first told why an advert comes all the same.</param>
    public void ShowRewardAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call, bool isCheckNoAdTip = true)
    {
        if (!isCheckNoAdTip || !CheckOpenNoAdTipPanel(() => ShowRewardAd(adLocation, call, isCheckNoAdTip: false)))
            ShowAd(ENUM_AD_TYPE_Zanth.Reward_Zanth, adLocation, call);
    }

    public void ShowInterstitialAd(ENUM_AD_LOCATION_Zanth adLocation, Action? call = null) =>
        ShowAd(ENUM_AD_TYPE_Zanth.Interstitial_Zanth, adLocation, call);

    /// <param name="call">The reward of a rewarded advert. Other types never call it.</param>
    public void ShowAd(ENUM_AD_TYPE_Zanth adType, ENUM_AD_LOCATION_Zanth adLocation, Action? call)
    {
        // Before the player's consent nothing could be shown, and only a player who has tapped for an advert waits for an answer.
        if (adType != ENUM_AD_TYPE_Zanth.Reward_Zanth && !Ads.IsSdkInit_Zanth())
            return;
        mWaitInvokeAdAction[adLocation] = call;
        if (mAdLocationToAdServerDataMap.TryGetValue(adLocation, out var permission))
            DealServerAdData(adLocation, permission);
        else
            GetAdServerData(adType, adLocation);
    }

    public bool CanShowBanner() => mCanShowBanner && !HasNoAds;

    /// <summary>Preloads an interstitial. After a failed load the adapter retries by itself.</summary>
    public void CheckLoadInterstitialAD()
    {
        const ENUM_AD_TYPE_Zanth Type = ENUM_AD_TYPE_Zanth.Interstitial_Zanth;
        bool isBusy = Ads.IsAdLoading(Type) || Ads.IsAdLoadFailed(Type) || Ads.IsAdLoaded(Type);
        if (Ads.IsSdkInit_Zanth() && !isBusy && User.userData.userSetData[SetType.Ad])
            Ads.CurAdSdkZanthZanth!.InterstitialAdLoad_Zanth();
    }

    public void CheckRefreshInterstitialAdCd() =>
        Ads.SetAdCd(ENUM_AD_TYPE_Zanth.Interstitial_Zanth, GlobalFunc.instance.GetInterstitialCd());

    bool CheckOpenNoAdTipPanel(Action watch)
    {
        if (!HasNoAds || !User.ShowAdTipPanelWithNoAd.Value || UIKit.OpenPanel(UICfg.NoAdTipPanel, UILevel.PopUI) is not NoAdTipPanel tip)
            return false;
        tip.WatchAdCall = watch;
        return true;
    }

    // ---- asking the server ----

    void GetAdServerData(ENUM_AD_TYPE_Zanth adType, ENUM_AD_LOCATION_Zanth adLocation, bool keepsClick = false)
    {
        // The banner covers nothing, so the player need not wait for it.
        if (adType != ENUM_AD_TYPE_Zanth.Banner_Zanth)
            clickBlocks.Add((adLocation, UIRoot.Instance.BlockClicks(this, MaxResponseSeconds, keepsClick)));
        var levels = this.GetModel<LevelModel>();
        var props = GamePropQuery.instance;
        this.SendEvent(
            new AskServerCanShowAdEvent
            {
                adtype = (int)adType,
                adstage = (int)adLocation,
                totaldeal = levels.totalLevels_Dollar.Value,
                newdealcount = this.GetModel<GameModel>().GetTotalNewDealCount(),
                isfirstdeal = levels.playLevels_Dollar,
                trucknum = TruckDataQuery.InstanceZanth.GetUnlockTruckCount(),
                level = PushMapDataQuery.instance.CurPushMapCompleteLevelCount(),
                blocklevel = BlockModel.OfPlayer.TotalLevelIndex.Value,
                hadwrench = props.Wrenches,
                hadgem = props.GetGamePropCountQuery(GamePropId.Gem),
                hadaditem = props.GetGamePropCountQuery(GamePropId.RewardCoupons),
            }
        );
    }

    void OnAskServerCanShowAdEndEvent(AskServerCanShowAdEndEvent e)
    {
        var location = e.adLocation;
        var answer = e.serverAdData.adshow;
        if (clickBlocks.FindIndex(waiting => waiting.Location == location) is >= 0 and var index)
        {
            clickBlocks[index].Block.Release();
            clickBlocks.RemoveAt(index);
        }
        if (answer.canShow)
            mAdLocationToAdServerDataMap[location] = answer;
        else
            mAdLocationToAdServerDataMap.Remove(location);

        if (mdAdLocationToCheckShowCallMap.Remove(location, out var question))
            Answer(question, answer);
        if (mWaitInvokeAdAction.ContainsKey(location))
            DealServerAdData(location, answer);
        if (location != ENUM_AD_LOCATION_Zanth.DefaultShowBanner)
            return;
        mCanShowBanner = answer.canShow;
        if (!mCanShowBanner)
            Ads.HideBannerAd_Zanth();
    }

    static void Answer(ServerAdDataCallInfo question, ServerAdShowData answer)
    {
        bool isReady = answer.adtype != (int)ENUM_AD_TYPE_Zanth.Reward_Zanth || Ads.IsAdLoaded(ENUM_AD_TYPE_Zanth.Reward_Zanth);
        if (question.callObj.IsAlive())
            question.resultCall(answer.canShow && isReady, answer.propreward, answer.rewardmultiple);
    }

    void DealServerAdData(ENUM_AD_LOCATION_Zanth location, ServerAdShowData answer)
    {
        mWaitInvokeAdAction.Remove(location, out var call);
        mAdLocationToAdServerDataMap.Remove(location);
        if (!answer.canShow)
        {
            // The player has tapped for this advert, and a button that does nothing looks broken.
            if (call != null)
                ShowNoAdvertTip();
            return;
        }
        switch ((ENUM_AD_TYPE_Zanth)answer.adtype)
        {
            case ENUM_AD_TYPE_Zanth.Reward_Zanth:
                RealShowRewardAd(location, call, replacesInterstitial: answer.adgarble == 1);
                break;
            case ENUM_AD_TYPE_Zanth.Banner_Zanth when !HasNoAds:
                mCanShowBanner = true;
                Ads.ShowAd(new(ENUM_AD_TYPE_Zanth.Banner_Zanth, location));
                break;
            case ENUM_AD_TYPE_Zanth.Interstitial_Zanth:
                CountInterstitialMissedOffline();
                if (!HasNoAds)
                    RealShowInterstitialAd(location);
                break;
        }
    }

    static void ShowNoAdvertTip() => CommonTipPanel.ShowTip("no_ads", UILevel.Toast);
}
