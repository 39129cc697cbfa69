namespace Pelvane.Tests;

/// <summary>One more server, for a test of the game that is not asynchronous. Its clock stands still.</summary>
sealed class SecondServer : IDisposable
{
    public const string Host = "http://server.test:81";

    public TestServer Server { get; } = new();

    public void Dispose() => Task.Run(() => Server.DisposeAsync().AsTask()).GetAwaiter().GetResult();
}
