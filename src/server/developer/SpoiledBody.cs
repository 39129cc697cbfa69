/*
 * Wraps a response stream and alters what is written through it: the first byte can be flipped,
 * the body cut short, or each write followed by a wait. The changes apply in that order, so the
 * wait is told the number of bytes left after the cut.
 */
namespace Pelvane.Server;

/// <summary>Passes an answer on, but not as it was meant.</summary>
internal sealed class SpoiledBody(Stream body) : Stream
{
    /// <summary>Bytes that still get through. The rest is dropped, and the framework closes a line that owes bytes.</summary>
    public int Left { get; set; } = int.MaxValue;
    public bool IsFirstWrong { get; set; }

    /// <summary>Waits after so many bytes have gone out.</summary>
    public Func<int, Task>? Pace { get; init; }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> bytes, CancellationToken cancel = default)
    {
        // An empty write has no byte to flip, so the flag stays set for the next one.
        if (IsFirstWrong && bytes.Length > 0)
        {
            IsFirstWrong = false;
            // The caller's memory is read-only, so the flip is done on a copy. The length stays
            // the same.
            var wrong = bytes.ToArray();
            wrong[0] ^= 0xff;
            bytes = wrong;
        }
        // With Left at 10, two writes of 8 bytes pass 8 and then 2. Later writes go on as empty
        // ones.
        bytes = bytes[..Math.Min(bytes.Length, Left)];
        Left -= bytes.Length;
        await body.WriteAsync(bytes, cancel);
        if (Pace != null)
            await Pace(bytes.Length);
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
