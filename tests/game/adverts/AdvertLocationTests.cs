/*
 * Plays the game up to each point where an advert can come and checks that the server was told the
 * expected location. Most tests reach the table or the hall, cause the advert by a press, a return
 * to the game or a forced win, and hand it to SkipInterstitial or WatchRewarded. Those two read
 * the last matching report and then move the server clock on by five minutes, which separates one
 * advert from the next. What a test does afterwards shows that the screen behind the advert can be
 * used again. Conditions are written into the shared models, so they must be set before the step
 * that depends on them.
 */
using static Pelvane.Tests.AdvertGame;
using static Pelvane.Tests.RunningGame;
using static Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth;
using static Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_REPORT_TYPE_Zanth;

namespace Pelvane.Tests;

/// <summary>Reaches the locations of adverts through their buttons, and checks that play goes on afterwards.</summary>
[Trait("Length", "long")]
public class AdvertLocationTests
{
    /// <summary>Exchanges the journey's deal for a free one, whose menu has more to choose from.</summary>
    static void LeaveJourney(FeatureGame game)
    {
        // Leaving is confirmed in a question panel and brings a new-deal interstitial of its own.
        // It is skipped here, so a test that counts interstitials has to include it.
        game.Tap("MainPanel/btn_menu");
        game.Tap("MainPanel/ctn_exit");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.SkipInterstitial(NewDealInterstitial);
    }

    [Fact]
    public void Between_deals_at_the_card_table()
    {
        using var game = AtTable();
        game.DealFromMenu();
        game.SkipInterstitial(NewDealInterstitial);
        game.DealFromMenu("btn_replay");
        game.SkipInterstitial(RestartInterstitial);
        // Nine seconds away bring no advert and eleven seconds do, so the pair encloses the
        // shortest absence that counts. The second of play after the return gives an unwanted
        // advert time to appear before its absence is checked.
        game.Minimise(TimeSpan.FromSeconds(9));
        game.Run(1);
        Assert.False(Shows("AdvertPanel"));
        game.Minimise(TimeSpan.FromSeconds(11));
        game.RunUntilShown("AdvertPanel");
        game.Run(10); // It does not go by itself, or a press on "Continue" could hit what lies below.
        game.SkipInterstitial(BackInterstitial);

        // The random deal below belongs to the wider choice of a free deal, so the journey's deal
        // has to go first.
        LeaveJourney(game);
        game.Tap("MainPanel/btn_menu");
        game.Tap("MainPanel/ctn_solution");
        game.Tap("GameSolutionPanel/exit");
        game.SkipInterstitial(SolutionInterstitial);
        game.RunUntilTableIsReady();
        game.DealFromMenu("btn_randomGame");
        game.SkipInterstitial(RandomInterstitial);
        game.RunUntilTableIsReady();
        // The day's count takes in each interstitial above: new deal, restart, return, the new
        // deal inside LeaveJourney, solution and random deal make six. The return after nine
        // seconds adds nothing.
        Assert.Equal(6, Model<BonusTimeModel>().GetCurDayShowInterstitialAdCount());
        game.AssertAllIsWell();
    }

    [Fact]
    public void Help_during_a_deal_and_after_its_win()
    {
        using var game = AtTable();
        // Prepare leaves the player without wands and coupons, so this press has to be paid for
        // with an advert.
        game.Tap(Wand);
        game.WatchRewarded(ShowMagicWandAds);
        game.RunUntilTableIsReady();
        Assert.Equal(1, Model<GameModel>().gameSingleLevelStatisticData.magicWandCount);

        // The panel is opened directly, without losing the deal. The table stays the same, so its
        // wand count goes on from one to two.
        UIKit.OpenPanel(UICfg.GameLosePanel);
        game.Tap("GameLosePanel/btn_magic");
        game.WatchRewarded(ShowMagicWandAds);
        game.RunUntilTableIsReady();
        Assert.Equal(2, Model<GameModel>().gameSingleLevelStatisticData.magicWandCount);

        UIKit.OpenPanel(UICfg.PushMapFailPropPanel);
        game.Tap("PushMapFailPropPanel/btn_ok");
        game.WatchRewarded(PushMapFailWatchVideo);
        Assert.Equal(1, Model<PushMapActivityModel>().NowLevelFailCount.Value);

        // A win in the first game of a session brings no interstitial, so a second deal must be
        // started before the win is forced.
        game.DealFromMenu();
        game.SkipInterstitial(NewDealInterstitial);
        game.RunUntilTableIsReady();
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilReady("AdvertPanel/skip");
        Assert.True(Shows("GameNewResultPanel"));
        Assert.False(Shows("GameNewResultPanel/ctn_win")); // The celebration waits until it can be seen.
        game.SkipInterstitial(WinInterstitial);
        game.Tap("GameNewResultPanel/btn_ad");
        // Read before the advert is watched to its end, so that a higher number afterwards shows
        // what the advert paid.
        int wrenches = GamePropQuery.instance.Wrenches;
        game.WatchRewarded(gameWinWrenchRewardAd);
        Assert.True(GamePropQuery.instance.Wrenches > wrenches);
        game.RunUntilGone("GameNewResultPanel");
        Assert.Empty(game.Errors);
    }

    /// <summary>It would open for the moment in which the server is asked, and be covered by the advert.</summary>
    [Fact]
    public void A_story_after_a_step_waits_for_the_end_of_the_advert()
    {
        const int StoryStep = 19;
        using var game = new FeatureGame(static () =>
        {
            Prepare();
            for (int truck = 2; truck <= 6; truck++)
                HallGame.Own(truck);
            Career.Wrenches = 5000;
            // The count is set to the full interval before the game starts, so that the step
            // completed below is followed by the refit interstitial.
            Model<TruckModel>().howLongNoShowRefitInterstitial.Value = GlobalFunc.instance.GetRefitInterstitialInterval();
        });
        game.RunUntilReady("TruckMainPanel/refitBtn");
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(StoryStep));
        // Waits for whichever panel comes first. Waiting for the advert alone would miss a story
        // that opened for a moment and was then covered.
        game.RunUntil(static () => Shows("AdvertPanel") || Shows("StoryPanel"));
        Assert.False(Shows("StoryPanel"));
        game.SkipInterstitial(RefitInterstitial);
        // The story was only put off: it must still open once the advert is gone, and the refit
        // panel must follow it.
        game.Tap("StoryPanel/btn_skip");
        game.RunUntilShown("TruckNewRefitPanel");
    }

    [Fact]
    public void A_double_click_that_ends_the_advert_leaves_the_result_alone()
    {
        using var game = AtTable();
        // The second deal is needed because the win of a session's first game brings no
        // interstitial that could be clicked away.
        game.DealFromMenu();
        game.SkipInterstitial(NewDealInterstitial);
        game.RunUntilTableIsReady();
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilReady("AdvertPanel/skip");
        game.Run(1);
        // The place is worked out once, before the first click. That click closes the advert, and
        // the second lands on the same spot 12 frames later, when the result panel may already lie
        // there.
        game.Hand.DoubleClick(ScreenPlace.RectOf(Find("AdvertPanel/skip")).Centre, framesBetween: 12);
        game.Run(3);
        Assert.True(Shows("GameNewResultPanel/ctn_win"));
    }

    [Fact]
    public void A_win_is_celebrated_though_the_server_does_not_say_whether_an_advert_follows()
    {
        using var game = AtTable();
        // The question is held and not released in this test, so the celebration has to come
        // without an answer.
        game.Network.HoldRequest("/v2/client/getadshowv2");
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameNewResultPanel/ctn_win");
    }

    /// <summary>
    /// The two ways to give up a streak are reported as different locations, so each button is
    /// paired with its own.
    /// </summary>
    [Theory]
    [InlineData("btn_newDeal", LoseWinStreakNewDealInterstitial), InlineData("btn_replay", LoseWinStreakReplayInterstitial)]
    public void Giving_up_a_win_streak(string button, Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth location)
    {
        using var game = AtTable(level: 32);
        // The streak is written into the model before the deal is left, because leaving is what
        // makes the game ask about losing it.
        Model<ActivityModel>().NowStreakTime.Value = 2;
        game.DealFromMenu(button);
        game.RunUntilShown("CommonLoseStreakPanel");
        game.Run(4.5f); // The button works only after its countdown.
        game.Tap("CommonLoseStreakPanel/btn_action");
        game.SkipInterstitial(location);
        game.RunUntilTableIsReady();
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_bee_over_a_hidden_picture()
    {
        using var player = new PicturePlayer();
        var game = player.Game;
        // This game is not set up by Prepare, so the coupons that could replace the advert are
        // taken away here.
        GarageGame.Hold(GamePropId.RewardCoupons, 0);
        player.Begin("1");
        Model<GameModel>().FlyAdShowCd = 2;
        game.TapStock();
        BeeTests.TapBee(game);
        game.Tap("GameFlyBeeMagicPanel/btn_ok");
        game.WatchRewarded(StripModeFlyBeeMagicWandRewardAd);
        game.RunUntilGone("GameFlyBeeMagicPanel");
        // Playing on to the end shows that the reward left the picture's deal in a state that can
        // be finished.
        player.PlayToTheEnd();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_offer_of_a_table_background()
    {
        using var game = AtTable();
        // Opened without data, the panel has no background to offer and must close by itself.
        UIKit.OpenPanel(UICfg.GameRewardBgPanel);
        game.RunUntilGone("GameRewardBgPanel");

        var offered = ThemeFunc.instance.GetThemeData(ThemeType.Bg, "5")!;
        UIKit.OpenPanel(UICfg.GameRewardBgPanel, uiData: new RewardBgEventPanelData_Zanth { bgData_Zanth = offered });
        // The picture gets its texture some time after the panel opens, so the test waits for it
        // before it accepts the offer.
        game.RunUntil(static () => Find("GameRewardBgPanel/picture").Get<RawImage>()!.Texture != null);
        game.Tap("GameRewardBgPanel/btn_ad");
        game.WatchRewarded(FlyBeeAdUnlockThemeBg);
        game.RunUntilGone("GameRewardBgPanel");
        var themes = Model<ThemeModel>().userThemeData;
        // Both halves matter: the offered background must be the one in use, and it must be
        // recorded as unlocked.
        Assert.Equal((offered.id, true), (themes[ThemeType.Bg], themes.curUnlockBgIds[offered.id]));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_photo_from_the_journey_on_the_table()
    {
        using var game = AtTable();
        // The way to the home page is among the choices of a free deal, so the journey's deal is
        // exchanged first.
        LeaveJourney(game);
        game.DealFromMenu("btn_homepage");
        game.Tap("HallPanel/offer");
        game.WatchRewarded(SetPushMapPhotoAdBg);
        game.RunUntilShown("CommonTipPanel");
        Assert.False(Shows("HallPanel/offer"));
        // At level 30, not yet won, the hall offers photo 3. The next test wins that level and is
        // offered photo 4.
        Assert.Equal("3", Model<PushMapActivityModel>().playerTempPushMapThemeId.Value);
        game.Tap("HallPanel/btn_play");
        game.RunUntilTableIsReady();
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_photo_that_a_level_has_just_brought()
    {
        using var game = AtTable(level: 30);
        // This is the session's first game, so no interstitial covers the result panel and its
        // offer can be pressed at once.
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.Tap("GameNewResultPanel/offerPhoto");
        game.WatchRewarded(SetPushMapPhotoAdBg);
        Assert.False(Shows("GameNewResultPanel/offerPhoto"));
        Assert.Equal("4", Model<PushMapActivityModel>().playerTempPushMapThemeId.Value);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_locked_table_background()
    {
        using var game = new FeatureGame(() => Prepare());
        UIKit.OpenPanel(UICfg.ThemePanel);
        game.RunUntilReady("ThemePanel/btn_close");
        // Y grows upwards, so each drag pushes the list up by about 200 until an entry with an
        // advert lies wholly above 500. The limit of 40 turns lets a missing entry end in a
        // failure instead of an endless loop.
        for (
            int turns = 0;
            turns < 40 && !(Shows("ThemePanel/img_ad") && ScreenPlace.RectOf(Find("ThemePanel/img_ad")).Min.Y > 500);
            turns++
        )
        {
            game.Hand.Drag(new(540, 500), new(540, 700));
            game.Run(.5f);
        }
        // The object is kept because a new search by the same path could find another locked
        // background after this one is unlocked.
        var locked = Find("ThemePanel/img_ad");
        game.Hand.Tap(ScreenPlace.RectOf(locked).Centre);
        game.WatchRewarded(UnlockThemeBg);
        Assert.False(locked.ActiveInHierarchy);
        game.AssertAllIsWell();
    }

    [Fact]
    public void Missing_wrenches_up_to_the_days_limit_and_the_refit_that_they_pay()
    {
        using var game = new FeatureGame(() => Prepare());
        game.Tap("TruckMainPanel/refitBtn");
        int limit = GlobalFunc.instance.GetRvDailyTimes();
        // Runs one round more than the limit. With a limit of 3, rounds 0 to 2 each watch an
        // advert and round 3 only checks that the advert button is gone.
        for (int advert = 0; advert <= limit; advert++)
        {
            // Each advert pays wrenches, so they are taken away again. Otherwise the next press
            // could pay for the refit and the panel would not open.
            GarageGame.Hold(GamePropId.WrenchToken, 0);
            game.Tap("row_1/btn_refit");
            game.RunUntilReady("TruckLackPassesPanel/btn_continue");
            Assert.Equal(advert < limit, Shows("TruckLackPassesPanel/btn_ad"));
            // Leaves the panel open, since the coupons given below must bring the advert button
            // back on it.
            if (advert == limit)
                break;
            Assert.Equal(Localization_Zanth.GetString_Zanth("common_watch_ad"), Words("TruckLackPassesPanel/ctn_ad"));
            // The first round presses the larger area and later rounds the button itself, as both
            // must start the advert.
            game.Tap(advert == 0 ? "TruckLackPassesPanel/btn_whole" : "TruckLackPassesPanel/btn_ad");
            game.WatchRewarded(lackWrenchRewardAd);
            Assert.True(GamePropQuery.instance.Wrenches > 0);
            game.RunUntilGone("TruckLackPassesPanel");
        }
        // A coupon works in place of an advert that the day no longer has.
        GamePropController.instance.IncreasePropCountCommand(
            GamePropId.RewardCoupons,
            PropSource.rewardCouponsGiftPack,
            5,
            isWithEvent: true
        );
        game.RunUntilReady("TruckLackPassesPanel/btn_ad");
        game.Escape();

        game.Network.Respond("/v2/client/getadshowv2", """{"code":0,"data":{"adshow":{"canShow":true,"adtype":2}}}""");
        GarageGame.Hold(GamePropId.WrenchToken, 2000);
        // The count starts one short of the interval, and the single refit confirmed below is
        // expected to bring the interstitial.
        Model<TruckModel>().howLongNoShowRefitInterstitial.Value = GlobalFunc.instance.GetRefitInterstitialInterval() - 1;
        game.Tap("row_1/btn_refit");
        game.Tap("TruckMultiSelectOnePanel/ConfirmButton");
        game.SkipInterstitial(RefitInterstitial);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Gems_in_the_garage()
    {
        using var game = GarageGame.Start(() => GarageGame.Hold(GamePropId.RewardCoupons, 0));
        int gems = GarageGame.Gems;
        game.Tap("GarageMainPanel/btnAd");
        game.WatchRewarded(garageRewardAd);
        Assert.True(GarageGame.Gems > gems);
        game.RunUntilReady("GarageMainPanel/viewBtn");
        game.AssertAllIsWell();
    }

    [Fact]
    public void Gems_in_the_garage_are_offered_once_the_connection_is_back()
    {
        using var game = GarageGame.Start();
        // The connection is cut before the game is killed, so the next start already finds none.
        // Once it is back, the button must appear without a press or another restart.
        game.Network.IsOffline = true;
        game.Kill();
        game.EnterGarage();
        Assert.False(Shows("GarageMainPanel/btnAd"));
        game.Network.IsOffline = false;
        game.RunUntilShown("GarageMainPanel/btnAd");
    }

    /// <summary>The question comes by itself, as after a login, while the player may be pressing something.</summary>
    [Fact]
    public void The_question_whether_gems_are_offered_swallows_no_click()
    {
        using var game = new FeatureGame(static () => GarageGame.Reach(30));
        game.Network.Respond("/v2/client/getadshowv2", """{"code":0,"data":{"adshow":{"canShow":false}}}""", TestNetwork.Always);
        game.EnterGarage();
        game.RunUntilReady("GarageMainPanel/viewBtn");
        // Held only after the garage is ready, so that the question caught is the one that the
        // login event raises.
        game.Network.HoldResponse("/v2/client/getadshowv2");
        GameArchitecture.Interface.SendEvent(new UserLoginSuccessEvent());
        game.Run(.1f);
        Assert.False(CanTap("GarageMainPanel/viewBtn"));
        // The button cannot be tapped normally at this moment, so the hand presses its place on
        // the screen. The button's disappearance after the release shows that the click was kept
        // and carried out.
        game.Hand.Tap(ScreenPlace.RectOf(Find("GarageMainPanel/viewBtn")).Centre);
        game.Network.Release();
        game.RunUntilGone("GarageMainPanel/viewBtn");
    }

    [Fact]
    public void The_block_puzzle()
    {
        using var game = BlockGame.InHall(levelsWon: 20);
        GarageGame.Hold(GamePropId.Magic, 0);
        GarageGame.Hold(GamePropId.RewardCoupons, 0);
        Model<LevelModel>().playLevels_Dollar = 5;
        var player = game.Enter();
        player.UntilPlayable();
        Assert.True(IsBannerVisible);
        game.Tap("BlockGamePanel/replayBtn");
        // The replay may bring the advert at once or ask first, and both ways are accepted.
        game.RunUntil(static () => Shows("AdvertPanel") || Shows("CommonQuestionTipPanel"));
        if (!Shows("AdvertPanel"))
            game.Tap("CommonQuestionTipPanel/btn_yes");
        // The loop below starts by reading the last report of a played advert, so there must be
        // one by then. This restart provides it.
        game.SkipInterstitial(RestartInterstitial);
        player.UntilPlayable();
        // A level that is lost first starts over, with the advert of a restart.
        for (int moves = 0; moves < 2000 && game.Reported(AD_PLAY_SUCCESS_Zanth)[^1] != WinInterstitial; moves++)
            player.Act();
        // The loop also ends after 2000 moves without a win. The location checked here tells that
        // case from a real win.
        game.SkipInterstitial(WinInterstitial);
        game.RunUntilReady("GameNewResultPanel/btn_ad");
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_return_to_the_hall_but_not_to_a_refit_that_would_go_on_behind_the_advert()
    {
        using var game = new FeatureGame(static () =>
        {
            Prepare();
            Career.Wrenches = 400;
        });
        Model<LevelModel>().playLevels_Dollar = 2;
        game.Minimise(TimeSpan.FromSeconds(1)); // The first return never brings an advert.
        game.Tap("refitBtn");
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.Tap("TruckMultiSelectOnePanel/ConfirmButton");
        game.RunUntilGone("TruckMultiSelectOnePanel");
        // Eleven seconds would be enough for an advert, so its absence is due to the refit still
        // going on. The same absence brings one as soon as the refit button is ready again.
        game.Minimise(TimeSpan.FromSeconds(11));
        game.Run(1);
        Assert.False(Shows("AdvertPanel"));
        game.RunUntilReady("TruckNewRefitPanel/btn_refit");
        game.Minimise(TimeSpan.FromSeconds(11));
        game.SkipInterstitial(BackInterstitial);
    }

    [Fact]
    public void The_end_of_a_race()
    {
        using var player = new SeasonPlayer();
        // Ends any time without adverts, which would keep away the interstitial that this test
        // waits for.
        Model<GamePropModel>().NoAdsEndTime.Value = 0;
        GarageGame.SetLevel(30);
        player.RaceElsewhere(tries: 0);
        player.Game.Restart();
        player.EnterRaceHall();
        Model<LevelModel>().playLevels_Dollar = 2;
        player.Game.Minimise(TimeSpan.FromSeconds(1)); // The first return never brings an advert.
        player.Game.Run(1);
        // Tries the same long absence at two moments, before the start on the versus panel and
        // during the race itself. Neither may bring an advert.
        foreach (var isThere in (Func<bool>[])[static () => Shows("RaceVsPanel"), static () => RaceSimulator.Instance is { Racing: true }])
        {
            player.PlayUntil(isThere, SeasonPlayer.RaceButton);
            player.Game.Minimise(TimeSpan.FromSeconds(11));
            player.Game.Run(1);
            Assert.False(Shows("AdvertPanel")); // The race would drive on behind it.
        }
        // The return left the race paused, so it has to be continued before it can reach its end
        // and the advert there.
        player.Game.Tap("RacePausePanel/btn_continue");
        player.PlayUntil(static () => Shows("AdvertPanel"), SeasonPlayer.RaceButton);
        player.Game.SkipInterstitial(RaceInterstitial);
        player.PlayUntil(static () => SeasonPlayer.IsInRaceHall);
        Assert.Empty(player.Game.Errors);
    }
}
