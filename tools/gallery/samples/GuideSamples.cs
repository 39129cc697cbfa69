/*
 * Registers the two guide panels; the card gets its text key after opening, the other one in its
 * data.
 */
using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;

namespace Pelvane.Gallery;

sealed class GuideSamples : SampleSet
{
    public GuideSamples()
    {
        Add<GuideCardPanel>(UILevel.Default, then: static panel => panel.RefreshDes("guidance3"));
        Add<GuidePanel>(UILevel.TruckGuideOrStory, static () => new GuidePanelData { desKey = "guide_001", clickAnywhere = true });
    }
}
