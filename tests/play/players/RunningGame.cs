using System.Diagnostics;

namespace Pelvane.Tests;

/// <summary>This class runs the real program off-screen as a child process and sends it robot commands.</summary>
sealed class RunningGame : IDisposable
{
    readonly Process program;
    readonly List<string> log = [];

    /// <param name="folder">The folder of the game's executable, when it is not the test's own.</param>
    /// <param name="size">The size of the pictures that it draws.</param>
    /// <param name="later">How far its clocks, and those of its own server, are ahead.</param>
    public RunningGame(string data, string? server = null, string? folder = null, string size = "270x480", TimeSpan later = default)
    {
        string file = Path.Combine(folder ?? AppContext.BaseDirectory, "Pelvane.dll");
        List<string> words = [file, "--offscreen", "--robot", "--verbose", "--size", size, "--data", data];
        if (later != default)
            words.AddRange(["--later", FormattableString.Invariant($"{later.TotalSeconds:0}")]);
        if (server != null)
            words.AddRange(["--server", server]);
        program = Process.Start(
            new ProcessStartInfo("dotnet", words)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        program.ErrorDataReceived += (_, e) =>
        {
            if (e.Data != null)
                lock (log)
                    log.Add(e.Data);
        };
        program.BeginErrorReadLine();
    }

    /// <summary>This text lists the procedures that the game has entered, in order.</summary>
    public string Places
    {
        get
        {
            lock (log)
                return string.Join(
                    ' ',
                    log.Where(static l => l.StartsWith("ProcedureManager: ")).Select(static l => l[(l.LastIndexOf(' ') + 1)..])
                );
        }
    }

    /// <summary>Sends one robot command and returns its answer. It throws when the command fails.</summary>
    public string Do(string line) =>
        Ask(line) is var answer && answer.StartsWith("ok") ? answer[2..].Trim() : throw Failure($"{line}: {answer}");

    /// <summary>Sends one robot command, and returns false when it fails.</summary>
    public bool Try(string line) => Ask(line).StartsWith("ok");

    string Ask(string line)
    {
        const string Mark = "robot: ";
        program.StandardInput.WriteLine(line);
        while (program.StandardOutput.ReadLine() is { } answer)
        {
            lock (log)
                log.Add(answer);
            if (!answer.StartsWith(Mark) || answer.StartsWith(Mark + "|"))
                continue;
            return answer[Mark.Length..];
        }
        program.WaitForExit();
        ExitCode = program.ExitCode;
        throw Failure($"{line}: the program ended");
    }

    /// <summary>The program's exit code once it has ended by itself, or null.</summary>
    public int? ExitCode { get; private set; }

    /// <summary>The physical memory that the program holds, in MB.</summary>
    public int Megabytes
    {
        get
        {
            program.Refresh();
            return (int)(program.WorkingSet64 >> 20);
        }
    }

    public bool HasSaid(string words)
    {
        lock (log)
            return log.Exists(line => line.Contains(words));
    }

    /// <summary>Creates an exception whose message ends with the last lines of the game's log.</summary>
    public InvalidOperationException Failure(string what)
    {
        lock (log)
            return new($"{what}\n{string.Join('\n', log.Where(static line => !line.StartsWith("robot: ok")).TakeLast(60))}");
    }

    public void Do(params ReadOnlySpan<string> lines)
    {
        foreach (var line in lines)
            Do(line);
    }

    /// <summary>Taps a control as soon as it takes input.</summary>
    public void Press(string what) => Do($"wait ready {what} 120", $"tap {what}");

    /// <summary>Takes a new player through consent, the choice of the first vehicle and its story to the hall, without the tutorial.</summary>
    public void Arrive()
    {
        Press("CommonAgreePrivacyPanel/btn_accept");
        Do("guide skip");
        Press("TruckSelectPanel/btn_choose");
        Press("StoryPanel/btn_skip");
        Do("wait ready enterGameBtn 60");
    }

    /// <summary>Takes a new player to the first deal.</summary>
    public void SitDown()
    {
        Do("speed 20");
        Arrive();
        PlayCards();
        Press("GuideCardPanel/btn_skip");
        Do("wait 2");
    }

    /// <summary>Taps a new player's play button. The game asks which game to play only if a server has offered several.</summary>
    public void PlayCards()
    {
        const string cards = "CommonGameSelectPanel/solitaire";
        Do("tap enterGameBtn");
        if (Do($"any {cards} GuideCardPanel/btn_skip") == cards)
            Press(cards);
    }

    /// <summary>Quits the game as closing the window does.</summary>
    public void Leave()
    {
        Do("quit");
        program.WaitForExit();
    }

    public void Kill()
    {
        program.Kill(entireProcessTree: true);
        program.WaitForExit();
    }

    public void Dispose()
    {
        if (!program.HasExited)
            Kill();
        program.Dispose();
    }
}
