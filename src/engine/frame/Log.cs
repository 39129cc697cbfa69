using System.Text.RegularExpressions;

namespace Pelvane;

public enum LogKind
{
    Info,
    Warning,
    Error,
}

/// <summary>One log entry. The stack trace is empty unless an exception was logged.</summary>
public readonly partial record struct LogLine(LogKind Kind, string Text, string Stack)
{
    /// <summary>The text and the stack trace, without the colour tags that only the in-game console draws.</summary>
    public string PlainText => ColourTag().Replace(Stack == "" ? Text : $"{Text}\n{Stack}", "");

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColourTag();
}

/// <summary>The engine's log. To show or store entries, subscribe to <see cref="Written"/>.</summary>
public static class Log
{
    public static event Action<LogLine>? Written;

    const int Kept = 200;
    static readonly Queue<LogLine> latest = new(Kept);

    /// <summary>The most recent entries, oldest first.</summary>
    public static LogLine[] Latest
    {
        get
        {
            lock (latest)
                return [.. latest];
        }
    }

    /// <summary>The number of entries since the process started.</summary>
    public static int Count { get; private set; }

    /// <summary>The number of errors since the process started. Tests and the robot check it.</summary>
    public static int Errors { get; private set; }

    /// <summary>The least severe kind of line that is printed on the terminal. Listeners receive every line.</summary>
    public static LogKind ConsoleLevel { get; set; } = LogKind.Warning;

    public static void Info(string text) => Write(new(LogKind.Info, text, ""));

    public static void Warning(string text) => Write(new(LogKind.Warning, text, ""));

    public static void Error(string text) => Write(new(LogKind.Error, text, ""));

    public static void Error(string place, Exception e) =>
        Write(new(LogKind.Error, $"{place}: {e.GetType().Name}: {e.Message}", e.StackTrace ?? ""));

    static void Write(LogLine line)
    {
        line = line with { Text = LogSecrets.Redact(line.Text) };
        lock (latest)
        {
            Count++;
            if (line.Kind == LogKind.Error)
                Errors++;
            if (latest.Count == Kept)
                latest.Dequeue();
            latest.Enqueue(line);
        }
        if (line.Kind >= ConsoleLevel)
            Terminal.Print(line.PlainText, isError: line.Kind != LogKind.Info);
        Written?.Invoke(line);
    }
}
