/*
 * Copies advert counters, revenue and the no-ads purchase between the player's models and the
 * cloud copy. Write fills the copy; Apply overwrites the models without merging, so a lower count
 * in the copy wins too.
 */
using System.Globalization;

namespace Pelvane;

/// <summary>Saves the advert counters and whether the player has bought adverts off.</summary>
sealed class AdvertCloudSection : ICloudSaveSection, ICanGetModel
{
    HallStorageModel Storage => this.GetModel<HallStorageModel>();
    StatisticModel Statistics => this.GetModel<StatisticModel>();
    UserModel User => this.GetModel<UserModel>();

    public void Write(CloudCopy copy)
    {
        var data = copy.Data;
        data.IAdNum = Storage.interstitialAdPlayed.Value;
        data.RAdNum = Storage.rewardAdPlayed.Value;
        data.IAdShowCount = Statistics.totalShowInterstitialAdCount.Value;
        data.RAdShowCount = Statistics.totalShowRewardAdCount.Value;
        data.AdEarn = Statistics.totalAdRevenue.Value;
        data.HaveBuyNoAd = User.haveBuyNoAd.Value;
    }

    public void Apply(CloudCopy copy)
    {
        var data = copy.Data;
        Storage.interstitialAdPlayed.Value = data.IAdNum;
        Storage.rewardAdPlayed.Value = data.RAdNum;
        Statistics.totalShowInterstitialAdCount.Value = data.IAdShowCount;
        Statistics.totalShowRewardAdCount.Value = data.RAdShowCount;
        // The revenue is kept as text and parsing only tests it: "1.25" is stored unchanged, while
        // null or unreadable text becomes "0".
        Statistics.totalAdRevenue.Value = double.TryParse(data.AdEarn, CultureInfo.InvariantCulture, out _) ? data.AdEarn : "0";
        User.haveBuyNoAd.Value = data.HaveBuyNoAd;
        // The copy holds no such value, so it is derived from the purchase flag.
        Storage.adState.Value = !data.HaveBuyNoAd;
    }
}
