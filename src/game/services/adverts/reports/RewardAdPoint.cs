using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>Reports that the offer of a rewarded advert has come onto the screen.</summary>
public sealed class RewardAdPoint : Component
{
    public ENUM_AD_LOCATION_Zanth ADLocationZanth;

    protected override void OnEnable() =>
        AdSdkManager_Zanth.InstanceZanth.OnReportAdEvent_Zanth(
            ENUM_AD_REPORT_TYPE_Zanth.AD_LOCATION_SHOW_Zanth,
            ENUM_AD_TYPE_Zanth.Reward_Zanth,
            ADLocationZanth
        );
}
