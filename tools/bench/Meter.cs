/*
 * Runs one scene in an engine, window and data folder of its own and returns its figures as one
 * row of text. The scene is built and warmed up first; then a clock that is advanced by hand
 * drives the measured frames, so game time does not depend on how fast they are drawn. The engine
 * is stopped before the data folder is deleted.
 */
using Zanth.ResLoad;

namespace Pelvane.Bench;

/// <summary>Measures the frames of a benchmark scene.</summary>
static class Meter
{
    /// <returns>A row of the table: the name, median, worst and CPU time of a frame in milliseconds, and the bytes that it allocates.</returns>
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

        var unused = new UnusedMemory(renderer);
        var play = new Play(time, unused);
        var each = scene.Build(play);
        play.Frames(scene.Warm);
        var frames = new FrameTimes();
        var times = new double[settings.Frames];
        var bytes = new long[settings.Frames];
        var used = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < settings.Frames; i++)
        {
            // Without Lasts the quotient is null and a frame lasts 1/60 s; with 21.5 s and 300
            // frames it lasts about 72 ms.
            time.Pass(scene.Lasts / settings.Frames ?? 1 / 60.0);
            each?.Invoke(i);
            // Read after the scene's action, whose allocations are therefore left out.
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            frames.Begin();
            Engine.Frame();
            unused.Step();
            // Waits until GL has carried out its commands, so that the time includes the drawing.
            window.Gl.Finish();
            times[i] = frames.End().Whole.TotalMilliseconds;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        double work = (Environment.CpuUsage.TotalTime - used).TotalMilliseconds / settings.Frames;
        Engine.Stop();
        data.Delete(recursive: true);
        // Sorting puts the median in the middle and the worst at the end, and needs at least one
        // frame.
        Array.Sort(times);
        Array.Sort(bytes);
        var longest = frames.TakeLongest().Take(settings.Longest).Select(static entry => $"\n    {entry}");
        return $"{scene.Name, -34}{times[times.Length / 2], 8:F2}{times[^1], 8:F2}{work, 8:F2}{bytes[bytes.Length / 2], 9}{string.Concat(longest)}";
    }
}
