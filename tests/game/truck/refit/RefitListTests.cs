/*
 * Plays through the list of open steps: paying, choosing options, ticking off what is done, the
 * gift for a finished vehicle and the way out for a player short of wrenches. The result panel of
 * a won deal is checked here too, since it shows the same prices. Most tests set up the hall with
 * game.Begin, then tap rows and compare labels with the purse, which may differ while something is
 * animated. Blocks must be back at 0 at the end, or the screen would stay locked.
 */
using static Pelvane.Tests.Career;
using static Pelvane.Tests.RefitGame;
using static Pelvane.Tests.ShellGame;
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

public sealed class RefitListTests : RefitPanelTests
{
    [Fact]
    public void A_step_is_paid_when_its_wrenches_have_landed_and_further_taps_buy_nothing()
    {
        game.Begin(steps: 0, wrenches: 100);
        game.OpenList();
        var done = CardGame.Listen<TruckStepCompleteEvent>();
        game.Tap(List, "row_1/btn_refit");
        // The label runs ahead of the purse: it shows 95 as soon as the row is tapped, while the 5
        // wrenches are taken on landing. The press on row_2 comes in between and must neither buy
        // nor open anything.
        Assert.Equal(("95", 100), (Words(List, "widget_wrenchToken/text_count"), Wrenches));
        game.Press(List, "row_2/btn_refit");

        Assert.Equal([Removal], done.Select(static e => e.stepIndex));
        Assert.Equal(95, Wrenches);
        Assert.False(UIKit.IsOpen(List) || UIKit.IsOpen(Options) || Hall.IsShowMainUI);
    }

    /// <summary>
    /// Row 1 completes its step directly and row 2 leads to options, so both ways have to stop when
    /// the list closes.
    /// </summary>
    [Theory]
    [InlineData("row_1")]
    [InlineData("row_2")]
    public void A_list_that_is_closed_under_flying_wrenches_takes_none(string row)
    {
        game.Begin(steps: 0, wrenches: 100);
        game.OpenList();
        game.Tap(List, $"{row}/btn_refit");
        UIKit.ClosePanel(List);
        game.Run(3);
        Assert.Equal((100, 0, 0), (Wrenches, Query.GetAllTruckCompleteStepCount(), Blocks));
        Assert.False(UIKit.IsOpen(Options));
        Assert.True(Hall.IsShowMainUI);
    }

    [Theory]
    [InlineData("row_2", Wheels, 15)]
    [InlineData("row_3", Paint, 25)] // behind a cut
    public void Options_cost_nothing_until_one_is_taken(string row, int step, int price)
    {
        game.Begin(steps: 0, wrenches: 30);
        game.OpenList();
        var (tried, undone) = (CardGame.Listen<TruckChoicePreviewEvent>(), CardGame.Listen<TruckRefreshViewEvent>());
        game.Press(List, $"{row}/btn_refit");
        game.Press(Options, "option_2");
        game.Press(Options, "option_2");
        // The first event comes from opening the options and the second from option_2. Pressing
        // the same option again sends none.
        Assert.Equal([(0, true), (1, false)], tried.Select(static e => (e.selectIndex, e.isDefaultSelect)));

        game.PressEscape();
        // Escape takes the preview back with one event and returns to a list with all 30 wrenches.
        Assert.Single(undone);
        Assert.Equal(("30", 30), (Words(List, "widget_wrenchToken/text_count"), Wrenches));

        game.Press(List, $"{row}/btn_refit");
        game.Press(Options, "option_2");
        game.Press(Options, "ConfirmButton");
        // Only confirming takes the price, which leaves 15 for wheels and 5 for paint.
        Assert.Equal((1, 30 - price, 0), (Record(step)!.selectIndex, Wrenches, Blocks));
        Assert.False(UIKit.IsOpen(Options) || UIKit.IsOpen(Lack));
    }

    [Fact]
    public void A_step_is_ticked_off_once_and_the_last_of_a_group_brings_the_next()
    {
        game.Begin(steps: 2, wrenches: 30);
        // Done by command, the step is not ticked off yet, so the list opens with 2 of 6 steps, or
        // 33%, and gets to 50% during its show.
        Commands.CompleteCurTruckStepCommand(Paint);
        Hall.OpenTruckRefitPanel(2);
        Assert.Equal("33%", Words(List, "text_progress"));
        // The next group stays hidden until the tick is over. Then rows 1 and 2 hold steps 4 and 5
        // at 5 and 35.
        Assert.True(Shows(List, "row_1/finishedImage") && !Shows(List, "row_2") && Blocks > 0);
        game.Run(4);
        Assert.Equal(("50%", "5", "35", 0), (Words(List, "text_progress"), Words(List, "row_1/price"), Words(List, "row_2/price"), Blocks));

        game.PressEscape();
        // The tick is remembered, so opening the list again shows 50% at once and blocks nothing.
        Hall.OpenTruckRefitPanel(0);
        Assert.Equal(("50%", 0), (Words(List, "text_progress"), Blocks));
    }

    [Fact]
    public void The_next_step_can_be_pressed_while_the_last_one_is_still_ticked_off()
    {
        game.Begin(steps: 0, wrenches: 100);
        Commands.CompleteCurTruckStepCommand(Removal);
        Hall.OpenTruckRefitPanel(2);
        game.Run(.4f);
        // The screen is blocked for the tick, yet the tap on the next row has to count. Only the 5
        // for removal are gone, as opening options is free.
        Assert.True(Blocks > 0);
        game.Tap(List, "row_2/btn_refit");
        game.Run(4);
        Assert.True(UIKit.IsOpen(Options));
        Assert.Equal((95, 0), (Wrenches, Blocks));
    }

    [Fact]
    public void A_finished_row_flies_into_the_bar_that_sinks_meanwhile()
    {
        game.Begin(steps: 0, wrenches: 30);
        Commands.CompleteCurTruckStepCommand(Removal);
        Hall.OpenTruckRefitPanel(2);
        var list = (TruckNewRefitPanel)UIKit.GetPanel(List)!;
        while (!list.ctn_completeRefitAniObj.Object.ActiveSelf)
            game.Frame();
        float barAtStart = list.itemFlyTarget.Position.Y,
            away = 0;
        // The gap is measured anew each frame, so what remains is its value in the last frame in
        // which the flying row was visible. A row aimed at the bar's place at the start would miss
        // by more than 50.
        for (; list.ctn_completeRefitAniObj.Object.ActiveSelf; game.Frame())
            away = list.ctn_completeRefitAniObj.Position.Y - list.itemFlyTarget.Position.Y;
        Assert.True(barAtStart - list.itemFlyTarget.Position.Y > 50);
        Assert.InRange(away, -10, 10);
    }

    [Theory]
    [InlineData(.5f)] // in the tick
    [InlineData(2)] // before the gift
    public void A_list_that_is_closed_in_its_show_frees_the_screen_and_goes_no_further(float seconds)
    {
        Deliver(truckId: 1);
        game.Run(seconds);
        // Whatever the show had still to do must stop here, and its blocks must be released all
        // the same.
        UIKit.ClosePanel(List);
        game.Run(6);
        Assert.Equal(0, Blocks);
        Assert.False(UIKit.IsOpen(UICfg.GarageGainRewardPanel));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finished_vehicle_shows_its_gift_before_what_comes_next(bool isLast)
    {
        // With vehicle 2 finished beforehand, vehicle 1 is the last one and nothing can follow it.
        if (isLast)
            Begin(2, steps: Delivery);
        var handOvers = CardGame.Listen<TruckConvertOldToNewEvent>();
        Deliver(truckId: 1);
        // The gift is in the purse already, while the counter stays at 3 until the gift has been
        // shown. Closing the gift must therefore not add it again.
        int held = Wrenches;
        // However long the wait, the gift stays until the player closes it, and only then is the
        // next vehicle handed over.
        game.Run(30);
        Assert.Equal(("100%", "3", 0), (Words(List, "text_progress"), Words(List, "widget_wrenchToken/text_count"), Blocks));
        Assert.Empty(handOvers);

        game.PressEscape();
        game.Run(8);
        // After the last vehicle the list stays open and offers btn_requestUpdate instead of a
        // handover.
        Assert.Equal((isLast, isLast ? 0 : 1, held, 0), (UIKit.IsOpen(List), handOvers.Count, Wrenches, Blocks));
        if (isLast)
            Assert.Equal($"{held}", Words(List, "widget_wrenchToken/text_count"));
        if (isLast)
            Assert.True(Shows(List, "btn_requestUpdate"));
    }

    [Fact]
    public void The_counters_hold_back_the_gift_and_nothing_else()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, 0);
        // The coupons come without an event and are not part of the gift, so the list has to show
        // both of them while it holds the wrenches at 3.
        GamePropController.instance.IncreasePropCountCommand(GamePropId.RewardCoupons, PropSource.outputWin, 2, isWithEvent: false);
        Deliver(truckId: 1);
        game.Run(1);
        Assert.Equal(("3", "2"), (Words(List, "widget_wrenchToken/text_count"), Words(List, "widget_rewardCoupons/text_count")));
    }

    void Deliver(int truckId)
    {
        // Delivery costs nothing, so 3 wrenches are enough. The turntable is empty, so the event
        // that ends the delivery animation is sent by hand.
        game.Begin(steps: Delivery - 1, wrenches: 3, truckId);
        Commands.CompleteCurTruckStepCommand(Delivery);
        CardGame.Send(new TruckDeliverAniEndEvent(truckId, Delivery));
    }

    /// <summary>
    /// Plays the server's answer on whether an advert may be shown, and gives the panel a frame to
    /// react. The lack panel must be open before this is called.
    /// </summary>
    void AllowAdvert(bool canShow)
    {
        CardGame.Send(
            new AskServerCanShowAdEndEvent(ENUM_AD_LOCATION_Zanth.lackWrenchRewardAd, new() { adshow = new() { canShow = canShow } })
        );
        game.Frame();
    }

    [Fact]
    public void A_coupon_makes_up_for_missing_wrenches_and_the_list_knows_at_once()
    {
        game.Begin(steps: 1, wrenches: 10);
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, 2);
        game.OpenList();
        var button = Find(List, "row_1/btn_refit").Object.Get<Control>()!;
        // The button counts as disabled, yet pressing it has to open the panel that offers help.
        Assert.False(button.Interactable);
        game.Press(List, "row_1/btn_refit");
        Assert.False(Shows(Lack, "btn_ad"));
        AllowAdvert(true);
        // The limit keeps a panel that never closes from hanging the test. However many taps it
        // takes, one coupon is spent and the purse goes from 10 to 20.
        for (int taps = 0; taps < 10 && UIKit.IsOpen(Lack); taps++)
            game.Tap(Lack, "btn_ad");
        game.Run(3);
        Assert.Equal((20, 1, 0), (Wrenches, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons), Blocks));
        Assert.True(button.Interactable);
    }

    [Fact]
    public void Who_is_short_goes_to_the_cards_with_one_tap()
    {
        game.Begin(steps: 1, wrenches: 0);
        game.OpenList();
        game.Press(List, "row_1/btn_refit");
        AllowAdvert(false);
        game.PressEscape();
        Assert.True(UIKit.IsOpen(List) && !UIKit.IsOpen(Lack));

        game.Press(List, "row_1/btn_refit");
        AllowAdvert(false);
        UIKit.ClosePanel(UICfg.TruckMainPanel); // it would change the scene
        // A deal with one move made counts as waiting, which the continue button has to clear.
        GameDataDealController.instance.CheckDealOrRecoverGame(DealType.NewDeal, GameMode.Normal, DealEntrance.Unknown);
        CardGame.Game.gameMoveCount = 1;
        Assert.True(CardGame.Game.IsGameWaiting);
        var asked = CardGame.Listen<TruckClickEnterLevelEvent>();
        game.Press(Lack, "btn_continue");
        Assert.Single(asked);
        Assert.False(CardGame.Game.IsGameWaiting); // A free deal brings no wrenches, so the next level comes first.
        Assert.False(UIKit.IsOpen(List) || UIKit.IsOpen(Lack));
    }

    /// <summary>
    /// Ten wrenches are won on top of the given ones. Against the 15 for wheels, 10 make 66%,
    /// rounded down, and 5 + 10 make 100%. With all steps done there is no row.
    /// </summary>
    [Theory]
    [InlineData(1, 0, "66%", "btn_nextLevel")]
    [InlineData(1, 5, "100%", "btn_continue")]
    [InlineData(Delivery - 1, 0, "100%", "btn_continue")] // it costs nothing
    [InlineData(Delivery, 0, null, "btn_continue")]
    public void A_won_deal_shows_how_near_the_next_step_is(int steps, int wrenches, string? covered, string way)
    {
        const string Result = UICfg.GameNewResultPanel;
        Begin(1, steps);
        Wrenches = wrenches;
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 10, isWithEvent: false);
        // The purse was raised without an event, so the panel is told separately how many wrenches
        // the deal brought.
        CardGame.Game.LevelWrenchForUI = 10;
        UIKit.OpenPanel(Result, uiData: new GameResultPanelData { isWin = true });
        game.Run(3);
        Assert.Equal(covered, Shows(Result, "step_1") ? Words(Result, "step_1/progress/label") : null);
        Assert.True(Shows(Result, way));
    }

    /// <summary>
    /// The rows cost 5 and 15, and each is measured against the whole purse: 12 wrenches fill the
    /// first, capped at 100%, and still cover 80% of the second. At 15 both are full, although
    /// together they cost 20.
    /// </summary>
    [Theory]
    [InlineData(3, "60%", "20%")]
    [InlineData(12, "100%", "80%")]
    [InlineData(15, "100%", "100%")]
    public void Each_row_of_the_result_tells_what_the_purse_covers_of_its_price(int wrenches, string cheaper, string dearer)
    {
        const string Result = UICfg.GameNewResultPanel;
        Begin(1);
        Wrenches = wrenches;
        UIKit.OpenPanel(Result, uiData: new GameResultPanelData { isWin = true });
        game.Run(3);
        Assert.Equal((cheaper, dearer), (Words(Result, "step_1/progress/label"), Words(Result, "step_2/progress/label")));
    }
}
