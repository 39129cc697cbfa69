namespace Pelvane;

/// <summary>
/// Writes every log line, and an unhandled exception, to "game.log" until it is disposed. The file is rotated at each start and when it is
/// full: "game.1.log" is the one before, and the oldest is deleted. Each line is flushed at once, so that a crash loses none.
/// </summary>
public sealed class LogFile : IDisposable
{
    const int FileCount = 5;

    readonly Lock gate = new();
    readonly string folder;
    readonly long maxBytes;
    StreamWriter? writer;

    public LogFile(string folder, long maxBytes = 2 << 20)
    {
        this.folder = folder;
        this.maxBytes = maxBytes;
        TryWriting(Rotate);
        Log.Written += Append;
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
    }

    string PathOf(int age) => Path.Combine(folder, age == 0 ? "game.log" : $"game.{age}.log");

    void OnUnhandledException(object sender, UnhandledExceptionEventArgs e) =>
        Append(new(LogKind.Error, LogSecrets.Redact($"Unhandled exception: {e.ExceptionObject}"), ""));

    void Append(LogLine line) =>
        TryWriting(() =>
        {
            if (writer?.BaseStream.Position >= maxBytes)
                Rotate();
            writer?.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {line.Kind, -7} {line.PlainText}");
        });

    void Rotate()
    {
        Close();
        Directory.CreateDirectory(folder);
        for (int age = FileCount - 1; age > 0; age--)
            if (File.Exists(PathOf(age - 1)))
                File.Move(PathOf(age - 1), PathOf(age), overwrite: true);
        // Without a buffer, closing the file after a failed write does not fail again.
        var file = new FileStream(PathOf(0), FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        writer = new(file) { AutoFlush = true };
    }

    /// <summary>A full or read-only disk ends the log file, not the game.</summary>
    void TryWriting(Action write)
    {
        lock (gate)
            try
            {
                write();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Close();
                Log.Warning($"The log file in {folder} cannot be written: {e.Message}");
            }
    }

    void Close()
    {
        writer?.Dispose();
        writer = null;
    }

    public void Dispose()
    {
        Log.Written -= Append;
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
        lock (gate)
            Close();
    }
}
