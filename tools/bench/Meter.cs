using System.Diagnostics;
using System.Numerics;

namespace Pelvane.Bench;

/// <summary>Something to measure: what stands there, and what happens before each frame.</summary>
/// <param name="Warm">Frames that come first and do not count.</param>
sealed record BenchScene(string Name, Func<Action<int>?> Build, int Warm = 30);

static class Meter
{
    public static string Run(BenchScene scene, Settings settings)
    {
        using var window = new SdlWindow("Bench", settings.Width, settings.Height, new(9, 16), offscreen: true, waitsForDisplay: false);
        using var renderer = new GlRenderer(window.Gl, window);
        var time = new ManualTime();
        Engine.Start(new() { Time = time, Renderer = renderer, Assets = new FolderBundles(settings.Content) });
        Engine.Screen.PixelsPerPoint = window.Picture.Width / Engine.Screen.Width;
        var each = scene.Build();

        var times = new double[settings.Frames];
        var bytes = new long[settings.Frames];
        for (int i = -scene.Warm; i < settings.Frames; i++)
        {
            time.Pass(1 / 60.0);
            each?.Invoke(i);
            long allocated = GC.GetAllocatedBytesForCurrentThread(), begun = Stopwatch.GetTimestamp();
            Engine.Frame();
            window.Gl.Finish();
            if (i < 0) continue;
            times[i] = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        Engine.Stop();
        Array.Sort(times);
        Array.Sort(bytes);
        return $"{scene.Name,-34}{times[times.Length / 2],8:F2}{times[^1],8:F2}{bytes[bytes.Length / 2],9}";
    }
}
