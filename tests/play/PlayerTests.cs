namespace Pelvane.Tests;

/// <summary>Tests with a player of their own, whose data goes with each.</summary>
public abstract class PlayerTests : IDisposable
{
    protected readonly string data = Directory.CreateTempSubdirectory("pelvane-play-").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);
}
