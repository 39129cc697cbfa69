using System.Net;

namespace Pelvane.Tests;

/// <summary>An HTTP handler that answers immediately from a test's callback, without a socket.</summary>
public sealed class FakeNetwork(Func<HttpRequestMessage, HttpResponseMessage?> answer) : HttpMessageHandler
{
    public List<HttpRequestMessage> Requests { get; } = [];

    /// <summary>The bodies of the requests, in order.</summary>
    public List<string> Sent { get; } = [];

    /// <summary>Records and answers a request. When the callback returns null, the request hangs until it is cancelled.</summary>
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        Requests.Add(request);
        Sent.Add(request.Content?.ReadAsStringAsync(stop).Result ?? "");
        return answer(request) is { } reply ? Task.FromResult(reply) : new TaskCompletionSource<HttpResponseMessage>().Task.WaitAsync(stop);
    }

    public static HttpResponseMessage Reply(byte[] body, HttpStatusCode code = HttpStatusCode.OK) =>
        new(code) { Content = new ByteArrayContent(body) };

    /// <summary>Creates a response whose connection breaks after these bytes.</summary>
    public static HttpResponseMessage Cut(byte[] body, long promised, HttpStatusCode code = HttpStatusCode.OK)
    {
        var content = new StreamContent(new CutStream(body));
        content.Headers.ContentLength = promised;
        return new(code) { Content = content };
    }

    sealed class CutStream(byte[] bytes) : MemoryStream(bytes)
    {
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken stop = default) =>
            Position < Length ? base.ReadAsync(buffer, stop) : throw new IOException("the line was cut");
    }
}
