/*
 * Checks the callbacks of a web command, from the start of the request to its result, for a POST
 * that succeeds and a GET that fails. The nested Ask command writes each callback into its Heard
 * list, and a FakeNetwork answers by HTTP method and keeps what was sent. Both commands are sent
 * first, then a few frames run, and then the lists are compared.
 */
namespace Pelvane.Tests;

public class WebManageTests
{
    /// <summary>
    /// Callbacks are recorded in the order they come, so comparing Heard checks order, number and
    /// content together.
    /// </summary>
    sealed class Ask(string url, WebCommandType type, Form? form = null) : AbstractWebCommand
    {
        public readonly List<string> Heard = [];
        public override string Url => url;
        public override WebCommandType Type => type;
        public override int Timeout => 5;
        public override Form? Form => form;
        public override WebVariables Variables { get; } = new();
        public override IReadOnlyDictionary<string, string>? Cookies { get; } = new Dictionary<string, string> { ["session"] = "7" };

        public override void BeginRequestCallBack() => Heard.Add("begin");

        public override void RequestCompleteCallBack() => Heard.Add("complete");

        public override void OnResult(string body) => Heard.Add(body);
    }

    [Fact]
    public void A_command_hears_its_reply_or_that_there_is_none()
    {
        var network = new FakeNetwork(request =>
            request.Method == HttpMethod.Post
                ? FakeNetwork.Reply("fine"u8.ToArray())
                : FakeNetwork.Reply([], System.Net.HttpStatusCode.NotFound)
        );
        using var game = new GameWorld(options => options with { Network = network });
        var post = new Ask("http://game/say", WebCommandType.Post, new Form().Add("a", "1"));
        var get = new Ask("http://game/hear", WebCommandType.Get);
        GameArchitecture.Interface.SendWebCommand(post);
        GameArchitecture.Interface.SendWebCommand(get);
        game.Frame(4);
        Assert.Equal(["begin", "complete", "fine"], post.Heard);
        // A failure takes the same path as a success: complete comes first, then OnResult. The
        // server's body was empty, so this JSON is made on the game's side, and a command can
        // parse it like an ordinary reply.
        Assert.Equal(["begin", "complete", """{"code":-1001,"reason":"request error"}"""], get.Heard);
        // Index 0 is the POST because it was sent first. Its form arrives encoded as a=1, and the
        // cookie entry travels as a header named by its key.
        Assert.Equal(("a=1", "7"), (network.Sent[0], network.Requests[0].Headers.GetValues("session").Single()));
    }
}
