/*
 * Plays the game's network layer against a TestServer, covering guest login, config download, and
 * a theory that puts the same set of requests through several kinds of server trouble. Requests go
 * out as events through world.Ask or NetWorld.Send, and the outcome is read from the models or
 * from the lists that NetWorld.Heard returns. Those lists have to exist before the first request,
 * because the tests compare complete counts. After a plain Send, the world has to be stepped with
 * Frame, Run or Until before a result is checked.
 */
namespace Pelvane.Tests;

/// <summary>Tests the game against the real server, with and without failures.</summary>
public class ServerTests
{
    static readonly AskServerCanShowAdEvent advert = new()
    {
        adtype = 1,
        adstage = (int)AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth.ShowMagicWandAds,
    };

    [Fact]
    public async Task A_guest_logs_in_and_stays_the_same_player()
    {
        await using var server = new TestServer();
        using var world = new NetWorld(server);
        world.Ask<WebQuickLoginEvent, UserLoginSuccessEvent>(new());
        var user = NetWorld.Model<UserModel>();
        int id = user.Userid.Value;
        string session = user.Sessionid.Value;
        Assert.True(id > 0 && session != "" && user.isLogin);
        // The server offers both games, so none is chosen for a new player.
        Assert.Equal((AppConfig_Zanth.ClientVersion, 0), (user.RegisterVersionCode.Value, NetWorld.Model<GameModel>().CurGameType.Value));

        // A second login in the same world has to find the same account, so the id stays while the
        // session changes. Code that keeps a copy of the first session would then hold an old one.
        world.Ask<WebQuickLoginEvent, UserLoginSuccessEvent>(new());
        Assert.Equal(id, user.Userid.Value);
        Assert.NotEqual(session, user.Sessionid.Value);
        Assert.Equal(0, world.Errors);
    }

    [Fact]
    public async Task Newer_configs_are_fetched_once()
    {
        await using var server = new TestServer();
        using var world = new NetWorld(server);
        world.Ask<WebQuickLoginEvent, UserLoginSuccessEvent>(new());
        NetWorld.Send(new WebGetClientConfigEvent());
        // The model is read anew at each call because Until polls this function. As long as
        // Version is null the pattern does not match, and the wait goes on.
        VersionConfig? Index() => NetWorld.Model<ConfigModel>().Version;
        world.Until(() => Index() is { klondikeLevels.Count: 2, common.Count: 1 });
        Assert.Equal(
            ("1.0.2", "1.0.1", "1.0.3"),
            (Index()!.klondikeLevels!["dynamicLevel"], Index()!.klondikeLevels!["TruckSequence_B"], Index()!.common!["photo"])
        );
        // The index only names versions. These two loads prove that the contents behind it have
        // arrived too.
        Assert.Equal(400, ConfigFunc.instance.LoadConfig<LevelConfig>("dynamicLevel")!.data!.Count);
        Assert.Equal("1.0.3", ConfigFunc.instance.LoadConfig<PhotoConfig>("common/photo")!.version);

        // The write times serve as markers: after they are set to the epoch, a file that is stored
        // again stands out by its newer time. The list is made before the second request, so it
        // holds what the first one stored.
        string[] files = Directory.GetFiles(Path.Combine(Engine.Folders.Persistent, "config"), "*.json", SearchOption.AllDirectories);
        foreach (string file in files)
            File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Until(() => File.GetLastWriteTimeUtc(files.Single(static file => file.EndsWith("configVersion.json"))) > DateTime.UnixEpoch);
        // The new index alone does not show that the fetch is over. These frames give a needless
        // config download time to start, so that the checks below would notice it.
        world.Frame(10);
        Assert.Equal(0, Engine.Transfers.Count);
        // Only the index may be written again. With three files, for example, two must still carry
        // the epoch.
        Assert.Equal(files.Length - 1, files.Count(static file => File.GetLastWriteTimeUtc(file) == DateTime.UnixEpoch));
        Assert.Equal(0, world.Errors);
    }

    /// <summary>
    /// However the server fails, each request gets exactly one response event, nothing keeps waiting, and later requests work.
    /// </summary>
    [Theory]
    [InlineData("slow")]
    [InlineData("cut")]
    [InlineData("garbage")]
    [InlineData("empty")]
    [InlineData("missing")]
    [InlineData(null)] // there is no server
    public async Task Each_question_gets_one_answer(string? trouble)
    {
        await using var server = new TestServer();
        // The trouble is set before the world exists, so that no request of the game gets through
        // ahead of it. Without a server there is nobody to command.
        if (trouble != null)
            await server.Trouble(trouble, "/", trouble == "slow" ? 60_000 : 20, 1000);
        using var world = new NetWorld(trouble == null ? null : server);
        NetWorld.Model<UserModel>().playerGroup.Value = 1; // one whose deals the server chooses
        var (levels, adverts, feedback, logins) = (
            NetWorld.Heard<AskServerLevelEndEvent>(),
            NetWorld.Heard<AskServerCanShowAdEndEvent>(),
            NetWorld.Heard<GetFeedbackIdEndEvent>(),
            NetWorld.Heard<UserLoginSuccessEvent>()
        );

        // The same questions are asked once in trouble and once after it, so the second round
        // shows that no failed request blocks its successor.
        void AskAll()
        {
            NetWorld.Send(new WebQuickLoginEvent());
            NetWorld.Send(new WebGetClientConfigEvent());
            NetWorld.Send(new WebGetVersionConfigEvent());
            NetWorld.Send(new AskServerLevelWithOutParamEvent(false));
            NetWorld.Send(advert);
            NetWorld.Send(new WebGetFeedbackIdEvent());
            NetWorld.Send(new WebGetFlyBeeParamEvent(1));
            NetWorld.Send(new WebPostReportEvent("AppOpen"));
        }

        AskAll();
        world.Frame(10); // one begins in a frame
        if (trouble == "slow")
            world.Run(19); // This outlasts every timeout, and ends between two attempts to fetch the time.
        // An empty transfer list shows that nothing waits any more. The frames after it let a late
        // or second response event arrive before the lists are compared.
        world.Until(() => Engine.Transfers.Count == 0);
        world.Frame(10);
        // Comparing with a list of one element checks the failure flag and the count together. The
        // bee's request adds no advert answer here, since Single would throw on a second one.
        Assert.Equal([new(false)], levels);
        Assert.False(adverts.Single().serverAdData.adshow.canShow);
        Assert.Equal([new(false)], feedback);
        Assert.Empty(logins);
        // A failed login raises no success event, so its traces are checked directly: the flag
        // must be cleared and the wait panel closed, or the player could not try again.
        Assert.False(ControllerManager.Instance.WebCommonController.IsLoggingIn || UIKit.IsOpen(UICfg.CommonNetWaitPanel));
        Assert.True(UIKit.IsOpen(UICfg.CommonNewTipPanel));
        Assert.Equal(0, world.Errors);
        if (trouble == null)
            return;

        await server.Command("calm");
        NetWorld.Send(new WebQuickLoginEvent());
        world.Until(() => logins.Count > 0);
        AskAll();
        // The counts include the failed round: levels and feedback have one failure and one
        // success each. Adverts reach three, one from the failed round and two from this one,
        // because the bee's request now asks for an advert as well.
        world.Until(() =>
            levels.Count == 2
            && feedback.Count == 2
            && adverts.Count == 3
            && NetWorld.Model<ConfigModel>() is { Version.common.Count: 1, HasDebugPassword: false }
        );
        Assert.True(levels[^1].success && feedback[^1].Success);
        Assert.All(adverts[1..], static advert => Assert.True(advert.serverAdData.adshow.canShow)); // one is the bee's
        Assert.True(NetWorld.Model<GameModel>().FlyBeeDailyCount > 0);
        Assert.Contains(NetWorld.Model<LevelModel>().serverLevelData!.levelid, SampleContent.Deals);
    }
}
