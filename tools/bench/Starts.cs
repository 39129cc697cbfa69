using System.Diagnostics;

namespace Pelvane.Bench;

/// <summary>This benchmark measures the start of the real program, and the processor time that it takes while nobody plays.</summary>
sealed class Starts(string program)
{
    const string FirstScreen = "wait panel CommonAgreePrivacyPanel 60",
        Table = "wait ready GameCard_0 60";

    /// <summary>The script that takes a new player to the card table.</summary>
    static readonly string[] wayToTable =
    [
        "speed 20",
        "wait ready CommonAgreePrivacyPanel/btn_accept 120",
        "tap CommonAgreePrivacyPanel/btn_accept",
        "wait ready TruckSelectPanel/btn_choose 120",
        "tap TruckSelectPanel/btn_choose",
        "wait ready StoryPanel/btn_skip 120",
        "tap StoryPanel/btn_skip",
        "wait panel GuidePanel 120",
        "guide skip",
        "wait ready enterGameBtn 60",
        "tap enterGameBtn",
        "any CommonGameSelectPanel/solitaire GuideCardPanel/btn_skip",
        "tap CommonGameSelectPanel/solitaire",
        "wait ready GuideCardPanel/btn_skip 120",
        "tap GuideCardPanel/btn_skip",
        Table,
        "tap GameCard_0",
        "wait 3",
        "quit",
    ];

    /// <summary>The game's executable lies in this folder when it is built in the same configuration as the benchmark.</summary>
    public static string Folder =>
        Path.Combine(
            AppContext.BaseDirectory,
            "..",
            "..",
            "Desktop",
            Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory))
        );

    public int Run(int times)
    {
        var data = Directory.CreateTempSubdirectory("pelvane-bench-");
        try
        {
            Measure("First frame", "wait 0", times, data, isNew: true);
            Measure("First start, to the first screen", FirstScreen, times, data, isNew: true);
            Empty(data);
            using (var game = Start(data, "--robot"))
            {
                foreach (var line in wayToTable)
                    Do(game, line);
                game.WaitForExit();
            }
            Measure("Later start, to the resumed table", Table, times, data, isNew: false);
            MeasureIdle(data, "540x960");
            MeasureIdle(data, "1920x1080");
            return 0;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }

    void Measure(string what, string line, int times, DirectoryInfo data, bool isNew)
    {
        var seconds = new List<double>();
        long memory = 0;
        for (int i = 0; i < times; i++)
        {
            if (isNew)
                Empty(data);
            long begun = Stopwatch.GetTimestamp();
            using var game = Start(data, "--robot");
            Do(game, "speed real");
            Do(game, line);
            seconds.Add(Stopwatch.GetElapsedTime(begun).TotalSeconds);
            game.Refresh();
            memory = Math.Max(memory, game.WorkingSet64);
            game.Kill();
            game.WaitForExit();
        }
        seconds.Sort();
        Console.WriteLine(
            $"{what, -36}median {seconds[times / 2]:F2} s, worst {seconds[^1]:F2} s; at most {memory >> 20} MB with its server"
        );
    }

    /// <summary>
    /// Measures a resumed table that nobody touches, with the hints that come by themselves. It needs a real window, because SDL's offscreen
    /// driver polls for events every millisecond.
    /// </summary>
    void MeasureIdle(DirectoryInfo data, string size)
    {
        const int settling = 30,
            measured = 50; // After a minute and a half a bee crosses the table, up to five times a day.
        using var game = Launch("--data", data.FullName, "--size", size);
        if (game.WaitForExit(TimeSpan.FromSeconds(5)))
        {
            Console.WriteLine("Idle table: not measured, because there is no display");
            return;
        }
        Thread.Sleep(TimeSpan.FromSeconds(settling));
        game.Refresh();
        var before = game.TotalProcessorTime;
        Thread.Sleep(TimeSpan.FromSeconds(measured));
        game.Refresh();
        double share = (game.TotalProcessorTime - before).TotalSeconds / measured;
        Console.WriteLine(
            $"{"Idle table with its hints, " + size, -36}{share:P1} of one core; {game.WorkingSet64 >> 20} MB with its server"
        );
        game.Kill();
        game.WaitForExit();
    }

    static void Empty(DirectoryInfo data)
    {
        data.Delete(recursive: true);
        data.Create();
    }

    Process Start(DirectoryInfo data, string option) => Launch("--offscreen", "--data", data.FullName, option);

    Process Launch(params string[] options)
    {
        var game = Process.Start(
            new ProcessStartInfo(Path.Combine(program, "Pelvane"), options)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        game.ErrorDataReceived += static (_, _) => { };
        game.BeginErrorReadLine();
        return game;
    }

    /// <summary>Sends the game one line of a robot script and waits until it is done.</summary>
    static void Do(Process game, string line)
    {
        game.StandardInput.WriteLine(line);
        string? answer;
        while ((answer = game.StandardOutput.ReadLine()) != null && !answer.StartsWith("robot:")) { }
        if (answer == null || answer.StartsWith("robot: error"))
            throw new InvalidOperationException($"{line}: {answer ?? "the program ended"}");
    }
}
