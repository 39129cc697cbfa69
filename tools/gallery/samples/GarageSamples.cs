/*
 * Registers the garage's reward, dice and decoration choice panels with fixed amounts, so that
 * they can be opened without playing for them.
 */
using GameFramework.Runtime.Kits.UIKit;
using Garage.UI;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class GarageSamples : SampleSet
{
    public GarageSamples()
    {
        // Decoration ids are made of point and option, as in GarageSheets: 401 is option 1 at
        // point 4, and 804 is option 4 at point 8.
        Add<GarageGainRewardPanel>(
            UILevel.Default,
            static () =>
                new GarageGainRewardPanelData
                {
                    rewardDecorationList = [401, 804],
                    rewardList = [new(GamePropId.Gem, 60), new(GamePropId.WrenchToken, 25), new(GamePropId.Magic, 2)],
                }
        );
        Add<GarageDiceTipPanel>(
            UILevel.TruckHallMenu,
            static () =>
                new GarageDiceTipPanelData
                {
                    wrench = 100,
                    minGem = 20,
                    maxGem = 120,
                }
        );
        Add<DecorationMultiSelectOnePanel>(UILevel.Truck, static () => new DecorationMultiSelectOnePanelData { pointId = 4 });
        Add<GarageDicePanel>(
            UILevel.TruckHallMenu,
            static () =>
            {
                // The panel's data carries no token count, so the player's own count is set before
                // it opens.
                GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 740);
                return new GarageDicePanelData();
            }
        );
    }
}
