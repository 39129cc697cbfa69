/*
 * Registers the gift chain and buff panels; the chain is written into the cargo controllers, since
 * its panel gets only bare data.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Cargo;

namespace Pelvane.Gallery;

sealed class GiftChainSamples : SampleSet
{
    public GiftChainSamples()
    {
        Add<CargoPackPanel>(UILevel.Default, FillChain);
        Add<GameBuffAddEffectPanel>(UILevel.Default, then: static panel => panel.SetBuffNodeActive(true));
    }

    static IUIData FillChain()
    {
        List<CargoServerPropData>[] awards =
        [
            [new(1001, 10)],
            [new(1003, 20), new(1002, 1)],
            [new(1001, 120), new(1003, 80), new(1004, 3)],
            [new(1004, 1)],
            [new(1001, 20), new(1003, 15)],
            [new(2001, 3600)],
        ];
        // 28 hours and 10 minutes in seconds, which is 101,400.
        CargoController.Instance.cargoModel.remainTime = 28 * 3600 + 600;
        // Items from an earlier opening are cleared first, so that they do not mix with the new
        // ones.
        CargoModelController.Instance.ClearCargoItemData();
        // The index becomes both order and pos, so the array's order is the chain's, from 0 to 5.
        foreach (var (index, award) in awards.Index())
            CargoModelController.Instance.AddCargoItemData(
                new()
                {
                    order = index,
                    pos = index,
                    cargoType = CargoType.free,
                    propDict = CargoItemData.PropsOf(award),
                }
            );
        return new UIPanelData();
    }
}
