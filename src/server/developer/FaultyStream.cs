namespace Pelvane.Server;

/// <summary>Wraps a response stream to truncate, corrupt or throttle the body.</summary>
internal sealed class FaultyStream(Stream body) : Stream
{
    /// <summary>The number of bytes that still get through. The rest is dropped, and Kestrel then closes the connection.</summary>
    public int BytesLeft { get; set; } = int.MaxValue;
    public bool CorruptsFirstByte { get; set; }

    /// <summary>This callback is awaited after each write, with the number of bytes written.</summary>
    public Func<int, Task>? Throttle { get; init; }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> bytes, CancellationToken cancel = default)
    {
        if (CorruptsFirstByte && bytes.Length > 0)
        {
            CorruptsFirstByte = false;
            var wrong = bytes.ToArray();
            wrong[0] ^= 0xff;
            bytes = wrong;
        }
        bytes = bytes[..Math.Min(bytes.Length, BytesLeft)];
        BytesLeft -= bytes.Length;
        await body.WriteAsync(bytes, cancel);
        if (Throttle != null)
            await Throttle(bytes.Length);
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
