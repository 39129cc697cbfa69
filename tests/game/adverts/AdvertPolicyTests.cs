/*
 * Checks when adverts are allowed, held back or removed, and what then becomes of the banner, the
 * rewards and the offers to buy. The tests play the running game with the moves of AdvertGame and
 * set the conditions by answering or disturbing the game's requests, or by writing to the shared
 * models. The results are read from the visible panels, the counts of adverts and
 * Engine.Screen.Footer, the height kept free for the banner. An answer or a model value has to be
 * in place before the press that depends on it.
 */
using static Pelvane.Tests.AdvertGame;
using static Pelvane.Tests.RunningGame;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

public class AdvertPolicyTests
{
    /// <summary>
    /// The request by which the game asks whether an advert may be shown. Tests refuse, spoil, hold
    /// or drop it to steer that decision.
    /// </summary>
    const string Permission = "/v2/client/getadshowv2";

    /// <summary>
    /// Read anew at each use, since a wand that has been paid for raises it by one.
    /// </summary>
    static int WandsUsed => Model<GameModel>().gameSingleLevelStatisticData.magicWandCount;

    /// <summary>
    /// The amount of this prop is a time in seconds, so 3600 gives one hour without adverts.
    /// </summary>
    static void GrantNoAds(int seconds) =>
        GamePropController.instance.IncreasePropCountCommand(GamePropId.NoAds, PropSource.outputWin, seconds, isWithEvent: false);

    [Fact]
    public void A_rewarded_advert_waits_while_it_asks_and_pays_nothing_when_it_is_left()
    {
        using var game = AtTable();
        game.TapStock();
        game.Tap(Wand);
        game.Tap("AdvertPanel/close");
        // The question whether to leave is open now. The deal's clock must show the same value six
        // seconds later, so the player loses no time to the advert.
        int seconds = Model<GameModel>().gameDurationTime;
        game.Run(6);
        Assert.Equal(seconds, Model<GameModel>().gameDurationTime);
        game.Tap("AdvertPanel/leave");
        game.Run(2);
        Assert.Equal((0, 0), (WandsUsed, Model<HallStorageModel>().rewardAdPlayed.Value));
        Assert.Empty(game.Reported(ENUM_AD_REPORT_TYPE_Zanth.AD_DELIVER_REWARD));
        Assert.True(GameDataRecordController.Instance.IsCountingGameDuration());

        game.Tap(Wand);
        game.RunUntilReady("AdvertPanel/close");
        // Escape must act like the close button and ask the question, so that the player can still
        // decide to stay.
        game.Escape();
        game.Tap("AdvertPanel/stay");
        game.WatchRewarded(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds);
        game.RunUntilTableIsReady();
        Assert.Equal(1, WandsUsed);
        var report = game.Network.Sent("/adshow/report")[^1].Fields;
        // The advert that was left early counts too. This is therefore the second of its type and
        // the second at its location, although only one has paid.
        Assert.Equal(("2", "2"), (report["typecount"], report["locationcount"]));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Whatever_keeps_a_rewarded_advert_away_shows_the_tip_and_frees_the_screen()
    {
        using var game = AtTable();
        // Four ways to get no advert: a refusal, an answer that cannot be read, an answer that
        // does not come, and no connection. The last is not undone in the loop, so it has to stay
        // last.
        Action[] faults =
        [
            () => game.Network.Respond(Permission, """{"code":0,"data":{"adshow":{"canShow":false}}}"""),
            () => game.Network.Respond(Permission, "no JSON"),
            () => game.Network.HoldResponse(Permission),
            () => game.Network.IsOffline = true,
        ];
        foreach (var fault in faults)
        {
            fault();
            game.Tap(Wand);
            game.RunUntilShown("CommonTipPanel");
            Assert.Equal(Localization_Zanth.GetString_Zanth("no_ads"), Words("CommonTipPanel"));
            // Checked while the tip is still visible, because input must be free again by then.
            Assert.Equal(0, Blocks);
            // Lets go of the answer held by the third fault before the next round starts.
            game.Network.Release();
            // An old tip would satisfy the wait of the next round, so it has to be gone first.
            game.RunUntilGone("CommonTipPanel");
        }
        Assert.Equal((0, 0), (WandsUsed, Model<StatisticModel>().totalShowRewardAdCount.Value));
    }

    /// <summary>
    /// The two levels lie on either side of the limit: at 14 the player sees neither banner nor
    /// interstitial, at 15 both.
    /// </summary>
    [Theory]
    [InlineData(14, false), InlineData(15, true)]
    public void Without_an_answer_the_game_spares_whom_the_server_would_spare(int level, bool showsAdverts)
    {
        using var game = AtTable(level);
        Assert.Equal(showsAdverts, IsBannerVisible);
        // Each permission request is dropped from here on, so the game has to decide by its own
        // rule.
        game.Network.DropRequest(Permission, TestNetwork.Always);
        game.DealFromMenu("btn_replay");
        game.Run(3);
        Assert.Equal((showsAdverts, showsAdverts), (Shows("AdvertPanel"), Shows(Banner)));
        if (showsAdverts)
            game.Tap("AdvertPanel/skip");
        // The advert was left by a plain tap and not by SkipInterstitial, so the server clock has
        // not jumped five minutes ahead. After only 31 seconds the next deal must bring no second
        // interstitial, even at level 15.
        game.Run(31);
        game.DealFromMenu("btn_replay");
        game.Run(3);
        Assert.False(Shows("AdvertPanel"));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void No_ads_removes_interstitials_and_the_banner_and_keeps_rewarded_adverts(bool isPermanent)
    {
        using var game = AtTable();
        Assert.True(IsBannerVisible);
        if (isPermanent)
            Model<UserModel>().haveBuyNoAd.Value = true;
        else
            GrantNoAds(seconds: 3600);
        game.DealFromMenu();
        game.RunUntilTableIsReady();
        // Hiding the banner is not enough: the height kept for it must also return to the table.
        Assert.Equal((false, 0f), (Shows(Banner), Engine.Screen.Footer));
        Assert.Equal(0, Model<StatisticModel>().totalShowInterstitialAdCount.Value);

        // The first press only opens a tip, and closing the tip starts no advert. The second press
        // sets the toggle before watching, so the third goes straight to the advert without a tip.
        game.Tap(Wand);
        game.Tap("NoAdTipPanel/close");
        game.Tap(Wand);
        game.Tap("NoAdTipPanel/toggle");
        game.Tap("NoAdTipPanel/btn_watch");
        game.WatchRewarded(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds);
        game.RunUntilTableIsReady();
        game.Tap(Wand);
        game.WatchRewarded(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds);
        game.RunUntilTableIsReady();
        Assert.Equal(2, WandsUsed);
        game.AssertAllIsWell();
    }

    [Fact]
    public void Who_has_tried_every_open_mode_sees_only_the_adverts_that_he_asks_for()
    {
        using var game = AtTable();
        Assert.True(IsBannerVisible);
        // Two of the modes are marked as tried and the garage is left out, which is why the
        // advert's title must name the garage.
        Model<StripModel>().haveReportFirstTimeStartStripMap["1"] = true;
        BlockController.instance.SetBlockTotalPlayedCount(1);
        game.DealFromMenu();
        game.RunUntilShown("AdvertPanel/skipping");
        Assert.Equal(Localization_Zanth.GetString_Zanth("home_garage"), Words("AdvertPanel/title"));
        game.SkipInterstitial(ENUM_AD_LOCATION_Zanth.NewDealInterstitial);

        // Unlocking one decoration counts as having tried the garage, the last mode that adverts
        // could tell about.
        Model<GarageModel>().UnlockDecoration(GarageFunc.Instance.GetAllPointData().Values.First().Extras.First());
        // A banner that is already there keeps its place during play, so the table has to be left
        // and entered again before it can be gone.
        game.GoHome();
        game.RunUntilHallIsBack();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.DealFromMenu();
        game.RunUntilTableIsReady();
        // The count stays at the one interstitial from before the garage was tried, so the latest
        // deal added none.
        Assert.Equal((false, 0f, 1), (Shows(Banner), Engine.Screen.Footer, Model<StatisticModel>().totalShowInterstitialAdCount.Value));
        game.Tap(Wand);
        game.WatchRewarded(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_win_of_the_sessions_first_game_brings_no_advert_though_the_deal_was_resumed()
    {
        using var game = AtTable();
        game.TapStock();
        // The restart begins a new session while the deal goes on. The win must count as the first
        // game of that session, even though the deal is older.
        game.Restart();
        game.RunUntilTableIsReady();
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameNewResultPanel/ctn_win");
        Assert.Equal(0, Model<StatisticModel>().totalShowInterstitialAdCount.Value);
    }

    /// <summary>
    /// Two hours are granted. After one hour away the banner must still be missing, and after three
    /// it must be back.
    /// </summary>
    [Theory]
    [InlineData(1, false), InlineData(3, true)]
    public void Time_without_adverts_also_holds_when_the_game_starts_offline(int hoursAway, bool hasBanner)
    {
        using var game = new FeatureGame(() => Prepare());
        GrantNoAds(seconds: 2 * 3600);
        game.Run(1);
        // Cut off before the restart, so the game has to know the remaining time without asking
        // the server.
        game.Network.IsOffline = true;
        game.Restart(TimeSpan.FromHours(hoursAway));
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.Run(3);
        Assert.Equal(hasBanner, IsBannerVisible);
    }

    [Fact]
    public void A_rewarded_advert_that_replaces_an_interstitial_starts_its_cool_down()
    {
        using var game = AtTable();
        // Starts above zero so that the reset to zero after the advert can be seen.
        Model<GameModel>().interstitialAdCount = 4;
        game.Network.Respond(Permission, """{"code":0,"data":{"adshow":{"canShow":true,"adtype":1,"adgarble":1}}}""");
        game.Tap(Wand);
        game.WatchRewarded(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds);
        Assert.Equal(0, Model<GameModel>().interstitialAdCount);
        Assert.False(Sdk.Ad.AdSdk_Zanth.Instance.IsAdEndOfCooling(ENUM_AD_TYPE_Zanth.Interstitial_Zanth));
    }

    [Fact]
    public void A_rewarded_advert_outlasts_a_change_of_scene_and_is_not_interrupted_by_an_interstitial()
    {
        using var game = AtTable();
        int rewards = 0;
        // Called directly with a callback that counts, so that a reward paid twice or not at all
        // would show.
        GameAdController.Instance.ShowRewardAd(ENUM_AD_LOCATION_Zanth.garageRewardAd, () => rewards++);
        game.Tap("AdvertPanel/close");
        // Asked for while the rewarded advert is still open. It must be dropped, which the zero in
        // the last comparison confirms.
        GameAdController.Instance.ShowInterstitialAd(ENUM_AD_LOCATION_Zanth.RaceInterstitial);
        game.GoHome();
        game.Tap("AdvertPanel/stay");
        game.WatchRewarded(ENUM_AD_LOCATION_Zanth.garageRewardAd);
        Assert.Equal((1, 0), (rewards, Model<HallStorageModel>().interstitialAdPlayed.Value));
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void The_banner_lies_below_every_card_and_button_at_every_shape_and_leaves_with_the_table()
    {
        using var game = AtTable();
        // The shapes go from a tall window through a square one to a wide one, 540 by 1260 to 1260
        // by 540.
        foreach (var pixels in (Vector2[])[new(540, 1260), new(540, 1000), new(540, 960), new(800, 800), new(1280, 720), new(1260, 540)])
        {
            Engine.Resize(pixels);
            game.Frame(3);
            var whole = Engine.Screen.WithFooter;
            // The screen and the banner's strip together must fill the window. At 1280 by 720 the
            // ratio is about 1.778.
            Assert.Equal(pixels.X / pixels.Y, whole.Width / whole.Height, tolerance: .001f);
            Assert.True(Engine.Screen.Width >= Screen.Reference.X && Engine.Screen.Height >= Screen.Reference.Y);
            var strip = ScreenPlace.RectOf(Find(Banner));
            // The strip reaches from the lowest edge up to zero, so the banner takes only negative
            // heights and the table starts at zero.
            Assert.Equal((whole.Min, new Vector2(whole.Width, 0)), (strip.Min, strip.Max));
            Component[] touchable =
            [
                .. Find("MainPanel").GetAllInChildren<Control>(),
                .. GameInstance.Instance.Object.GetAllInChildren<HitBox>().Where(static box => box.Name.StartsWith("GameCard")),
            ];
            // A check of all elements also passes for an empty list, so this makes sure that the
            // cards and buttons were really found.
            Assert.True(touchable.Length > 28);
            Assert.All(touchable, static one => Assert.True(ScreenPlace.RectOf(one.Object).Min.Y >= 0, one.Object.Path));
        }

        // A panel over the table hides the banner but keeps its strip, so the size must not
        // change. A whole page, as opened further down, gives the strip back.
        var size = Engine.Screen.Size;
        game.Tap("MainPanel/btn_menu");
        game.Tap("MainPanel/menu/settings");
        game.Run(1);
        Assert.Equal((false, size), (IsBannerVisible, Engine.Screen.Size));
        game.Escape();
        game.Run(1);
        Assert.True(IsBannerVisible);

        OpenPage(UICfg.ThemePanel);
        game.Escape();
        game.Run(1);
        Assert.True(IsBannerVisible);
        OpenPage(UICfg.HallPanel);
        game.Tap("HallPanel/btn_play");
        game.RunUntilTableIsReady();
        game.Run(1);
        Assert.True(IsBannerVisible);

        game.GoHome();
        game.RunUntilHallIsBack();
        Assert.Equal((false, 0f), (Shows(Banner), Engine.Screen.Footer));
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        Assert.True(IsBannerVisible);

        // Opens a page and follows it frame by frame until the strip is gone. The banner must be
        // there in each frame that still has the strip, or an empty band would be seen.
        void OpenPage(string page)
        {
            UIKit.OpenPanel(page);
            for (; Engine.Screen.Footer > 0; game.Frame())
                Assert.True(Shows(Banner)); // Nothing else is drawn there.
            game.Run(1);
            Assert.Equal(0, Engine.Screen.Footer);
        }
    }

    [Fact]
    public void The_banner_keeps_its_place_while_the_player_plays_though_there_is_no_more_news()
    {
        using var game = AtTable();
        // The height is kept for comparison, because a banner that left during play would move the
        // table under the player's finger.
        float place = Engine.Screen.Footer;
        Model<StripModel>().haveReportFirstTimeStartStripMap["1"] = true;
        BlockController.instance.SetBlockTotalPlayedCount(1);
        Model<GarageModel>().UnlockDecoration(GarageFunc.Instance.GetAllPointData().Values.First().Extras.First());
        Assert.False(AdvertCard.HasNews);
        game.Run(130);
        Assert.Equal((true, place), (IsBannerVisible, Engine.Screen.Footer));
    }

    [Fact]
    public void The_banner_stays_away_while_the_door_comes_down_over_a_result()
    {
        using var game = AtTable();
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = false });
        game.RunUntilReady("GameNewResultPanel/btn_home");
        game.Run(1);
        Assert.False(IsBannerVisible);
        // Pressed by hand so that the loop below can follow the banner from the frames right after
        // the press.
        game.Hand.Tap(PointOn("GameNewResultPanel/btn_home")!.Value);
        // Keeps the strongest opacity seen while the strip is there. A faint trace up to 0.2 is
        // accepted, and a banner that does not show at all leaves it at zero.
        float most = 0;
        for (; Shows(Banner); game.Frame())
            most = Math.Max(most, Find(Banner + "/card").Get<CanvasGroup>()!.Alpha);
        Assert.InRange(most, 0, .2f);
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void The_hall_offers_a_year_without_adverts_once_a_day_after_some_interstitials()
    {
        // Sets the total of interstitials seen to 3 and adds the given number to today's count, as
        // the offer depends on what was seen today.
        static void SeeInterstitials(int today)
        {
            Model<HallStorageModel>().interstitialAdPlayed.Value = 3;
            for (int i = 0; i < today; i++)
                BonusTimeController.instance.AddCurDayInterstitialADShowCountCommand();
        }

        using var game = new FeatureGame(() =>
        {
            Prepare();
            SeeInterstitials(today: 2);
        });
        game.Tap("TemplateNoAdsPopPanel/close");
        // The same day with the same counts: the offer has already been made and must not come
        // again.
        game.Restart();
        game.Run(2);
        Assert.False(Shows("TemplateNoAdsPopPanel"));
        // On the next day one interstitial is not enough, whereas two were on the first. The entry
        // in the hall still shows no countdown, since nothing has been bought.
        game.Restart(TimeSpan.FromDays(1), before: () => SeeInterstitials(today: 1));
        game.Run(2);
        Assert.False(Shows("TemplateNoAdsPopPanel") || Shows("widget_adEntry/countdown"));

        var orders = Listen<WebGetOrderEvent>();
        game.Tap("widget_adEntry/btn_noAds");
        game.Tap("TemplateNoAdsPopPanel/btn_purchase");
        Assert.Equal([new(ProductId.NO_ADS_YEAR_999, PaySceneId.WorkShop)], orders);
        game.Tap("PaySheetPanel/btn_buy");
        game.RunUntilGone("TemplateNoAdsPopPanel");
        game.RunUntilShown("widget_adEntry/countdown");
        // A moment passes between the purchase and the reading, so the year may already have
        // dropped from 365 days to 364 days and 23 hours. The parts are joined by no-break spaces.
        Assert.Matches("^(365\u00A0d|364\u00A0d 23\u00A0h)$", Words("widget_adEntry/countdown"));
        Assert.True(GameAdController.Instance.HasNoAds);
    }

    [Fact]
    public void Nothing_that_removes_adverts_is_sold_where_none_come_by_themselves()
    {
        // The number of free deals is the largest int, so no player can play past them to the
        // adverts.
        const string Config = """{"code":0,"data":{"adstrategy":{"freeDealsForNewUser":2147483647},"funs":{}}}""";
        // The answer is set before the launch, because the configuration has to be there when the
        // game starts.
        using var game = new FeatureGame(() => Prepare(), beforeLaunch: static game => game.Network.Respond("/clientconfig", Config));
        Assert.False(Shows("btn_noAds"));
        UIKit.OpenPanel(UICfg.CommonShopPanel);
        // Waits for another package to be ready, so that the missing one is not merely late.
        game.RunUntilReady("CommonShopPanel/pkg_coupons/btn_purchase");
        Assert.False(Shows("CommonShopPanel/ctn_pkgRemoveAd"));
    }

    [Fact]
    public void The_advert_setting_offers_the_purchase_and_does_not_change_without_it()
    {
        using var game = new FeatureGame(() => Prepare());
        UserDataController.instance.ChangeSetState(SetType.Ad);
        game.Tap("CommonRemoveAdsPanel/btn_cancel");
        // Without a login the same setting leads to the panel about the network instead of the
        // offer. The setting must still be on after both attempts.
        Model<UserModel>().isLogin = false;
        UserDataController.instance.ChangeSetState(SetType.Ad);
        Assert.True(UIKit.IsOpen(UICfg.CommonNoNetWorkPanel));
        Assert.True(Model<UserModel>().userData.userSetData[SetType.Ad]);
    }

    [Fact]
    public void The_badge_counts_games_and_then_bonus_time_until_it_is_over()
    {
        using var game = new FeatureGame(() => Prepare(level: 5));
        Model<BonusTimeModel>().ActivePlayGameEnterBonusTimeMode();
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.DealFromMenu();
        game.RunUntilTableIsReady();
        // Replacing the first deal by another brings the badge to one game of ten.
        Assert.Equal("1/10", Words("btn_bonusTime"));
        game.Tap("btn_bonusTime");
        game.Tap("MainBonusTimeComingTipPanel/btn_ok");

        Model<BonusTimeModel>().ActiveBonusTime();
        game.Tap("btn_bonusTime");
        game.Run(2);
        // Bonus time lasts five hours. The last digit is left open because some seconds have
        // passed, so 04:59:58 and 04:59:57 both fit.
        Assert.StartsWith("04:59:5", Words("MainBonusTimeTipPanel/countdown"));
        // Five hours away use up all that was left, so both the open panel and the badge must go
        // by themselves.
        game.Minimise(TimeSpan.FromHours(5));
        game.RunUntil(static () => !Shows("MainBonusTimeTipPanel") && !Shows("btn_bonusTime"));
        game.AssertAllIsWell();
    }
}
