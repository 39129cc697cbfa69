using System.Diagnostics;

namespace Pelvane.Bench;

/// <summary>This benchmark measures the start of the real program for a new player.</summary>
static class Starts
{
    /// <summary>The game's executable lies in this folder when it is built in the same configuration as the benchmark.</summary>
    public static string Folder =>
        Path.Combine(
            AppContext.BaseDirectory,
            "..",
            "..",
            "Desktop",
            Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory))
        );

    public static int Run(int times)
    {
        string program = Path.Combine(Folder, "Pelvane");
        var seconds = new List<double>();
        long memory = 0;
        for (int i = 0; i < times; i++)
        {
            var data = Directory.CreateTempSubdirectory("pelvane-bench-");
            long begun = Stopwatch.GetTimestamp();
            using var game = Process.Start(
                new ProcessStartInfo(program, ["--offscreen", "--robot", "--data", data.FullName])
                {
                    RedirectStandardInput = true,
                    RedirectStandardOutput = true,
                    RedirectStandardError = true,
                }
            )!;
            game.ErrorDataReceived += static (_, _) => { };
            game.BeginErrorReadLine();
            game.StandardInput.WriteLine("wait panel CommonAgreePrivacyPanel 60");
            while (game.StandardOutput.ReadLine() is { } line && !line.StartsWith("robot:")) { }
            seconds.Add(Stopwatch.GetElapsedTime(begun).TotalSeconds);
            game.Refresh();
            memory = Math.Max(memory, game.WorkingSet64);
            game.Kill();
            game.WaitForExit();
            data.Delete(recursive: true);
        }
        seconds.Sort();
        Console.WriteLine(
            $"To the first screen: median {seconds[times / 2]:F2} s, worst {seconds[^1]:F2} s; at most {memory >> 20} MB with its server"
        );
        return 0;
    }
}
