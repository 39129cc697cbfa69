using System.Diagnostics;

namespace Pelvane.Tests;

public sealed class ProgramTests : PlayerTests
{
    /// <summary>Runs the program to its end, with a robot script that plays for a second.</summary>
    async Task<(int ExitCode, string Output)> Run(params string[] options)
    {
        string file = Path.Combine(AppContext.BaseDirectory, "Pelvane.dll");
        using var program = Process.Start(
            new ProcessStartInfo("dotnet", [file, "--offscreen", "--robot", "--data", data, .. options])
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        try
        {
            program.StandardInput.WriteLine("wait 1\nquit");
        }
        catch (IOException)
        {
            // The program has refused to start and closed its input.
        }
        string[] output = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, string.Concat(output));
    }

    [Fact]
    public async Task A_second_copy_on_the_same_data_is_refused_until_the_first_is_gone()
    {
        using var first = new RunningGame(data);
        first.Do("wait 0.1");
        var (exitCode, output) = await Run();
        Assert.Equal(1, exitCode);
        Assert.Contains("already running", output);
        Assert.Single(Directory.GetFiles(Path.Combine(data, "logs")));

        first.Do("expect errors 0");
        first.Kill();
        Assert.Equal(0, (await Run()).ExitCode);
    }

    [Fact]
    public async Task Information_goes_to_the_log_file_and_not_to_the_console()
    {
        Assert.DoesNotContain("Game started", (await Run()).Output);
        Assert.Contains("Game started", File.ReadAllText(Path.Combine(data, "logs", "game.log")));
    }

    [Theory]
    [InlineData("--language", "xx", "no such language")]
    [InlineData("--size", "0x960", "two positive numbers")]
    [InlineData("--colour", "red", "--colour")]
    public async Task A_wrong_option_is_named_and_nothing_starts(string option, string value, string message)
    {
        var (exitCode, output) = await Run(option, value);
        Assert.Equal(1, exitCode);
        Assert.Contains(message, output);
        Assert.Empty(Directory.GetFileSystemEntries(data));
    }
}
