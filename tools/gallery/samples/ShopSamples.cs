/*
 * Opens the pay sheet for one wrench pack at 9.99 euros, with price and balance in its data.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class ShopSamples : SampleSet
{
    public ShopSamples()
    {
        Add<PaySheetPanel>(
            UILevel.Forward,
            static () => new PaySheetData(new(ProductId.WRENCH_PACK_999, 9.99m, "€", "EUR"), balance: 12, perDay: 1)
        );
    }
}
