/*
 * Builds one analytics event for each step of an advert and sends it through Track, which fills in
 * the fields that the steps share. The handlers of the mediation pass in the advert they were
 * given, while Show has none and relies on the one stored in the unit.
 */
namespace Sdk.Ad;

// This part tracks each step of an advert.

partial class MaxAdSdk
{
    static void TrackAdGet(AdUnit unit, AdInfo? ad, AdError? error = null) =>
        Track(new AdGetTAEvent { result = ResultOf(error), errorInfo = $"{error}" }, unit, ad);

    /// <summary>
    /// Must run before the next Load, which clears unit.Loaded and would leave the extra field
    /// empty.
    /// </summary>
    static void TrackReadyShowAd(AdUnit unit) => Track(new ReadyShowAdTAEvent(), unit, unit.Loaded);

    static void TrackAdOpen(AdUnit unit, AdInfo ad, AdError? error = null) =>
        Track(new AdOpenTAEvent { result = ResultOf(error), errorInfo = $"{error}" }, unit, ad);

    static void TrackAdClick(AdUnit unit, AdInfo ad) => Track(new AdClickTAEvent(), unit, ad);

    void TrackAdReward(AdInfo ad) => Track(new AdRewardTAEvent(), rewarded, ad);

    static void TrackAdClosed(AdUnit unit, AdInfo ad) =>
        Track(new AdClosedTAEvent { duration = AdSdk_Zanth.Instance.GetAdShowDuration(unit.Type) }, unit, ad);

    static void TrackAdRevenueInMainThread(AdUnit unit, AdInfo ad) => Track(new AdRevenueTAEvent { revenue = ad.Revenue }, unit, ad);

    static void TrackAdReviewCreativeId(AdUnit unit, AdInfo ad, string id) =>
        Track(new AdReviewCreativeIdGeneratedTAEvent { adReviewCreativeId = id }, unit, ad);

    static int ResultOf(AdError? error) => error == null ? AdResult.Succeeded : AdResult.Failed;

    static void Track(BaseAdTAEvent step, AdUnit unit, AdInfo? ad)
    {
        // Location is that of the latest show, so a load is tracked under the place where the
        // previous advert appeared.
        step.adScene = (int)unit.Location;
        step.adType = (int)unit.Type;
        step.extra = ad?.ToString() ?? "";
        step.Track();
    }
}
