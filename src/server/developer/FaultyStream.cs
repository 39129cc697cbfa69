namespace Pelvane.Server;

/// <summary>Wraps a response stream to delay, truncate, corrupt or throttle the body.</summary>
internal sealed class FaultyStream(Stream body) : Stream
{
    /// <summary>The number of bytes that still get through. The rest is dropped, and Kestrel then closes the connection.</summary>
    public int BytesLeft { get; set; } = int.MaxValue;
    public bool CorruptsFirstByte { get; set; }

    /// <summary>This callback is awaited once, before the first byte.</summary>
    public Func<Task>? Delay { get; set; }

    /// <summary>The body is written in pieces of this many bytes, and <see cref="Pause"/> is awaited after each.</summary>
    public int PieceLength { get; init; } = int.MaxValue;
    public Func<Task>? Pause { get; init; }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> bytes, CancellationToken cancel = default)
    {
        if (Delay is { } delay)
        {
            Delay = null;
            await delay();
        }
        if (CorruptsFirstByte && bytes.Length > 0)
        {
            CorruptsFirstByte = false;
            var wrong = bytes.ToArray();
            wrong[0] ^= 0xff;
            bytes = wrong;
        }
        bytes = bytes[..Math.Min(bytes.Length, BytesLeft)];
        BytesLeft -= bytes.Length;
        // An empty piece is written too, because it sends the headers.
        do
        {
            var piece = bytes[..Math.Min(bytes.Length, PieceLength)];
            bytes = bytes[piece.Length..];
            await body.WriteAsync(piece, cancel);
            if (Pause != null)
                await Pause();
        } while (bytes.Length > 0);
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken cancel) =>
        WriteAsync(buffer.AsMemory(offset, count), cancel).AsTask();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override Task FlushAsync(CancellationToken cancel) => body.FlushAsync(cancel);

    public override void Flush() => throw new NotSupportedException();

    public override bool CanWrite => true;
    public override bool CanRead => false;
    public override bool CanSeek => false;
    public override long Length => throw new NotSupportedException();
    public override long Position
    {
        get => throw new NotSupportedException();
        set => throw new NotSupportedException();
    }

    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();
}
