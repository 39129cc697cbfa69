using System.Diagnostics;

namespace Pelvane.Drive;

/// <summary>This class starts the game in robot mode and feeds it a script line by line.</summary>
sealed class Drive
{
    readonly string script;
    readonly string program;
    readonly List<string> options;
    readonly string? ownData;

    public Drive(string script, string? program, string? data, bool showsWindow, IEnumerable<string> otherOptions)
    {
        this.script = script;
        this.program = program ?? GamePath;
        data ??= ownData = Directory.CreateTempSubdirectory("pelvane-").FullName;
        options = ["--robot", "--data", data, .. otherOptions];
        if (!showsWindow)
            options.Add("--offscreen");
    }

    /// <summary>The game's executable, built in the same configuration as this tool.</summary>
    static string GamePath =>
        Path.Combine(
            AppContext.BaseDirectory,
            "..",
            "..",
            "Desktop",
            Path.GetFileName(Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory)),
            "Pelvane"
        );

    public int Run()
    {
        using var input = script == "-" ? Console.In : File.OpenText(script);
        using var game = Process.Start(
            new ProcessStartInfo(program, options) { RedirectStandardInput = true, RedirectStandardOutput = true }
        )!;
        try
        {
            int number = 0;
            while (input.ReadLine() is { } line)
            {
                number++;
                game.StandardInput.WriteLine(line);
                if (Answer(game) is not { } answer)
                    return Fail(game, number, line, $"the program ended with status {game.ExitCode}");
                if (answer.StartsWith("error"))
                    return Fail(game, number, line, answer[6..]);
                if (line.Trim() == "quit")
                    break;
            }
            game.StandardInput.Close();
            while (game.StandardOutput.ReadLine() is { } rest)
                Console.WriteLine(rest);
            game.WaitForExit();
            return game.ExitCode;
        }
        finally
        {
            if (!game.HasExited)
                game.Kill(entireProcessTree: true);
            if (ownData != null)
                Directory.Delete(ownData, recursive: true);
        }
    }

    /// <summary>Reads the robot's next answer, or null when the game has exited.</summary>
    static string? Answer(Process game)
    {
        const string Mark = "robot: ";
        while (game.StandardOutput.ReadLine() is { } line)
        {
            Console.WriteLine(line);
            if (line.StartsWith(Mark) && !line.StartsWith(Mark + "|"))
                return line[Mark.Length..];
        }
        game.WaitForExit();
        return null;
    }

    /// <summary>Reports which script line failed and saves a screenshot.</summary>
    int Fail(Process game, int number, string line, string why)
    {
        Console.Error.WriteLine($"{script}({number}): {line}: {why}");
        if (game.HasExited)
            return 1;
        string picture = Path.ChangeExtension(script == "-" ? "drive" : script, ".failed.png");
        game.StandardInput.WriteLine("tree UIRoot 3");
        Answer(game);
        game.StandardInput.WriteLine("shot " + Path.GetFullPath(picture));
        if (Answer(game) is "ok")
            Console.Error.WriteLine($"The screen was like this: {picture}");
        game.StandardInput.WriteLine("quit");
        game.WaitForExit(5000);
        return 1;
    }
}
