namespace Pelvane.Tests;

public sealed class LogTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pelvane-log-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string Read(string name = "game.log") => File.ReadAllText(Path.Combine(folder, name));

    [Theory]
    [InlineData("""Json Failed:{"userid":7,"sessionid": "a\"b","n":1""", """Json Failed:{"userid":7,"sessionid": "***","n":1""")]
    [InlineData("""{"ck":"open sesame","back":"red"}""", """{"ck":"***","back":"red"}""")]
    [InlineData("""{"Receipt":"cut of""", """{"Receipt":"***""")]
    [InlineData("""{"data":"{\"token\":\"abc\"}"}""", """{"data":"{\"token\":\"***"}""")]
    [InlineData("http://host/a?deviceid=1f&level=2&notifytoken=x: 404", "http://host/a?deviceid=***&level=2&notifytoken=*** 404")]
    [InlineData("http://anna:sesame@host/a", "http://***@host/a")]
    [InlineData("<color=yellow>Spent 5 WrenchToken, stock=3</color>", "Spent 5 WrenchToken, stock=3")]
    public void The_file_holds_the_line_without_secrets_and_colour_tags(string logged, string written)
    {
        using (new LogFile(folder))
            Log.Info(logged);
        Assert.Contains($"Info    {written}{Environment.NewLine}", Read());
    }

    [Fact]
    public void A_new_start_and_a_full_file_rotate_and_the_oldest_file_is_deleted()
    {
        using (new LogFile(folder))
            Log.Info("first run");
        using (new LogFile(folder))
            Log.Info("second run");
        Assert.Contains("first run", Read("game.1.log"));
        Assert.DoesNotContain("first run", Read());

        using (new LogFile(folder, maxBytes: 1))
            for (int i = 0; i < 9; i++)
                Log.Info($"line {i}");
        Assert.Equal(5, Directory.GetFiles(folder).Length);
        Assert.Contains("line 8", Read());
        Assert.Contains("line 4", Read("game.4.log"));
    }

    /// <summary>The terminal may have been closed while the game runs, or the disk of the file that it prints to may be full.</summary>
    [Fact]
    public void Nobody_has_to_read_the_messages()
    {
        var terminal = Console.Error;
        Console.SetError(new ClosedTerminal());
        try
        {
            Log.Warning("Spent 5");
            Assert.Equal("Spent 5", Log.Latest[^1].Text);
        }
        finally
        {
            Console.SetError(terminal);
        }
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }

    [Fact]
    public void A_folder_that_cannot_be_written_is_a_warning()
    {
        string blocked = Path.Combine(folder, "file");
        File.WriteAllText(blocked, "");
        using (new LogFile(blocked))
            Log.Info("goes on");
        Assert.Equal([LogKind.Warning, LogKind.Info], Log.Latest[^2..].Select(static line => line.Kind));
    }
}
