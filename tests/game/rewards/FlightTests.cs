/*
 * Checks the flights of reward icons and the counters and panels that depend on them. A prop is
 * usually granted in the store at once, without an event, while the screen holds the amount back
 * until the icons land, so a counter shows the stored count minus what is still on its way. The
 * tests set a count, open panels or counters, start flights through commands or by closing a
 * reward panel, run frames, and compare what is shown with what is stored. They also watch the
 * icon layer and the number of click blocks, which must both return to zero.
 */
using static Sdk.Ad.AdSdkDef_Zanth;

namespace Pelvane.Tests;

public sealed class FlightTests : IDisposable
{
    /// <summary>
    /// Must stay above the next field: initialisers run in this order, and the lookup of PropFly
    /// needs the UI root of a running game.
    /// </summary>
    readonly CardGame game = new(assets: Templates.All);
    readonly PropFly flights = UIRoot.Instance.AnimationOn.Object.Get<PropFly>()!;

    /// <summary>
    /// The flights react to commands only after Init. xUnit builds a new instance for each test, so
    /// each one starts subscribed.
    /// </summary>
    public FlightTests() => flights.Init();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Makes a counter from its real template below the default panel level, so it takes part in
    /// events as it does in a panel.
    /// </summary>
    static T Counter<T>(string template)
        where T : PropCounter =>
        Engine
            .Assets.Load<SceneObject>("common/UI/prefab/widget/" + template)!
            .Instantiate(UIRoot.Instance.GetPanelParent(UILevel.Default))
            .Get<T>()!;

    static int Blocks => UIRoot.Instance.GetCurBlockClickCount();
    static int Icons => UIRoot.Instance.AnimationOn.ChildCount;

    static int Count(GamePropId id) => GamePropQuery.instance.GetGamePropCountQuery(id);

    /// <summary>Runs frames until the condition holds, and returns the seconds that have passed.</summary>
    float Until(Func<bool> done)
    {
        // The condition is checked before the first frame, so 0 comes back if it holds already.
        // The seconds are game time, a fixed step per frame, and the limit of 600 frames turns a
        // hang into an exception.
        for (int frame = 0; frame < 600; frame++)
        {
            if (done())
                return frame * TestWorld.Step;
            game.Frame();
        }
        throw new TimeoutException("waited in vain");
    }

    [Fact]
    public void Five_icons_land_one_after_the_other_and_the_first_one_announces()
    {
        // The callbacks store the loop's clock, and 0 means that they have not run.
        float landed = 0,
            ended = 0,
            now = 0;
        flights.Fly_Zanth(
            new()
            {
                Id = GamePropId.WrenchToken,
                FlyNum = 5,
                IsOn = true,
                Start = new(100, 100, 0),
                End = new(900, 1800, 0),
                FirstPropToTargetCallback = () => landed = now,
                Callback = () => ended = now,
            }
        );
        Assert.Equal(5, Icons);
        // Stops after five seconds at the latest if the flight never ends.
        for (; ended == 0 && now < 5; now += TestWorld.Step)
            game.Frame();
        // The first landing and the last are .9 seconds apart, which is .225 seconds for each of
        // the four gaps if they are even.
        Assert.Equal(.67f, landed, tolerance: .03f);
        Assert.Equal(1.57f, ended, tolerance: .03f);
        game.Run(1);
        Assert.Equal(0, Icons);
    }

    [Fact]
    public void A_flight_that_is_cut_off_or_not_shown_lands_at_once_and_leaves_nothing()
    {
        int announced = 0,
            ended = 0;
        void Fly() =>
            FlyPropItemController.InstanceZanth.FlyPropItemCommand(
                new(100, 100, 0),
                new(500, 500, 0),
                null,
                GamePropId.Gem,
                5,
                .6f,
                endCallBack: () => ended++,
                landed: () => announced++
            );

        Fly();
        game.Run(.5f);
        // Half a second is too short for a landing: no callback has run, and clicks are blocked
        // once.
        Assert.Equal((0, 0, 1), (announced, ended, Blocks));
        // Unsubscribing in mid-flight must run both callbacks within the call and lift the block,
        // or whoever waits for the reward would be stuck.
        flights.UnSubScribeEvent();
        Assert.Equal((1, 1, 0), (announced, ended, Blocks));

        Fly();
        // Nobody listens now, so the command has to report landing and end by itself, without
        // running a frame.
        Assert.Equal((2, 2, 0), (announced, ended, Blocks));

        flights.Init();
        Fly();
        // The first icon has already announced its landing, so cutting off the rest must not
        // announce it again.
        game.Run(.8f); // some have landed
        Engine.Scenes.LoadNow("");
        flights.UnSubScribeEvent();
        game.Run(3);
        // One more of each callback for the third flight, although it was hit by both a scene
        // change and an unsubscribing.
        Assert.Equal((3, 3, 0, 0), (announced, ended, Blocks, Icons));
    }

    [Theory]
    [InlineData(540, 960), InlineData(1600, 900)]
    public void Icons_stay_in_the_window_wherever_they_start(int width, int height)
    {
        // Resized first, because the corners below are computed from the new screen size.
        Engine.Resize(new(width, height));
        var (right, top) = (Engine.Screen.Width - 60, Engine.Screen.Height - 60);
        // Five starts, two ends and two bends give 20 flights of five icons, all in the air
        // together. The given bend has large negative values, so a path that followed it unchecked
        // could leave the window.
        foreach (var start in (Vector3[])[new(60, 60, 0), new(60, 900, 0), new(170, top, 0), new(right, 60, 0), new(right, top, 0)])
        foreach (var end in (Vector3[])[new(170, top, 0), new(right / 2, 300, 0)])
        foreach (var bend in ((Vector3, Vector3)?[])[null, (new(-200, -10, 0), new(-300, -300, 0))])
            FlyPropItemController.InstanceZanth.FlyPropItemCommand(start, end, null, GamePropId.WrenchToken, 5, .8f, bend);
        // Each frame is checked until the last icon is gone, since a path may leave the window
        // just in the middle. The margin of 40 is less than the 60 at which the flights start.
        for (; Icons > 0; game.Frame())
            foreach (var icon in UIRoot.Instance.AnimationOn.Children.Where(static shown => shown.Find("icon") != null))
            {
                Assert.InRange(icon.Position.X, 40, Engine.Screen.Width - 40);
                Assert.InRange(icon.Position.Y, 40, Engine.Screen.Height - 40);
            }
    }

    [Fact]
    public void A_coupon_is_spent_where_it_arrives_together_with_what_it_buys()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, 3);
        var counter = Counter<WidgetRewardCoupons>("WidgetRewardCoupons");
        var other = Counter<WidgetRewardCoupons>("WidgetRewardCoupons");
        int bought = 0;
        void Spend() =>
            GamePropController.instance.FlyConsumeCouponProp(
                counter.Object,
                UIRoot.Instance.Object,
                ENUM_AD_LOCATION_Zanth.ShowMagicWandAds,
                () => bought++
            );

        Spend();
        game.Run(.4f);
        // The counter gives up the coupon as soon as it takes off, but the store still holds 3 and
        // nothing is bought until it arrives.
        Assert.Equal((2, 3, 0, 1), (counter.Shown, Count(GamePropId.RewardCoupons), bought, Blocks));
        Assert.Equal(2, other.Shown);
        // The whole flight takes 1.3 seconds, of which .4 have passed.
        Assert.Equal(1.3f - .4f, Until(() => bought == 1), tolerance: .05f);
        Assert.Equal((2, 2, 0), (counter.Shown, Count(GamePropId.RewardCoupons), Blocks));

        Spend();
        // The coupon is checked again on arrival. With none left nothing is bought, yet the block
        // on clicks must still be lifted.
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, 0); // gone on the way
        game.Run(2);
        Assert.Equal((1, 0, 0), (bought, counter.Shown, Blocks));
    }

    [Fact]
    public void A_counter_shows_a_gain_when_its_first_icon_lands()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 200);
        var counter = Counter<WidgetWrenchToken>("WidgetWrenchToken");
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 1030, isWithEvent: false);
        // The store already holds 1230, but without an event the counter keeps the old text.
        Assert.Equal("200", counter.text_count.Value);
        GamePropController.instance.SendPropChangeEventCommand(GamePropId.WrenchToken, isSmooth: true);
        game.Run(.25f);
        // Halfway through the smooth change the number lies strictly between the old and the new
        // one.
        Assert.InRange(counter.Shown, 201, 1229);
        game.Run(.3f);
        Assert.Equal("1,230", counter.text_count.Value);

        // While events are blocked, the counter misses the drop to 1200.
        counter.BlockEvent = true;
        GamePropController.instance.DecreasePropCountCommand(GamePropId.WrenchToken, PropSource.refitConsume, 30, isWithEvent: true);
        Assert.Equal(1230, counter.Shown);
        RewardsUnderway.instance.Add(new AwardPropInfo(GamePropId.WrenchToken, 10), new AwardPropInfo(GamePropId.Gem, 5));
        counter.ShowLanded();
        // 1200 in the store minus the 10 wrenches underway. The five gems are another prop and do
        // not count.
        Assert.Equal(1190, counter.Shown);
    }

    // ---- panels ----

    [Theory]
    [InlineData(4, 4, "")]
    [InlineData(5, 2, "5 4 3")]
    [InlineData(6, 3, "6 5 4")]
    [InlineData(7, 3, "7 6 5 4")]
    [InlineData(9, 4, "9 8 7 6 5")]
    public void Rewards_take_two_rows_when_there_are_many(int count, int first, string second)
    {
        // Up to four rewards share one row. Beyond that the first row takes half, rounded down,
        // and the second lists the rest backwards: 9 gives 1 to 4 above and 9 down to 5 below.
        var panel = Open([.. Enumerable.Range(1, count).Select(static n => new AwardPropInfo(GamePropId.Gem, n))]);
        Assert.Equal(string.Join(' ', Enumerable.Range(1, first)), Lines(panel.RewardRow1));
        Assert.Equal(second, Lines(panel.RewardRow2));

        // Reads the amounts in the order of the row's children, so the test sees the order as well
        // as the split.
        static string Lines(Transform row) =>
            string.Join(' ', row.Children.Select(static line => line.Find("Text")!.Object.Get<Text>()!.Value));
    }

    static CommonGainRewardPanel Open(List<AwardPropInfo> rewards, bool box = false) =>
        (CommonGainRewardPanel)
            UIKit.OpenPanel(
                UICfg.CommonGainRewardPanel,
                uiData: new CommonGainRewardPanelData { rewardList = rewards, isUseGiftBox = box }
            );

    [Fact]
    public void What_came_in_a_box_can_be_taken_once_it_is_open()
    {
        var closed = CardGame.Listen<CloseCommonGainRewardEvent>();
        var panel = Open([new(GamePropId.Gem, 5)], box: true);
        game.Run(1);
        // The box is still closed, so this click must be ignored.
        panel.OnCloseClick();
        Assert.Empty(closed);
        panel.PlayOpenAnimation();
        game.Run(1);
        panel.OnCloseClick();
        // A second click on the closing panel must not send the event again.
        panel.OnCloseClick();
        Assert.Single(closed);
    }

    [Fact]
    public void A_counter_adds_up_the_rewards_that_fly_to_it_together()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 120);
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 0); // The panel shows wrenches to a player without wands.
        var counter = ((GameLosePanel)UIKit.OpenPanel(UICfg.GameLosePanel)).widget_wrenckToken;
        List<AwardPropInfo> rewards = [new(GamePropId.WrenchToken, 50), new(GamePropId.WrenchToken, 30)];
        // The store holds 200 from here on. Both entries are for the same prop, so the counter
        // must wait for 50 and 30 and not just for one of them.
        GamePropController.instance.PropListChangeCommand(rewards, PropSource.rewardFromWinGame, isWithEvent: false);
        Open(rewards).OnCloseClick();
        game.Run(3);
        Assert.Equal(200, counter.Shown);
    }

    [Theory]
    [InlineData(false, false), InlineData(false, true), InlineData(true, false), InlineData(true, true)]
    public void What_arrives_while_a_reward_is_open_or_flies_is_counted_once(bool isGift, bool isFlying)
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 321);
        var counter = UIKit.OpenPanel(UICfg.CommonShopPanel).Object.GetInChildren<WidgetWrenchToken>()!;
        List<AwardPropInfo> reward = [new(GamePropId.WrenchToken, 100)];
        GamePropController.instance.PropListChangeCommand(reward, PropSource.rewardFromWinGame, isWithEvent: false);
        // Both kinds of reward panel are tried, each closed either before or after the five extra
        // wrenches arrive.
        Action take = isGift
            ? (
                (GarageGainRewardPanel)
                    UIKit.OpenPanel(UICfg.GarageGainRewardPanel, uiData: new GarageGainRewardPanelData { rewardList = reward })
            ).HidePanel
            : Open(reward).OnCloseClick;
        if (isFlying)
            take();
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.FromEmail, 5, isWithEvent: true);
        game.Run(.5f);
        // The store holds 426, and the 100 of the reward are still held back. The five show at
        // once; half a second is too short for the first icon to land.
        Assert.Equal(326, counter.Shown);
        if (!isFlying)
            take();
        game.Run(3);
        // Had the five been added again with the reward, this would be 431.
        Assert.Equal(426, counter.Shown);
    }

    [Fact]
    public void Who_lacks_wrenches_sees_those_that_arrive_until_there_are_enough()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 7);
        TruckLackPassesPanel.OpenFor(WrenchLack.Refit, price: 20, "a bonnet");
        var panel = (TruckLackPassesPanel)UIKit.GetPanel(UICfg.TruckLackPassesPanel)!;
        void Arrive() =>
            GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.FromEmail, 9, isWithEvent: true);
        Arrive();
        // 7 + 9 = 16 is still less than the price of 20, so the panel stays and shows the new
        // amount.
        Assert.Equal(Localization_Zanth.Format("lack_have", "16", "20"), panel.text_have.Value);
        // 25 wrenches are enough, so the panel closes by itself.
        Arrive();
        Assert.False(UIKit.IsOpen(UICfg.TruckLackPassesPanel));
    }

    [Fact]
    public void A_reward_joins_the_one_that_the_panel_still_shows()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 100);
        var counter = Counter<WidgetWrenchToken>("WidgetWrenchToken");
        foreach (int wrenches in (int[])[200, 60])
        {
            List<AwardPropInfo> prize = [new(GamePropId.WrenchToken, wrenches)];
            GamePropController.instance.PropListChangeCommand(prize, PropSource.shareTask, isWithEvent: false);
            // The second prize is opened while the panel still shows the first. A single close
            // must release both: 100 + 200 + 60.
            Open(prize);
        }
        ((CommonGainRewardPanel)UIKit.GetPanel(UICfg.CommonGainRewardPanel)!).OnCloseClick();
        game.Run(3);
        Assert.Equal(360, counter.Shown);
    }

    [Fact]
    public void Wrenches_bought_before_a_won_deal_is_celebrated_count_on_from_what_the_shop_shows()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 335);
        var shop = UIKit.OpenPanel(UICfg.CommonShopPanel).Object.GetInChildren<WidgetWrenchToken>()!;
        GamePropController.instance.IncreasePropCountCommand(GamePropId.WrenchToken, PropSource.outputWin, 10, isWithEvent: false);
        // Registers the won wrenches as not celebrated yet, so counters keep leaving them out.
        RewardsUnderway.instance.Add(new AwardPropInfo(GamePropId.WrenchToken, 10));
        List<AwardPropInfo> bought = [new(GamePropId.WrenchToken, 100)];
        GamePropController.instance.PropListChangeCommand(bought, PropSource.rewardFromWinGame, isWithEvent: false);
        var panel = Open(bought);
        // The store holds 445. Taking off the 10 that were won and the 100 that were bought leaves
        // what the shop showed before.
        Assert.Equal(335, panel.Object.GetInChildren<WidgetWrenchToken>()!.Shown);
        panel.OnCloseClick();
        game.Run(3);
        // Just the bought wrenches have landed; the 10 from the win still wait for their own
        // celebration.
        Assert.Equal(435, shop.Shown);
    }

    [Fact]
    public void The_shop_shows_as_many_wrenches_as_the_panel_below_that_has_not_celebrated_its_win_yet()
    {
        GamePropController.instance.SetPropCountCommand(GamePropId.WrenchToken, 125);
        RewardsUnderway.instance.Add(new AwardPropInfo(GamePropId.WrenchToken, 10));
        var shop = UIKit.OpenPanel(UICfg.CommonShopPanel).Object.GetInChildren<WidgetWrenchToken>()!;
        // A counter that opens late also leaves out what is underway: 125 - 10.
        Assert.Equal(115, shop.Shown);
    }

    [Fact]
    public void Buttons_hear_of_a_reward_that_no_counter_shows()
    {
        List<AwardPropInfo> wands = [new(GamePropId.Magic, 2)];
        GamePropController.instance.SetPropCountCommand(GamePropId.Magic, 1);
        GamePropController.instance.PropListChangeCommand(wands, PropSource.FromEmail, isWithEvent: false);
        // Both listeners must be in place before the panel closes, because that is when the events
        // are sent.
        var cards = CardGame.Listen<GamePropNoPropBarFlyEvent>();
        var changes = CardGame.Listen<GamePropChangeEvent>();
        Open(wands).OnCloseClick();
        // The store already holds 3, so the number before is found by taking off the two that the
        // panel gives.
        Assert.Equal((1, 3), (cards.Single().BeforePropNum, cards.Single().AfterPropNum));
        Assert.Contains(changes, static change => change.GamePropId == GamePropId.Magic);
    }

    [Fact]
    public void What_no_counter_shows_slides_in_and_out_again()
    {
        var panel = (CommonReceivePropPanel)UIKit.OpenPanel(UICfg.CommonReceivePropPanel, UILevel.Top);
        FlyPropItemController.InstanceZanth.FlyProp(GamePropId.Magic, new(300, 300, 0), startText: 1, endText: 8);
        var card = panel.ctn_allReceiveProp.Object.GetInChildren<CommonReceivePropItem>()!;
        game.Run(1.5f);
        // The card is in and its five icons are out, but the text waits for them to come together.
        Assert.Equal((5, "1"), (card.flyIcons.Count(static icon => icon.Object.ActiveSelf), card.text_count.Value));
        game.Run(1.6f);
        Assert.Equal("8", card.text_count.Value);
        // The last icon has reached the card's own picture by the time the text changes.
        Assert.InRange(Vector3.Distance(card.img_icon.Transform.Position, card.flyIcons[4].Transform.Position), 0, 10);
        game.Run(1.6f);
        // The card is switched off and taken out of the container, but the object is kept and used
        // again below.
        Assert.Equal((false, 0), (card.Object.ActiveSelf, panel.ctn_allReceiveProp.ChildCount));

        var place = card.Rect.At;
        Engine.Resize(new(1600, 900));
        FlyPropItemController.InstanceZanth.FlyProp(GamePropId.Magic, new(300, 300, 0), startText: 8, endText: 9);
        game.Run(1.5f);
        Assert.True(card.Object.ActiveSelf);
        // The same card comes back at the place it had before, even though the window has changed
        // its size.
        Assert.Equal(place, card.Rect.At);
    }

    [Fact]
    public void The_cards_of_several_props_lie_above_each_other()
    {
        var panel = (CommonReceivePropPanel)UIKit.OpenPanel(UICfg.CommonReceivePropPanel, UILevel.Top);
        foreach (var prop in new[] { GamePropId.Gem, GamePropId.Magic, GamePropId.RewardCoupons })
            panel.OnGamePropChangeEvent(new(prop, 1, 2, true, new(300, 300, 0)));
        game.Run(1);
        // Sorted by height, so the test does not depend on which prop gets which place.
        var heights = panel.ctn_allReceiveProp.Children.Select(static card => card.Position.Y).Order().ToList();
        Assert.True(heights[1] - heights[0] > 156 && heights[2] - heights[1] > 156);
    }
}
