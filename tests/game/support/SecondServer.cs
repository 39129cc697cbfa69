namespace Pelvane.Tests;

/// <summary>One more server, for a test of the game that is not asynchronous. Its clock stands still.</summary>
/// <param name="content">A content folder to serve in place of the sample content.</param>
sealed class SecondServer(string? content = null) : IDisposable
{
    public const string Host = "http://server.test:81";

    public TestServer Server { get; } = new(content: content);

    public void Dispose() => Task.Run(() => Server.DisposeAsync().AsTask()).GetAwaiter().GetResult();
}
