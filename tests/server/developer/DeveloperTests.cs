/*
 * Checks the commands with which a developer makes the server misbehave: Trouble names a kind and
 * a path, and the next requests under that path suffer it. Each test orders the trouble, sends the
 * request and mostly asks once more to see that the server has recovered. Two tests depend on the
 * server's clock, which moves only when a test advances it.
 */
using System.Net;

namespace Pelvane.Tests;

public class DeveloperTests
{
    /// <summary>
    /// The 1000 bytes that /static/truck.ab is expected to hold. The cast wraps, so byte 255 is
    /// followed by 0 again at index 256.
    /// </summary>
    static readonly byte[] file = [.. Enumerable.Range(0, 1000).Select(static i => (byte)i)];

    [Fact]
    public async Task CommandsAreShutUnlessAsked()
    {
        await using var server = new TestServer(developer: false);
        Assert.Equal(106, await server.Command("clock", ("seconds", "1")));
    }

    [Theory]
    [InlineData("garbage", "<html>"), InlineData("empty", "")]
    public async Task AnAnswerCanBeWorthless(string kind, string start)
    {
        await using var server = new TestServer();
        await server.Trouble(kind, "/v2", times: 2);
        for (int i = 0; i < 2; i++)
        {
            string text = await (await server.Get("/v2/servertime")).Content.ReadAsStringAsync();
            // Any text starts with an empty string, so the empty answer needs a comparison of its
            // own.
            Assert.True(start == "" ? text == "" : text.StartsWith(start));
        }
        Assert.Equal(0, (int)(await server.Player().Get("/v2/servertime"))["code"]!);
    }

    [Fact]
    public async Task ADownloadCanGoWrong()
    {
        await using var server = new TestServer();

        await server.Trouble("missing", "/static");
        Assert.Equal(HttpStatusCode.NotFound, (await server.Get("/static/truck.ab")).StatusCode);

        await server.Trouble("whole", "/static");
        // A part of the file is asked for, but the answer is 200 with all 1000 bytes, as from a
        // server that ignores ranges.
        using (var whole = await server.Get("/static/truck.ab", ("Range", "bytes=400-1000")))
            Assert.Equal((HttpStatusCode.OK, 1000), (whole.StatusCode, (int)whole.Content.Headers.ContentLength!));

        await server.Trouble("digest", "/static");
        // The length stays right and only the content differs, so a client can't notice this by
        // counting bytes.
        var wrong = await (await server.Get("/static/truck.ab")).Content.ReadAsByteArrayAsync();
        Assert.Equal(1000, wrong.Length);
        Assert.NotEqual(file, wrong);

        await server.Trouble("cut", "/static", amount: 400);
        using var client = new HttpClient();
        // With ResponseHeadersRead the body is not buffered by GetAsync. Otherwise the break would
        // surface there, and the 400 bytes that came before it could not be examined.
        using var cut = await client.GetAsync(new Uri(server.Address, "/static/truck.ab"), HttpCompletionOption.ResponseHeadersRead);
        var received = new MemoryStream();
        await Assert.ThrowsAnyAsync<IOException>(async () => await (await cut.Content.ReadAsStreamAsync()).CopyToAsync(received));
        Assert.Equal(file[..400], received.ToArray());
        // Without a count a trouble is used up by one request, so this download is whole again.
        Assert.Equal(file, await (await server.Get("/static/truck.ab")).Content.ReadAsByteArrayAsync());
    }

    [Fact]
    public async Task AnAnswerCanBeLate()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        const string Bee = "/v2/client/getlittlebee";
        string before = (await player.Post(Bee))["data"]!.ToJsonString();
        await server.Trouble("slow", "/v2/client/littlebeeshow", amount: 5000);
        // Not awaited here: the answer comes only after the clock has been advanced.
        var late = player.Post("/v2/client/littlebeeshow");
        // The clock may move only once the server has set its timer. A timer set after the advance
        // would count its 5000 ms from the later time, and the last await would hang.
        await server.Time.FirstTimerCreated;
        server.Time.Advance(TimeSpan.FromSeconds(4.9));
        Assert.NotEqual(before, (await player.Post(Bee))["data"]!.ToJsonString()); // The server has acted at once.
        Assert.False(late.IsCompleted);
        // 4.9 and 0.1 seconds make up the 5000 ms exactly.
        server.Time.Advance(TimeSpan.FromSeconds(0.1));
        Assert.Equal(0, (int)(await late)["code"]!);
    }

    [Fact]
    public async Task AnAnswerCanComeInDrops()
    {
        await using var server = new TestServer();
        await server.Trouble("trickle", "/static", amount: 4000);
        using var client = new HttpClient();
        using var answer = await client.GetAsync(new Uri(server.Address, "/static/truck.ab"), HttpCompletionOption.ResponseHeadersRead);
        // The buffer has room for the whole file, so a small count is due to the server and not to
        // the reader.
        byte[] received = new byte[1000];
        int count = await (await answer.Content.ReadAsStreamAsync()).ReadAsync(received);
        Assert.InRange(count, 1, 400); // That is a tenth of a second's share, and the server's clock stands still.
    }

    [Fact]
    public async Task AnAnswerCanBeARefusal()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        const string Bee = "/v2/client/getlittlebee";
        // For this kind the amount is the code that the answer carries.
        await server.Trouble("refused", Bee, amount: 101);
        Assert.Equal(101, (int)(await player.Post(Bee))["code"]!);
        Assert.Equal(0, (int)(await player.Post(Bee))["code"]!);
    }
}
