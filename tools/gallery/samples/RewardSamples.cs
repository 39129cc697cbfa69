/*
 * Shows rewards in two ways: one panel gets a list of five props in its data, while the other gets
 * no data and is fed once it is open.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class RewardSamples : SampleSet
{
    public RewardSamples()
    {
        Add<CommonGainRewardPanel>(
            UILevel.Default,
            static () =>
                new CommonGainRewardPanelData
                {
                    rewardList =
                    [
                        new(GamePropId.WrenchToken, 50),
                        new(GamePropId.Gem, 120),
                        new(GamePropId.NoAds, 86400),
                        new(GamePropId.Magic, 2),
                        new(GamePropId.RewardCoupons, 3),
                    ],
                    isUseGiftBox = true,
                }
        );
        // Calls the panel's change handler directly, so no prop count has to be changed here.
        Add<CommonReceivePropPanel>(UILevel.Top, null, static panel => panel.OnGamePropChangeEvent(new(GamePropId.Magic, 1, 3)));
    }
}
