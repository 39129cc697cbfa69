using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using System.Web;

namespace Pelvane.Tests;

/// <summary>
/// Connects the game to a <see cref="TestServer"/> and injects faults by path. A request blocks the game's thread until the server has
/// answered, so every response arrives in the next frame. A fault hits the next requests whose path starts with its prefix.
/// </summary>
sealed class TestNetwork(TestServer server) : HttpMessageHandler
{
    /// <summary>The address under which the game knows the server. It is no loopback address, so that the game can be offline.</summary>
    public const string Host = "http://server.test";

    /// <summary>Pass this as "times" for a fault that lasts until <see cref="ClearFaults"/>.</summary>
    public const int Always = int.MaxValue;

    /// <summary>Produces what the game gets. Calling <paramref name="forward"/> lets the request reach the server.</summary>
    delegate Task<HttpResponseMessage> Handler(Func<HttpResponseMessage> forward, CancellationToken stop);

    sealed class Fault(string pathPrefix, int times, Handler handle)
    {
        public string PathPrefix => pathPrefix;
        public Handler Handle => handle;
        public int TimesLeft { get; set; } = times;
    }

    readonly HttpClient client = new(
        new SocketsHttpHandler { UseProxy = false, RequestHeaderEncodingSelector = static (_, _) => Encoding.UTF8 }
    );
    readonly Dictionary<string, TestServer> servers = new() { [new Uri(Host).Authority] = server };
    readonly List<Fault> faults = [];
    readonly List<SentRequest> sent = [];
    readonly List<Action> held = [];
    readonly List<Stream> bodies = [];

    /// <summary>While true, the device reports that it has no network and every request fails.</summary>
    public bool IsOffline { get; set; }

    /// <summary>Whether the engine is still reading a body. It needs several frames and another thread for a large one.</summary>
    public bool IsStreaming
    {
        get
        {
            bodies.RemoveAll(static body => !body.CanRead);
            return bodies.Count > 0;
        }
    }

    /// <summary>Connects one more server. The caller disposes it.</summary>
    public void Add(string host, TestServer other) => servers[new Uri(host).Authority] = other;

    /// <summary>Returns the requests so far whose path starts with the prefix, oldest first.</summary>
    public List<SentRequest> Sent(string pathPrefix = "/") =>
        sent.FindAll(request => request.Path.StartsWith(pathPrefix, StringComparison.Ordinal));

    /// <summary>The connection fails before the server sees the request.</summary>
    public void DropRequest(string pathPrefix, int times = 1) => faults.Add(new(pathPrefix, times, static (_, _) => ConnectionLost()));

    /// <summary>The server handles the request, and the connection fails before the response arrives.</summary>
    public void DropResponse(string pathPrefix, int times = 1) =>
        faults.Add(
            new(
                pathPrefix,
                times,
                static (forward, _) =>
                {
                    forward().Dispose();
                    return ConnectionLost();
                }
            )
        );

    /// <summary>The server handles the request, and the connection fails halfway through the response's body.</summary>
    public void CutResponse(string pathPrefix, int times = 1) =>
        faults.Add(
            new(
                pathPrefix,
                times,
                static (forward, _) =>
                {
                    using var whole = forward();
                    byte[] body = BodyOf(whole);
                    return Task.FromResult(FakeNetwork.Cut(body[..(body.Length / 2)], promised: body.Length, whole.StatusCode));
                }
            )
        );

    /// <summary>The request reaches the server only at <see cref="Release"/>, and never if the game has given up by then.</summary>
    public void HoldRequest(string pathPrefix, int times = 1) => faults.Add(new(pathPrefix, times, Hold));

    /// <summary>The server handles the request at once, but the response waits for <see cref="Release"/>.</summary>
    public void HoldResponse(string pathPrefix, int times = 1) =>
        faults.Add(
            new(
                pathPrefix,
                times,
                (forward, stop) =>
                {
                    var response = forward();
                    return Hold(() => response, stop);
                }
            )
        );

    /// <summary>The game gets this body, and the server never sees the request.</summary>
    public void Respond(string pathPrefix, string body, int times = 1, HttpStatusCode status = HttpStatusCode.OK) =>
        faults.Add(new(pathPrefix, times, (_, _) => Task.FromResult(FakeNetwork.Reply(Encoding.UTF8.GetBytes(body), status))));

    /// <summary>The game gets an envelope with this result code, and the server never sees the request.</summary>
    public void Refuse(string pathPrefix, int code, int times = 1) =>
        Respond(pathPrefix, $$"""{"code":{{code}},"reason":"Refused by the test.","data":null}""", times);

    public void ClearFaults() => faults.Clear();

    /// <summary>Lets all held requests and responses through, oldest first. The game gets them in its next frame.</summary>
    public void Release()
    {
        // Under xUnit's synchronization context, the waiting transfers would continue on the thread pool instead of right here.
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        try
        {
            held.ForEach(static deliver => deliver());
            held.Clear();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        var address = request.RequestUri!;
        if (address.IsFile)
            return Task.FromResult(
                File.Exists(address.LocalPath)
                    ? TrackBody(FakeNetwork.Reply(File.ReadAllBytes(address.LocalPath)))
                    : FakeNetwork.Reply([], HttpStatusCode.NotFound)
            );

        string fields = request.Content is FormUrlEncodedContent form ? form.ReadAsStringAsync(stop).Result : address.Query;
        var record = new SentRequest(address.AbsolutePath, HttpUtility.ParseQueryString(fields), Engine.Clock.Frame);
        sent.Add(record);
        if (IsOffline)
            return ConnectionLost();

        var fault = faults.Find(fault => fault.TimesLeft > 0 && record.Path.StartsWith(fault.PathPrefix, StringComparison.Ordinal));
        if (fault == null)
            return Task.FromResult(TrackBody(Forward(request, record)));
        fault.TimesLeft--;
        return fault.Handle(() => Forward(request, record), stop);
    }

    HttpResponseMessage Forward(HttpRequestMessage request, SentRequest record)
    {
        var address = request.RequestUri!;
        if (!servers.TryGetValue(address.Authority, out var receiver))
            return FakeNetwork.Reply([], HttpStatusCode.BadGateway);
        request.Headers.Host = address.Host;
        request.RequestUri = new(receiver.Address, address.PathAndQuery);
        var response = client.Send(request);
        if (response.Content.Headers.ContentType?.MediaType == "application/json")
            record.Response = JsonNode.Parse(BodyOf(response));
        return response;
    }

    Task<HttpResponseMessage> Hold(Func<HttpResponseMessage> respond, CancellationToken stop)
    {
        var response = new TaskCompletionSource<HttpResponseMessage>();
        stop.Register(() => response.TrySetCanceled(stop));
        held.Add(() =>
        {
            if (!stop.IsCancellationRequested)
                response.SetResult(TrackBody(respond()));
        });
        return response.Task;
    }

    /// <summary>Remembers the body's stream, which the engine closes when it has read all of it.</summary>
    HttpResponseMessage TrackBody(HttpResponseMessage response)
    {
        var body = new MemoryStream(BodyOf(response));
        var content = new StreamContent(body);
        foreach (var (name, values) in response.Content.Headers)
            content.Headers.TryAddWithoutValidation(name, values);
        response.Content = content;
        bodies.Add(body);
        return response;
    }

    static byte[] BodyOf(HttpResponseMessage buffered) => buffered.Content.ReadAsByteArrayAsync().Result;

    static Task<HttpResponseMessage> ConnectionLost() =>
        Task.FromException<HttpResponseMessage>(new HttpRequestException("The test has cut the connection."));

    protected override void Dispose(bool disposing)
    {
        if (disposing)
            client.Dispose();
        base.Dispose(disposing);
    }
}
