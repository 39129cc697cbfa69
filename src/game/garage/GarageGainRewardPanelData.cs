using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

/// <summary>What lies in the box. All of it is given already.</summary>
public sealed class GarageGainRewardPanelData : UIPanelData
{
    public bool isHaveNoAdsReward,
        isLimitTimeNoAds;

    /// <summary>Hours without adverts.</summary>
    public int limitTime = -1;
    public List<int> rewardDecorationList = [];
    public List<AwardPropInfo> rewardList = [];

    /// <summary>On closing, the props fly to their counters.</summary>
    public bool isNeedFly = true;

    /// <summary>The name of the vehicle that has earned it, as players read it.</summary>
    public string truckName = "";
}
