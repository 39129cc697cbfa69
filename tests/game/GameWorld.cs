namespace Pelvane.Tests;

/// <summary>
/// A running game without its first scene. Services, properties and every other static state start afresh with it; its files and
/// preferences lie in a folder of its own, so that it can also play the next start of the same game.
/// </summary>
public sealed class GameWorld : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pelvane-test-").FullName;
    readonly Func<EngineOptions, EngineOptions> options;
    TestWorld world;

    public GameWorld(Func<EngineOptions, EngineOptions>? options = null)
    {
        this.options = options ?? (static plain => plain);
        world = Start();
    }

    public ManualTime Time => world.Time;
    public int Errors => world.Errors;
    public void Frame(int count = 1) => world.Frame(count);
    public void Run(float seconds) => world.Run(seconds);
    public void Until(Func<bool> done) => world.Until(done);

    /// <summary>Ends the game and starts it again on what it has stored.</summary>
    public void Restart(Action? meanwhile = null)
    {
        world.Dispose();
        meanwhile?.Invoke();
        world = Start();
    }

    TestWorld Start() => new(plain => options(plain.WithGame() with { AfterFirstScene = null, Folders = Folders.Below(folder) with { Shipped = Path.Combine(folder, "shipped") }, PreferenceFile = Path.Combine(folder, "preferences") }));

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
