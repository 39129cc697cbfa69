using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class AccountFlowTests
{
    [Fact]
    public void Newer_progress_from_another_computer_does_not_keep_a_player_who_leaves_the_account()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 3));
        game.Bind("June");
        game.Save();
        int june = User.Userid.Value;
        var copy = SynchroniesController.BuildCopy();
        copy.Data.Wrench = 99;
        game.SaveElsewhere(copy);

        game.BeginSwitch("Bert", isNew: true);
        game.RunThroughRestart();
        Assert.Equal((0, false), (Steps, User.Userid.Value == june));
        string kept = Assert.Single(game.Server.Rows($"SELECT clientdata FROM cloud_save WHERE userid = {june}"));
        Assert.Equal(99, CloudCopy.Parse(kept).Data.Wrench);
    }

    [Fact]
    public void A_second_computer_signs_in_and_finds_trucks_props_level_and_garage()
    {
        List<string> log = [];
        void Keep(LogLine line) => log.Add(line.Text);
        using var game = new FeatureGame(static () =>
        {
            Progress(steps: 4, wrenches: 321);
            GamePropController.instance.SetPropCountCommand(GamePropId.Gem, 45);
            Model<PushMapActivityModel>().pushMapUserData.completeLevel = 9;
            Model<ActivityModel>().NowStreakTime.Value = 7;
            Model<GarageModel>().UnlockDecoration(401);
            Model<GarageModel>().FixGem();
            Model<GarageModel>().data.SetDecoration(4, 401);
        });
        Log.Written += Keep;
        game.Bind("June");
        Log.Written -= Keep;
        Assert.Contains("Signed in", Words("MainSettingPanel/ctnSaveProgress"));
        string[] secrets =
        [
            Passphrase,
            User.Sessionid.Value,
            User.FacebookMyInfo.Receipt,
            game.Network.Sent("/identity/me")[0].Fields["token"]!,
        ];
        string reports = string.Join(
            ' ',
            game.Network.Sent().Where(static r => r.Path.Contains("report")).Select(static r => $"{r.Fields}")
        );
        string written = string.Join(' ', log) + game.Server.Log + reports + Reported.AllText();
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, written));
        (int id, string progress) = (User.Userid.Value, LocalCopy);

        game.Reinstall("second", static () => Progress(steps: 6, wrenches: 5));
        UserDataController.instance.ChangeSetState(SetType.Music);
        game.BeginSwitch("JUNE");
        game.RunThroughRestart();
        game.RunUntilHallIsBack();
        Assert.Equal((id, progress), (User.Userid.Value, LocalCopy));
        Assert.Equal(7, Model<ActivityModel>().NowStreakTime.Value);
        Assert.True(Model<HallStorageModel>().privacyCheck.Value);
        Assert.False(User.userData.userSetData[SetType.Music]);

        game.Kill();
        Assert.Equal("June", User.BoundAccountName, ignoreCase: true);
        Assert.Equal(0, (int)game.Network.Sent("/v2/account/verifylogin")[^1].Response!["code"]!);
        Assert.Equal((id, progress), (User.Userid.Value, LocalCopy));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Each_player_of_a_computer_goes_on_at_his_own_table()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.Bind("June");
        game.Escape();
        User.userData.userSetData[SetType.RightHand] = false;
        User.SaveUserData();
        Play(isRightHand: false);
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        Play(isRightHand: true);
        game.BeginSwitch("June");
        game.RunThroughRestart();
        Play(isRightHand: false);

        void Play(bool isRightHand)
        {
            game.Tap("TruckMainPanel/enterGameBtn");
            game.RunUntil(static () => Shows("MainPanel") || CanTap("CommonGameSelectPanel/solitaire"));
            if (!Shows("MainPanel"))
                game.Tap("CommonGameSelectPanel/solitaire");
            game.RunUntilTableIsReady();
            Assert.Equal(isRightHand, TableGame.StockOnScreen.X > Engine.Screen.Width / 2);
            // The signs and gems on the cards are read there.
            var known = GameDataDealController.instance.AllCardData;
            Assert.All(CardGame.Cards.Values.SelectMany(static pile => pile.upCards), card => Assert.Same(card, known[card.cardId]));
            game.GoHome();
        }
    }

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
        game.Network.HoldResponse(Shopper.Delivery);
        game.Buy(new WebGetOrderEvent(ProductId.WRENCH_PACK_299));
        game.RunUntilRequest(Shopper.Delivery);
        game.Tap("AccountSwitchPanel/btn_yes");
        game.RunUntil(static () => GamePropQuery.instance.Wrenches == 11);
        game.Network.Release();
        game.RunUntilHallIsBack();
        game.Run(5);
        Assert.Equal(11, GamePropQuery.instance.Wrenches);

        game.BeginSwitch("June");
        game.RunThroughRestart();
        game.RunUntil(static () => GamePropQuery.instance.Wrenches == 44 + 100);
    }

    [Fact]
    public void The_choice_of_a_vehicle_is_saved_before_anything_is_fitted()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        game.BeginSwitch("Bert", isNew: true);
        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter && Shows("TruckSelectPanel"));
        game.Save();
        game.Tap("TruckSelectPanel/btn_choose");
        game.RunUntilRequest(SaveRoute);
        Assert.Equal(Career.Query.GetCurTruckId(), game.LastSentCopy.Data.UntouchedTruck);

        // On another computer, the vehicle still has its entrance ahead, and the first story with it.
        game.Save();
        game.Reinstall("laptop", static () => Progress(steps: 1, wrenches: 2));
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        game.RunUntilShown("StoryPanel");
    }

    [Fact]
    public void An_account_that_was_left_before_its_first_choice_still_has_it_on_another_computer()
    {
        static bool IsChoosing() => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter && Shows("TruckSelectPanel");
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        game.BeginSwitch("Bert", isNew: true);
        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureRestartLoad);
        game.RunUntil(IsChoosing);
        game.Save();

        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.Bind("Carl");
        game.BeginSwitch("Bert");
        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureRestartLoad);
        game.RunUntil(IsChoosing);
        Assert.Equal(0, Steps);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_guest_reads_that_an_account_is_empty_before_it_takes_the_place_of_his_workshop()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        game.BeginSwitch("Bert", isNew: true);
        game.RunUntilShown("TruckSelectPanel");
        game.Save();

        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.UseHttps();
        game.TapSetting("ctnSaveProgress");
        game.EnterIdentity("Bert", isNew: false);
        game.RunUntilReady("AccountSwitchPanel/btn_no");
        Assert.Contains("still empty", Words("AccountSwitchPanel/text_des"));
    }

    /// <summary>At the same level, the jobs on the trucks tell which workshop is further.</summary>
    [Theory]
    [InlineData(24, "at level 7.", "at level 24.")]
    [InlineData(7, "on its trucks: 1.", "done here: 15.")]
    public void A_guest_reads_how_far_the_workshop_is_that_takes_the_place_of_his(int level, string there, string here)
    {
        using var game = new FeatureGame(static () =>
        {
            Progress(steps: 1, wrenches: 11);
            BlockModel.OfPlayer.TotalLevelIndex.Value = 6;
        });
        game.Bind("June");
        game.Save();
        game.Reinstall("second", () => GarageGame.Reach(level));
        game.UseHttps();
        game.TapSetting("ctnSaveProgress");
        game.EnterIdentity("June", isNew: false);
        game.RunUntilReady("AccountSwitchPanel/btn_no");
        string words = Words("AccountSwitchPanel/text_des");
        Assert.Contains(there, words);
        Assert.Contains(here, words);
    }

    /// <summary>A server that was restored from a backup may have forgotten the sessions only, or the sign-in too.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_player_whose_sign_in_the_server_has_forgotten_is_told_on_the_computer_that_made_it(bool isForgotten)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        game.Escape();
        int id = User.Userid.Value;
        game.Server.Rows("DELETE FROM session RETURNING id");
        if (isForgotten)
            game.Server.Rows("DELETE FROM binding RETURNING userid");
        game.Save();
        game.Run(2);
        Assert.Equal((id, isForgotten), (User.Userid.Value, Shows("CommonQuestionTipPanel")));
    }

    [Fact]
    public void A_game_from_another_server_asks_before_the_account_replaces_its_progress()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        (int id, string june) = (User.Userid.Value, LocalCopy);
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        // Both servers have counted their players from 1.
        (User.Userid.Value, User.Sessionid.Value, User.StatisticId.Value) = (id, "of another server", "of another server");
        game.BeginSwitch("June");
        game.RunThroughRestart();
        Assert.Equal((id, june), (User.Userid.Value, LocalCopy));
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void Switching_away_and_back_leaves_both_copies_as_they_were_while_a_save_waits_for_its_retry()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        string bert = LocalCopy;
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        game.Bind("Anna");
        string anna = LocalCopy;
        Model<RaceModel>().data.records[1] = new();
        Model<RaceModel>().Save();
        Model<TruckModel>().skipStory.Value = true;
        (User.userData.userSetData[SetType.Draw3], User.userData.userSetData[SetType.Sound]) = (true, false);
        User.SaveUserData();

        // Anna's copy ranks above Bert's, so a save of hers that reached his account would replace his.
        game.Network.DropRequest(SaveRoute, TestNetwork.Always);
        Career.Wrenches++;
        game.BeginSwitch("Bert");
        game.RunUntilShown("CommonQuestionTipPanel");
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.PropChange);
        game.RunUntilRequest(SaveRoute);
        game.Network.ClearFaults();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.Run(11);
        Assert.Equal(bert, LocalCopy);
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
        game.Network.DropResponse("/v2/mail/mailattachment", TestNetwork.Always);
        var mail = EmailWebManager.Instance;
        string letter = game.Server.Rows($"SELECT id FROM letter WHERE userid = {User.Userid.Value}")[0];
        mail.WWWClaimMailAttachment(static _ => { }, mail.GetClaimMailAttachmentRequestData(int.Parse(letter)));
        game.RunUntilRequest("/v2/mail/mailattachment");

        game.BeginSwitch("Anna");
        game.RunThroughRestart();
        game.Network.ClearFaults();
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        game.RunUntil(static () => GamePropQuery.instance.Wrenches == 11 + 10);
        game.Save();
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
        fromNewerGame.Data.RefitData.Add("990101|0");
        var bert = game.Server.Player();
        (bert.UserId, bert.Session) = ($"{User.Userid.Value}", User.Sessionid.Value);
        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        FeatureGame.Await(() => bert.Post(SaveRoute, ("clientdata", fromNewerGame.ToJson().ToJsonString())));
        (int id, string progress) = (User.Userid.Value, LocalCopy);

        game.BeginSwitch("Bert");
        game.RunUntilShown("CommonQuestionTipPanel");
        Assert.Contains("cannot be loaded", Words("CommonQuestionTipPanel/text_des"));
        game.Save();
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

        Send(new WebSdkSignInEvent(AccountType.Facebook, IsIgnoreBind: true));
        game.EnterIdentity("Bert", isNew: true);
        game.RunUntilReady("AccountSwitchPanel/btn_yes");
        Assert.StartsWith("Start a new workshop", Words("AccountSwitchPanel/text_des"));
        game.Tap("AccountSwitchPanel/btn_yes");
        game.RunThroughRestart();
        game.Save();
        Assert.NotEqual(anna, User.Userid.Value);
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
        string progress = LocalCopy;

        game.BeginSwitch("Bert", isNew: true);
        game.RunThroughRestart();
        Assert.Equal(
            (0, 0, 0),
            (Steps, Model<StripModel>().GetCurStripUserData().stripLevelCount, Model<ActivityModel>().DTCurDayRefitCountLocal.Value)
        );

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
        game.Tap($"AccountSwitchPanel/{(switches ? "btn_yes" : "btn_no")}");
        if (!switches)
            game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        Assert.Equal(switches ? ("Bert", 0) : ("Anna", 77), (User.BoundAccountName, Career.Gems));

        void PlayElsewhere()
        {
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
        Career.Wrenches += 50;
        Model<GarageModel>().data.unlockDecoration = null!; // No copy can be built any more.
        game.BeginSwitch("Bert", isNew: true);
        game.RunUntilShown("CommonQuestionTipPanel");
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
        game.Network.HoldResponse("/v2/account/verifylogin");
        game.Tap("AccountSwitchPanel/btn_yes");
        game.Run(3);
        Assert.True(Shows("CommonNetWaitPanel"));
        game.Network.Release();
        game.RunThroughRestart();
        Assert.Equal("Bert", User.BoundAccountName);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_an_account_is_deleted_one_that_has_a_passphrase_waits_for_it(bool isDeletedHere)
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.Save();
        KeepHere(pictures: 5);
        string progress = LocalCopy;
        game.Bind("Anna");
        int anna = User.Userid.Value;
        game.BeginSwitch("Bert", isNew: true);
        game.RunThroughRestart();
        string vehicle = TruckRenderTexCaptureManager.PathOf(2);
        Directory.CreateDirectory(Path.GetDirectoryName(vehicle)!);
        File.WriteAllText(vehicle, "A picture of the refitted vehicle");
        DeleteAccount(game, isDeletedHere);
        Assert.False(File.Exists(vehicle));

        game.Restart(before: static () =>
        {
            GuideManager.Instance.SetGuideCompleteData(GuideConst.All);
            Progress(steps: 1, wrenches: 3);
        });
        Assert.NotEqual(anna, User.Userid.Value);
        Assert.Equal((1, ""), (Steps, User.BoundAccountName));
        game.Tap("CommonAgreePrivacyPanel/btn_accept");
        KeepHere(pictures: 4);
        game.Save();
        int guest = User.Userid.Value;
        game.BeginSwitch("Anna");
        game.RunThroughRestart();
        Assert.Equal((anna, progress, 5), (User.Userid.Value, LocalCopy, PicturesHere));

        // Nobody could ever sign in to the guest, so his account opens by itself.
        DeleteAccount(game, isDeletedHere);
        game.Restart();
        game.RunUntil(static () => Steps == 1);
        Assert.Equal((guest, 4), (User.Userid.Value, PicturesHere));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void After_an_account_is_deleted_the_computers_own_guest_finds_what_only_this_computer_knows_of_him()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("Bert");
        game.Reinstall("second", static () => Progress(steps: 2, wrenches: 7));
        game.Save();
        KeepHere(pictures: 5);
        (int guest, string progress) = (User.Userid.Value, LocalCopy);
        game.BeginSwitch("Bert");
        game.RunThroughRestart();
        Localization_Zanth.SetLocalLanguageType_Zanth(LanguageType_Zanth.de);
        UserDataController.instance.ChangeSetState(SetType.Music);
        DeleteAccount(game, isDeletedHere: true);

        game.Restart();
        game.RunUntil(static () => Steps == 2);
        game.Tap("CommonAgreePrivacyPanel/btn_accept");
        game.RunUntilReady("TruckMainPanel/widget_profile");
        Assert.Equal((guest, progress, 5), (User.Userid.Value, LocalCopy, PicturesHere));
        // The language and the sound are the computer's.
        Assert.Equal("Weiter", Localization_Zanth.GetString_Zanth("common_continue"));
        Assert.False(User.userData.userSetData[SetType.Music]);
        game.Save();
        game.Restart();
        game.RunUntil(static () => User.isLogin);
        Assert.Equal(guest, User.Userid.Value);
        Assert.Empty(game.Errors);
    }

    /// <summary>The progress of the hidden pictures, which is not in the cloud save.</summary>
    static int PicturesHere => Model<StripModel>().GetCurStripUserData().stripLevelCount;

    static void KeepHere(int pictures)
    {
        Model<StripModel>().GetCurStripUserData().stripLevelCount = pictures;
        Model<StripModel>().SaveStripUserData();
    }

    static void DeleteAccount(FeatureGame game, bool isDeletedHere)
    {
        if (isDeletedHere)
            Send(new WebAccountDeleteEvent());
        else
        {
            game.Network.Refuse(SaveRoute, WebResultCode.AccountNotExist);
            game.Save();
            game.Tap("CommonQuestionTipPanel/btn_yes");
        }
        game.RunUntil(static () => Engine.Preferences.IsFrozen);
    }

    [Fact]
    public void The_sign_in_explains_refusals_hides_the_passphrase_and_never_sends_it_over_plain_http()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        var ends = Listen<AccountSignInEndEvent>();
        game.TapSetting("ctnSaveProgress");
        game.RunUntilShown("IdentitySignInPanel");
        game.Hand.Type("June");
        Find("IdentitySignInPanel").Get<IdentitySignInPanel>()!.OnClickSubmit();
        game.Run(.5f);
        Assert.Contains("HTTPS", Words("IdentitySignInPanel/text_note"));
        Assert.Empty(game.Network.Sent("/identity"));
        game.Tap("IdentitySignInPanel/close");
        game.Tap("AccountSignInFailedPanel/btn_yes");
        Assert.Equal(AccountSignResult.Fail, Assert.Single(ends).Result);

        game.UseHttps();
        game.TapSetting("ctnSaveProgress");
        game.EnterIdentity("June", isNew: false, "wrong words");
        game.RunUntil(static () => Words("IdentitySignInPanel/text_note").Contains("wrong"));
        Assert.Equal(new string('•', 11), Words("IdentitySignInPanel/input_passphrase/text"));

        game.Network.Respond("/identity/register", """{"code":104,"reason":"This server has no room left."}""");
        game.EnterIdentity("June", isNew: true);
        game.RunUntil(static () => Words("IdentitySignInPanel/text_note") == "This server has no room left.");

        game.Network.Refuse("/identity/register", IdentityRules.NameTakenCode);
        game.EnterIdentity("June", isNew: true);
        game.RunUntil(static () => Words("IdentitySignInPanel/text_note") == Localization_Zanth.GetString_Zanth("identity_taken"));
        game.Hand.Type("2");
        Assert.Equal("June2", Words("IdentitySignInPanel/input_name/text"));

        game.Network.DropRequest("/identity/me");
        game.EnterIdentity("June", isNew: true);
        game.RunUntilShown("AccountSignInFailedPanel");
        Assert.Empty(game.Network.Sent("/v2/facebook/bind"));
    }

    [Fact]
    public void The_second_kind_of_sign_in_binds_too_and_an_expired_session_is_renewed_without_a_word()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.UseHttps();
        UIKit.OpenPanel(UICfg.AccountSignInSelectPanel);
        game.Tap("AccountSignInSelectPanel/btn_apple");
        game.EnterIdentity("June", isNew: true);
        game.Tap("AccountSignInSuccessPanel/btn_yes");
        int id = User.Userid.Value;

        User.Sessionid.Value = "forgotten";
        List<bool> outcomes = [];
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading, onSynSuccess: outcomes.Add, isFromUser: true);
        game.RunUntil(() => outcomes.Count > 0);
        game.Run(1);
        Assert.Equal((id, 2, true), (User.Userid.Value, Steps, outcomes.Single()));
        Assert.True(User.IsAccountBind((int)AccountType.Apple) && User.IsLastLoginWithSdk());
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void A_second_sign_in_asks_for_the_passphrase_of_the_first()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.UseHttps();
        foreach (string button in new[] { "btn_facebook", "btn_apple" })
        {
            GameFramework.Runtime.Kits.UIKit.UIKit.OpenPanel(UICfg.AccountSignInSelectPanel);
            game.Tap("AccountSignInSelectPanel/" + button);
            game.EnterIdentity("June", isNew: true);
            if (button == "btn_apple")
            {
                game.Tap("CommonQuestionTipPanel/btn_yes");
                game.EnterIdentity("June", isNew: false);
            }
            game.Tap("AccountSignInSuccessPanel/btn_yes");
        }
        Assert.True(User.IsAccountBind((int)AccountType.Facebook) && User.IsAccountBind((int)AccountType.Apple));
        game.AssertAllIsWell();
    }

    [Fact]
    public void Deletion_waits_for_its_countdown_and_for_the_server_and_then_leaves_nothing()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.Save();
        int id = User.Userid.Value;
        string[] leftovers =
        [
            Path.Combine(Engine.Folders.Data, "preferences-20260101-000000.backup"),
            Path.Combine(Engine.Folders.Persistent, "file"),
        ];
        Directory.CreateDirectory(Engine.Folders.Persistent);
        Array.ForEach(leftovers, static file => File.WriteAllText(file, "old"));

        game.TapSetting("ctnDeleteAccount");
        game.RunUntilShown("AccountDeletePanel");
        Assert.Equal("Delete (30\u00A0s)", Words("AccountDeletePanel/btn_gray"));
        game.Run(29);
        Assert.False(Shows("AccountDeletePanel/btn_confirm"));
        game.Network.Refuse("/v2/account/destroy", WebResultCode.ServerErrorInternal);
        game.Tap("AccountDeletePanel/btn_confirm");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.Tap("CommonFeedbackAndEmailPanel/close");
        Assert.All(leftovers, static file => Assert.True(File.Exists(file)));

        game.Network.DropResponse("/v2/account/destroy");
        game.Tap("AccountDeletePanel/btn_confirm");
        // Other answers may tell that the account is gone before that to the deletion comes.
        game.Network.Refuse(SaveRoute, WebResultCode.AccountNotExist);
        game.Save();
        game.Run(.2f);
        Assert.False(Shows("CommonQuestionTipPanel"));
        // Who could turn away between two attempts would lose the account all the same.
        game.Run(.5f);
        Assert.True(Shows("CommonNetWaitPanel"));
        game.RunUntil(static () => Engine.Preferences.IsFrozen);
        int requests = game.Network.Sent().Count;
        Send(new WebQuickLoginEvent());
        game.Escape();
        game.Run(1.5f);
        Assert.True(Shows("AccountDeletePanel") && !Shows("CommonQuestionTipPanel"));
        Assert.Equal(requests, game.Network.Sent().Count);
        Assert.All(Engine.Preferences.Keys, static key => Assert.Matches("^(KEY_AUDIO_MANAGER_|CheckedMSAA|_USER_DATA$)", key));
        Assert.All(leftovers, static file => Assert.False(File.Exists(file)));

        game.Restart();
        Assert.NotEqual(id, User.Userid.Value);
        Assert.Equal(0, Steps);
    }

    [Fact]
    public void Newer_progress_from_another_computer_keeps_nobody_from_deleting_the_account()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 7));
        game.Bind("June");
        game.Save();
        game.TapSetting("ctnDeleteAccount");
        game.Run(31);
        game.BuyElsewhere(gems: 77);
        game.Tap("AccountDeletePanel/btn_confirm");
        game.RunUntil(static () => Engine.Preferences.IsFrozen);
    }

    [Fact]
    public void A_new_name_and_picture_are_stored_before_newer_progress_from_another_computer_is_loaded()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        game.Escape();
        game.Save();
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        game.BuyElsewhere(gems: 77);
        game.Save();
        game.Tap("CommonUserProfilePanel/btn_edit");
        game.RunUntilShown("CommonUserEditNicknamePanel");
        game.Hand.Type("Opa");
        game.Tap("CommonUserEditNicknamePanel/btn_continue");
        game.RunUntilGone("CommonUserEditNicknamePanel");
        game.Tap("CommonUserProfilePanel/btn_save");
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.RunUntilHallIsBack();
        Assert.Equal(("Opa", 5, 77), (User.UserNickName.Value, User.UserAvatarid.Value, Career.Gems));
    }

    [Fact]
    public void A_name_from_another_computer_outlives_a_new_picture_here_and_comes_with_its_progress()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Save();
        var other = game.Server.Player(User.deviceId.Value);
        FeatureGame.Await(other.LogIn);
        FeatureGame.Await(() => other.Post("/v2/account/setnick", ("nick", "Berta"), ("avatarid", "3"), ("avatartype", "0")));
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        Assert.Equal("", User.UserNickName.Value);

        var copy = SynchroniesController.BuildCopy();
        copy.Level += 10;
        FeatureGame.Await(() => other.Post(SaveRoute, ("clientdata", copy.ToJson().ToJsonString()), ("deviceinfo", "{}")));
        Send(new WebQuickLoginEvent());
        game.RunUntil(static () => User.UserNickName.Value == "Berta");
        Assert.Equal(5, User.UserAvatarid.Value);
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        game.AssertAllIsWell();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_left_running_shows_the_name_and_picture_from_another_computer(bool hasChosenHere)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        game.Restart();
        var other = game.Server.Player();
        (other.UserId, other.Session) = ($"{User.Userid.Value}", User.Sessionid.Value);
        FeatureGame.Await(() => other.Post("/v2/account/setnick", ("nick", "Berta"), ("avatarid", "3"), ("avatartype", "0")));
        game.Tap("TruckMainPanel/widget_profile");
        if (hasChosenHere)
            game.Tap("CommonUserProfilePanel/avatar_5");

        game.Sleep(TimeSpan.FromMinutes(2));
        game.Hand.Key(Key.F9);
        game.RunUntil(static () => Words("CommonUserProfilePanel/text_nickname") == "Berta");
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        Assert.Equal(("Berta", hasChosenHere ? 5 : 3), (User.UserNickName.Value, User.UserAvatarid.Value));
        game.AssertAllIsWell();
    }

    /// <summary>Nobody had played with it when another computer's guest took his progress into it.</summary>
    [Fact]
    public void A_computer_whose_sign_in_went_to_another_one_goes_on_as_a_guest()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        game.Server.Rows("UPDATE binding SET userid = 999 RETURNING userid");
        game.Restart();
        game.Run(3);
        Assert.False(User.IsAccountBind((int)AccountType.Facebook));
        Assert.Equal((int)AccountType.Guest, User.UserType.Value);
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_picture_that_is_chosen_during_a_login_stays()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        game.Restart();
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        game.Network.HoldResponse("/v2/account/verifylogin");
        Send(new WebQuickLoginEvent());
        game.Frame(5);
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        game.Network.Release();
        game.RunUntil(static () => !ControllerManager.Instance.WebCommonController.IsLoggingIn);
        Assert.Equal(5, User.UserAvatarid.Value);
    }

    [Fact]
    public void Enter_pressed_twice_quickly_opens_the_field_for_a_new_name_and_leaves_it_open()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Tap("TruckMainPanel/widget_profile");
        game.RunUntilShown("CommonUserProfilePanel/btn_edit");
        game.Run(1);
        Engine.Input.Choice.GoTo(Find("CommonUserProfilePanel/btn_edit"));
        game.Hand.DoubleKey(Key.Enter);
        game.Run(1);
        Assert.True(Shows("CommonUserEditNicknamePanel"));
    }

    [Fact]
    public void Enter_pressed_twice_quickly_after_a_new_name_leaves_the_badge_open()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/btn_edit");
        game.RunUntilShown("CommonUserEditNicknamePanel");
        game.Hand.Type("Opa");
        game.Hand.DoubleKey(Key.Enter);
        game.Run(2);
        Assert.Equal(
            ("Opa", false, true),
            (User.UserNickName.Value, Shows("CommonUserEditNicknamePanel"), Shows("CommonUserProfilePanel"))
        );
    }

    [Fact]
    public void The_profile_is_kept_only_after_the_server_has_stored_it()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/avatar_5");
        game.Tap("CommonUserProfilePanel/btn_edit");
        game.RunUntilShown("CommonUserEditNicknamePanel");
        Assert.Equal("", ((CommonUserEditNicknamePanel)UIKit.GetPanel(UICfg.CommonUserEditNicknamePanel)!).ctn_inputField.Value);
        game.Hand.Type("一二三🚚四五六七八");
        game.Network.DropRequest("/v2/account/setnick");
        game.Tap("CommonUserEditNicknamePanel/btn_continue");
        game.RunUntilShown("CommonNoNetWorkPanel");
        Assert.Equal("", User.UserNickName.Value);
        game.Escape();
        game.Tap("CommonUserEditNicknamePanel/btn_continue");
        game.RunUntilGone("CommonUserEditNicknamePanel");
        Assert.Equal(("一二三四五六七", 0), (User.UserNickName.Value, User.UserAvatarid.Value));
        Assert.Equal("一二三四五六七", Words("CommonUserProfilePanel/text_nickname"));
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        Assert.Same(ProfileFunc.GetShippedImage(5), HallAvatar());

        game.Reinstall("device", static () => HallGame.Own(1));
        Assert.Equal(("一二三四五六七", 5), (User.UserNickName.Value, User.UserAvatarid.Value));

        game.UseHttps();
        game.Tap("TruckMainPanel/widget_profile");
        game.Tap("CommonUserProfilePanel/btn_facebook");
        game.EnterIdentity("June", isNew: true);
        game.Tap("AccountSignInSuccessPanel/btn_yes");
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntil(static () => User.UserAvatarid.Value == -1 && HallAvatar() != ProfileFunc.Placeholder);
        Assert.Equal(256, HallAvatar()!.Texture.Width);
        game.RunUntilHallIsBack();

        static Sprite? HallAvatar() => Find("TruckMainPanel/widget_profile/img_headPic").Get<Image>()!.Sprite;
    }

    [Fact]
    public void The_name_of_the_sign_in_does_not_become_the_players()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.UseHttps();
        game.Tap("TruckMainPanel/widget_profile");
        Assert.Equal("Player", Words("CommonUserProfilePanel/text_nickname"));
        game.Tap("CommonUserProfilePanel/btn_facebook");
        game.EnterIdentity("June", isNew: true);
        game.Tap("AccountSignInSuccessPanel/btn_yes");
        Assert.Equal("Player", Words("CommonUserProfilePanel/text_nickname"));
        game.Tap("CommonUserProfilePanel/btn_save");
        game.RunUntilGone("CommonUserProfilePanel");
        Assert.Equal(["|-1"], game.Server.Rows($"SELECT nick || '|' || avatarid FROM profile WHERE userid = {User.Userid.Value}"));
    }

    /// <summary>Not everything that changes the progress saves it, and the player may go on at another computer now.</summary>
    [Fact]
    public void Who_rests_finds_his_progress_saved()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 100));
        game.Bind("June");
        game.Save();
        Career.Wrenches = 400;
        game.Hand.Tap(new(1, 1));
        game.Run(12);
        Assert.Equal((true, 400), (SynchroniesController.Instance.IsUpToDate, game.LastSentCopy.Data.Wrench));
    }

    [Fact]
    public void Two_images_that_ask_for_the_accounts_picture_at_once_both_show_it()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        Image[] images = [new SceneObject("tile").Add<Image>(), new SceneObject("face").Add<Image>()];
        foreach (var image in images)
            ProfileFunc.Instance.SetProfileImage(ProfileFunc.AccountAvatarId, image);
        game.Run(2);
        Assert.All(images, static image => Assert.True(image.Sprite != ProfileFunc.Placeholder && image.Sprite!.Texture.IsAlive()));
    }

    [Fact]
    public void A_reused_image_is_not_overwritten_by_the_avatar_that_it_asked_for_before()
    {
        using var game = new FeatureGame();
        Image[] rows = [new SceneObject("reused").Add<Image>(), new SceneObject("waiting").Add<Image>()];
        foreach (var row in rows)
            ProfileFunc.Instance.SetProfileImage(-1, TestNetwork.Host + "/identity/picture/someone.png", row);
        ProfileFunc.Instance.SetProfileImage(3, "", rows[0]);
        game.RunUntil(() => rows[1].Sprite != ProfileFunc.Placeholder);
        game.Run(.5f);
        Assert.Same(ProfileFunc.GetShippedImage(3), rows[0].Sprite);
    }
}
