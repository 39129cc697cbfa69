using GameFramework.Runtime.Kits.UIKit;
using Zanth;
using Zanth.Common;
using Zanth.Game.Net;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Gallery;

sealed class AdvertSamples : SampleSet
{
    public AdvertSamples()
    {
        Add<AdvertPanel>(UILevel.Top, static () => new AdvertPanelData(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, static () => { }));
    }

    /// <summary>Stands in for the server: every advert may be shown, for twice the reward.</summary>
    public static void AllowAdverts()
    {
        var architecture = Tovak.Common.GameArchitecture.Interface;
        architecture.RegisterEvent<AskServerCanShowAdEvent>(asked =>
            architecture.SendEvent(
                new AskServerCanShowAdEndEvent(
                    (ENUM_AD_LOCATION_Zanth)asked.adstage,
                    new()
                    {
                        adshow = new() { canShow = true, rewardmultiple = 2 },
                    }
                )
            )
        );
    }
}
