using System.Net;

namespace Pelvane.Tests;

/// <summary>Answers requests as a test says, at once and without a socket.</summary>
public sealed class FakeNetwork(Func<HttpRequestMessage, HttpResponseMessage?> answer) : HttpMessageHandler
{
    public List<HttpRequestMessage> Requests { get; } = [];

    /// <summary>What their bodies held.</summary>
    public List<string> Sent { get; } = [];

    /// <summary>A request that the test answers with null waits until it is given up.</summary>
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
    {
        Requests.Add(request);
        Sent.Add(request.Content?.ReadAsStringAsync(stop).Result ?? "");
        return answer(request) is { } reply ? Task.FromResult(reply) : new TaskCompletionSource<HttpResponseMessage>().Task.WaitAsync(stop);
    }

    public static HttpResponseMessage Reply(byte[] body, HttpStatusCode code = HttpStatusCode.OK) =>
        new(code) { Content = new ByteArrayContent(body) };

    /// <summary>Breaks off after these bytes.</summary>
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
