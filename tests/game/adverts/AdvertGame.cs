using static Pelvane.Tests.RunningGame;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

/// <summary>The player's moves around adverts, for tests that play the whole game.</summary>
static class AdvertGame
{
    public const string Wand = "MainPanel/btn_magic",
        Banner = "AdvertBanner/strip";

    public static bool IsBannerVisible => Shows(Banner) && Find(Banner + "/card").Get<CanvasGroup>()!.Alpha > 0;

    /// <summary>
    /// Gives the player a level with interstitials, a mode for them to tell about, and nothing that would stand in for a rewarded advert.
    /// </summary>
    public static void Prepare(int level = 30)
    {
        Model<StripModel>().GetCurStripUserData().stripLevelCount = StripFunc.instance.limitLevel;
        GarageGame.Reach(level);
        Model<LevelModel>().newDealCount.Value = 50;
        GarageGame.Hold(GamePropId.Magic, 0);
        GarageGame.Hold(GamePropId.RewardCoupons, 0);
    }

    public static FeatureGame AtTable(int level = 30)
    {
        var game = new FeatureGame(() => Prepare(level));
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        return game;
    }

    extension(FeatureGame game)
    {
        /// <summary>The locations of the reports of one step, in their order.</summary>
        public List<ENUM_AD_LOCATION_Zanth> Reported(ENUM_AD_REPORT_TYPE_Zanth step) =>
            [
                .. game
                    .Network.Sent("/adshow/report")
                    .Where(report => report.Fields["type"] == $"{(int)step}")
                    .Select(static report => (ENUM_AD_LOCATION_Zanth)int.Parse(report.Fields["adlocation"]!)),
            ];

        public void PassQuietTime() => game.AdvanceServerClock(TimeSpan.FromMinutes(5));

        public void DealFromMenu(string button = "btn_newDeal")
        {
            game.Tap("MainPanel/btn_play");
            // A level with a task has no other deal to choose from.
            game.Tap(PushMapDataQuery.instance.HasOnlyThisDeal() ? "CommonQuestionTipPanel/btn_yes" : $"MainSelectDealPanel/{button}");
        }

        /// <summary>Waits for an interstitial, leaves it by its button, and checks where the server was told that it appeared.</summary>
        public void SkipInterstitial(ENUM_AD_LOCATION_Zanth location)
        {
            game.Tap("AdvertPanel/skip");
            game.RunUntilGone("AdvertPanel");
            game.Run(.3f);
            Assert.Equal(location, game.Reported(ENUM_AD_REPORT_TYPE_Zanth.AD_CLOSED)[^1]);
            game.PassQuietTime();
        }

        /// <summary>Waits for a rewarded advert, watches it to its end, and checks where the server was told that it paid.</summary>
        public void WatchRewarded(ENUM_AD_LOCATION_Zanth location)
        {
            int before = Model<HallStorageModel>().rewardAdPlayed.Value;
            game.RunUntilShown("AdvertPanel/watching");
            game.RunUntilGone("AdvertPanel");
            game.Run(.3f);
            Assert.Equal(before + 1, Model<HallStorageModel>().rewardAdPlayed.Value);
            Assert.Equal(location, game.Reported(ENUM_AD_REPORT_TYPE_Zanth.AD_DELIVER_REWARD)[^1]);
            game.PassQuietTime();
        }
    }
}
