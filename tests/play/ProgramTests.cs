/*
 * Starts the built program as a process of its own and judges it by its exit code, its printed
 * text and the files it leaves. Run and RunFrom feed it a short robot script and return when it
 * has ended; AssertRefused checks a refusal. The last tests build an incomplete copy of the
 * program inside the data folder and run that instead, so the real output folder stays as it is.
 */
using System.Diagnostics;

namespace Pelvane.Tests;

public sealed class ProgramTests : PlayerTests
{
    /// <summary>Runs the program to its end, with a robot script that plays for a second.</summary>
    Task<(int ExitCode, string Output)> Run(params string[] options) => RunFrom(AppContext.BaseDirectory, data, options);

    static async Task<(int ExitCode, string Output)> RunFrom(string programFolder, string data, params string[] options)
    {
        string file = Path.Combine(programFolder, "Pelvane.dll");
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
        // Both streams are read at the same time and before the wait for the exit; a program
        // blocked on a full pipe would never end.
        string[] output = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return (program.ExitCode, string.Concat(output));
    }

    [Fact]
    public async Task A_second_copy_on_the_same_data_is_refused_until_the_first_is_gone()
    {
        using var first = new RunningGame(data);
        // The answer to this command shows that the first copy is running before the second one
        // starts.
        first.Do("wait 0.1");
        var (exitCode, output) = await Run();
        Assert.Equal(1, exitCode);
        Assert.Contains("already running", output);
        Assert.Single(Directory.GetFiles(Path.Combine(data, "logs")));

        // The refused copy must not have disturbed the first one.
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
        // A wrong option must be found before anything is written, so the data folder is still
        // empty.
        Assert.Empty(Directory.GetFileSystemEntries(data));
    }

    /// <summary>
    /// Output joins both streams, so the refusal must be the only line in either.
    /// </summary>
    static void AssertRefused((int ExitCode, string Output) run, string words)
    {
        Assert.Equal(1, run.ExitCode);
        Assert.Contains(words, Assert.Single(run.Output.Trim().Split('\n')));
    }

    [Fact]
    public async Task A_server_address_without_its_scheme_is_refused() => AssertRefused(await Run("--server", "localhost:8080"), "http://");

    [Fact]
    public async Task A_data_folder_that_cannot_be_written_is_refused_in_one_sentence()
    {
        string file = Path.Combine(data, "file");
        File.WriteAllText(file, "");
        AssertRefused(await RunFrom(AppContext.BaseDirectory, file), "not a folder");

        // A folder where the database file belongs makes saving impossible, even for a user who
        // may write everywhere.
        Directory.CreateDirectory(Path.Combine(data, "preferences.db"));
        AssertRefused(await Run(), "cannot save");
    }

    [Fact]
    public async Task A_semicolon_in_the_data_folder_is_only_a_character()
    {
        // In a connection string a semicolon ends a value; pasted in unquoted, the rest would be
        // read as another setting and the file would not be at this path.
        string folder = Path.Combine(data, "a;Mode=Memory");
        Assert.Equal(0, (await RunFrom(AppContext.BaseDirectory, folder)).ExitCode);
        Assert.True(File.Exists(Path.Combine(folder, "preferences.db")));
    }

    [Fact]
    public async Task A_program_without_its_content_says_so()
    {
        string copy = Directory.CreateDirectory(Path.Combine(data, "program")).FullName;
        // Only the top folder is searched, so the copy gets the program and its JSON files but no
        // content folder.
        foreach (
            string file in Directory.GetFiles(AppContext.BaseDirectory).Where(static file => Path.GetExtension(file) is ".dll" or ".json")
        )
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        AssertRefused(await RunFrom(copy, data), "content is missing");
    }

    [Fact]
    public async Task A_program_with_a_bundle_that_was_cut_short_says_so()
    {
        string copy = Path.Combine(data, "program"),
            bundle = Path.Combine(copy, "content", "AssetBundles", "strip_1.ab");
        foreach (string file in Directory.GetFiles(AppContext.BaseDirectory, "*", SearchOption.AllDirectories))
        {
            string place = Path.Combine(copy, Path.GetRelativePath(AppContext.BaseDirectory, file));
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            if (Path.GetExtension(file) == ".ab")
                File.CreateSymbolicLink(place, file);
            else
                File.Copy(file, place);
        }
        byte[] whole = File.ReadAllBytes(bundle);
        // The link must go first, or the write would pass through it and cut the real bundle that
        // the other tests use.
        File.Delete(bundle);
        File.WriteAllBytes(bundle, whole[..(whole.Length / 2)]);
        AssertRefused(await RunFrom(copy, data), "strip_1.ab: cut off");
    }
}
