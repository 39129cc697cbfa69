using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class GarageSamples : SampleSet
{
    public GarageSamples()
    {
        Add<GarageGainRewardPanel>(
            UILevel.Default,
            static () =>
                new GarageGainRewardPanelData
                {
                    rewardDecorationList = [401, 804],
                    rewardList = [new(GamePropId.Gem, 60), new(GamePropId.WrenchToken, 25), new(GamePropId.Magic, 2)],
                    truckName = "Juniper",
                }
        );
    }
}
