/*
 * Plays the gift chain through whole periods, lost replies, crashes, late payments and changes of
 * the clock, and checks that nothing is granted twice or lost. Most tests let GiftChainPlayer take
 * nodes up to the interesting one, inject a fault through game.Network, and then compare the
 * holdings with the player's ledger. Counting the requests sent to the claim path shows whether a
 * tap reached the server at all. The greeting and multiplier tests start a FeatureGame directly,
 * because they need the hall without the panel open.
 */
using static Pelvane.Tests.GiftChainPlayer;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public class GiftChainTests
{
    const string VerifyPath = "/v2/pay/google/verify",
        Dot = Entry + "/dot";

    /// <summary>
    /// Moving a clock on by this much brings the next chain, whose period number is one higher.
    /// </summary>
    static readonly TimeSpan period = TimeSpan.FromDays(3);

    [Fact]
    public void Escape_closes_an_explanation_before_the_gift_chain()
    {
        using var player = new GiftChainPlayer();
        var game = player.Game;
        var explained = CargoModelQuery
            .Instance.GetCargoItemDatas()
            .First(static node => node.propDict.ContainsKey(GamePropId.WrenchRewardMult));
        // Stops in front of the explained node, so that its tip is opened while it is the front
        // one.
        player.TakeWhile(node => node.order < explained.order);
        string tip = $"{Panel}/node_{explained.order}/tip";
        game.Tap($"{Panel}/node_{explained.order}/btn_tip");
        game.RunUntilShown(tip);
        game.Escape();
        game.Run(.1f);
        // The first Escape may take away only the tip; the second one closes the panel.
        Assert.True(Shows(Panel) && !Shows(tip));
        game.Escape();
        game.RunUntilGone(Panel);
    }

    [Fact]
    public void The_panel_closes_up_when_few_crates_are_left()
    {
        using var player = new GiftChainPlayer();
        float full = Sheet.Height;
        int count = CargoModelQuery.Instance.GetCargoItemDatas().Count;
        // Leaves four nodes. In a chain of 20, those with orders 0 to 15 are taken and 16 to 19
        // remain.
        player.TakeWhile(node => node.order < count - 4);
        player.Game.Run(3);
        // The sheet must have shrunk noticeably, yet not below half, and still hold the time and
        // the four remaining nodes.
        Assert.InRange(Sheet.Height, full / 2, full * .8f);
        foreach (string part in (string[])["time", .. Enumerable.Range(count - 4, 4).Select(static order => $"node_{order}")])
            Assert.True(Sheet.Contains(ScreenPlace.RectOf(Find($"{Panel}/{part}")).Centre), part);
    }

    static Rect Sheet => ScreenPlace.RectOf(Find($"{Panel}/panel"));

    [Fact]
    public void A_whole_chain_with_a_lost_reply_grants_each_prop_once_and_the_next_period_follows()
    {
        using var player = new GiftChainPlayer();
        var game = player.Game;
        var chain = CargoModelQuery.Instance.GetCargoItemDatas().ToList();
        // The second node is still locked, so the tap must give a tip and send no claim.
        game.Tap(ButtonOf(chain[1]));
        game.RunUntilShown($"{Panel}/tip");
        Assert.Empty(game.Network.Sent(ClaimPath));
        game.RunUntilGone($"{Panel}/tip");
        var first = player.Take();
        game.RunUntil(() => first.isReward);
        // With the first node taken, the same button must no longer bring up the tip.
        game.Tap(ButtonOf(chain[1]));
        Assert.False(Shows($"{Panel}/tip"));
        player.AssertGrantedOnce(first);

        player.TakeWhile(static node => node.cargoType != CargoType.watchAd);
        // The server handles this claim and only its answer is lost, so the repeat below must not
        // grant the node a second time.
        game.Network.DropResponse(ClaimPath);
        var lost = player.Take();
        game.RunUntilShown("CommonNoNetWorkPanel");
        player.AssertNothingElseGranted();
        game.Run(.5f);
        game.Escape();
        game.Tap($"{Panel}/node_{lost.order}/btn_free"); // The button no longer asks for an advert.
        game.RunUntil(() => lost.isReward, limitSeconds: 1);
        player.AssertGrantedOnce(lost);

        player.TakeWhile(static _ => true);
        game.Tap("CargoOverPanel/btn_ok");
        game.RunUntilGone(Panel);
        Assert.False(Shows(Entry));
        // One claim for each node, plus the repeat for the one whose answer was dropped.
        Assert.Equal(chain.Count + 1, game.Network.Sent(ClaimPath).Count);
        Assert.Equal(chain.Count(static node => node.cargoType == CargoType.pay), game.Network.Sent(VerifyPath).Count);
        // The multiplier is held as time that runs down, which is why the ledger leaves it out and
        // a range is checked instead of an exact number.
        int multiplierSeconds = chain.Sum(static node => node.propDict.GetValueOrDefault(GamePropId.WrenchRewardMult)?.propCnt ?? 0);
        // The fixture moves the server's clock after each advert, so some minutes have passed; the smallest grant is longer.
        Assert.InRange(
            GamePropQuery.instance.GetGameTimePropCountQuery(GamePropId.WrenchRewardMult),
            multiplierSeconds - 800,
            multiplierSeconds
        );
        Assert.True(Shows("TruckMainPanel/btn_buff"));

        // Being away for a whole period ends the old chain and also uses up the multiplier, whose
        // button must be gone below.
        game.Minimise(period);
        game.RunUntilShown(Dot);
        player.Open();
        Assert.Equal((chain[0].period + 1, 0), (Front.period, Front.order));
        Assert.False(Shows("TruckMainPanel/btn_buff"));
        player.AssertNothingElseGranted();
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_reply_lost_before_a_crash_is_made_up_for_in_the_hall()
    {
        using var player = new GiftChainPlayer();
        // The claim reaches the server but its answer does not, so only the server knows of the
        // grant when the game is killed.
        player.Game.Network.DropResponse(ClaimPath);
        var node = player.Take();
        player.Game.RunUntilShown("CommonNoNetWorkPanel");
        // The node's period is over by the time the game is back, and the gift must arrive in the
        // hall without the panel being opened.
        player.Game.Kill(away: period);
        player.Game.Run(2);
        player.AssertGrantedOnce(node);
        // A second start shows that the recovered claim was settled for good and is not granted
        // again.
        player.Game.Restart();
        player.Game.Run(2);
        player.AssertNothingElseGranted();
    }

    [Fact]
    public void A_gift_that_was_paid_for_without_a_connection_comes_after_the_chain_s_end()
    {
        using var player = new GiftChainPlayer();
        var game = player.Game;
        player.TakeWhile(static node => node.cargoType != CargoType.watchAd);
        // Here the request itself is lost each time, so the server has not heard of the claim when
        // the game is killed.
        game.Network.DropRequest(ClaimPath, TestNetwork.Always);
        var node = player.Take();
        game.RunUntilShown("CommonNoNetWorkPanel");
        player.AssertNothingElseGranted();
        game.Network.ClearFaults();
        // Two periods pass, so the claim is first delivered long after its chain has ended, and it
        // must still be honoured.
        game.Kill(away: 2 * period);
        game.Run(2);
        player.AssertGrantedOnce(node);
        game.Restart();
        game.Run(2);
        player.AssertNothingElseGranted();
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_late_purchase_brings_its_own_node_once(bool endsInNextPeriod, bool isPanelOpenAgain)
    {
        using var player = new GiftChainPlayer();
        var game = player.Game;
        player.TakeWhile(static node => node.cargoType != CargoType.pay);
        Assert.False(Shows(Dot));
        // The purchase goes through but its verification cannot reach the server, which leaves the
        // payment pending.
        game.Network.DropRequest(VerifyPath, TestNetwork.Always);
        var paid = player.Take();
        game.RunUntilShown("CommonTipPanel");
        Assert.Contains("payment is still on its way", Words("CommonTipPanel"));
        game.Run(.5f);
        // A second tap on a node with a pending payment must bring up a question instead of
        // another payment sheet.
        game.Tap(ButtonOf(paid));
        game.RunUntilShown("CommonQuestionTipPanel");
        Assert.Contains("payment is still on its way", Words("CommonQuestionTipPanel/text_des"));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        player.Close();
        if (endsInNextPeriod)
            game.AdvanceServerClock(period);
        if (isPanelOpenAgain)
            player.Open();
        // Nothing may be granted while the payment is unverified, whether or not the period has
        // changed.
        player.AssertNothingElseGranted();

        game.Network.ClearFaults();
        // Counts the claims so far, because the nodes taken before have sent theirs; only a higher
        // number shows that the late purchase has been claimed.
        int claims = game.Network.Sent(ClaimPath).Count;
        game.RunUntil(() => game.Network.Sent(ClaimPath).Count > claims);
        game.Run(4);
        player.AssertGrantedOnce(paid);
        // The reward panel appears only if the chain was open when the purchase came through;
        // otherwise the props are granted without it.
        Assert.Equal(isPanelOpenAgain, Shows("CommonGainRewardPanel"));
        if (!isPanelOpenAgain)
            player.Open();
        // Within the same period the chain moves on past the paid node, so a purchase of order 3
        // leaves 4 in front. In the next period the late purchase must not advance the new chain,
        // which still starts at 0.
        Assert.Equal(endsInNextPeriod ? 0 : paid.order + 1, Front.order);
        Assert.Equal(0, Find($"{Panel}/node_{Front.order}").Get<CargoItem>()!.Index);
        game.Restart();
        game.Run(2);
        player.AssertNothingElseGranted();
    }

    [Fact]
    public void A_chain_that_has_ended_gives_nothing_and_makes_room_for_the_next()
    {
        using var player = new GiftChainPlayer();
        var game = player.Game;
        // Only the server's clock moves, so the game still offers the old chain and learns of its
        // end from the answer to the claim.
        game.AdvanceServerClock(period);
        player.Take();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunUntilGone(Panel);

        player.Open();
        int ended = Front.period;
        // This time the period passes while the game is minimised with the panel open, so it can
        // refuse the taps by itself.
        game.Minimise(period);
        game.Run(2);
        // The second round shows that the refusal holds and that the tip can appear again after it
        // has gone.
        for (int tap = 0; tap < 2; tap++)
        {
            game.Tap(ButtonOf(Front));
            Assert.Contains("has ended", Words($"{Panel}/tip"));
            game.RunUntilGone($"{Panel}/tip");
        }
        // The one claim is the one from the first chain; neither of the two taps above has sent
        // another.
        Assert.Single(game.Network.Sent(ClaimPath));
        player.Close();
        player.Open();
        Assert.Equal(ended + 1, Front.period);
        player.AssertNothingElseGranted();
    }

    /// <summary>
    /// With no win the panel stays shut on both returns. With one win it opens on the first return
    /// and not on the second.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void It_greets_once_from_the_first_win_on(int wins, bool greets)
    {
        using var game = new FeatureGame(() => AdvertGame.Prepare(level: wins + 1));
        CargoModelController.Instance.SetCargoIsAutoOpen(false);
        game.Run(1);
        foreach (bool isFirstArrival in (bool[])[true, false])
        {
            PlayAndComeBack(game);
            Assert.True(Shows(Entry));
            Assert.Equal(greets && isFirstArrival, Shows(Panel));
            if (Shows(Panel))
                game.Escape();
        }
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_next_chain_greets_whoever_has_left_before_the_end_was_announced()
    {
        using var player = new GiftChainPlayer();
        var game = player.Game;
        player.TakeWhile(static _ => true);
        // The nodes are all taken, but the closing panel has not come up yet, so the player leaves
        // without having seen it.
        Assert.False(Shows("CargoOverPanel"));
        game.Restart(away: period);
        game.Run(3);
        PlayAndComeBack(game);
        Assert.True(Shows(Panel));
    }

    /// <summary>The computer has slept.</summary>
    [Fact]
    public void The_press_with_which_a_player_comes_back_opens_the_next_chain()
    {
        using var player = new GiftChainPlayer();
        player.Close();
        // The point is looked up before the sleep, so that the press is the first thing that
        // happens after it.
        var entry = PointOn(Entry)!.Value;
        int ended = Front.period;
        player.Game.Sleep(period);
        player.Game.Hand.Tap(entry);
        player.Game.RunUntilShown(Panel);
        Assert.Equal(ended + 1, Front.period);
    }

    [Fact]
    public void The_multiplier_jumps_onto_the_winnings_and_doubles_them()
    {
        using var game = new FeatureGame(static () => AdvertGame.Prepare(level: 3));
        GamePropController.instance.IncreasePropCountCommand(
            GamePropId.WrenchRewardMult,
            PropSource.cargoActivityFree,
            900,
            isWithEvent: true
        );
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        GameDataController.instance.ForceVictoryRightNow();
        Send(new KlondikeGameVictoryEvent());
        game.RunUntilShown("GameBuffAddEffectPanel/buffNode");
        // The plain winnings stay on show while the multiplier is still flying, and turn into the
        // doubled amount only when the effect has gone.
        Assert.Equal("+10", Words("GameNewResultPanel/text_count_won"));
        game.RunUntilGone("GameBuffAddEffectPanel");
        Assert.Equal("+20", Words("GameNewResultPanel/text_count_won"));
        game.AssertAllIsWell();
    }

    /// <summary>
    /// Goes to the card table and straight back by setting ToTruck on the current procedure. The
    /// wait for the table must come first, because the cast fails in any other state. The last
    /// three seconds give a greeting time to appear.
    /// </summary>
    static void PlayAndComeBack(FeatureGame game)
    {
        game.Tap("TruckMainPanel/enterGameBtn");
        game.RunUntilTableIsReady();
        ((ProcedureGameEnter)ProcedureManager.Instance.CurrentState!).ToTruck = true;
        game.RunUntilShown("TruckMainPanel/enterGameBtn");
        game.Run(3);
    }
}
