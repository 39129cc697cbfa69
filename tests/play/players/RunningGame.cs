using System.Diagnostics;

namespace Pelvane.Tests;

/// <summary>The real program, off-screen, with a robot at the controls.</summary>
sealed class RunningGame : IDisposable
{
    readonly Process program;
    readonly List<string> log = [];

    /// <param name="folder">The program's, when it is not this one's.</param>
    public RunningGame(string data, string? server = null, string? folder = null)
    {
        string file = Path.Combine(folder ?? AppContext.BaseDirectory, "Pelvane.dll");
        List<string> words = [file, "--offscreen", "--robot", "--size", "270x480", "--data", data];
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

    /// <summary>Where the player has been, in order.</summary>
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

    /// <summary>Gives the robot a line and waits for its answer.</summary>
    public string Do(string line) =>
        Ask(line) is var answer && answer.StartsWith("ok") ? answer[2..].Trim() : throw Failure($"{line}: {answer}");

    /// <summary>For a line that may well fail.</summary>
    public void Try(string line) => Ask(line);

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
        throw Failure($"{line}: the program ended");
    }

    public bool HasSaid(string words)
    {
        lock (log)
            return log.Exists(line => line.Contains(words));
    }

    /// <summary>With the last that the program has said.</summary>
    public InvalidOperationException Failure(string what)
    {
        lock (log)
            return new($"{what}\n{string.Join('\n', log.Where(static line => !line.StartsWith("robot: ok")).TakeLast(40))}");
    }

    public void Do(params ReadOnlySpan<string> lines)
    {
        foreach (var line in lines)
            Do(line);
    }

    /// <summary>Taps it as soon as it can be touched.</summary>
    public void Press(string what) => Do($"wait ready {what} 120", $"tap {what}");

    /// <summary>A new player agrees, takes the first vehicle, skips its story and stands in the hall.</summary>
    public void Arrive()
    {
        Press("CommonAgreePrivacyPanel/btn_accept");
        Press("TruckSelectPanel/btn_choose");
        Press("StoryPanel/btn_skip");
        Do("wait ready enterGameBtn 60");
    }

    /// <summary>A new player comes to the first deal.</summary>
    public void SitDown()
    {
        Do("speed 20");
        Arrive();
        Do("tap enterGameBtn");
        Press("GuideCardPanel/btn_skip");
        Do("wait 2");
    }

    /// <summary>As a player does who closes the window.</summary>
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
