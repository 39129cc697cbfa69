/*
 * Checks the panels that close a deal: the result with its wrenches and its advert, and the dead
 * end that offers a magic wand. No advert server takes part; a test opens a panel and then plays
 * the server's reply through Answer, which has to come after the panel has opened. The constructor
 * prepares the flying prizes and the adverts, and refuses all adverts that bring no reward. Counts
 * of props are set directly before a panel opens and compared after it has closed.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

public sealed class ResultTests : IDisposable
{
    readonly ShellGame game = new();

    public ResultTests()
    {
        UIRoot.Instance.AnimationOn.Object.Get<PropFly>()!.Init();
        Platform.Instance.InitAds();
        // Turns down the other kinds of adverts the moment they are asked for. Questions about
        // rewarded ones stay open until a test answers them, so each test decides what the player
        // is offered.
        GameArchitecture.Interface.RegisterEvent<AskServerCanShowAdEvent>(static asked =>
        {
            if (asked.adtype != (int)ENUM_AD_TYPE_Zanth.Reward_Zanth)
                Answer((ENUM_AD_LOCATION_Zanth)asked.adstage, canShow: false);
        });
        game.Run(.1f);
    }

    public void Dispose() => game.Dispose();

    static int Wrenches => GamePropQuery.instance.Wrenches;

    /// <summary>
    /// Sends the event that ends a question about an advert. The reply is always for a rewarded one
    /// that doubles, so only the place and the permission vary.
    /// </summary>
    static void Answer(ENUM_AD_LOCATION_Zanth place, bool canShow) =>
        CardGame.Send(
            new AskServerCanShowAdEndEvent(
                place,
                new()
                {
                    adshow = new()
                    {
                        canShow = canShow,
                        adtype = (int)ENUM_AD_TYPE_Zanth.Reward_Zanth,
                        rewardmultiple = 2,
                    },
                }
            )
        );

    /// <summary>Whatever the player does, input is unblocked afterwards and banners may show again.</summary>
    [Theory]
    [InlineData(false, 0, false, 0, 0, "btn_retry", 0)]
    [InlineData(true, 0, false, 0, 0, "btn_nextLevel", 0)] // a deal outside the journey
    [InlineData(true, 10, false, 0, 0, "btn_nextLevel", 0)]
    [InlineData(true, 10, false, 0, 2, "btn_nextLevel", 0)]
    [InlineData(true, 10, true, 0, 0, "btn_nextLevel", 0)]
    [InlineData(true, 10, true, 0, 0, "btn_ad", 10)]
    [InlineData(true, 10, true, 1, 0, "btn_ad", 10)]
    [InlineData(true, 10, true, 1, 2, "btn_ad", 20)]
    public void Every_way_out_leaves_the_screen_free(
        bool isWin,
        int won,
        bool offersAdvert,
        int coupons,
        float multiplier,
        string press,
        int more
    )
    {
        game.NewDeal();
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, coupons);
        CardGame.Game.WrenchRewardMulti.Value = multiplier;
        // Both are read before the win is paid and the panel opens. The checks below measure
        // against them, not against fixed numbers.
        int before = Wrenches,
            banners = AdSdk_Zanth.Instance.BannerBlocks;
        // The won wrenches are paid here. The panel only displays LevelWrenchForUI and adds what
        // the advert brings, so paying in both places would show up in the final count.
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, won, isWithEvent: false);

        CardGame.Game.LevelWrenchForUI = won;
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = isWin });
        Answer(ENUM_AD_LOCATION_Zanth.gameWinWrenchRewardAd, offersAdvert);
        game.Run(2.5f);
        // The open panel holds exactly one block on banners, which must be given back when it
        // closes.
        Assert.Equal(banners + 1, AdSdk_Zanth.Instance.BannerBlocks);
        if (isWin)
            Assert.Equal(won > 0, ShellGame.Shows(UICfg.GameNewResultPanel, "prize"));
        game.Tap(UICfg.GameNewResultPanel, press);
        game.Run(10);

        Assert.False(UIKit.IsOpen(UICfg.GameNewResultPanel));
        Assert.Equal(0, UIRoot.Instance.GetCurBlockClickCount());
        Assert.Equal(banners, AdSdk_Zanth.Instance.BannerBlocks);
        // With 10 won, the advert adds 10 more; in the row with a multiplier of 2 it adds 20, so
        // the player ends 30 above the start.
        Assert.Equal(before + won + more, Wrenches);
        // Rows that begin with a coupon expect it to be spent on the advert, and the others have
        // none to lose.
        Assert.Equal(0, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons));
        Assert.Equal(0, game.Errors);
    }

    /// <summary>What is pressed the moment the result appears was meant for the table.</summary>
    [Theory]
    [InlineData(.1f, false), InlineData(.6f, true)]
    public void A_press_while_the_result_still_comes_counts_when_it_has_come(float after, bool counts)
    {
        game.NewDeal();
        CardGame.Game.LevelWrenchForUI = 10;
        UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        Answer(ENUM_AD_LOCATION_Zanth.gameWinWrenchRewardAd, canShow: true);
        game.Run(after);
        game.Tap(UICfg.GameNewResultPanel, "btn_nextLevel");
        // Even a press that counts does not close the panel at once, so this holds in both cases;
        // the difference shows only after the wait.
        Assert.True(UIKit.IsOpen(UICfg.GameNewResultPanel));
        game.Run(10);
        Assert.Equal(counts, !UIKit.IsOpen(UICfg.GameNewResultPanel));
    }

    [Fact]
    public void The_wrenches_of_an_advert_stay_added_while_they_fly()
    {
        game.NewDeal();
        CardGame.Game.LevelWrenchForUI = 10;
        // The panel is kept because its text is read again and again while it closes.
        var panel = (GameNewResultPanel)UIKit.OpenPanel(UICfg.GameNewResultPanel, uiData: new GameResultPanelData { isWin = true });
        Answer(ENUM_AD_LOCATION_Zanth.gameWinWrenchRewardAd, canShow: true);
        game.Run(3);
        game.Tap(UICfg.GameNewResultPanel, "btn_ad");
        List<string> shown = [];
        while (UIKit.IsOpen(UICfg.GameNewResultPanel))
        {
            // Read before the time moves on, so the last entry is what the player saw just before
            // the panel went. It must be "+20", the 10 won and 10 from the advert, and not fall
            // back to "+10" during the flight.
            shown.Add(panel.text_count.Value);
            game.Run(.1f);
        }
        Assert.Equal("+20", shown[^1]);
    }

    [Theory]
    [InlineData(1, 100, true, "btn_free")]
    [InlineData(2, 100, true, "btn_free")]
    [InlineData(0, 500, true, "btn_magic")]
    [InlineData(0, 500, false, "btn_wrench")]
    [InlineData(0, 1500, true, "btn_wrench")]
    public void A_dead_end_offers_the_wand_that_the_player_can_get(int wands, int wrenches, bool allowsAdvert, string offer)
    {
        game.NewDeal();
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, wands);
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, wrenches);
        UIKit.OpenPanel(UICfg.GameLosePanel);
        Answer(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, allowsAdvert);
        game.Run(1);
        // The last wand may be used on another computer while the panel is open.
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 2 - wands);
        // Makes the open panel look at the changed count: 2 wands become 0 and 0 become 2, while 1
        // stays 1. The second copy brings the old count back, and the offer has to follow both
        // times.
        CardGame.Send(new CloudCopyAppliedEvent(SynchroniesController.BuildCopy()));
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, wands);
        CardGame.Send(new CloudCopyAppliedEvent(SynchroniesController.BuildCopy()));
        // The advert is answered again because the refreshed panel may have forgotten the first
        // reply.
        Answer(ENUM_AD_LOCATION_Zanth.ShowMagicWandAds, allowsAdvert);
        game.Run(1);
        string[] offers = ["btn_free", "btn_magic", "btn_wrench"];
        // Exactly one way is offered. An owned wand comes first, then 1500 wrenches are enough to
        // pay; with 500 the advert is preferred, and paying remains if no advert is allowed.
        Assert.Equal([offer], offers.Where(static button => ShellGame.Shows(UICfg.GameLosePanel, button)));

        var used = CardGame.Listen<KlondikeAskUseMagicWandEvent>();
        bool isOfferShown = false;
        // Looks at the button at the very moment the wand is asked for, which a check after the
        // run would miss since the panel is closed by then.
        GameArchitecture.Interface.RegisterEvent<KlondikeAskUseMagicWandEvent>(_ =>
            isOfferShown = ShellGame.Shows(UICfg.GameLosePanel, offer)
        );
        var reports = CardGame.Listen<WebPostReportEvent>();
        game.Tap(UICfg.GameLosePanel, offer);
        game.Run(8);
        Assert.Single(used);
        Assert.True(isOfferShown); // The panel fades with the button that was pressed.
        Assert.Equal(offer != "btn_wrench", reports.Exists(static report => report.eventType == nameof(ReportEvent.UserGroup)));
        Assert.False(UIKit.IsOpen(UICfg.GameLosePanel));
        // Only an owned wand is taken from the count: 2 leaves 1 and 1 leaves 0. A wand from an
        // advert or for wrenches is used at once, so 0 stays 0.
        Assert.Equal(Math.Max(0, wands - 1), GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic));
        // Paying takes 10 wrenches; the other two offers leave them untouched.
        Assert.Equal(wrenches - (offer == "btn_wrench" ? 10 : 0), Wrenches);
    }

    [Theory]
    [InlineData(2, 5, "")]
    [InlineData(0, 500, "widget_wrenchToken widget_rewardCoupons")]
    [InlineData(0, 1500, "widget_wrenchToken")]
    public void A_dead_end_shows_what_the_wand_can_be_paid_with(int wands, int wrenches, string counters)
    {
        game.NewDeal();
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, wands);
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, wrenches);
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, 1);
        UIKit.OpenPanel(UICfg.GameLosePanel);
        // In the order of the expected texts, since the names that are shown are joined and
        // compared as one string.
        string[] all = ["widget_wrenchToken", "widget_rewardCoupons"];
        Assert.Equal(counters, string.Join(' ', all.Where(static counter => ShellGame.Shows(UICfg.GameLosePanel, counter))));
    }
}
