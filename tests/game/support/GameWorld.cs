namespace Pelvane.Tests;

/// <summary>
/// A running game without its first scene. All static state starts afresh with it. Its files and preferences are in a temporary folder of
/// its own, so a test can restart the same game.
/// </summary>
public sealed class GameWorld : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pelvane-test-").FullName;
    readonly Func<EngineOptions, EngineOptions> options;
    TestWorld world;
    bool isStopped;

    public GameWorld(Func<EngineOptions, EngineOptions>? options = null)
    {
        this.options = options ?? (static plain => plain);
        // The game cannot start without these bundles. A test may overwrite them with its own.
        Shipping.WriteBundle(Path.Combine(folder, "shipped", "AssetBundles", "built-in.ab"));
        Shipping.WriteBundle(
            Path.Combine(folder, "shipped", "AssetBundles", "Android"),
            ("AssetBundleManifest", AssetKind.Text, "{}"u8.ToArray())
        );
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

    /// <summary>Restarts the game as after a crash: whatever the last frame has not written is lost.</summary>
    public void Kill()
    {
        var stored = Store().ToDictionary(static file => file, File.ReadAllBytes);
        Restart(() =>
        {
            foreach (string file in Store())
                File.Delete(file);
            foreach (var (file, bytes) in stored)
                File.WriteAllBytes(file, bytes);
        });

        string[] Store() => Directory.GetFiles(folder, "preferences*");
    }

    /// <summary>Ends the game and keeps its files, so that the game of another computer can run.</summary>
    public void Stop()
    {
        world.Dispose();
        isStopped = true;
    }

    /// <summary>Starts a stopped game on what it has stored.</summary>
    public void Resume()
    {
        world = Start();
        isStopped = false;
    }

    TestWorld Start() =>
        new(plain =>
            options(
                plain.WithGame() with
                {
                    AfterFirstScene = null,
                    Folders = Folders.Below(folder) with { Shipped = Path.Combine(folder, "shipped") },
                    PreferenceFile = Path.Combine(folder, "preferences"),
                    BackgroundScheduler = new InlineScheduler(), // Nothing may still write when the folder is deleted.
                }
            )
        );

    public void Dispose()
    {
        if (!isStopped)
            world.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
