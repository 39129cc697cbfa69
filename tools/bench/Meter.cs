using System.Diagnostics;
using Zanth.ResLoad;

namespace Pelvane.Bench;

/// <summary>A benchmark scene is a set-up and an action that runs before each measured frame.</summary>
/// <param name="Warm">The number of warm-up frames, which are not measured.</param>
/// <param name="IsGame">Whether the whole game runs, from its first scene on.</param>
sealed record BenchScene(string Name, Func<Play, Action<int>?> Build, int Warm = 30, bool IsGame = false)
{
    /// <summary>The scene's action lasts this many seconds of game time, spread evenly over the measured frames.</summary>
    public double? Lasts { get; init; }
}

/// <summary>This class steps frames while a benchmark scene is set up.</summary>
sealed class Play(ManualTime time)
{
    /// <summary>Longer frames bring a slow renderer through a long set-up sooner.</summary>
    public double FrameSeconds { get; set; } = 1 / 60.0;

    public void Frame()
    {
        time.Pass(FrameSeconds);
        Engine.Frame();
    }

    public void Until(Func<bool> done)
    {
        for (int i = 0; i < 10_000; i++, Frame())
            if (done())
                return;
        throw new TimeoutException("the scene does not come to stand");
    }
}

static class Meter
{
    public static string Run(BenchScene scene, Settings settings)
    {
        using var window = new SdlWindow("Bench", settings.Width, settings.Height, offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        var time = new ManualTime();
        var data = Directory.CreateTempSubdirectory("pelvane-bench-");
        var options = new EngineOptions
        {
            Time = time,
            Renderer = renderer,
            Folders = Folders.Below(data.FullName) with { Shipped = Path.GetFullPath(settings.Content) },
        }.WithGame();
        Engine.Start(scene.IsGame ? options with { FirstScene = "KlondikeStart" } : options with { AfterFirstScene = null });
        Engine.Resize(window.Picture.Size);
        if (!scene.IsGame)
            ResLoad_Zanth.InstanceZanth.Init("Android", new Dictionary<string, List<string>>(), 1);

        var play = new Play(time);
        var each = scene.Build(play);
        for (int i = 0; i < scene.Warm; i++)
            play.Frame();
        var times = new double[settings.Frames];
        var bytes = new long[settings.Frames];
        var used = Environment.CpuUsage.UserTime;
        for (int i = 0; i < settings.Frames; i++)
        {
            time.Pass(scene.Lasts / settings.Frames ?? 1 / 60.0);
            each?.Invoke(i);
            long allocated = GC.GetAllocatedBytesForCurrentThread(),
                begun = Stopwatch.GetTimestamp();
            Engine.Frame();
            window.Gl.Finish();
            times[i] = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        double work = (Environment.CpuUsage.UserTime - used).TotalMilliseconds / settings.Frames;
        Engine.Stop();
        data.Delete(recursive: true);
        Array.Sort(times);
        Array.Sort(bytes);
        return $"{scene.Name, -34}{times[times.Length / 2], 8:F2}{times[^1], 8:F2}{work, 8:F2}{bytes[bytes.Length / 2], 9}";
    }
}
