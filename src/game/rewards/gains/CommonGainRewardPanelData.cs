using GameFramework.Runtime.Kits.UIKit;

namespace Zanth.Common;

public sealed class CommonGainRewardPanelData : UIPanelData
{
    /// <summary>What the player has got: it is given already.</summary>
    public List<AwardPropInfo> rewardList = [];

    /// <summary>On closing, everything flies to its counter.</summary>
    public bool isNeedFly = true;

    /// <summary>It comes in a box that the player opens.</summary>
    public bool isUseGiftBox;
}
