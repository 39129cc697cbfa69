namespace Pelvane.Tests;

/// <summary>This base class gives each test a temporary data folder and deletes it afterwards.</summary>
public abstract class PlayerTests : IDisposable
{
    protected readonly string data = Directory.CreateTempSubdirectory("pelvane-play-").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);
}
