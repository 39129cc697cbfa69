/*
 * Registers the advert, reward and bonus time panels, and answers the game's questions about
 * adverts. The factories run when their panel opens, whereas Stage calls AllowAdverts during
 * start-up, before the first template, so that the handler is there when a panel asks.
 */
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
        Add<AdvertPanel>(UILevel.Top, static () => new AdvertPanelData(AdvertCard.All[0], isRewarded: true));
        Add<GameRewardBgPanel>(
            UILevel.Default,
            static () => new RewardBgEventPanelData_Zanth { bgData_Zanth = ThemeFunc.instance.GetThemeData(ThemeType.Bg, "5") }
        );
        Add<CommonRemoveAdsPanel>(UILevel.Default, static () => new RemoveAdsData_Zanth { Money_Zanth = "$9.99" });
        Add<MainBonusTimeTipPanel>(
            UILevel.Default,
            static () =>
            {
                // The panel gets bare data, so the bonus time has to be made active in the model
                // first.
                Model<BonusTimeModel>().ActiveBonusTime();
                return new UIPanelData();
            }
        );
    }

    /// <summary>Stands in for the server: every advert may be shown, for twice the reward.</summary>
    public static void AllowAdverts()
    {
        var architecture = Tovak.Common.GameArchitecture.Interface;
        Platform.Instance.InitAds();
        // The answer repeats the stage and type of the question, so it fits whichever advert was
        // asked for; the permission and the multiple of 2 are fixed.
        architecture.RegisterEvent<AskServerCanShowAdEvent>(asked =>
            architecture.SendEvent(
                new AskServerCanShowAdEndEvent(
                    (ENUM_AD_LOCATION_Zanth)asked.adstage,
                    new()
                    {
                        adshow = new()
                        {
                            canShow = true,
                            adtype = asked.adtype,
                            rewardmultiple = 2,
                        },
                    }
                )
            )
        );
    }
}
