/*
 * Supplies the delegates that Init_Zanth hands to the adapter, and answers the stages of an advert
 * with events, server reports and the request's own callbacks. ShowAd stores the request by advert
 * type just before the adapter shows it. The handlers look it up by that type, so their reports
 * carry the location of the type's latest stored show.
 */
using System.Globalization;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

// This part turns the adapter's callbacks into the game's callbacks, events and reports.

partial class AdSdk_Zanth
{
    static AdSdkManager_Zanth Reports => AdSdkManager_Zanth.InstanceZanth;

    /// <summary>
    /// OnAdLoadFailed_Zanth and OnAdOpening_Zanth are not required members and stay null here.
    /// </summary>
    AdCallbackData_Zanth CreateCallbacks() =>
        new()
        {
            OnAdLoaded_Zanth = OnAdLoaded,
            OnAdShow_Zanth = OnAdShow,
            OnAdOpened_Zanth = OnAdOpened,
            OnAdShowFailed_Zanth = OnAdShowFailed,
            OnUserGetAdReward_Zanth = OnUserGetAdReward,
            OnAdClick_Zanth = type => this.SendEvent(new AdClickEvent_Zanth(type)),
            OnAdClosed_Zanth = OnAdClosed,
            OnAdRevenue_Zanth = OnAdRevenue,
        };

    /// <summary>
    /// Before a type's first stored show there is no request, so a banner falls back to
    /// DefaultShowBanner (216) and other types to DefaultLoadAd (200).
    /// </summary>
    ENUM_AD_LOCATION_Zanth LocationOf(ENUM_AD_TYPE_Zanth type) =>
        adTypeToShowDataMap_Zanth.GetValueOrDefault(type)?.AD_LocationZanth_Zanth
        ?? (type == ENUM_AD_TYPE_Zanth.Banner_Zanth ? ENUM_AD_LOCATION_Zanth.DefaultShowBanner : ENUM_AD_LOCATION_Zanth.DefaultLoadAd);

    /// <summary>
    /// Fits only steps after the request is stored; ShowAd reports its earlier steps with an
    /// explicit location.
    /// </summary>
    void Report(ENUM_AD_REPORT_TYPE_Zanth step, ENUM_AD_TYPE_Zanth type, string extra1 = "", string extra2 = "", string extra3 = "") =>
        Reports.OnReportAdEvent_Zanth(step, type, LocationOf(type), extra1, extra2, extra3);

    void OnAdLoaded(ENUM_AD_TYPE_Zanth type, AdInfo ad)
    {
        this.SendEvent(new AdLoadedEvent_Zanth(type, AdResult.Succeeded) { CreativeIdentifier = ad.CreativeId, AdSourceName = ad.Network });
        // A rewarded advert is logged under "reward_zanth_ad_response_id"; an empty creative id is
        // not logged.
        if (ad.CreativeId != "")
            FireBaseSDK.InstanceZanth.FirebaseAdsLog($"{type.ToString().ToLowerInvariant()}_ad_response_id", ad.CreativeId);
    }

    /// <summary>
    /// ShowAd also calls this directly for a banner, before the adapter is told to show it.
    /// </summary>
    void OnAdShow(ENUM_AD_TYPE_Zanth type)
    {
        this.SendEvent(new AdShowEvent_Zanth(type));
        Report(ENUM_AD_REPORT_TYPE_Zanth.AD_PLAY_SUCCESS_Zanth, type);
    }

    /// <summary>
    /// A screen may have blocked the banner since it was requested, so the count is checked again,
    /// and a blocked banner is hidden without a report.
    /// </summary>
    void OnAdOpened(ENUM_AD_TYPE_Zanth type)
    {
        if (blockBannerCount_Zanth > 0)
            HideBannerAd_Zanth();
        else
            Report(ENUM_AD_REPORT_TYPE_Zanth.AD_PLAY_SUCCESS_Zanth, type);
    }

    void OnAdShowFailed(ENUM_AD_TYPE_Zanth type, AdError error) =>
        Report(
            ENUM_AD_REPORT_TYPE_Zanth.AD_PLAY_FAILED_Zanth,
            type,
            nameof(ENUM_AD_PLAY_FAILED_CODE_Zanth.AD_SHOW_FAILED_Zanth),
            error.Code,
            error.Message
        );

    /// <summary>
    /// The location text is only logged; the report takes its location from the stored request.
    /// </summary>
    void OnUserGetAdReward(ENUM_AD_TYPE_Zanth type, string location)
    {
        Log.Info("klondike: report IncentiveRewardsTAEvent adScene " + location);
        adTypeToShowDataMap_Zanth.GetValueOrDefault(type)?.rewardAdGetRewardCall_Zanth?.Invoke();
        Report(ENUM_AD_REPORT_TYPE_Zanth.AD_DELIVER_REWARD, type);
    }

    void OnAdClosed(ENUM_AD_TYPE_Zanth type)
    {
        adTypeToShowDataMap_Zanth.GetValueOrDefault(type)?.interstitialAdCloseCall_Zanth?.Invoke();
        // Restarts the cool-down from closing, not from showing: an interstitial closed at game
        // time 100 cools until 130 with the default 30 seconds.
        SetCurTimeAsAdShowTime(type);
        this.SendEvent(new AdClosedEvent_Zanth(type, GetAdShowDuration(type), LocationOf(type)));
        Report(ENUM_AD_REPORT_TYPE_Zanth.AD_CLOSED, type);
    }

    void OnAdRevenue(ENUM_AD_TYPE_Zanth type, AdsName typeName, AdInfo ad)
    {
        this.SendEvent(new TryReportTaiChiTroasReportEvent_Zanth(ad.Revenue, ad.Precision));
        FireBaseSDK.InstanceZanth.FireBaseReport(
            "ad_impression",
            new()
            {
                ["ad_platform"] = "AppLovin",
                ["ad_source"] = ad.Network,
                ["ad_unit_name"] = ad.UnitId,
                ["ad_format"] = ad.Format,
                ["value"] = ad.Revenue,
                ["currency"] = AdInfo.Currency,
            }
        );
        // The invariant culture keeps a point as the decimal separator on every system, so 0.5
        // never becomes "0,5".
        string amount = ad.Revenue.ToString(CultureInfo.InvariantCulture);
        var record = new AdsRevenueConfig(ad.Network, amount, AdInfo.Currency, ad.Precision, ad.UnitId, $"{typeName}");
        Report(ENUM_AD_REPORT_TYPE_Zanth.AD_PLAY_EARN_Zanth, type, JsonUtils_Zanth.ToJson_Zanth(record));
        if (typeName == AdsName.Interstitial)
            this.SendEvent(new AddFirstInterstitialRevenueEvent_Zanth(ad.Revenue));
        this.SendEvent(new AdRevenueEvent_Zanth(type, ad.Revenue, ad.Network, LocationOf(type), ad.CreativeId));
    }
}
