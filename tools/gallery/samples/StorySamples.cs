/*
 * Opens the dialog and story panels. The story's lines are looked up by the same story and truck
 * ids that its panel data carries, so both places must change together.
 */
using Game.Table;
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class StorySamples : SampleSet
{
    public StorySamples()
    {
        Add<TruckDialogPanel>(
            UILevel.TruckGuideOrStory,
            static () =>
            {
                // The tables are initialized before the dialog's data is created.
                TableDataManager.Init();
                return new TruckDialogData();
            }
        );
        Add<StoryPanel>(
            UILevel.TruckGuideOrStory,
            static () =>
                new StoryPanelData
                {
                    truckId = 1,
                    storyId = "1_1",
                    Lines = StoryFunc.instance.GetStoryViewData("1_1", 1),
                }
        );
    }
}
