/*
 * Turns the callbacks of the advert source into changes of the three ad units, tracked steps and
 * calls to the owner's callbacks. Once the source is up, the banner is created and the first
 * rewarded load begins. A rewarded advert or interstitial then runs in a circle: it is loaded,
 * displayed and hidden, and hiding it or failing to display it loads the next one, while a failed
 * load waits in RetryLater. Each handler finds its unit through UnitOf, so the source may only
 * pass the reward, interstitial and banner types.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

// This part hears the mediation.

partial class MaxAdSdk : IAdMediationListener, ICanSendEvent
{
    /// <summary>The wait before a retry doubles with each failure, up to 2 to this power in seconds.</summary>
    const int MaxRetryExponent = 6;

    void IAdMediationListener.OnInitialized()
    {
        Log.Info("MaxAdSdk.MaxAdsInit: success!");
        _isInitialized = true;
        // The banner does not start through Load, so its flag is set by hand here; OnLoaded or
        // OnLoadFailed clears it.
        banner.IsLoading = true;
        mediation.CreateBanner(banner.Id);
        RewardedAdLoad_Zanth();
    }

    void IAdMediationListener.OnLoaded(ENUM_AD_TYPE_Zanth type, AdInfo ad)
    {
        var unit = UnitOf(type)!;
        unit.IsLoading = false;
        unit.RetryAttempt = 0;
        unit.Loaded = ad;
        TrackAdGet(unit, ad);
        AdCallbackDataZanth.OnAdLoaded_Zanth(type, ad);
        // A wish to hide the banner that came too early is carried out now. Loaded must be set
        // before this, because BannerAdDestroy_Zanth would otherwise only note the wish again.
        if (unit == banner && needDestoryBannerAd)
            BannerAdDestroy_Zanth();
    }

    void IAdMediationListener.OnLoadFailed(ENUM_AD_TYPE_Zanth type, AdError error)
    {
        var unit = UnitOf(type)!;
        unit.IsLoading = false;
        // The banner needs no retry, because it refreshes itself.
        if (unit != banner)
            RetryLater(unit, error);
        TrackAdGet(unit, ad: null, error);
        AdCallbackDataZanth.OnAdLoadFailed_Zanth?.Invoke(type, error);
    }

    void RetryLater(AdUnit unit, AdError error)
    {
        int attempt = ++unit.RetryAttempt;
        string handler = unit == rewarded ? "HandleRewardedAdFailedToLoad" : "OnInterstitialAdFailedToLoad";
        Log.Info($"{LOGTag}.{handler}: error code = {error.Code}, error message = {error.Message}, attempt count = {attempt}");
        unit.Retry?.Kill();
        // Attempts 1, 2 and 3 wait 2, 4 and 8 seconds, and from the sixth on the wait stays at 64.
        // Killing the old tween leaves one pending retry per unit.
        unit.Retry = Engine.Tweens.Call(1 << Math.Min(attempt, MaxRetryExponent), () => Load(unit), unscaled: true);
        // Only the first failure in a row sends the event. OnLoaded sets the count back to 0, so a
        // failure after a success is announced again.
        if (attempt == 1)
            this.SendEvent(new AdLoadedEvent_Zanth(unit.Type, AdResult.Failed) { ErrorCode = error.Code, ErrorMessage = error.Message });
    }

    void IAdMediationListener.OnDisplayed(ENUM_AD_TYPE_Zanth type, AdInfo ad)
    {
        var unit = UnitOf(type)!;
        TrackAdOpen(unit, ad);
        if (unit == rewarded)
            AdCallbackDataZanth.OnAdOpening_Zanth?.Invoke(type);
        else if (unit == banner)
            AdCallbackDataZanth.OnAdOpened_Zanth(type);
    }

    void IAdMediationListener.OnDisplayFailed(ENUM_AD_TYPE_Zanth type, AdInfo ad, AdError error)
    {
        var unit = UnitOf(type)!;
        Log.Info($"{LOGTag}: the {unit.Name} ad failed to display: {error}");
        Load(unit);
        // Load has cleared unit.Loaded by now, so the failed advert is tracked from the argument.
        TrackAdOpen(unit, ad, error);
        AdCallbackDataZanth.OnAdShowFailed_Zanth(type, error);
    }

    void IAdMediationListener.OnHidden(ENUM_AD_TYPE_Zanth type, AdInfo ad)
    {
        var unit = UnitOf(type)!;
        if (unit != banner)
            Load(unit);
        TrackAdClosed(unit, ad);
        AdCallbackDataZanth.OnAdClosed_Zanth(type);
    }

    void IAdMediationListener.OnRewardReceived(AdInfo ad)
    {
        TrackAdReward(ad);
        AdCallbackDataZanth.OnUserGetAdReward_Zanth(rewarded.Type, $"{(int)rewarded.Location}");
    }

    void IAdMediationListener.OnClicked(ENUM_AD_TYPE_Zanth type, AdInfo ad)
    {
        TrackAdClick(UnitOf(type)!, ad);
        AdCallbackDataZanth.OnAdClick_Zanth(type);
    }

    void IAdMediationListener.OnReviewCreativeIdGenerated(ENUM_AD_TYPE_Zanth type, AdInfo ad, string id) =>
        TrackAdReviewCreativeId(UnitOf(type)!, ad, id);

    void IAdMediationListener.OnRevenuePaid(ENUM_AD_TYPE_Zanth type, AdInfo ad)
    {
        // A negative revenue is unknown and goes nowhere. A revenue of 0 skips attribution but is
        // still tracked and passed on.
        if (ad.Revenue < 0)
            return;
        var unit = UnitOf(type)!;
        if (ad.Revenue > 0)
            Platform.Instance.Attribution.TrackAdRevenue(
                "applovin_max_sdk",
                new(ad.Revenue, AdInfo.Currency),
                ad.Network,
                ad.UnitId,
                placement: $"{(int)unit.Location}"
            );
        TrackAdRevenueInMainThread(unit, ad);
        AdCallbackDataZanth.OnAdRevenue_Zanth(type, unit.Name, ad);
    }
}
