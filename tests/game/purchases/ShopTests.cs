/*
 * Plays purchases through the running game, from the shop's shelves, from offers in other panels
 * and from deliveries that come late or again. Each test starts a game of its own, lets Shopper's
 * steps tap through the pay sheet and the reward panel, and then compares the wrenches in the
 * model with the number that a panel shows. Both are checked because a counter can lag behind the
 * model while goods are still on their way. Where the outcome hangs on the server or on timing,
 * the test itself sets the answer, refuses a request or holds a response back.
 */
using static Pelvane.Tests.RunningGame;
using static Pelvane.Tests.Shopper;

namespace Pelvane.Tests;

public class ShopTests
{
    [Fact]
    public void Each_package_gives_what_it_shows_and_the_counters_follow()
    {
        using var game = StartInHall();
        game.OpenShop();
        // The wrench packages are bought one after another in one game, so each round measures
        // from the count that the round before has left.
        foreach (var (amount, price) in ((int, string)[])[(100, "2.99"), (450, "9.99"), (1000, "19.99"), (2500, "39.99")])
        {
            int before = Wrenches;
            game.RunUntilShown("CommonShopPanel");
            // The label may group its digits, so commas are taken out before the comparison:
            // "1,000" becomes "1000".
            Assert.Equal($"{amount}", Words($"pkg_{amount}/amount").Replace(",", ""));
            // The price is compared as a beginning because the button's text can go on after it in
            // a further line.
            Assert.StartsWith($"€{price}", Words($"pkg_{amount}/btn_purchase"));
            game.Buy($"pkg_{amount}");
            game.CollectRewards();
            Assert.Equal(before + amount, Wrenches);
            Assert.Equal(Wrenches, ShownWrenches("CommonShopPanel"));
        }
        game.Buy("pkg_coupons");
        game.CollectRewards();
        Assert.Equal("10", Words("CommonShopPanel/widget_rewardCoupons/text_count"));
        game.Buy("ctn_pkgRemoveAd");
        game.CollectRewards();
        // A year of 365 days has 31,536,000 seconds. The lower bound leaves 1,000 seconds for the
        // time that passes between the grant and this reading, and both times are in seconds of
        // the server's clock.
        Assert.InRange(
            Model<GamePropModel>().NoAdsEndTime.Value - game.Server.Time.GetUtcNow().ToUnixTimeSeconds(),
            31_535_000,
            31_536_000
        );
        // Four wrench packages, the coupons and the year without adverts make six payments.
        Assert.Equal(6, Model<StatisticModel>().playerPayTimes.Value);

        game.Escape();
        game.RunUntilHallIsBack();
        Assert.Equal(Wrenches, ShownWrenches("TruckMainPanel"));
    }

    [Fact]
    public void The_pretend_money_runs_out_and_comes_back_with_the_days()
    {
        using var game = StartInHall();
        game.OpenShop();
        // These three cost 39.99 + 39.99 + 19.99 = 99.97, which leaves 0.03 of a purse of 100.
        foreach (string pack in (string[])["pkg_2500", "pkg_2500", "pkg_1000"])
        {
            game.Buy(pack);
            game.CollectRewards();
        }
        int before = Wrenches;
        game.Tap("pkg_100/btn_purchase");
        game.RunUntilShown("PaySheetPanel");
        Assert.Contains("€0.03", Words("PaySheetPanel/text_purse"));
        game.Run(1);
        // The purse cannot cover 2.99, so this press must leave the sheet open. The pause before
        // it keeps the press from being taken for part of the tap that opened the sheet.
        game.Tap("PaySheetPanel/btn_buy");
        game.Run(1);
        Assert.True(Shows("PaySheetPanel"));
        game.Escape();
        // The purse has to grow by at least 2.96 in these six days, from 0.03 to the 2.99 that the
        // package costs. On each day the sheet is opened to read the new sum, and closing it
        // without paying must leave the same sum on the shop's own label.
        for (int day = 0; day < 6; day++)
        {
            game.AdvanceServerClock(TimeSpan.FromDays(1));
            game.Tap("pkg_100/btn_purchase");
            game.RunUntilShown("PaySheetPanel");
            string purse = Words("PaySheetPanel/text_purse");
            game.Run(Input.ReactionSeconds);
            game.Escape();
            game.RunUntil(() => Words("CommonShopPanel/text_purse") == purse);
        }
        game.Buy("pkg_100");
        game.CollectRewards();
        Assert.Equal(before + 100, Wrenches);
    }

    [Fact]
    public void Whoever_comes_back_to_the_pay_sheet_buys_with_the_first_press_and_hears_of_newer_progress_later()
    {
        using var game = StartInHall();
        game.Bind("June");
        game.Escape();
        game.Save();
        game.OpenShop();
        game.Tap("pkg_100/btn_purchase");
        game.RunUntilShown("PaySheetPanel");
        // The copy that was last sent serves as progress made on another device: one level
        // further, and with 77 gems so that its arrival can be recognised at the end.
        var copy = game.LastSentCopy;
        (copy.Level, copy.Data.Gem) = (copy.Level + 1, 77);
        game.SaveElsewhere(copy);
        // More than a minute of idling stands for the player's absence. The hand then moves before
        // it presses, as that of a returning player would.
        game.Run(70);
        game.Hand.Move(new(300, 300));
        game.Run(1);
        // The hand taps the bare point once, without the waiting that other steps do, so a first
        // press that was swallowed would leave the sheet open and fail the next line.
        game.Hand.Tap(PointOn("PaySheetPanel/btn_buy")!.Value);
        game.RunUntil(static () => !Shows("PaySheetPanel"));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.CollectRewards();
        // The hundred wrenches must be added to those of the newer copy, not to the progress that
        // the restart has replaced. This proves that the purchase outlives the change of progress.
        Assert.Equal((copy.Data.Wrench + 100, 77), (Wrenches, Career.Gems));
    }

    [Fact]
    public void A_cancelled_or_declined_payment_gives_nothing_and_a_pending_one_delivers_when_it_is_made()
    {
        using var game = StartInHall();
        int start = Wrenches;
        // Listening starts before the first payment, so that the list holds the failures of this
        // test in their order.
        var failures = Listen<PayFailedEvent>();
        game.OpenShop();
        game.Tap("pkg_100/btn_purchase");
        game.RunUntilReady("PaySheetPanel/btn_buy");
        Assert.Contains("No money is taken", Words("PaySheetPanel/words"));
        game.Escape();
        game.SetPayments("next-payment", "declined");
        game.Buy("pkg_100");
        game.RunUntilShown("CommonTipPanel");
        // Closing the sheet is reported as code 4 and the declined payment as code 5, so the two
        // can be told apart.
        Assert.Equal([4, 5], failures.Select(static failure => failure.FailedCode));

        game.SetPayments("next-payment", "pending");
        game.Buy("pkg_450");
        // A pending payment has 25 seconds in which it could wrongly deliver, and the count must
        // not have moved.
        game.Run(25);
        Assert.Equal(start, Wrenches);

        // The open payment arrives while another one's sheet is open, and must stay with its own order.
        game.Tap("pkg_100/btn_purchase");
        game.SetPayments("settle-payments", "paid");
        game.RunUntil(() => Wrenches == start + 450);
        game.Tap("PaySheetPanel/btn_buy");
        // Two reward panels follow, one for each order. Together they bring 450 + 100 = 550
        // wrenches.
        game.CollectRewards();
        game.CollectRewards();
        Assert.Equal(start + 550, Wrenches);
        Assert.Equal(Wrenches, ShownWrenches("CommonShopPanel"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_double_click_on_a_package_does_not_agree_to_the_payment()
    {
        using var game = StartInHall();
        game.OpenShop();
        game.Tap("pkg_100/btn_purchase");
        game.RunUntilShown("PaySheetPanel/btn_buy");
        // A fifth of a second is about the gap of a slow double click. The tap goes straight to
        // the button's centre, because a step that waits until the button is ready would hide what
        // is tested here.
        game.Run(.2f);
        game.Hand.Tap(ScreenPlace.RectOf(Find("PaySheetPanel/btn_buy")).Centre);
        game.Run(1);
        // No request to pay may have gone out by now, while the unhurried tap below must go
        // through. So the early press is ignored without blocking the button for good.
        Assert.Empty(game.Network.Sent(Pay));
        game.Tap("PaySheetPanel/btn_buy");
        game.RunUntilShown(Rewards);
    }

    [Theory]
    [InlineData(LanguageType_Zanth.de, "2.500", "39,99\u00A0€")]
    [InlineData(LanguageType_Zanth.fr, "2\u00A0500", "39,99\u00A0€")]
    [InlineData(LanguageType_Zanth.pl, "2500", "39,99\u00A0€")]
    [InlineData(LanguageType_Zanth.ja, "2,500", "€39.99")]
    public void Amounts_and_prices_follow_a_change_of_language(LanguageType_Zanth language, string amount, string price)
    {
        using var game = StartInHall();
        Localization_Zanth.SwitchLanguage_Zanth(language);
        game.OpenShop();
        game.RunUntilReady("pkg_2500/btn_purchase");
        // The button's text can have several lines, of which the first is the price.
        Assert.Equal((amount, price), (Words("pkg_2500/amount"), Words("pkg_2500/btn_purchase").Split('\n')[0]));
    }

    [Fact]
    public void Restoring_brings_a_purchase_that_the_server_had_refused()
    {
        using var game = StartInHall();
        int start = Wrenches;
        game.OpenShop();
        // The refusal is set before the purchase, so the payment itself succeeds and the check
        // after it fails. That leaves an order which is paid for but not delivered.
        game.Network.Refuse(Verify, code: 101);
        game.Buy("pkg_100");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Run(1);
        // The panel is closed by a call, as its own content does not matter here and it would lie
        // over the button for restoring.
        UIKit.ClosePanel(UICfg.CommonFeedbackAndEmailPanel);
        Assert.Equal(start, Wrenches);
        game.Tap("btnRestore");
        game.RunUntilShown(Rewards);
        Assert.Equal(start + 100, Wrenches);
    }

    [Fact]
    public void The_permanent_removal_of_adverts_stays_on_at_a_second_delivery_and_greys_the_year()
    {
        using var game = StartInHall();
        game.OpenShop();
        // The same product is delivered twice. If a delivery toggled the advert setting instead of
        // setting it, the first round would pass and the second would switch adverts on again.
        for (int i = 0; i < 2; i++)
        {
            game.Buy(new WebGetOrderEvent(ProductId.NO_ADS_999));
            game.Run(1);
            Assert.False(Model<UserModel>().userData.userSetData[SetType.Ad]);
        }
        Assert.False(GameDataQueryController.instance.GetAdState());
        // There are no goods to count up, so no reward panel may show. The year's button must have
        // given way to the grey one, as the year adds nothing to a permanent removal.
        Assert.False(Shows(Rewards) || Shows("ctn_pkgRemoveAd/btn_purchase"));
        Assert.StartsWith("€9.99", Words("btn_purchaseGray"));
    }

    [Fact]
    public void Two_orders_are_shown_in_turn_and_those_that_cannot_be_granted_stay_due()
    {
        using var game = StartInHall();
        int start = Wrenches;
        var shown = Listen<ShowMultiOrderGainRewardEvent>();
        // Order b has an unknown product and order c has no props, so neither can be granted.
        // Orders a and d can, and the list must show that one bad order does not hold up those
        // after it.
        game.Network.Respond(
            Delivery,
            """
            {"code":0,"data":{"state":1,"purchaselist":[
              {"orderid":"a","productid":"pelvane_wrench_2.99","props":[{"id":1001,"num":7}]},
              {"orderid":"b","productid":"of a later version","props":[{"id":1001,"num":1000}]},
              {"orderid":"c","productid":"pelvane_wrench_2.99"},
              {"orderid":"d","productid":"pelvane_wrench_9.99","props":[{"id":1001,"num":20}]}]}}
            """
        );
        Send(new WebRequestDeliveryEvent());
        game.CollectRewards();
        game.CollectRewards();
        // One event carries both orders, and each has its own reward panel, which is why rewards
        // are collected twice above.
        Assert.Equal(2, Assert.Single(shown).totalAwardList.Count);
        // The amounts come from the props, 7 + 20 = 27, and not from the packages that the product
        // names stand for, which would give 100 and 450.
        Assert.Equal(start + 27, ShownWrenches("TruckMainPanel"));
        Send(new WebRequestDeliveryEvent());
        // The next request reports what has been granted. Orders b and c are missing from it, so
        // the server is not told that they are settled.
        Assert.Equal("a,d", game.RunUntilRequest(Delivery).Fields["granted"]);
    }

    [Fact]
    public void The_shelves_come_back_only_after_the_goods_of_the_last_order()
    {
        using var game = StartInHall();
        game.OpenShop();
        game.RunUntilReady("pkg_100/btn_purchase");
        game.Network.Respond(
            Delivery,
            """
            {"code":0,"data":{"state":1,"purchaselist":[
              {"orderid":"a","productid":"pelvane_wrench_2.99","props":[{"id":1001,"num":7}]},
              {"orderid":"b","productid":"pelvane_wrench_9.99","props":[{"id":1001,"num":20}]}]}}
            """
        );
        Send(new WebRequestDeliveryEvent());
        game.CollectRewards();
        // The first order's panel is closed, but the second order's is already up. The shelves
        // must still be hidden at this moment and not flash up between the two.
        Assert.Equal((true, 0), (Shows(Rewards), Alpha()));
        game.CollectRewards();
        Assert.Equal((false, 1), (Shows(Rewards), Alpha()));

        static float Alpha() => ((CommonShopPanel)UIKit.GetPanel(UICfg.CommonShopPanel)!).shelves.Alpha;
    }

    [Fact]
    public void Too_few_wrenches_for_a_wand_open_the_shop_and_the_wand_can_be_bought_afterwards()
    {
        using var game = AdvertGame.AtTable(level: 5);
        var props = GamePropController.instance;
        // With no wand and no wrenches the button cannot sell anything at once, so its first tap
        // has to lead to the shop.
        props.SetPropCountCommand(GamePropId.Magic, 0);
        props.SetPropCountCommand(GamePropId.WrenchToken, 0);
        // Without an advert to offer, the panel is left with the way through wrenches.
        game.Network.Respond("/v2/client/getadshowv2/", """{"code":0,"data":{"adshow":{"canShow":false,"adtype":1,"adstage":214}}}""");
        UIKit.OpenPanel(UICfg.GameLosePanel);
        game.Tap("GameLosePanel/btn_wrench");
        game.BuyAndLeaveShop("pkg_100");
        Assert.Equal(100, ShownWrenches("GameLosePanel"));
        game.Tap("GameLosePanel/btn_wrench");
        game.RunUntilGone("GameLosePanel");
        // The wand must have cost something, but less than the hundred just bought. The bounds
        // leave its exact price open.
        Assert.InRange(Wrenches, 1, 99);
        Assert.Empty(game.Errors);
    }

    /// <summary>While a panel springs open, its cross swings over the button that was pressed.</summary>
    [Theory, InlineData(5), InlineData(7), InlineData(9)]
    public void A_double_click_leaves_open_what_its_first_click_has_opened(int framesBetween)
    {
        using var game = StartInHall();
        game.RunUntilReady("btn_noAds");
        // Both clicks land on the same point, and the second one meets whatever lies there after
        // the given number of frames. Several gaps are tried because the moving cross is over that
        // point for a short time alone.
        game.Hand.DoubleClick(ScreenPlace.RectOf(Find("btn_noAds")).Centre, framesBetween);
        game.Run(1);
        Assert.True(Shows("TemplateNoAdsPopPanel"));
    }

    [Fact]
    public void A_coupon_that_pays_for_missing_wrenches_is_named_on_the_button()
    {
        using var game = new FeatureGame(static () => AdvertGame.Prepare(level: 5));
        // No wrenches and exactly one coupon make the coupon the way to pay, and let the end of
        // the test see that it has been used up.
        GarageGame.Hold(GamePropId.WrenchToken, 0);
        GarageGame.Hold(GamePropId.RewardCoupons, 1);
        game.Tap("TruckMainPanel/refitBtn");
        game.Tap("row_1/btn_refit");
        game.RunUntilReady("TruckLackPassesPanel/btn_ad");
        Assert.Equal(Localization_Zanth.GetString_Zanth("common_use_coupon"), Words("TruckLackPassesPanel/ctn_ad"));
        game.Tap("TruckLackPassesPanel/btn_ad");
        game.RunUntil(static () => Wrenches > 0);
        Assert.Equal(0, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons));
    }

    [Fact]
    public void After_the_days_adverts_the_lack_of_wrenches_leads_to_the_shop_and_back_to_the_refit()
    {
        using var game = new FeatureGame(static () => AdvertGame.Prepare(level: 5));
        game.Tap("TruckMainPanel/refitBtn");
        // The loop uses up the day's allowance. As long as an advert is left, the panel must offer
        // it and hide the way to the shop.
        for (int advert = 0; advert < GlobalFunc.instance.GetRvDailyTimes(); advert++)
        {
            // Each advert brings wrenches, so they are taken away again. Otherwise the next tap
            // would refit and the panel would not open.
            GarageGame.Hold(GamePropId.WrenchToken, 0);
            game.Tap("row_1/btn_refit");
            game.RunUntilReady("TruckLackPassesPanel/btn_ad");
            Assert.False(Shows("TruckLackPassesPanel/btn_purchase"));
            game.Tap("TruckLackPassesPanel/btn_ad");
            game.RunUntilGone("TruckLackPassesPanel");
        }
        GarageGame.Hold(GamePropId.WrenchToken, 0);
        game.Tap("row_1/btn_refit");
        game.Tap("TruckLackPassesPanel/btn_purchase");
        game.BuyAndLeaveShop("pkg_100");
        // The purchase has removed the lack, so the panel that announced it must not wait below
        // the shop.
        Assert.False(Shows("TruckLackPassesPanel"));
        Assert.Equal(100, ShownWrenches("TruckNewRefitPanel"));
        game.Tap("row_1/btn_refit");
        game.Tap("TruckMultiSelectOnePanel/ConfirmButton");
        // The part is really paid for, which shows that the refit goes on with the bought
        // wrenches.
        game.RunUntil(static () => Wrenches < 100);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Without_an_advert_the_lack_of_gems_leads_to_the_shop_and_back_to_the_decoration()
    {
        using var game = new FeatureGame(static () => GarageGame.Reach(level: 21));
        // The answer holds for each request of this test, so asking again cannot bring an advert
        // back.
        game.Network.Respond(
            "/v2/client/getadshowv2/",
            """{"code":0,"data":{"adshow":{"canShow":false,"adtype":1,"adstage":221}}}""",
            times: TestNetwork.Always
        );
        game.EnterGarage();
        game.OpenPicker(1);
        game.Preview(104);
        game.Tap($"{GarageGame.Picker}/buyButton");
        game.RunUntilShown("GarageAdPanel/btn_purchase");
        Assert.False(Shows("GarageAdPanel/offer/sum")); // No gems are promised for an advert that there is not.
        game.Tap("GarageAdPanel/btn_purchase");
        int wrenches = Wrenches;
        game.BuyAndLeaveShop("pkg_100");
        // The player returns to the panel from which the shop was opened, and its counter must
        // know of the purchase although it was built before.
        Assert.Equal(wrenches + 100, ShownWrenches("GarageAdPanel"));
        game.Escape();
        game.RunUntilReady($"{GarageGame.Picker}/buyButton");
        game.AssertAllIsWell();
    }

    [Fact]
    public void Without_a_login_a_purchase_tries_to_log_in_and_orders_nothing()
    {
        using var game = new FeatureGame(static () => HallGame.Work(1, stepsLeft: 5), static game => game.Network.IsOffline = true);
        game.OpenShop();
        game.RunUntilReady("pkg_100/btn_purchase");
        game.Run(.5f);
        // The tap must come before any other request, which would log in too.
        var button = ScreenPlace.PointOn(Find("pkg_100/btn_purchase"), out _)!.Value;
        // The connection returns just before the tap. The button's place was looked up while
        // offline, so nothing that might send a request comes between these two lines.
        game.Network.IsOffline = false;
        game.Hand.Tap(button);
        game.RunUntil(static () => Model<UserModel>().isLogin);
        Assert.True(Shows("CommonTipPanel"));
        // The tap logs the player in and explains itself with a tip, but it must not go on to
        // order by itself.
        Assert.Empty(game.Network.Sent(Order));
        game.Tap("btnRestore");
        game.RunUntil(static () => Shows("CommonTipPanel") && Words("CommonTipPanel").Contains("you bought"));
    }

    [Fact]
    public void The_offer_below_the_lack_of_wrenches_orders_with_its_scene()
    {
        using var game = StartInHall();
        // Asking for five more wrenches than the player has makes a lack, whatever the count is at
        // the start.
        TruckLackPassesPanel.OpenFor(WrenchLack.Refit, Wrenches + 5, "for a test");
        game.Tap("TruckLackPassesPanel/widget_CouponsPurchase/take");
        var order = game.RunUntilRequest(Order);
        Assert.Equal("106", order.Fields["sceneid"]);
        game.Tap("PaySheetPanel/btn_buy");
        game.CollectRewards();
        // The ticket pack brings coupons, which leave the lack of wrenches as it was, so the panel
        // stays. Any other offer must close it.
        Assert.Equal(order.Fields["productid"] == ProductId.TICKET_PACK_199, Shows("TruckLackPassesPanel"));
        // Whichever product was offered, it can no longer be taken a second time.
        Assert.False(CanTap("widget_CouponsPurchase/take"));
        game.AssertAllIsWell();
    }

    [Fact]
    public void What_arrives_while_the_player_leaves_a_result_is_taken_before_the_door_comes_down()
    {
        using var game = TableInGame.Start(level: 5);
        // The win is set up by hand: ten wrenches go into the store without an event, and the next
        // line tells the result panel the same number.
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 10, isWithEvent: false);
        CardGame.Game.LevelWrenchForUI = 10;
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        game.RunUntilReady("GameNewResultPanel/btn_continue");
        // The held response lets the test choose the moment of arrival, which is .3 seconds after
        // the player has begun to leave.
        game.Network.HoldResponse(Delivery);
        game.Buy(new WebGetOrderEvent(ProductId.TICKET_PACK_199));
        game.RunUntilRequest(Delivery);
        game.Escape();
        game.Run(.3f);
        game.Network.Release();
        game.RunUntilShown(Rewards);
        // Five seconds would be enough for the door to come down, so the reward panel must have
        // stopped the departure and not merely have flashed up.
        game.Run(5);
        Assert.True(Shows(Rewards));
        game.Escape();
        // The pack's five coupons must reach the counter of the result panel before the hall
        // appears.
        game.RunUntil(static () => Words("GameNewResultPanel/widget_rewardCoupons") == "5");
        game.RunUntilShown("TruckMainPanel");
        game.AssertAllIsWell();
    }

    [Fact]
    public void What_arrives_while_a_finished_vehicle_drives_out_is_shown_afterwards()
    {
        // One step is left, so the refit below finishes the vehicle and starts its drive out.
        using var game = new FeatureGame(static () => HallGame.Work(1, stepsLeft: 1));
        game.Tap("TruckMainPanel/refitBtn");
        game.Network.HoldResponse(Delivery);
        game.Buy(new WebGetOrderEvent(ProductId.TICKET_PACK_199));
        game.RunUntilRequest(Delivery);
        game.Tap("TruckNewRefitPanel/btn_refit");
        game.Run(1);
        game.Network.Release();
        // The delivery was released during the drive. The rewards are looked for after the change
        // of scene, which must not have lost them.
        game.RunUntil(static () => Engine.Scenes.Active.Name == SceneRes.TruckDisplay);
        game.RunUntilReady($"{Rewards}/btn_close");
    }

    [Fact]
    public void The_page_below_the_shop_comes_back_only_when_nothing_lies_over_it_any_more()
    {
        using var game = StartInHall();
        game.Tap("TruckMainPanel/refitBtn");
        game.RunUntilShown("TruckNewRefitPanel");
        // Two panels now cover the page. Closing the lower one must not bring the page back while
        // the shop still lies on top, so the alpha is read after each closing.
        TruckLackPassesPanel.OpenFor(WrenchLack.Refit, Wrenches + 5, "for a test");
        UIKit.OpenPanel(UICfg.CommonShopPanel);
        game.Run(1);
        UIKit.ClosePanel(UICfg.TruckLackPassesPanel);
        game.Run(1);
        Assert.Equal(0, Alpha());
        UIKit.ClosePanel(UICfg.CommonShopPanel);
        game.Run(1);
        Assert.Equal(1, Alpha());

        static float Alpha() => Find("TruckNewRefitPanel").Get<CanvasGroup>()!.Alpha;
    }
}
