namespace Zanth.Common;

/// <summary>The contents of the gift box, all of which have already been granted.</summary>
public sealed class GarageGainRewardPanelData : UIPanelData
{
    public bool isHaveNoAdsReward,
        isLimitTimeNoAds;

    /// <summary>The duration of a timed no-adverts reward, in hours.</summary>
    public int limitTime = -1;
    public List<int> rewardDecorationList = [];
    public List<AwardPropInfo> rewardList = [];

    /// <summary>Whether the props fly to their counters when the panel closes.</summary>
    public bool isNeedFly = true;
}
