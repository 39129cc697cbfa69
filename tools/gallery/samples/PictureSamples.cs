/*
 * Opens two picture panels. The main one shows progress, so its data function moves the shared
 * controller forward before it returns the data.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class PictureSamples : SampleSet
{
    public PictureSamples()
    {
        Add<StripViewPanel>(UILevel.Default, static () => new StripViewPanelData());
        Add<StripMainPanel>(
            UILevel.Default,
            static () =>
            {
                var pictures = StripDataController.instance;
                // This ends once "2" needs no more levels, so it relies on each added pass
                // lowering that count.
                while (StripDataQuery.instance.GetStripLevelReachNeedLevelCountQuery("2") > 0)
                    pictures.StripPassLevelCountAdd();
                pictures.ClearStripRedPointCommand("1");
                pictures.CompleteStripLevelCommand();
                return new StripMainPanelData();
            }
        );
    }
}
