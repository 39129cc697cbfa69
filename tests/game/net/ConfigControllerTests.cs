/*
 * Drives the client's config download against a fake HTTP server and checks what is asked for,
 * stored and put to use. A test describes the server with an index and a function from path to
 * file text, opens a NetWorld on that network, sends WebGetClientConfigEvent and runs ten frames,
 * because replies are handled only as frames pass. Results are then read from the recorded
 * requests, from ConfigModel, or from the model or singleton that consumes the table. The network
 * is made before the world, which takes it at construction.
 */
using System.Text;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

public class ConfigControllerTests
{
    const string Host = "http://content";

    /// <summary>Creates a fake server that responds with the config index and with the files that exist.</summary>
    static FakeNetwork Server(JObject index, Func<string, string?> file) =>
        new(request =>
            (
                request.RequestUri!.AbsolutePath == "/appcfg"
                    ? new JObject { ["code"] = 0, ["data"] = index }.ToString()
                    : file(request.RequestUri.AbsolutePath)
            )
                is { } text
                ? FakeNetwork.Reply(Encoding.UTF8.GetBytes(text))
                : FakeNetwork.Reply([], System.Net.HttpStatusCode.NotFound)
        );

    /// <summary>
    /// The group given for Global changes the file's name but not its key: Global = "1.0.2" is
    /// fetched as global_b_1.0.2.json. Without common tables an empty object is sent, so the index
    /// is complete but lists nothing there.
    /// </summary>
    static JObject Index(string host, object configs, object? common = null) =>
        JObject.FromObject(
            new
            {
                version = "9",
                host,
                cdnhost = host,
                levelBaseUrl = "",
                commonBaseUrl = "/c",
                timestamp = 9,
                configGroup = new { Global = "global_b" },
                klondikeLevels = configs,
                common = common ?? new { },
            }
        );

    /// <summary>
    /// Leaves out the index request and keeps the order of sending, so a test can compare both the
    /// sequence and the number of downloads.
    /// </summary>
    static string[] FilesAsked(FakeNetwork network) =>
        [.. network.Requests.Select(static request => request.RequestUri!.AbsolutePath).Where(static path => path != "/appcfg")];

    [Fact]
    public void Bundle_needs_come_first_and_names_may_differ_from_addresses()
    {
        // The index names Global before AssetManifestConfig, so the expected order below cannot
        // come from the index. The files claim version 1.0.9, which no index entry has, to show
        // which of the two versions is kept.
        var network = Server(
            Index(Host, new { Global = "1.0.2", AssetManifestConfig = "1.0.3" }, new { photo = "1.0.4" }),
            static _ => """{"version":"1.0.9","data":{}}"""
        );
        using var world = new NetWorld(network: network);
        NetWorld.Send(new WebGetClientConfigEvent());
        // Sent again before any frame has run, while the first request is still open. The three
        // paths expected below mean that no file is downloaded twice.
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        Assert.Equal(
            [
                "/static/level/klondike/klondike/AssetManifestConfig_1.0.3.json",
                "/static/level/klondike/klondike/global_b_1.0.2.json",
                "/c/photo/1.0.4.json",
            ],
            FilesAsked(network)
        );
        // The versions kept are those of the index, under the index's own keys: "Global", not
        // "global_b".
        var now = ConfigFunc.instance.LoadVersionConfig();
        Assert.Equal(
            ("1.0.2", "1.0.3", "1.0.4"),
            (now.klondikeLevels!["Global"], now.klondikeLevels["AssetManifestConfig"], now.common!["photo"])
        );
    }

    /// <summary>
    /// Each reply fails in a different way: no file, no JSON, an error code without data, an error
    /// code with empty data, and a table of the right version whose content is not accepted.
    /// </summary>
    [Theory]
    [InlineData(null)] // not there
    [InlineData("<html>Welcome</html>")]
    [InlineData("""{"code":101,"reason":"later"}""")]
    [InlineData("""{"code":500,"reason":"busy","data":{}}""")]
    [InlineData("""{"version":"1.0.2","data":{"winWrench":5}}""")]
    public void What_did_not_arrive_is_asked_for_again(string? reply)
    {
        var network = Server(Index(Host, new { Global = "1.0.2" }), _ => reply);
        using var world = new NetWorld(network: network);
        // Both rounds run in the same world. If the first failure were noted as done, the second
        // round would ask for nothing and the count would be 1 instead of 2.
        for (int i = 0; i < 2; i++)
        {
            NetWorld.Send(new WebGetClientConfigEvent());
            world.Frame(10);
        }
        Assert.Equal(2, FilesAsked(network).Length);
        // The index itself was accepted, so Version is set, but a table's version is entered only
        // when its file has been taken. That missing entry is what makes the next round ask again.
        Assert.Empty(NetWorld.Model<ConfigModel>().Version!.klondikeLevels!);
        Assert.Null(ConfigFunc.instance.LoadConfig<GlobalConfig>("Global"));
    }

    [Fact]
    public void An_index_that_lacks_a_version_counts_as_none()
    {
        // The null for UserGroup spoils the whole index: Global has a valid version and is still
        // not requested. It is dropped quietly, without a logged error.
        var network = Server(Index(Host, new { Global = "1.0.2", UserGroup = (string?)null }), static _ => null);
        using var world = new NetWorld(network: network);
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        Assert.Equal((0, 0), (FilesAsked(network).Length, world.Errors));
    }

    [Fact]
    public void Machines_that_cannot_smooth_edges_are_known_as_soon_as_the_server_says_so()
    {
        // The one row of the table names the operating system of the machine that runs the test,
        // so the entry matches wherever it runs.
        var network = Server(
            Index(Host, new { MSAABlacklist = "1.0.2" }),
            static _ =>
                JObject
                    .FromObject(new { version = "1.0.2", data = new { one = new { id = 1, operatingSystem = Engine.Device.System } } })
                    .ToString()
        );
        using var world = new NetWorld(network: network);
        // Asked before the download too, so an answer remembered from this call would show up as a
        // failure below.
        Assert.True(GameQuality.InstanceZanth.IsSupportMSAA());
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        Assert.False(GameQuality.InstanceZanth.IsSupportMSAA());
    }

    [Theory]
    [InlineData("AbConfig"), InlineData("RaceConfig")]
    public void New_bundles_can_be_downloaded_at_once(string table)
    {
        var network = Server(
            Index(Host, new Dictionary<string, string> { [table] = "1.0.2" }),
            static _ => """{"version":"1.0.2","data":{"race_scene.ab":{"url":"http://content/race_2.ab"}}}"""
        );
        using var world = new NetWorld(network: network);
        // This lookup finds nothing, and the miss must not stick: the same call has to find the
        // entry once the table has arrived, without a restart.
        Assert.Null(ResourceFunc.Instance.GetAbData("race_scene.ab"));
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        Assert.Equal("http://content/race_2.ab", ResourceFunc.Instance.GetAbData("race_scene.ab")?.Url);
    }

    [Theory]
    [InlineData(Host, "../../outside")]
    [InlineData("file:///etc", "Global")]
    public void A_servers_index_leads_to_no_file_outside(string host, string name)
    {
        // The first case puts a path where a table name belongs, the second a file address where
        // the host belongs. Used as they stand, one would steer where the table is saved and the
        // other would read from the local disk.
        var network = Server(Index(host, new Dictionary<string, string> { [name] = "1.0.2" }), static _ => """{"version":"1.0.9"}""");
        using var world = new NetWorld(network: network);
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        Assert.DoesNotContain(network.Requests, static request => request.RequestUri!.IsFile);
        // Only the stored index may be in the data folder, so neither table was saved under any
        // name.
        Assert.Equal(
            ["configVersion.json"],
            Directory.GetFiles(Engine.Folders.Data, "*.json", SearchOption.AllDirectories).Select(Path.GetFileName)
        );
    }

    [Fact]
    public void New_maps_of_the_journey_are_used_at_once()
    {
        // The only group covers ten levels and gives level 5 the picture "7", which GetLevelImg(5)
        // must return in the same session.
        var network = Server(
            Index(Host, new { }, common: new { pushMap = "1.0.4" }),
            static _ => """{"version":"1.0.4","actData":{"1":{"levelGroup":[{"levelCount":10,"imgLevel":[5],"imgIds":["7"]}]}}}"""
        );
        using var world = new NetWorld(network: network);
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        Assert.Equal("7", NetWorld.Model<PushMapActivityModel>().GetLevelImg(5));
    }

    [Fact]
    public void What_the_server_did_not_answer_is_requested_after_the_next_login()
    {
        // The handler captures this variable, so setting it later changes what the running server
        // answers.
        bool isThere = false;
        var network = new FakeNetwork(request =>
            request.RequestUri!.AbsolutePath is "/appcfg" && isThere
                ? FakeNetwork.Reply(Encoding.UTF8.GetBytes(new JObject { ["code"] = 0, ["data"] = Index(Host, new { }) }.ToString()))
                : FakeNetwork.Reply([], System.Net.HttpStatusCode.NotFound)
        );
        using var world = new NetWorld(network: network);
        NetWorld.Send(new WebGetClientConfigEvent());
        world.Frame(10);
        isThere = true;
        // The first login makes up for the request that failed. The second must not ask again, as
        // the index is there by then: one failure and one success make the two requests counted
        // below, where asking at each login would make three.
        for (int login = 0; login < 2; login++)
        {
            NetWorld.Send(new UserLoginSuccessEvent());
            world.Frame(10);
        }
        Assert.Equal(Host, NetWorld.Model<ConfigModel>().Version?.cdnhost);
        Assert.Equal(2, network.Requests.Count(static request => request.RequestUri!.AbsolutePath == "/appcfg"));
    }
}
