using System.Buffers;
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
/// One request and its reply. Everything about it changes between frames on the main thread only: wait for it in a routine, ask it
/// each frame, or take its <see cref="Ended"/> call. A status of 400 and above is a failure, and its body is left out.
/// </summary>
public sealed class Transfer(string address) : IWait
{
    /// <summary>Takes a piece of the body. False ends the transfer.</summary>
    public delegate bool Receiver(ReadOnlySpan<byte> piece);

    /// <summary>So much of a body waits for the next frame at most; after that the sender has to.</summary>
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

    /// <summary>What the server said before the body.</summary>
    sealed record Reply(int Code, string Reason, Dictionary<string, string> Headers, long? Length);

    public string Address { get; } = address;

    /// <summary>A POST with these fields; a GET without.</summary>
    public Form? Form { get; init; }

    /// <summary>Seconds for the whole exchange; 0 waits for ever.</summary>
    public float TimeoutSeconds { get; init; }

    /// <summary>Seconds that may pass without a byte; 0 waits for ever.</summary>
    public float StallTimeoutSeconds { get; init; }

    /// <summary>Gets the body piece by piece as it arrives, in place of <see cref="Bytes"/>.</summary>
    public Receiver? Receive { get; init; }

    /// <summary>Not after <see cref="Abort"/>.</summary>
    public event Action<Transfer>? Ended;

    public TransferResult Result { get; private set; }
    public bool IsOver => Result != TransferResult.InProgress;
    public string Error { get; private set; } = "";

    /// <summary>It was given up for want of bytes.</summary>
    public bool HasStalled { get; private set; }

    /// <summary>The status; 0 before a reply.</summary>
    public int Code => reply?.Code ?? 0;
    public long Received { get; private set; }

    /// <summary>0 while the length is not known.</summary>
    public float Progress =>
        Result == TransferResult.Success ? 1
        : reply?.Length is > 0 and var length ? Math.Min(1, Received / (float)length)
        : 0;

    public byte[] Bytes => Result == TransferResult.Success ? body.ToArray() : [];
    public string Text =>
        Result == TransferResult.Success ? new StreamReader(new MemoryStream(body.ToArray()), Encoding.UTF8).ReadToEnd() : "";

    /// <summary>Addresses from outside should be: another one may lead into the player's files.</summary>
    public static bool IsHttpUrl(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Any text goes as a value; it is sent as UTF-8, without line breaks.</summary>
    public Transfer WithHeader(string header, string value)
    {
        headers[header] = value.ReplaceLineEndings(" ");
        return this;
    }

    /// <summary>A header of the reply, or null.</summary>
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

    // ---- on whatever thread the network answers ----

    internal async Task Exchange(HttpMessageInvoker network)
    {
        try
        {
            using var request = new HttpRequestMessage(Form == null ? HttpMethod.Get : HttpMethod.Post, Address)
            {
                Content = Form?.ToContent(),
            };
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

    // ---- once a frame ----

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
        if (Receive == null)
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
        reply ??= arrived; // it may have come since this step began
        if (failure != null)
            End(TransferResult.ConnectionError, failure.Message);
        else if (Code >= 400)
            End(TransferResult.ProtocolError, $"{Code} {reply!.Reason}".TrimEnd());
        else
            End(TransferResult.Success, "");
    }

    void End(TransferResult result, string error)
    {
        (Result, Error) = (result, error);
        stop.Cancel();
    }
}
