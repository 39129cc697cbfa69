/*
 * Tests the bee that flies over the table and offers a wand for a coupon or a watched advert.
 * StartPlaying sets up a deal in which she comes soon, and TapBee catches her near the middle and
 * opens her panel. Later flights are ruled by the answers that a test puts on the server's routes.
 * Her place is read from her transform, where X runs from more than 4 on the right to less than -4
 * on the left.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class BeeTests
{
    const string Bee = "bee/wings",
        Offer = "GameFlyBeeMagicPanel",
        FlightReport = "/v2/client/littlebeeshow";

    static float BeeX => Find(Bee).Transform.Position.X;
    static int Wands => GamePropQuery.instance.GetGamePropCountQuery(GamePropId.Magic);

    /// <summary>Starts the deal's clock, with a cool-down that is shorter than the server's.</summary>
    static FeatureGame StartPlaying()
    {
        var game = TableInGame.Start();
        Model<GameModel>().FlyAdShowCd = 2;
        // The first tap starts the deal's clock, so the short cool-down has to be in the model
        // before it.
        game.TapStock();
        return game;
    }

    internal static void TapBee(FeatureGame game)
    {
        // Waits until she is within 1 of the middle, so that she is well on the screen when her
        // place is turned into a point for the hand.
        game.RunUntil(static () => Shows(Bee) && Math.Abs(BeeX) < 1);
        game.Hand.Tap(TableGame.OnScreen(Find(Bee).Transform.Position));
        game.RunUntilShown(Offer);
    }

    [Fact]
    public void She_crosses_the_table_and_comes_back_as_often_as_the_server_allows()
    {
        using var game = StartPlaying();
        // The answer to her first report allows one more flight after a cool-down of 2. It must be
        // in place before she appears.
        game.Network.Respond(FlightReport, """{ "code": 0, "data": { "flyadshowcd": 2, "dailycount": 1 } }""");
        game.RunUntilShown(Bee);
        Assert.True(BeeX > 4);
        var wings = new HashSet<Sprite?>();
        // The set keeps each picture once, so 30 frames of flapping must show exactly four
        // different ones.
        for (int frame = 0; frame < 30; frame++)
        {
            game.Frame();
            wings.Add(Find(Bee + "/body").Get<SpriteRenderer>()!.Sprite);
        }
        Assert.Equal(4, wings.Count);
        game.RunUntilGone(Bee);

        game.Network.Respond(FlightReport, """{ "code": 0, "data": { "flyadshowcd": 2, "dailycount": 0 } }""");
        game.RunUntilShown(Bee);
        // The second flight starts from the left, the first one came from the right.
        Assert.True(BeeX < -4);
        game.RunUntilGone(Bee);
        // Three times the cool-down passes without her, because the last answer allowed no more
        // flights. Two reports match the two flights.
        game.Run(6);
        Assert.False(Shows(Bee));
        Assert.Equal(2, game.Network.Sent(FlightReport).Count);
    }

    [Fact]
    public void She_is_only_in_her_panel_and_flies_on_afterwards_from_where_she_was()
    {
        using var game = StartPlaying();
        game.RunUntil(static () => Shows(Bee) && Math.Abs(BeeX) < 1);
        float caught = BeeX;
        TapBee(game);
        // Behind the open panel she waits beyond the edge, at the X where a flight starts.
        game.Run(4);
        Assert.True(BeeX > 4);
        game.Escape();
        game.Run(1);
        // Her first flight goes to the left, so one second later X is at most 1 below the place
        // where she was caught.
        Assert.InRange(BeeX, caught - 1, caught);
    }

    [Fact]
    public void A_card_below_her_can_be_dragged_and_a_click_is_still_hers()
    {
        using var game = StartPlaying();
        game.RunUntil(static () => Shows(Bee) && Math.Abs(BeeX) < 1);
        var card = TableInGame.Table.klondikePileController.GetPileData(PilesType.Table7).upCards[^1];
        var home = card.Transform.Position;
        var place = TableGame.OnScreen(home);
        // She is put right over the card but keeps her own depth, so that she stays the first
        // thing under the hand.
        Find(Bee).Transform.Position = home with { Z = Find(Bee).Transform.Position.Z };
        game.Hand.Press(place);
        game.Hand.Move(place + new Vector2(0, 200), frames: 2);
        game.Run(.3f);
        // The card must have followed the hand some way. The drag of 200 is the card's, while the
        // move of 20 below still counts as a click on her.
        Assert.InRange(Vector3.Distance(card.Transform.Position, home), 1, 5);
        game.Hand.Release();
        game.Run(1);
        Assert.False(Shows(Offer));
        place = TableGame.OnScreen(Find(Bee).Transform.Position);
        game.Hand.Press(place);
        game.Hand.Move(place - new Vector2(20, 0), frames: 3);
        game.Hand.Release();
        game.RunUntilShown(Offer);
    }

    /// <summary>
    /// The three cases pay with an advert, with a coupon held beforehand, and with a coupon that
    /// arrives while the panel is open and has to change its button.
    /// </summary>
    [Theory]
    [InlineData(0, false), InlineData(1, false), InlineData(1, true)]
    public void Her_wand_is_used_at_once_and_only_once_in_a_deal(int coupons, bool areBoughtAtHerPanel)
    {
        using var game = StartPlaying();
        GamePropController.instance.SetPropCountCommand(GamePropId.RewardCoupons, areBoughtAtHerPanel ? 0 : coupons);
        var moves = Listen<KlondikeUseMagicWandEvent>();
        int wands = Wands;
        TapBee(game);
        if (areBoughtAtHerPanel)
        {
            game.RunUntilReady(Offer + "/btn_ok");
            GamePropController.instance.IncreasePropCountCommand(GamePropId.RewardCoupons, PropSource.unknown, coupons, isWithEvent: true);
        }
        game.Tap(Offer + (coupons > 0 ? "/btn_adCheckCoupon" : "/btn_ok"));
        if (coupons == 0)
            game.WatchRewarded(Sdk.Ad.AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.PushMapClickBee);
        game.RunUntilGone(Offer);
        Assert.Single(moves);
        // The wand comes from her and not from the player's stock, so its count stays, while the
        // coupon is spent.
        Assert.Equal((wands, 0), (Wands, GamePropQuery.instance.GetGamePropCountQuery(GamePropId.RewardCoupons)));
        Assert.False(Shows(Bee));

        game.Run(4);
        game.GoHome();
        // The server would allow three more flights with a cool-down of 1, so only the wand
        // already used in this deal can keep her away.
        game.Network.Respond("/v2/client/getlittlebee", """{ "code": 0, "data": { "flyadshowcd": 1, "dailycount": 3 } }""");
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        game.Run(3);
        Assert.False(Shows(Bee));
        game.AssertAllIsWell();
    }

    [Fact]
    public void She_visits_a_resumed_deal_stays_after_a_refusal_and_leaves_at_the_win()
    {
        using var game = StartPlaying();
        game.Run(1);
        // The kill also loses the short cool-down set in StartPlaying, so the server's answer must
        // supply one before the game starts again.
        game.Network.Respond("/v2/client/getlittlebee", """{ "code": 0, "data": { "flyadshowcd": 2, "dailycount": 3 } }""");
        game.Kill();
        TapBee(game);
        game.Tap(Offer + "/close");
        game.RunUntilGone(Offer);
        Assert.True(Shows(Bee) && GameDataRecordController.Instance.IsCountingGameDuration());
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        Assert.False(Shows(Bee));
    }
}
