namespace Pelvane.Bench;

/// <summary>Runs the game in the truck hall without a window, on a data folder of its own and with the shipped tables.</summary>
sealed class WindowlessGame : IDisposable
{
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("pelvane-bench-");

    public WindowlessGame()
    {
        Log.ConsoleLevel = LogKind.Error;
        Engine.Start(
            new EngineOptions
            {
                Time = Time,
                Folders = Folders.Below(data.FullName) with { Shipped = Path.GetFullPath("artifacts/content") },
                FirstScene = SceneRes.Start,
            }.WithGame()
        );
        GameScenes.ToHall(new(Time));
    }

    public ManualTime Time { get; } = new();

    public void Dispose()
    {
        Engine.Stop();
        data.Delete(recursive: true);
    }
}
