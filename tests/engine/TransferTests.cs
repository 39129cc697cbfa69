/*
 * Sends transfers and checks their result, code, body and Ended event. A test makes a TestWorld,
 * calls Send and then runs frames by hand, because the outcome is handed over in a frame and not
 * inside Send. FakeNetwork answers from a function of the request and records what went out, while
 * the test of large bodies uses a loopback socket and a file instead. Running transfers are
 * counted in the static Engine.Transfers, which must be back at zero once they have ended.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Pelvane.Tests;

public class TransferTests
{
    static TestWorld World(FakeNetwork network) => new(o => o with { Network = network });

    [Fact]
    public void A_form_goes_out_in_its_order_and_the_reply_arrives_with_a_frame()
    {
        var network = new FakeNetwork(_ => FakeNetwork.Reply("{\"code\":0}"u8.ToArray()));
        using var world = World(network);
        int calls = 0;
        // The header value holds a line break on purpose. It must arrive as one space, so that the
        // text after it stays inside this value and does not become a header of its own.
        var transfer = new Transfer("http://game/login") { Form = new Form().Add("b", "ü &").Add("a", "1") }.WithHeader(
            "thirdpartyid",
            "{\"名\":1}\r\nevil: 1"
        );
        transfer.Ended += _ => calls++;
        transfer.Send();
        // The reply is at hand at once, yet the transfer may not end before a frame has run.
        Assert.False(transfer.IsOver);

        world.Frame(2);
        Assert.Equal((TransferResult.Success, 200, "{\"code\":0}", 1), (transfer.Result, transfer.Code, transfer.Text, calls));
        // Fields keep the order of their Add calls, so b stands before a. In UTF-8, ü is the two
        // bytes C3 BC; the space becomes a plus, and the ampersand must be escaped or it would
        // start a new field.
        Assert.Equal("b=%C3%BC+%26&a=1", network.Sent[0]);
        Assert.Equal("{\"名\":1} evil: 1", network.Requests[0].Headers.NonValidated["thirdpartyid"].ToString());
        Assert.Equal(0, Engine.Transfers.Count);
    }

    [Fact]
    public void A_file_makes_the_form_go_in_parts()
    {
        var network = new FakeNetwork(_ => FakeNetwork.Reply([]));
        using var world = World(network);
        new Transfer("http://game/report") { Form = new Form().Add("text", "hello").Add("shot", [65, 66], "shot.png", "image/png") }.Send();
        // No frame runs between Send and these checks, so they rely on the body being recorded by
        // the time Send returns. The plain field becomes a part as well, since one body cannot mix
        // both encodings.
        Assert.Contains("name=text\r\n\r\nhello", network.Sent[0]);
        Assert.Contains("name=shot; filename=shot.png", network.Sent[0]);
        Assert.Contains("Content-Type: image/png", network.Sent[0]);
    }

    [Fact]
    public void Every_failure_says_its_kind_and_hands_no_error_page_on()
    {
        byte[] ten = new byte[10];
        using var world = World(
            new(r =>
                r.RequestUri!.AbsolutePath switch
                {
                    "/missing" => FakeNetwork.Reply(ten, HttpStatusCode.NotFound),
                    "/cut" => FakeNetwork.Cut(ten, 25),
                    "/silent" => null,
                    _ => FakeNetwork.Reply(ten),
                }
            )
        );
        (TransferResult, int Code, long Received) Try(string address, bool accept = true)
        {
            long got = 0;
            int ends = 0;
            var transfer = new Transfer(address)
            {
                TimeoutSeconds = 6,
                Receive = piece =>
                {
                    // The piece is counted before the answer is given, so a refused body still
                    // shows its 10 bytes. Returning false is what turns the transfer into a
                    // DataProcessingError.
                    got += piece.Length;
                    return accept;
                },
            };
            transfer.Ended += _ => ends++;
            transfer.Send();
            // The two runs lie on either side of the 6 second timeout: at 5.9 the silent request
            // must still be waiting, and at 6.1 it must have ended.
            world.Run(5.9f);
            if (address.EndsWith("silent"))
                Assert.False(transfer.IsOver);
            world.Run(.2f);
            Assert.Equal(1, ends);
            Assert.NotEqual("", transfer.Error);
            return (transfer.Result, transfer.Code, got);
        }
        // The reply carries ten bytes, but Receive gets none of them because the code is 404.
        Assert.Equal((TransferResult.ProtocolError, 404, 0), Try("http://game/missing"));
        Assert.Equal((TransferResult.ConnectionError, 200, 10), Try("http://game/cut")); // The received bytes are still delivered.
        Assert.Equal((TransferResult.ConnectionError, 0, 0), Try("http://game/silent"));
        // This is no valid address, and still the failure comes through Result and Ended, not as
        // an exception from Send. Code stays 0 because no reply came.
        Assert.Equal((TransferResult.ConnectionError, 0, 0), Try("{CDN}/no address"));
        Assert.Equal((TransferResult.DataProcessingError, 200, 10), Try("http://game/unwanted", accept: false));
    }

    [Fact]
    public void Leaving_the_game_ends_what_runs_without_a_call()
    {
        using var world = World(new(_ => null));
        var transfer = new Transfer("http://game/slow");
        transfer.Ended += _ => Assert.Fail("called");
        transfer.Send();
        // Quitting ends the waiting transfer without raising Ended, so that no handler runs in a
        // game that is being taken down.
        Engine.Quit();
        world.Frame();
        Assert.True(transfer.IsOver);
        Assert.Equal((0, 0), (Engine.Transfers.Count, world.Errors));
    }

    [Fact]
    public void Large_bodies_come_through_a_real_socket_and_from_files()
    {
        // Three times the buffer limit and 5 bytes more, so the body neither fits into one buffer
        // nor divides evenly. The fixed seed gives the same bytes in each run.
        byte[] sent = new byte[3 * Transfer.MaxBufferedBytes + 5];
        new Random(1).NextBytes(sent);
        // Port 0 lets the system pick a free port, which LocalEndpoint then tells.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        _ = Task.Run(() =>
        {
            using var caller = server.AcceptTcpClient();
            using var line = caller.GetStream();
            var reader = new StreamReader(line, Encoding.UTF8);
            // The request's head ends with an empty line, and the reply is written after it.
            while (reader.ReadLine() != "") { }
            line.Write(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {sent.Length}\r\nConnection: close\r\n\r\n"));
            line.Write(sent);
        });
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, sent);
        try
        {
            using var world = new TestWorld();
            foreach (string address in new[] { $"http://{server.LocalEndpoint}/big", new Uri(file).AbsoluteUri })
            {
                var transfer = new Transfer(address).Send();
                world.Until(() => transfer.IsOver);
                Assert.Equal("", transfer.Error);
                Assert.Equal(sent, transfer.Bytes);
            }
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Theory]
    [InlineData(100_000, TransferResult.Success), InlineData(100_001, TransferResult.DataProcessingError)]
    public void A_body_beyond_the_limit_fails_also_when_its_length_is_not_announced(int length, TransferResult result)
    {
        var reply = FakeNetwork.Reply(new byte[length]);
        // Without an announced length the limit can be noticed only while the bytes are counted.
        // Exactly 100,000 bytes still pass; one more fails.
        reply.Content.Headers.ContentLength = null;
        using var world = new TestWorld(options => options with { Network = new FakeNetwork(_ => reply) });
        var transfer = new Transfer("http://game/config") { MaxBodyBytes = 100_000 }.Send();
        world.Until(() => transfer.IsOver);
        Assert.Equal(result, transfer.Result);
    }
}
