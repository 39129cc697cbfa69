/*
 * Signs players in, binds guests and moves accounts between computers, with the game's real panels
 * and a test server whose tables some tests change directly. A typical test binds an account,
 * notes its user id and LocalCopy, calls Reinstall for a computer with a guest of its own, and
 * then switches with BeginSwitch and RunThroughRestart. The guest's progress is chosen to differ
 * from the account's, so that a comparison shows whose progress is open. Tests that look at a
 * question or a refusal itself drive the panels step by step, because BeginSwitch answers yes at
 * once.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

public sealed class AccountFlowTests
{
    [Fact]
    public void A_second_computer_signs_in_and_finds_trucks_props_level_and_garage()
    {
        List<string> log = [];
        // A named function, so that the same handler can be taken off again after the binding. The
        // log then holds just what was written while signing in.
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
        // The passphrase, the session, the receipt and the token that the game sent to
        // /identity/me. They are read after the binding, since three of them come into being only
        // with it.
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
        // Four places where a secret could leak are joined into one text: the game's log, the
        // server's log, the fields of requests whose path contains "report", and the reported
        // errors.
        string written = string.Join(' ', log) + game.Server.Log + reports + Reported.AllText();
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, written));
        (int id, string progress) = (User.Userid.Value, LocalCopy);

        // This guest is further than June, with 6 steps against 4. The account that was chosen
        // must win all the same, not the greater progress.
        game.Reinstall("second", static () => Progress(steps: 6, wrenches: 5));
        UserDataController.instance.ChangeSetState(SetType.Music);
        // The name is given in capitals, so the sign-in must find June whatever the case. The
        // bound name is compared without regard to case below for the same reason.
        game.BeginSwitch("JUNE");
        game.RunThroughRestart();
        game.RunUntilHallIsBack();
        Assert.Equal((id, progress), (User.Userid.Value, LocalCopy));
        Assert.Equal(7, Model<ActivityModel>().NowStreakTime.Value);
        Assert.True(Model<HallStorageModel>().privacyCheck.Value);
        // Music was switched on the second computer before the account came, and its setting must
        // not be replaced along with the progress.
        Assert.False(User.userData.userSetData[SetType.Music]);

        // After a kill the game has only what it had stored by then. The last verifylogin must be
        // answered with code 0, which shows that the stored session is still accepted.
        game.Kill();
        Assert.Equal("June", User.BoundAccountName, ignoreCase: true);
        Assert.Equal(0, (int)game.Network.Sent("/v2/account/verifylogin")[^1].Response!["code"]!);
        Assert.Equal((id, progress), (User.Userid.Value, LocalCopy));
        game.AssertAllIsWell();
    }

    [Fact]
    public void The_choice_of_a_vehicle_is_saved_before_anything_is_fitted()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        game.BeginSwitch("Bert", isNew: true);
        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter && Shows("TruckSelectPanel"));
        // Save waits until no synchronization is running, so the request awaited after the tap
        // belongs to the choice of the vehicle.
        game.Save();
        game.Tap("TruckSelectPanel/btn_choose");
        game.RunUntilRequest(SaveRoute);
        // The chosen vehicle has to be in the copy as UntouchedTruck, although no step has been
        // done on it that could tell of the choice.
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
        // Both the state and the panel are asked for, as the panel alone would not show that the
        // game has reached ProcedureTruckEnter.
        static bool IsChoosing() => ProcedureManager.Instance.CurrentState is ProcedureTruckEnter && Shows("TruckSelectPanel");
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        game.BeginSwitch("Bert", isNew: true);
        // The wait for the restart comes first, so that IsChoosing is judged in the new account's
        // game. RunThroughRestart would not do here, because it waits for TruckMainPanel while the
        // player is still choosing.
        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureRestartLoad);
        game.RunUntil(IsChoosing);
        game.Save();

        game.Reinstall("second", static () => Progress(steps: 4, wrenches: 44));
        // The second computer's guest is bound to Carl before the switch, so Bert's account
        // replaces another bound account and not a guest.
        game.Bind("Carl");
        game.BeginSwitch("Bert");
        game.RunUntil(static () => ProcedureManager.Instance.CurrentState is ProcedureRestartLoad);
        game.RunUntil(IsChoosing);
        // Zero steps show that none of Carl's 4 came along into Bert's account.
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
        // The steps of BeginSwitch are done singly here, because it would tap yes before the text
        // could be read.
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
            // The index counts from 0, so 6 is read as level 7. Against a guest at level 24 the
            // levels differ and are named. Against one at level 7 they tie, and the text names the
            // jobs instead: 1 in June's workshop from the single step above, 15 here.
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
        // Without its session the next save is refused. If the binding is still there, the game
        // can sign in again by itself and asks nothing.
        game.Server.Rows("DELETE FROM session RETURNING id");
        if (isForgotten)
            game.Server.Rows("DELETE FROM binding RETURNING userid");
        game.Save();
        game.Run(2);
        // The user id stays in both cases. The question appears only when the binding was deleted
        // as well, since the player then has to act.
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
        // The game's user id already equals June's, so comparing ids would find nothing to
        // replace. BeginSwitch taps yes in AccountSwitchPanel and therefore gets on only if the
        // game asks nevertheless.
        game.BeginSwitch("June");
        game.RunThroughRestart();
        Assert.Equal((id, june), (User.Userid.Value, LocalCopy));
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void The_sign_in_explains_refusals_hides_the_passphrase_and_never_sends_it_over_plain_http()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        // Collects the events that end a sign-in. Closing the panel and the failure message after
        // it must yield exactly one, with the result Fail.
        var ends = Listen<AccountSignInEndEvent>();
        game.TapSetting("ctnSaveProgress");
        game.RunUntilShown("IdentitySignInPanel");
        game.Hand.Type("June");
        // UseHttps has not been called yet, so the address is still plain HTTP. Submitting must
        // leave a note in the panel and send nothing to /identity.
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
        // "wrong words" has 11 characters with its space, and the field shows one dot for each.
        Assert.Equal(new string('•', 11), Words("IdentitySignInPanel/input_passphrase/text"));

        // For this code the player reads the server's own reason word for word. The taken name
        // below has a code of its own, and the game shows its translated text for it.
        game.Network.Respond("/identity/register", """{"code":104,"reason":"This server has no room left."}""");
        game.EnterIdentity("June", isNew: true);
        game.RunUntil(static () => Words("IdentitySignInPanel/text_note") == "This server has no room left.");

        game.Network.Refuse("/identity/register", IdentityRules.NameTakenCode);
        game.EnterIdentity("June", isNew: true);
        game.RunUntil(static () => Words("IdentitySignInPanel/text_note") == Localization_Zanth.GetString_Zanth("identity_taken"));
        // Typing without a tap must add to the name, so after the refusal the name field has the
        // focus with the cursor at its end: "June" becomes "June2". EnterIdentity selects
        // everything before it types, so the 2 does no harm afterwards.
        game.Hand.Type("2");
        Assert.Equal("June2", Words("IdentitySignInPanel/input_name/text"));

        // The registration gets through, but the request that follows it is lost. The sign-in must
        // then fail as a whole and must not bind anything to the guest.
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

        // The server does not know this session, so the synchronization can succeed only after the
        // game has signed in again.
        User.Sessionid.Value = "forgotten";
        List<bool> outcomes = [];
        SynchroniesController.Instance.TrySynchroniesUserData(SynchroniesTiming.Loading, onSynSuccess: outcomes.Add, isFromUser: true);
        game.RunUntil(() => outcomes.Count > 0);
        // The extra second gives a second callback time to arrive. Single would then throw, so the
        // outcome must be reported once, and as a success.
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
            // June was registered in the first round, so registering her again finds the name
            // taken. Yes in the question leads to signing in with the known passphrase, and the
            // second kind is bound to the same account.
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

    /// <summary>Nobody had played with it when another computer's guest took his progress into it.</summary>
    [Fact]
    public void A_computer_whose_sign_in_went_to_another_one_goes_on_as_a_guest()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Bind("June");
        // The binding now points to another user id, as it would after a different computer had
        // taken it over. The next start must notice this and drop the binding here.
        game.Server.Rows("UPDATE binding SET userid = 999 RETURNING userid");
        game.Restart();
        game.Run(3);
        Assert.False(User.IsAccountBind((int)AccountType.Facebook));
        Assert.Equal((int)AccountType.Guest, User.UserType.Value);
        game.AssertAllIsWell();
    }

    /// <summary>Not everything that changes the progress saves it, and the player may go on at another computer now.</summary>
    [Fact]
    public void Who_rests_finds_his_progress_saved()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 100));
        game.Bind("June");
        game.Save();
        // The wrenches are changed after the save and directly, so nothing in this step asks for
        // another one.
        Career.Wrenches = 400;
        game.Hand.Tap(new(1, 1));
        // The tap before is the last input. Twelve seconds without another must be enough for the
        // game to send the 400 wrenches by itself.
        game.Run(12);
        Assert.Equal((true, 400), (SynchroniesController.Instance.IsUpToDate, game.LastSentCopy.Data.Wrench));
    }
}
