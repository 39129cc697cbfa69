/*
 * Sends WebCommands through WebManager into a fake network and checks both ends: the recorded
 * requests and the texts that the callbacks receive. Posting only queues the work, so each test
 * runs frames or seconds before it looks at results. Besides encoding, the tests cover repeated
 * attempts, callbacks that throw, and the waiting panel that several requests share.
 */
using System.Text;
using Newtonsoft.Json.Linq;
using Status = System.Net.HttpStatusCode;

namespace Pelvane.Tests;

/// <summary>Tests how a request is encoded and sent.</summary>
public class RequestTests
{
    static HttpResponseMessage Reply(string body) => FakeNetwork.Reply(Encoding.UTF8.GetBytes(body));

    [Fact]
    public void A_request_says_who_asks_and_keeps_the_order_of_its_fields()
    {
        var network = new FakeNetwork(static _ => Reply("""{"code":0}"""));
        using var world = new NetWorld(network: network);
        NetWorld.Model<UserModel>().AdID = "a\"b";
        var heard = new List<string>();
        // Fields go out in the order of these calls, not sorted. True becomes 1, a space becomes a
        // plus sign, and other special characters are percent-encoded as UTF-8, so "ä" turns into
        // %C3%A4.
        var command = new WebCommand("/path", heard.Add).With("b", true).With("a", 1.5).With("text", "ä &=");
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
        // Added after Post and still part of the body, so the body is built when the request is
        // sent, not when it is queued.
        command.With("late", -7);
        WebManager.Instance.Get(
            new WebCommand("/get", heard.Add).With("drawcount", 1).With("levelid", "x y"),
            ENUM_LOADING_TYPE.loading_none
        );
        WebManager.Instance.Get(new("/plain", heard.Add), ENUM_LOADING_TYPE.loading_none);
        // No callback may run inside Post or Get; answers come only with later frames.
        Assert.Empty(heard);
        world.Frame(6);

        Assert.Equal(["""{"code":0}""", """{"code":0}""", """{"code":0}"""], heard);
        Assert.Equal("b=1&a=1.5&text=%C3%A4+%26%3D&late=-7", network.Sent[0]);
        Assert.Equal(
            ["/path", "/get?drawcount=1&levelid=x+y", "/plain"],
            network.Requests.Select(static request => request.RequestUri!.PathAndQuery)
        );
        string Header(string name) => network.Requests[0].Headers.GetValues(name).Single();
        Assert.Equal(
            ("device", "1", AppConfig_Zanth.ClientVersion, "en"),
            (Header("deviceid"), Header("launch"), Header("version"), Header("gamelanguage"))
        );
        // The quote in AdID must be escaped inside the JSON of this header, or parsing would fail
        // here.
        Assert.Equal("a\"b", (string?)JObject.Parse(Header("thirdpartyid"))["googleads_id"]);
    }

    [Theory]
    [InlineData(9, 3, 3, -10001)] // nothing helps
    [InlineData(2, 3, 2, 5)] // the last attempt reaches the server, and what it says ends it
    [InlineData(0, 1, 0, 5)]
    public void Failed_attempts_are_repeated_and_the_end_is_told_once(int failures, int attempts, int complaints, int code)
    {
        // Counts down the test's own parameter, so the first replies fail and later ones succeed.
        // With 2 failures, attempts one and two get a 502 and the third gets code 5: three
        // requests, two complaints. Code 5 is an error too, but it comes from the server, so it is
        // not repeated.
        var network = new FakeNetwork(_ => failures-- > 0 ? FakeNetwork.Reply([], Status.BadGateway) : Reply("""{"code":5}"""));
        using var world = new NetWorld(network: network);
        var (heard, complained) = (new List<string>(), new List<string>());
        var command = new WebCommand("/path", heard.Add, complained.Add);
        // Two repeats come on top of the first attempt, which makes three at most. If all fail,
        // the callback still gets one text, with code -10001.
        command.SetErrorRetryNum(2);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_none);
        world.Run(10);
        Assert.Equal((attempts, complaints), (network.Requests.Count, complained.Count));
        Assert.Equal(code, (int)JObject.Parse(heard.Single())["code"]!);
    }

    [Fact]
    public void An_error_in_one_callback_leaves_the_others_and_the_waiting_panel_in_order()
    {
        using var world = new NetWorld(network: new FakeNetwork(static _ => Reply("""{"code":0}""")));
        bool heard = false;
        // Both requests hold the waiting panel. The exception must neither keep the second
        // callback from running nor skip the release of the panel, and it is counted as one error.
        WebManager.Instance.Post(new("/a", static _ => throw new InvalidOperationException()), ENUM_LOADING_TYPE.loading_normal);
        WebManager.Instance.Post(new("/b", _ => heard = true), ENUM_LOADING_TYPE.loading_normal);
        world.Run(1);
        Assert.True(heard && WebProxy.InstanceZanth.GetUrlResult("/b") && !UIKit.IsOpen(UICfg.CommonNetWaitPanel));
        Assert.Equal(1, world.Errors);
    }

    [Fact]
    public void The_waiting_panel_stays_until_the_last_one_who_needs_it_is_done()
    {
        using var world = new NetWorld(network: new FakeNetwork(static _ => null));
        // After two seconds the timeout of the first command has passed and that of the second has
        // not, so one holder must be enough to keep the panel open.
        foreach (int seconds in (int[])[1, 3])
        {
            var command = new WebCommand("/path", null);
            command.SetNetTimeOut(seconds);
            WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_normal);
        }
        world.Run(2);
        Assert.True(UIKit.IsOpen(UICfg.CommonNetWaitPanel));
        // A third holder, without a request. It alone keeps the panel open after four seconds,
        // when both timeouts have passed, and its removal closes the panel at once, without a
        // frame.
        WebManager.Instance.ShowNetLoading(ENUM_LOADING_TYPE.loading_normal);
        world.Run(2);
        Assert.True(UIKit.IsOpen(UICfg.CommonNetWaitPanel));
        WebManager.Instance.RemoveNetLoading();
        Assert.False(UIKit.IsOpen(UICfg.CommonNetWaitPanel));
    }
}
