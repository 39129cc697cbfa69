namespace Zanth.Common;

public sealed class CommonGainRewardPanelData : UIPanelData
{
    /// <summary>The rewards to show, which have already been granted.</summary>
    public List<AwardPropInfo> rewardList = [];

    /// <summary>Whether the rewards fly to their counters when the panel closes.</summary>
    public bool isNeedFly = true;

    /// <summary>Whether the rewards come out of a gift box.</summary>
    public bool isUseGiftBox;
}
