/*
 * Plays whole account switches through the running game and checks what each player finds
 * afterwards. A typical test binds an account to some progress, starts the switch with BeginSwitch
 * or a sign-in event, and lets RunThroughRestart carry it to the end. Two accounts on one computer
 * come from Bind, Reinstall with other progress and a second Bind. The assertions read the game's
 * static state (User, Career, Model, SynchroniesController), which belongs to whoever is signed
 * in, so values of the old player have to be read before the switch. Faults are set on
 * game.Network before the action that they should hit, and game.Server shows what was really
 * stored.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class AccountSwitchTests
{
    [Fact]
    public void Newer_progress_from_another_computer_does_not_keep_a_player_who_leaves_the_account()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 3));
        game.Bind("June");
        game.Save();
        // Read now, because User.Userid belongs to the new player after the switch.
        int june = User.Userid.Value;
        // This copy differs from June's own save in the wrenches alone, 99 for 3, so the row read
        // at the end tells which of the two the server has kept.
        var copy = SynchroniesController.BuildCopy();
        copy.Data.Wrench = 99;
        game.SaveElsewhere(copy);

        game.BeginSwitch("Bert", isNew: true);
        game.RunThroughRestart();
        // Zero steps and another id prove that the switch went through, although newer progress of
        // June was waiting on the server.
        Assert.Equal((0, false), (Steps, User.Userid.Value == june));
        // Assert.Single fails on no row as well as on two. The 99 inside shows that June's
        // departure did not write her older 3 over the newer copy.
        string kept = Assert.Single(game.Server.Rows($"SELECT clientdata FROM cloud_save WHERE userid = {june}"));
        Assert.Equal(99, CloudCopy.Parse(kept).Data.Wrench);
    }

    [Fact]
    public void Each_player_of_a_computer_goes_on_at_his_own_table()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        // The two accounts differ in steps and in wrenches (1 and 11, 4 and 44), so that a mix-up
        // of their progress cannot go unnoticed.
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.Bind("June");
        game.Escape();
        // June alone turns the right hand off. The three calls of Play therefore expect false,
        // true and false: her choice must neither follow Bert to his table nor be lost on her way
        // back.
        User.userData.userSetData[SetType.RightHand] = false;
        User.SaveUserData();
        Play(isRightHand: false);
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        Play(isRightHand: true);
        game.BeginSwitch("June");
        game.RunThroughRestart();
        Play(isRightHand: false);

        // Goes from the hall to the table and home again, so that a switch can begin after it.
        void Play(bool isRightHand)
        {
            game.Tap("TruckMainPanel/enterGameBtn");
            // The button may lead to the table directly or to a choice of games first. The wait
            // ends on either, and the choice is tapped only when the table is not there yet.
            game.RunUntil(static () => Shows("MainPanel") || CanTap("CommonGameSelectPanel/solitaire"));
            if (!Shows("MainPanel"))
                game.Tap("CommonGameSelectPanel/solitaire");
            game.RunUntilTableIsReady();
            Assert.Equal(isRightHand, TableGame.StockOnScreen.X > Engine.Screen.Width / 2);
            // The signs and gems on the cards are read there.
            var known = GameDataDealController.instance.AllCardData;
            // Assert.Same compares references: a face-up card must be the very object in
            // AllCardData. A card that is merely equal, such as one left from before the restart,
            // fails.
            Assert.All(CardGame.Cards.Values.SelectMany(static pile => pile.upCards), card => Assert.Same(card, known[card.cardId]));
            game.GoHome();
        }
    }

    /// <summary>
    /// June pays, but the answer to the delivery arrives only when Bert is signed in. Her goods
    /// must not go to him and must not be lost either.
    /// </summary>
    [Fact]
    public void Paid_goods_wait_for_their_buyer_when_their_delivery_comes_after_another_player_has_signed_in()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.Bind("June");
        game.UseHttps();
        game.TapSetting("ctnSwitchAccount");
        game.EnterIdentity("Bert", isNew: false);
        game.RunUntilReady("AccountSwitchPanel/btn_yes");
        // Has to be set before the purchase. The server gets the request for the delivery, and the
        // game does not hear of it until Release.
        game.Network.HoldResponse(Shopper.Delivery);
        game.Buy(new WebGetOrderEvent(ProductId.WRENCH_PACK_299));
        game.RunUntilRequest(Shopper.Delivery);
        game.Tap("AccountSwitchPanel/btn_yes");
        // Bert's 11 wrenches show that his progress is loaded. Released any earlier, the answer
        // could still find June signed in.
        game.RunUntil(static () => GamePropQuery.instance.Wrenches == 11);
        game.Network.Release();
        game.RunUntilHallIsBack();
        // Gives a misdirected delivery time to show itself. Credited to Bert, the pack of 100
        // would make 111 of his 11.
        game.Run(5);
        Assert.Equal(11, GamePropQuery.instance.Wrenches);

        game.BeginSwitch("June");
        game.RunThroughRestart();
        // June's 44 and the 100 of the pack. The wait is itself the check, for it ends only when
        // the goods have come.
        game.RunUntil(static () => GamePropQuery.instance.Wrenches == 44 + 100);
    }

    [Fact]
    public void Switching_away_and_back_leaves_both_copies_as_they_were_while_a_save_waits_for_its_retry()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        // Both copies are taken as strings while their owner is signed in, and serve as the
        // measure after each switch.
        string bert = LocalCopy;
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.Bind("Anna");
        string anna = LocalCopy;
        // These changes come after Anna's copy was taken, and yet the copy has to be equal on her
        // return. They are therefore no part of it and can only come back from what this computer
        // keeps for her, which is why they are asserted one by one.
        Model<RaceModel>().data.records[1] = new();
        Model<RaceModel>().Save();
        Model<TruckModel>().skipStory.Value = true;
        (User.userData.userSetData[SetType.Draw3], User.userData.userSetData[SetType.Sound]) = (true, false);
        User.SaveUserData();

        // Anna's copy ranks above Bert's, so a save of hers that reached his account would replace his.
        game.Network.DropRequest(SaveRoute, TestNetwork.Always);
        // One unsaved wrench makes the game ask before the switch, since no save gets through.
        // Without it there would be nothing to lose and no question.
        Career.Wrenches++;
        game.BeginSwitch("Bert");
        game.RunUntilShown("CommonQuestionTipPanel");
        // Begins a save while the question stands open. Waiting for its request makes sure that it
        // has failed before the network recovers, so that its retry falls into the switch.
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.PropChange);
        game.RunUntilRequest(SaveRoute);
        game.Network.ClearFaults();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        // Leaves a retry that outlived the switch time to go out, now that Bert is signed in.
        game.Run(11);
        Assert.Equal(bert, LocalCopy);
        // Anna had turned Draw3 on and Sound off. Bert has Draw3 off but Sound off too: the first
        // setting goes with the player, the second stays with the computer.
        Assert.Equal((false, false), (User.userData.userSetData[SetType.Draw3], User.userData.userSetData[SetType.Sound]));

        game.BeginSwitch("Anna");
        game.RunThroughRestart();
        Assert.Equal(anna, LocalCopy);
        Assert.Single(Model<RaceModel>().data.records);
        Assert.True(User.userData.userSetData[SetType.Draw3] && Model<TruckModel>().skipStory.Value);
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        Assert.Equal(bert, LocalCopy);
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void A_reward_whose_response_was_lost_before_a_switch_arrives_once_after_the_way_back()
    {
        using var game = new FeatureGame(static () => Progress(steps: 4, wrenches: 44));
        game.Bind("Anna");
        game.Reinstall("second", static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        // Here the request arrives and only its answer is lost, so the server has dealt with the
        // claim while the game has not paid it out.
        game.Network.DropResponse("/v2/mail/mailattachment", TestNetwork.Always);
        var mail = EmailWebManager.Instance;
        // The letter is looked up by the id of the player who is signed in. The index throws if he
        // has none.
        string letter = game.Server.Rows($"SELECT id FROM letter WHERE userid = {User.Userid.Value}")[0];
        mail.WWWClaimMailAttachment(static _ => { }, mail.GetClaimMailAttachmentRequestData(int.Parse(letter)));
        game.RunUntilRequest("/v2/mail/mailattachment");

        game.BeginSwitch("Anna");
        game.RunThroughRestart();
        // Cleared only while Anna plays, so that Bert cannot get his answer before he has left.
        game.Network.ClearFaults();
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        game.RunUntil(static () => GamePropQuery.instance.Wrenches == 11 + 10);
        game.Save();
        // The reward is saved before the kill, so a second payment after the new start would show
        // as 31 instead of 21.
        game.Kill();
        game.Run(3);
        Assert.Equal(11 + 10, GamePropQuery.instance.Wrenches);
    }

    [Fact]
    public void A_switch_to_an_account_with_an_unknown_vehicle_is_refused_before_anything_is_wiped()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        var fromNewerGame = SynchroniesController.BuildCopy();
        // A single entry that this game does not know is enough to make the whole copy unusable.
        fromNewerGame.Data.RefitData.Add("990101|0");
        // A client apart from the game. It takes Bert's id and session while User still holds
        // them, because the reinstall replaces both.
        var bert = game.Server.Player();
        (bert.UserId, bert.Session) = ($"{User.Userid.Value}", User.Sessionid.Value);
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        FeatureGame.Await(() => bert.Post(SaveRoute, ("clientdata", fromNewerGame.ToJson().ToJsonString())));
        (int id, string progress) = (User.Userid.Value, LocalCopy);

        game.BeginSwitch("Bert");
        game.RunUntilShown("CommonQuestionTipPanel");
        Assert.Contains("cannot be loaded", Words("CommonQuestionTipPanel/text_des"));
        game.Save();
        // Besides the id and the progress, the save after the refusal has to succeed: a
        // half-finished switch could leave the old player in place but unable to save.
        Assert.Equal((id, progress, true), (User.Userid.Value, LocalCopy, SynchroniesController.Instance.IsUpToDate));
    }

    [Fact]
    public void A_new_identity_on_a_bound_computer_begins_a_new_game_and_stays_signed_in()
    {
        using var game = TableInGame.Start();
        game.UseHttps();
        Send(new WebSdkSignInEvent(AccountType.Facebook));
        game.EnterIdentity("Anna", isNew: true);
        game.Tap("AccountSignInSuccessPanel/btn_yes");
        int anna = User.Userid.Value;

        // Facebook is bound to Anna by now, and so this sign-in is sent with IsIgnoreBind, unlike
        // the first one.
        Send(new WebSdkSignInEvent(AccountType.Facebook, IsIgnoreBind: true));
        game.EnterIdentity("Bert", isNew: true);
        game.RunUntilReady("AccountSwitchPanel/btn_yes");
        Assert.StartsWith("Start a new workshop", Words("AccountSwitchPanel/text_des"));
        game.Tap("AccountSwitchPanel/btn_yes");
        game.RunThroughRestart();
        game.Save();
        Assert.NotEqual(anna, User.Userid.Value);
        // The steps are those of the running game, the level is that of the copy last sent. Both
        // must be zero, or Anna's progress would have reached Bert's account.
        Assert.Equal((0, 0), (Steps, game.LastSentCopy.Level));
        Assert.True(User.IsAccountBind((int)AccountType.Facebook) && SynchroniesController.Instance.IsUpToDate);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_returns_to_an_account_finds_what_only_this_computer_knows_of_it()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.Bind("Anna");
        Model<GameModel>().CurGameType.Value = (int)GameType.Block;
        Model<StripModel>().GetCurStripUserData().stripLevelCount = 5;
        Model<StripModel>().SaveStripUserData();
        var tasks = Model<ActivityModel>();
        tasks.DTCurDayRefitCountLocal.Value = 3;
        GameDailyTaskController.Instance.ChangeDTDailyLocalData(1, DailyTaskState.Claimable);
        // Taken after the changes above, so that the comparison on the return covers whichever of
        // them the copy contains.
        string progress = LocalCopy;

        game.BeginSwitch("Bert", isNew: true);
        game.RunThroughRestart();
        // Bert is new, so the 5 and the 3 that Anna left on this computer must read as zero for
        // him.
        Assert.Equal(
            (0, 0, 0),
            (Steps, Model<StripModel>().GetCurStripUserData().stripLevelCount, Model<ActivityModel>().DTCurDayRefitCountLocal.Value)
        );

        // The way back is a plain sign-in instead of BeginSwitch, and has to find the same local
        // data.
        Send(new WebSdkSignInEvent(AccountType.Facebook, IsIgnoreBind: true));
        game.EnterIdentity("Anna", isNew: false);
        game.Tap("AccountSwitchPanel/btn_yes");
        game.RunThroughRestart();
        Assert.Equal(progress, LocalCopy);
        Assert.Equal(
            ((int)GameType.Block, 5),
            (Model<GameModel>().CurGameType.Value, Model<StripModel>().GetCurStripUserData().stripLevelCount)
        );
        Assert.Equal(3, Model<ActivityModel>().DTCurDayRefitCountLocal.Value);
        Assert.Equal(DailyTaskState.Claimable, ActivityQuery.Instance.GetDailyTaskItemStateLocal(1));
        game.Save();
        Assert.True(SynchroniesController.Instance.IsUpToDate);
        Assert.Empty(game.Errors);
    }

    /// <summary>Anna goes on with hers on another computer. The press after a pause looks for it, and may be the one that signs Bert in.</summary>
    [Theory, InlineData(false, true), InlineData(true, true), InlineData(false, false)]
    public void Newer_progress_of_the_old_account_keeps_nobody_who_switches(bool comesEarly, bool switches)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("Anna");
        game.Save();
        game.UseHttps();
        game.TapSetting("ctnSwitchAccount");
        // The newer copy reaches the server either before Bert's identity is entered or when the
        // question about the switch is already on the screen.
        if (comesEarly)
            PlayElsewhere();
        game.Network.HoldResponse("/v2/facebook/bind");
        game.EnterIdentity("Bert", isNew: true);
        game.RunUntilRequest("/v2/facebook/bind");
        game.Run(.7f);
        game.Network.Release();
        game.RunUntilReady("AccountSwitchPanel/btn_yes");
        if (!comesEarly)
            PlayElsewhere();
        // With yes, Bert begins without gems. With no, Anna stays and is asked about her newer
        // progress; confirming it restarts the game with her 77 gems.
        game.Tap($"AccountSwitchPanel/{(switches ? "btn_yes" : "btn_no")}");
        if (!switches)
            game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        Assert.Equal(switches ? ("Bert", 0) : ("Anna", 77), (User.BoundAccountName, Career.Gems));

        void PlayElsewhere()
        {
            // The next press looks for newer progress only after a pause, so this run has to be
            // long.
            game.Run(70);
            var copy = game.LastSentCopy;
            copy.Data.Gem = 77;
            game.SaveElsewhere(copy);
        }
    }

    [Fact]
    public void Who_has_nothing_unsaved_is_not_warned_of_a_loss_when_the_last_save_fails()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("Anna");
        // No save gets through from here on. Nothing below answers a question, so a warning would
        // keep the restart from coming.
        game.Network.DropRequest(SaveRoute, TestNetwork.Always);
        game.BeginSwitch("Bert", isNew: true);
        game.RunThroughRestart();
        Assert.Equal("Bert", User.BoundAccountName);
    }

    [Fact]
    public void Who_has_progress_that_cannot_be_saved_is_asked_before_a_switch()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("Anna");
        // The 50 wrenches are unsaved progress, and this time the loss is real.
        Career.Wrenches += 50;
        Model<GarageModel>().data.unlockDecoration = null!; // No copy can be built any more.
        game.BeginSwitch("Bert", isNew: true);
        game.RunUntilShown("CommonQuestionTipPanel");
        // The question must come before anything has changed: until it is answered, Anna is still
        // the one who is bound.
        Assert.Equal("Anna", User.BoundAccountName);
    }

    /// <summary>The press after the pause also looks for newer progress, which ends with a login.</summary>
    [Fact]
    public void Who_hesitates_before_he_switches_is_switched_all_the_same()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("Anna");
        game.UseHttps();
        game.TapSetting("ctnSwitchAccount");
        game.EnterIdentity("Bert", isNew: true);
        game.RunUntilReady("AccountSwitchPanel/btn_yes");
        game.Sleep(TimeSpan.FromMinutes(2));
        // Holds the login that the late press causes, to look at the game while it is still open.
        game.Network.HoldResponse("/v2/account/verifylogin");
        game.Tap("AccountSwitchPanel/btn_yes");
        game.Run(3);
        Assert.True(Shows("CommonNetWaitPanel"));
        game.Network.Release();
        // The button is not pressed again. The one press must survive the login and lead on to the
        // switch.
        game.RunThroughRestart();
        Assert.Equal("Bert", User.BoundAccountName);
    }
}
