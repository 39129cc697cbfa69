/*
 * Plays one game against two servers, or against one that loses its rows, and checks which
 * account, name, picture and progress the player ends up with. Most tests add a SecondServer to
 * the game's network under the address Other and move the player by restarting the game on one
 * host or the other. User, Career and the panels are static views of the running game, so what a
 * test wants to compare after a restart has to be kept in a local before it. Results are read from
 * that state, from the words of the question panel, from the requests sent and from the servers'
 * tables.
 */
using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>One player goes from server to server, and servers forget sessions.</summary>
public sealed class ServerIdentityTests
{
    const string Other = SecondServer.Host,
        Question = "CommonQuestionTipPanel/text_des";

    /// <summary>
    /// Fails unless the server has exactly one saved copy for the player. The copy comes back as
    /// raw text, so that two readings can be compared as strings.
    /// </summary>
    static string CopyOf(FeatureGame game, int player) =>
        Assert.Single(game.Server.Rows($"SELECT clientdata FROM cloud_save WHERE userid = {player}"));

    /// <summary>Stores the name and then the picture, as the panels do.</summary>
    static void Store(FeatureGame game, string name, int picture)
    {
        // The first pass sends the new name with the picture in use, the second the same name with
        // the new picture. The array is built before the first request, so going from picture 3 to
        // 5 sends 3 and then 5.
        foreach (int part in new[] { User.UserAvatarid.Value, picture })
        {
            // Declared inside the loop, so that each pass waits for its own answer. A flag shared
            // by both would still be true in the second pass and end that wait at once.
            bool isStored = false;
            ProfileFunc.Instance.StoreProfile(name, part, () => isStored = true);
            game.RunUntil(() => isStored);
        }
    }

    /// <summary>Checks the profile that the game shows and the one that the server has of the player.</summary>
    static void AssertProfile(FeatureGame game, TestServer server, string name, int picture)
    {
        // Gives the exchange that follows a restart time to finish before both sides are compared.
        game.Run(1);
        Assert.Equal((name, picture), (User.UserNickName.Value, User.UserAvatarid.Value));
        // The row is looked up by the number the player has now, which may differ from server to
        // server. The one-element list also rules out a missing row.
        Assert.Equal([$"{name}|{picture}"], server.Rows($"SELECT nick || '|' || avatarid FROM profile WHERE userid = {User.Userid.Value}"));
    }

    [Theory]
    [InlineData("Wanda")]
    [InlineData("")]
    public void The_name_and_picture_go_along_to_a_server_that_has_none(string name)
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Network.Add(Other, other.Server);
        Store(game, name, 3);

        game.Restart(Other);
        AssertProfile(game, other.Server, name, 3);
        // From here on the servers differ: the first has the given name with picture 3, the other
        // has Wilma with 5. The next two restarts show that a profile goes along only to a server
        // without one and replaces none that is there.
        Store(game, "Wilma", 5);
        game.Restart(TestNetwork.Host);
        AssertProfile(game, game.Server, name, 3);
        game.Restart(Other);
        AssertProfile(game, other.Server, "Wilma", 5);
    }

    /// <summary>
    /// The first case loses only the profile and keeps the login. The second loses session and
    /// account as well, so the restarted game has to log in anew before it can hand over the
    /// profile.
    /// </summary>
    [Theory]
    [InlineData("DELETE FROM profile")]
    [InlineData("DELETE FROM profile; DELETE FROM session; DELETE FROM account")]
    public void A_server_that_comes_back_from_an_old_backup_gets_the_name_and_picture_again(string loss)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        Store(game, "Wanda", 3);
        game.Server.Rows(loss);
        game.Restart();
        AssertProfile(game, game.Server, "Wanda", 3);
    }

    /// <summary>
    /// June is bound on the first server only. The name goes along to the other server, but the
    /// account's picture does not, so 0 is expected there. The way back must find the account's
    /// picture again and not that 0.
    /// </summary>
    [Fact]
    public void The_picture_of_a_sign_in_stays_where_that_is_known()
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Network.Add(Other, other.Server);
        game.Bind("June");
        Store(game, "Wanda", ProfileFunc.AccountAvatarId);
        game.Restart(Other);
        AssertProfile(game, other.Server, "Wanda", 0);
        game.Restart(TestNetwork.Host);
        AssertProfile(game, game.Server, "Wanda", ProfileFunc.AccountAvatarId);
    }

    [Fact]
    public void A_name_and_picture_never_go_along_to_another_players_account()
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0));
        game.Network.Add(Other, other.Server);
        Store(game, "Wanda", 3);
        // This visit leaves Wanda's profile on the other server too, so that both servers have a
        // row which the next account could wrongly take over or overwrite.
        game.Restart(Other);
        game.Restart(TestNetwork.Host);
        game.Bind("June");
        game.BeginSwitch("Carl", isNew: true);
        game.RunThroughRestart();

        // Carl visits the first server twice, because a profile picked up on the other one would
        // show only after the way back.
        foreach (string server in new[] { TestNetwork.Host, Other, TestNetwork.Host })
        {
            game.Restart(server);
            game.Run(1);
            Assert.Equal(("", 0), (User.UserNickName.Value, User.UserAvatarid.Value));
        }
        // The query names no player and so reads the whole table. Exactly one row, still Wanda's,
        // means that neither server has lost her profile or stored one for Carl.
        Assert.All(
            [game.Server, other.Server],
            static server => Assert.Equal(["Wanda|3"], server.Rows("SELECT nick || '|' || avatarid FROM profile"))
        );
    }

    [Fact]
    public void A_signed_in_player_is_a_guest_on_another_server_and_signed_in_again_on_the_way_back()
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 20));
        game.Network.Add(Other, other.Server);
        // This player's number is taken by a stranger on the other server.
        FeatureGame.Await(() => other.Server.Player("stranger").LogIn());
        game.Bind("June");
        game.Save();
        // Number, statistic id and account type are kept together, since all three must return
        // with the sign-in and not just the number.
        var june = (User.Userid.Value, User.StatisticId.Value, User.UserType.Value);
        // The race and the invitation report are both owed to the first server. They are set
        // before leaving, so that the checks after each restart show where they are sent or kept.
        Race.UnsentRace.Keep("race");
        GameStorageTool.SaveBool(DataKeyConst.InvitationLevelUnreported, true);

        game.Restart(Other);
        game.RunUntilShown(Question);
        Assert.Contains("as a guest", Words(Question));
        // Closing the question declines the sign-in, so the player goes on here as a guest who is
        // logged in.
        game.Tap("CommonQuestionTipPanel/close");
        Assert.True(User.isLogin && !User.IsLastLoginWithSdk());
        Assert.False(Race.UnsentRace.Exists); // The race was driven on the other server.
        Assert.Empty(game.Network.Sent("/v2/share/levelfinish")); // The friend who has invited the player is there, too.
        // The identity stays behind but the progress travels: these are the 2 steps and 20
        // wrenches the game was started with.
        Assert.Equal((2, 20), (Steps, Career.Wrenches));
        // The guest plays on, and this third step is what the first server must receive later.
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(3));
        game.Save();
        int guest = User.Userid.Value;

        // A second start on the same server must find the same guest and not create another one.
        game.Restart(Other);
        game.Run(3);
        Assert.False(Shows(Question)); // It is said once.
        Assert.Equal(guest, User.Userid.Value);

        game.Restart(TestNetwork.Host);
        Assert.Equal(june, (User.Userid.Value, User.StatisticId.Value, User.UserType.Value));
        Assert.True(Race.UnsentRace.Exists);
        Assert.NotEmpty(game.Network.Sent("/v2/share/levelfinish"));
        game.Save();
        // The 2 steps from before and the guest's 1 make the 3 in the copy sent to the first
        // server, and no question stands in the way.
        Assert.Equal((3, false), (game.LastSentCopy.RefitSteps, Shows(Question)));
        game.RunUntilHallIsBack();
    }

    /// <summary>This computer then no longer knows with which name the player has signed in there.</summary>
    [Fact]
    public void After_an_account_is_deleted_on_another_server_the_settings_name_the_one_that_is_left()
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 20));
        game.Network.Add(Other, other.Server);
        game.Bind("June");
        game.Restart(Other);
        game.Tap("CommonQuestionTipPanel/close");
        // June is now bound on both servers, so deleting her account here must leave the one on
        // the first server usable.
        game.Bind("June");
        Send(new WebAccountDeleteEvent());
        // The test takes frozen preferences as the sign that the deletion is through, and only
        // then starts the game on the first server.
        game.RunUntil(static () => Engine.Preferences.IsFrozen);
        game.Restart(TestNetwork.Host);
        game.Run(3);
        Assert.True(User.IsLastLoginWithSdk());
        Assert.Equal("June", User.BoundAccountName);
    }

    [Fact]
    public void A_sign_in_is_offered_once_where_the_player_was_a_guest_before()
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 20));
        game.Network.Add(Other, other.Server);
        // The player has been a guest on both servers before he binds June on this one, so the
        // first server knows him only as a guest.
        game.Restart(Other);
        game.Bind("June");

        game.Restart(TestNetwork.Host);
        game.RunUntilShown(Question);
        Assert.Contains("as a guest", Words(Question));
        game.Tap("CommonQuestionTipPanel/close");
        // The round trip shows that the refusal is remembered even when another server was visited
        // in between.
        game.Restart(Other);
        game.Restart(TestNetwork.Host);
        game.Run(3);
        Assert.False(Shows(Question));
    }

    [Fact]
    public void After_a_switch_of_accounts_the_sign_in_on_another_server_is_offered_again()
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 20));
        game.Network.Add(Other, other.Server);
        game.Bind("June");
        int june = User.Userid.Value;
        // June's copy is kept as text before anything else happens, to prove at the end that
        // nobody has written to her account.
        string progress = CopyOf(game, june);

        game.Restart(Other);
        game.Tap("CommonQuestionTipPanel/close");
        // Bert and then Carl are bound on the other server only. Once the account has been
        // switched, the first server must not let this game in as June, and the question has to be
        // asked again although it was closed before.
        game.Bind("Bert");
        game.BeginSwitch("Carl", isNew: true);
        game.RunThroughRestart();

        game.Restart(TestNetwork.Host);
        game.RunUntilShown(Question);
        Assert.Contains("as a guest", Words(Question));
        Assert.NotEqual(june, User.Userid.Value);
        Assert.Equal(progress, CopyOf(game, june));
    }

    /// <summary>
    /// With a new address the same server also answers as Other; without one its session table is
    /// emptied. Either way the restarted game can't go on as June and comes up under another
    /// number.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_is_signed_out_by_the_server_or_its_new_address_loses_nothing_by_signing_in_again(bool hasNewAddress)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        int june = User.Userid.Value;
        // A second computer puts 2 steps on June's account, while this one has 1. The guest below
        // also reaches 2, so June must have no fewer after signing in.
        game.SignInOn("second", "June", static () => Progress(steps: 2, wrenches: 22));
        if (hasNewAddress)
            game.Network.Add(Other, game.Server);
        else
            game.Server.Rows("DELETE FROM session");

        game.Restart(hasNewAddress ? Other : TestNetwork.Host);
        game.RunUntilShown(Question);
        Assert.NotEqual(june, User.Userid.Value);
        // Provides the wrenches for the step that the guest completes before he signs in.
        Career.Wrenches = 500;
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(2));
        game.UseHttps();
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.EnterIdentity("June", isNew: false);
        game.Tap("AccountSignInSuccessPanel/btn_yes");
        game.Save();
        Assert.Equal((june, 2), (User.Userid.Value, Steps));
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void A_wrong_login_answer_does_not_shut_a_guest_out()
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        // The true number is kept first, because the next statement overwrites it with one that is
        // 7 higher and a Facebook type, as a wrong login answer would leave them. The restart has
        // to bring the true number back without a question.
        int guest = User.Userid.Value;
        (User.Userid.Value, User.UserType.Value) = (guest + 7, (int)AccountType.Facebook);
        game.Restart();
        Assert.Equal((guest, true), (User.Userid.Value, User.isLogin));
        game.Run(2);
        Assert.False(Shows(Question));
    }

    /// <summary>The server ends a session after 180 days without use.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_who_comes_back_after_a_year_reads_his_letters_and_nothing_of_sessions(bool isGameLeftRunning)
    {
        // Twice the 180 days after which a session ends, so the old one is surely gone.
        var year = TimeSpan.FromDays(360);
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        int guest = User.Userid.Value;
        game.Save();
        // The time passes either in a sleeping game, which keeps its old session in memory, or
        // between two runs.
        if (isGameLeftRunning)
            game.Sleep(year);
        else
            game.Restart(year);
        game.Tap("widget_emailEntry/button");
        game.RunUntilShown("CommonFeedbackAndEmailPanel");
        game.Run(3);
        Assert.Equal((guest, true, false), (User.Userid.Value, User.isLogin, Shows(Question)));
        game.AssertAllIsWell();
    }

    [Fact]
    public void A_new_player_whom_the_server_refuses_reads_why_until_it_lets_him_in()
    {
        const string Why = "This server has no room left.";
        // The refusal is set up before launch, so that the very first login already meets it.
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 0), RefuseNewPlayers);
        game.Tap("widget_emailEntry/button");
        game.RunUntilShown(Question);
        Assert.Equal((Why, "OK"), (Words(Question), Words("CommonQuestionTipPanel/btn_yes/content/label")));
        game.Tap("CommonQuestionTipPanel/btn_yes");

        game.Network.ClearFaults();
        // The refresh button gives the game a reason to try again; the wait for the login would
        // otherwise depend on a retry of its own.
        game.Tap("CommonFeedbackAndEmailPanel/btn_refresh");
        game.RunUntil(static () => User.isLogin);
        game.Run(1);
        Assert.False(Shows(Question));

        // With two dollar signs only the double braces insert a value, so the single ones stay
        // part of the JSON. The answer is repeated until ClearFaults is called.
        static void RefuseNewPlayers(FeatureGame game) =>
            game.Network.Respond("/account/login", $$"""{"code":104,"reason":"{{Why}}"}""", TestNetwork.Always);
    }

    [Fact]
    public void A_game_that_starts_before_its_network_logs_in_when_the_server_answers()
    {
        using var game = new FeatureGame(beforeLaunch: static game => game.Network.DropRequest("/", TestNetwork.Always));
        Assert.False(User.isLogin);
        // No tap or restart follows, so the game itself must repeat the login that failed at
        // launch.
        game.Network.ClearFaults();
        game.RunUntil(static () => User.isLogin);
    }

    [Fact]
    public void A_copy_with_an_unknown_step_is_refused()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 3));
        game.Save();
        string before = LocalCopy;
        var copy = SynchroniesController.BuildCopy();
        // The step count is raised together with the added entry, so that the copy agrees with
        // itself and only the unknown step can be the reason for the refusal.
        copy.RefitSteps++;
        copy.Data.RefitData.Add("19901|0");
        game.Network.Respond(SaveRoute, $$"""{"code":0,"cover":2,"data":{{copy.ToJson().ToJsonString()}}}""");
        game.Save();
        game.RunUntilShown(Question);
        Assert.Contains("cannot be loaded", Words(Question));
        Assert.Equal(before, LocalCopy);
    }

    [Fact]
    public void A_game_left_running_takes_the_newer_progress_before_anything_is_played()
    {
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 3));
        game.Bind("June");
        game.Save();
        // The copy starts from the game's own progress and differs only in its wrenches, 99
        // against 3, which is how the last check tells that it was loaded.
        var copy = SynchroniesController.BuildCopy();
        copy.Data.Wrench = 99;
        game.SaveElsewhere(copy);

        game.Sleep(TimeSpan.FromHours(20));
        game.Hand.Key(Key.Enter); // It is not meant for the question.
        game.RunUntilShown(Question);
        Assert.StartsWith("Newer progress", Words(Question));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        Assert.Equal(99, Career.Wrenches);
    }
}
