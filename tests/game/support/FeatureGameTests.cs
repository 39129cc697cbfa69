/*
 * Exercises the fixture that feature tests play the game through: its taps, network faults,
 * clocks, restarts and accounts. Each test starts its own game through one of two helpers and
 * disposes it at the end. Posting a request only queues work, so a test then runs frames until the
 * reply has filled its list of codes. The server's view is read separately, by asking it directly
 * for the player's count, which shows whether a request was handled even when the game saw it
 * fail.
 */
using static Pelvane.Tests.RunningGame;

namespace Pelvane.Tests;

/// <summary>Checks the promises of the feature fixture, on which all feature tests rely.</summary>
public class FeatureGameTests
{
    const string CountFlight = "/v2/client/littlebeeshow",
        NextDeal = "/v2/client/getcurlevelinfov2";

    /// <summary>
    /// The optional action receives the game before launch, so a fault set there already affects
    /// the first requests.
    /// </summary>
    static FeatureGame StartInHall(Action<FeatureGame>? beforeLaunch = null) =>
        new(static () => HallGame.Work(1, stepsLeft: 5), beforeLaunch);

    static FeatureGame StartBeyondTheFixedDeals(Action<FeatureGame>? beforeLaunch = null) =>
        new(
            static () =>
            {
                HallGame.Work(1, stepsLeft: 5);
                // The next request for a deal reports one more than this count, hence the "51"
                // that a test expects.
                Model<LevelModel>().newDealCount.Value = 50;
            },
            beforeLaunch
        );

    /// <summary>
    /// Read from the current model on each use, so a test must copy the value before a reinstall to
    /// compare accounts.
    /// </summary>
    static int UserId => Model<UserModel>().Userid.Value;
    static long ServerTimeInGame => ServerTimeManager.Instance!.GetCurrentServerUnixTime();

    /// <summary>Sends a request that changes the server's state, and collects the result codes that the game gets.</summary>
    static List<int> SendFlight()
    {
        List<int> codes = [];
        // The list is returned before the reply is in, and this callback fills it later. An empty
        // list therefore means that the game has no answer yet.
        var command = new WebCommand(CountFlight, reply => codes.Add((int)WebResult.Read<WebResult>(reply).code));
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
        return codes;
    }

    /// <summary>
    /// Asks with the game's own user id and session but not through its WebManager. The server's
    /// count runs down from 5, so a "dailycount" of 4 means one flight.
    /// </summary>
    static int FlightsOnServer(FeatureGame game)
    {
        var user = Model<UserModel>();
        var player = game.Server.Player(user.deviceId.Value);
        player.UserId = $"{user.Userid.Value}";
        player.Session = user.Sessionid.Value;
        return 5 - (int)FeatureGame.Await(() => player.Post("/v2/client/getlittlebee"))["data"]!["dailycount"]!;
    }

    [Fact]
    public void A_tap_asks_the_server_and_the_answer_survives_a_kill()
    {
        using var game = StartBeyondTheFixedDeals();
        game.Tap("TruckMainPanel/enterGameBtn");
        var request = game.RunUntilRequest(NextDeal);
        Assert.Equal("51", request.Fields["newdealcount"]);
        string deal = (string)request.Response!["data"]!["levelid"]!;
        Assert.Equal(52, deal.Length);
        game.Run(1);

        // With the network off, the deal shown after the kill can only come from what the game had
        // stored.
        game.Network.IsOffline = true;
        game.Kill();
        game.RunUntilShown("MainPanel");
        Assert.Equal(deal, Model<GameModel>().mGameCardsData.curLevelStr);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Two_runs_send_the_same_requests_in_the_same_frames_and_get_the_same_deal()
    {
        static List<string> Play()
        {
            // A large download takes no game time but a varying number of frames, so the vehicles' bundles are kept away.
            using var game = StartBeyondTheFixedDeals(static game =>
                game.Network.DropRequest("/static/downloads/truckasset", TestNetwork.Always)
            );
            game.Tap("TruckMainPanel/enterGameBtn");
            game.Run(5);
            return
            [
                .. game.Network.Sent().Select(static request => $"{request.Frame} {request.Path}"),
                Model<GameModel>().mGameCardsData.curLevelStr!,
            ];
        }

        // Each call plays a separate game to its end. The frame number is part of each entry, so
        // the same requests at other times fail too.
        Assert.Equal(Play(), Play());
    }

    [Theory]
    [InlineData(nameof(TestNetwork.DropRequest), 0)]
    [InlineData(nameof(TestNetwork.HoldRequest), 0)]
    [InlineData(nameof(TestNetwork.DropResponse), 1)]
    [InlineData(nameof(TestNetwork.CutResponse), 1)]
    [InlineData(nameof(TestNetwork.HoldResponse), 1)]
    public void A_fault_fails_one_request_before_or_after_the_server_has_handled_it(string fault, int handled)
    {
        using var game = StartInHall();
        // Reflection does not fill in optional arguments, so the count of 1 is passed explicitly.
        // It leaves the second flight below untouched.
        typeof(TestNetwork).GetMethod(fault)!.Invoke(game.Network, [CountFlight, 1]);
        var codes = SendFlight();
        game.RunUntil(() => codes.Count > 0);
        // Releasing before the count shows that a held request the game has given up on does not
        // reach the server: HoldRequest still expects 0.
        game.Network.Release();
        Assert.Equal([(int)WebResultCode.NetError], codes);
        Assert.Equal(handled, FlightsOnServer(game));

        codes = SendFlight();
        game.RunUntil(() => codes.Count > 0);
        Assert.Equal([0], codes);
        // After DropResponse, for example, the server has counted the lost flight and this one,
        // which makes 2.
        Assert.Equal(handled + 1, FlightsOnServer(game));
    }

    [Fact]
    public void A_refusal_lasts_until_it_is_cleared()
    {
        using var game = StartInHall();
        game.Network.Refuse(CountFlight, code: 103, TestNetwork.Always);
        List<int>[] refused = [SendFlight(), SendFlight()];
        // Both refused requests need their answers before the faults are cleared.
        game.Run(1);
        game.Network.ClearFaults();
        var accepted = SendFlight();
        game.Run(1);
        Assert.Equal([103, 103, 0], [.. refused[0], .. refused[1], .. accepted]);
        Assert.Equal(1, FlightsOnServer(game));
    }

    [Fact]
    public void A_released_response_arrives_in_the_next_frame()
    {
        using var game = StartInHall();
        game.Network.HoldResponse(CountFlight);
        var codes = SendFlight();
        // 5 - 1 = 4: the server has handled the flight although its response is still held back.
        Assert.Equal(4, (int)game.RunUntilRequest(CountFlight).Response!["data"]!["dailycount"]!);
        game.Run(1);
        Assert.Empty(codes);
        game.Network.Release();
        game.Frame();
        Assert.Equal([0], codes);
    }

    [Fact]
    public void A_body_larger_than_the_engines_buffer_arrives_without_game_time_passing()
    {
        using var game = StartInHall();
        var file = new DirectoryInfo(game.Server.Content).GetFiles("*", SearchOption.AllDirectories).MaxBy(static file => file.Length)!;
        // The body must fill the buffer more than twice, or the test would not show that the
        // transfer goes on after a full buffer.
        Assert.True(file.Length > 2 * Transfer.MaxBufferedBytes);
        string path = Path.GetRelativePath(game.Server.Content, file.FullName).Replace('\\', '/');
        // The timeout equals the three frames run below, so a body that needed game time for each
        // buffer would not finish.
        var download = new Transfer($"{TestNetwork.Host}/static/{path}") { TimeoutSeconds = 3 * TestWorld.Step }.Send();
        game.Frame(3);
        Assert.Equal((TransferResult.Success, file.Length), (download.Result, download.Received));
    }

    [Fact]
    public void The_clocks_of_game_and_server_stay_together()
    {
        using var game = StartInHall();
        // Positive seconds mean that the game lags. The extra second allows for both clocks being
        // cut to whole seconds: 3600 accepts 3600 or 3601.
        void AssertBehind(long seconds) =>
            Assert.InRange(game.Server.Time.GetUtcNow().ToUnixTimeSeconds() - ServerTimeInGame, seconds, seconds + 1);

        game.Run(3);
        AssertBehind(0);
        game.Minimise(TimeSpan.FromHours(2));
        AssertBehind(0);
        game.Restart(away: TimeSpan.FromDays(3));
        AssertBehind(0);
        Assert.Equal(new DateTime(2026, 1, 8), Engine.Clock.Utc.Date);

        game.AdvanceServerClock(TimeSpan.FromHours(1));
        AssertBehind(3600);
        // Moving only the server's clock leaves the game an hour behind until a reply brings it
        // back in step.
        var codes = SendFlight();
        game.RunUntil(() => codes.Count > 0);
        AssertBehind(0);
    }

    [Fact]
    public void A_game_starts_offline_and_each_device_gets_its_own_account()
    {
        using var game = StartInHall(static game => game.Network.IsOffline = true);
        Assert.False(Model<UserModel>().isLogin);
        game.Network.IsOffline = false;
        game.Restart();
        int first = UserId;
        Assert.True(Model<UserModel>().isLogin);

        game.Reinstall("another device");
        Assert.NotEqual(first, UserId);
        // Returning to the first device's name must bring back its account, not create a third.
        game.Reinstall("device");
        Assert.Equal(first, UserId);
    }

    [Fact]
    public void Escape_closes_a_panel_that_a_tap_has_opened()
    {
        using var game = StartInHall();
        game.Tap("refitBtn");
        // Escape is sent only once the close button takes taps, so the panel has finished opening.
        game.RunUntilReady("TruckNewRefitPanel/btn_close");
        game.Escape();
        game.RunUntilGone("TruckNewRefitPanel");
        game.RunUntilHallIsBack();
    }
}
