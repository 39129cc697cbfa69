using static Pelvane.Tests.AccountPlay;
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>One player goes from server to server, and servers forget sessions.</summary>
public sealed class ServerIdentityTests
{
    const string Other = SecondServer.Host,
        Question = "CommonQuestionTipPanel/text_des";

    static string CopyOf(FeatureGame game, int player) =>
        Assert.Single(game.Server.Rows($"SELECT clientdata FROM cloud_save WHERE userid = {player}"));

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
        var june = (User.Userid.Value, User.StatisticId.Value, User.UserType.Value);
        Race.UnsentRace.Keep("race");

        game.Restart(Other);
        game.RunUntilShown(Question);
        Assert.Contains("as a guest", Words(Question));
        game.Tap("CommonQuestionTipPanel/close");
        Assert.True(User.isLogin && !User.IsLastLoginWithSdk());
        Assert.False(Race.UnsentRace.Exists); // The race was driven on the other server.
        Assert.Equal((2, 20), (Steps, Career.Wrenches));
        Assert.True(Career.Commands.CompleteCurTruckStepCommand(3));
        game.Save();
        int guest = User.Userid.Value;

        game.Restart(Other);
        game.Run(3);
        Assert.False(Shows(Question)); // It is said once.
        Assert.Equal(guest, User.Userid.Value);

        game.Restart(TestNetwork.Host);
        Assert.Equal(june, (User.Userid.Value, User.StatisticId.Value, User.UserType.Value));
        Assert.True(Race.UnsentRace.Exists);
        game.Save();
        Assert.Equal((3, false), (game.LastSentCopy.RefitSteps, Shows(Question)));
        game.RunUntilHallIsBack();
    }

    [Fact]
    public void A_sign_in_is_offered_once_where_the_player_was_a_guest_before()
    {
        using var other = new SecondServer();
        using var game = new FeatureGame(static () => Progress(steps: 2, wrenches: 20));
        game.Network.Add(Other, other.Server);
        game.Restart(Other);
        game.Bind("June");

        game.Restart(TestNetwork.Host);
        game.RunUntilShown(Question);
        Assert.Contains("as a guest", Words(Question));
        game.Tap("CommonQuestionTipPanel/close");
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
        string progress = CopyOf(game, june);

        game.Restart(Other);
        game.Tap("CommonQuestionTipPanel/close");
        game.Bind("Bert");
        game.BeginSwitch("Carl", isNew: true);
        game.RunThroughRestart();

        game.Restart(TestNetwork.Host);
        game.RunUntilShown(Question);
        Assert.Contains("as a guest", Words(Question));
        Assert.NotEqual(june, User.Userid.Value);
        Assert.Equal(progress, CopyOf(game, june));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Who_is_signed_out_by_the_server_or_its_new_address_loses_nothing_by_signing_in_again(bool hasNewAddress)
    {
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        game.Bind("June");
        int june = User.Userid.Value;
        game.MoveTo("second", static () => Progress(steps: 2, wrenches: 22));
        game.BeginSwitch("June");
        game.RunThroughRestart();
        if (hasNewAddress)
            game.Network.Add(Other, game.Server);
        else
            game.Server.Rows("DELETE FROM session");

        game.Restart(hasNewAddress ? Other : TestNetwork.Host);
        game.RunUntilShown(Question);
        Assert.NotEqual(june, User.Userid.Value);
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
        var year = TimeSpan.FromDays(360);
        using var game = new FeatureGame(static () => Progress(steps: 1, wrenches: 11));
        int guest = User.Userid.Value;
        game.Save();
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
    public void A_game_that_starts_before_its_network_logs_in_when_the_server_answers()
    {
        using var game = new FeatureGame(beforeLaunch: static game => game.Network.DropRequest("/", TestNetwork.Always));
        Assert.False(User.isLogin);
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
        game.Save();
        var copy = SynchroniesController.BuildCopy();
        copy.Data.DealNum += 5;
        copy.Data.Wrench = 99;
        var elsewhere = game.Server.Player();
        (elsewhere.UserId, elsewhere.Session) = ($"{User.Userid.Value}", User.Sessionid.Value);
        FeatureGame.Await(() => elsewhere.Post(SaveRoute, ("clientdata", copy.ToJson().ToJsonString())));

        game.Sleep(TimeSpan.FromHours(20));
        game.Hand.Key(Key.F9);
        game.RunUntilShown(Question);
        Assert.StartsWith("Newer progress", Words(Question));
        game.Tap("CommonQuestionTipPanel/btn_yes");
        game.RunThroughRestart();
        Assert.Equal(99, Career.Wrenches);
        game.RunUntilHallIsBack();
    }
}
