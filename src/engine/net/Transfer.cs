using System.Buffers;
using System.Security.Authentication;
using System.Text;
using System.Threading.Channels;

namespace Pelvane;

public enum TransferResult
{
    InProgress,
    Success,
    ConnectionError,
    ProtocolError,
    DataProcessingError,
}

/// <summary>
/// One HTTP request and its response. Its state changes only on the main thread, once a frame: yield it in a coroutine, poll it, or
/// subscribe to <see cref="Ended"/>. A status of 400 or above is a failure, and its body is discarded.
/// </summary>
public sealed class Transfer(string address) : IWait
{
    /// <summary>Receives a chunk of the response body. Returning false ends the transfer.</summary>
    public delegate bool Receiver(ReadOnlySpan<byte> piece);

    /// <summary>The most bytes of a body that are buffered between frames. Reading pauses when the buffer is full.</summary>
    public const int MaxBufferedBytes = 1 << 20;
    const int ChunkBytes = 1 << 16;

    readonly Dictionary<string, string> headers = [];
    readonly Channel<ArraySegment<byte>> chunks = Channel.CreateBounded<ArraySegment<byte>>(MaxBufferedBytes / ChunkBytes);
    readonly CancellationTokenSource stop = new();
    readonly MemoryStream body = new();
    volatile Reply? arrived;
    Reply? reply;
    float elapsedSeconds,
        stalledSeconds;

    /// <summary>The status and headers of the response.</summary>
    sealed record Reply(int Code, string Reason, Dictionary<string, string> Headers, long? Length);

    public string Address { get; } = address;

    /// <summary>The fields of a POST request. Null sends a GET.</summary>
    public Form? Form { get; init; }

    /// <summary>The time limit for the whole request. 0 means no limit.</summary>
    public float TimeoutSeconds { get; init; }

    /// <summary>The time limit for receiving no bytes. 0 means no limit.</summary>
    public float StallTimeoutSeconds { get; init; }

    /// <summary>Whether redirects are followed. Turn it off when the headers hold credentials, which a redirect would pass on.</summary>
    public bool FollowsRedirects { get; init; } = true;

    /// <summary>The largest body that is accepted. A longer one fails the transfer, so that no server can exhaust memory or disk.</summary>
    public long MaxBodyBytes { get; init; } = 32 << 20;

    /// <summary>A callback that streams the body as it arrives. When it is set, <see cref="Bytes"/> stays empty.</summary>
    public Receiver? Receive { get; init; }

    /// <summary>Raised when the transfer succeeds or fails, but not after <see cref="Abort"/>.</summary>
    public event Action<Transfer>? Ended;

    public TransferResult Result { get; private set; }
    public bool IsOver => Result != TransferResult.InProgress;
    public string Error { get; private set; } = "";

    /// <summary>Whether the transfer failed because of <see cref="StallTimeoutSeconds"/>.</summary>
    public bool HasStalled { get; private set; }

    /// <summary>Whether the transfer failed because this computer does not trust the server's certificate.</summary>
    public bool HasDistrusted { get; private set; }

    /// <summary>The HTTP status code, or 0 before the response arrives.</summary>
    public int Code => reply?.Code ?? 0;
    public long Received { get; private set; }

    /// <summary>The download progress from 0 to 1. It stays 0 while the content length is unknown.</summary>
    public float Progress =>
        Result == TransferResult.Success ? 1
        : reply?.Length is > 0 and var length ? Math.Min(1, Received / (float)length)
        : 0;

    public byte[] Bytes => Result == TransferResult.Success ? body.ToArray() : [];
    public string Text =>
        Result == TransferResult.Success ? new StreamReader(new MemoryStream(body.ToArray()), Encoding.UTF8).ReadToEnd() : "";

    /// <summary>
    /// Whether an address is an HTTP or HTTPS URL. Check untrusted addresses with it, because a "file:" URL reads the player's files.
    /// </summary>
    public static bool IsHttpUrl(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Sets a request header. The value is sent as UTF-8, and line breaks become spaces to prevent header injection.</summary>
    public Transfer WithHeader(string header, string value)
    {
        headers[header] = value.ReplaceLineEndings(" ");
        return this;
    }

    /// <summary>Returns a response header, or null.</summary>
    public string? Header(string name) => reply?.Headers.GetValueOrDefault(name);

    public Transfer Send()
    {
        Engine.Transfers.Add(this);
        return this;
    }

    public void Abort()
    {
        Ended = null;
        if (!IsOver)
            End(TransferResult.ConnectionError, "aborted");
    }

    // ---- network threads ----

    internal async Task Exchange(HttpMessageInvoker network)
    {
        try
        {
            using var request = new HttpRequestMessage(Form == null ? HttpMethod.Get : HttpMethod.Post, Address)
            {
                Content = Form?.ToContent(),
            };
            request.Options.Set(SystemNetwork.FollowsRedirects, FollowsRedirects);
            foreach (var (name, value) in headers)
                request.Headers.TryAddWithoutValidation(name, value);
            using var answer = await network.SendAsync(request, stop.Token).ConfigureAwait(false);
            arrived = new(
                (int)answer.StatusCode,
                answer.ReasonPhrase ?? "",
                answer
                    .Headers.Concat(answer.Content.Headers)
                    .ToDictionary(static h => h.Key, static h => string.Join(", ", h.Value), StringComparer.OrdinalIgnoreCase),
                answer.Content.Headers.ContentLength
            );
            if (arrived.Code < 400)
                await Read(await answer.Content.ReadAsStreamAsync(stop.Token).ConfigureAwait(false)).ConfigureAwait(false);
            chunks.Writer.Complete();
        }
        catch (Exception e)
        {
            chunks.Writer.Complete(e);
        }
    }

    async Task Read(Stream stream)
    {
        while (true)
        {
            byte[] chunk = ArrayPool<byte>.Shared.Rent(ChunkBytes);
            int got = await stream.ReadAsync(chunk.AsMemory(0, ChunkBytes), stop.Token).ConfigureAwait(false);
            if (got == 0)
                return;
            await chunks.Writer.WriteAsync(new(chunk, 0, got), stop.Token).ConfigureAwait(false);
        }
    }

    // ---- main thread, once a frame ----

    internal void Step(float seconds)
    {
        for (int i = 0; i < MaxBufferedBytes / ChunkBytes && !IsOver && chunks.Reader.TryRead(out var chunk); i++)
            Take(chunk);
        if (!IsOver)
        {
            reply ??= arrived;
            if (chunks.Reader.Completion is { IsCompleted: true } end)
                Finish(end.Exception?.GetBaseException());
            else if (TimeoutSeconds > 0 && (elapsedSeconds += seconds) >= TimeoutSeconds)
                End(TransferResult.ConnectionError, "timed out");
            else if (StallTimeoutSeconds > 0 && (stalledSeconds += seconds) >= StallTimeoutSeconds)
            {
                HasStalled = true;
                End(TransferResult.ConnectionError, "stalled");
            }
        }
        if (IsOver)
            Guard.Run(Address, () => Ended?.Invoke(this));
    }

    void Take(ArraySegment<byte> chunk)
    {
        reply ??= arrived;
        Received += chunk.Count;
        stalledSeconds = 0;
        if (Math.Max(Received, reply?.Length ?? 0) > MaxBodyBytes)
            End(TransferResult.DataProcessingError, $"the body is larger than {MaxBodyBytes} bytes");
        else if (Receive == null)
            body.Write(chunk);
        else
            try
            {
                if (!Receive(chunk))
                    End(TransferResult.DataProcessingError, "the receiver refused the body");
            }
            catch (Exception e)
            {
                End(TransferResult.DataProcessingError, e.Message);
            }
        ArrayPool<byte>.Shared.Return(chunk.Array!);
    }

    void Finish(Exception? failure)
    {
        reply ??= arrived; // The response may have arrived during this step.
        if (failure?.InnerException is AuthenticationException distrust)
        {
            HasDistrusted = true;
            End(TransferResult.ConnectionError, distrust.Message);
        }
        else if (failure != null)
            End(TransferResult.ConnectionError, failure.Message);
        else if (Code >= 400)
            End(TransferResult.ProtocolError, $"{Code} {reply!.Reason}".TrimEnd());
        else
            End(TransferResult.Success, "");
    }

    void End(TransferResult result, string error)
    {
        Result = result;
        Error = error;
        stop.Cancel();
    }
}
