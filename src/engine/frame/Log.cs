using System.Text.RegularExpressions;

namespace Pelvane;

public enum LogKind
{
    Info,
    Warning,
    Error,
}

/// <summary>One line of the log: an error brings the stack of its exception.</summary>
public readonly record struct LogLine(LogKind Kind, string Text, string Stack);

/// <summary>The engine's console. Whoever shows or stores lines listens to <see cref="Written"/>.</summary>
public static partial class Log
{
    public static event Action<LogLine>? Written;

    const int Kept = 200;
    static readonly Queue<LogLine> latest = new(Kept);

    /// <summary>The last lines, the oldest first.</summary>
    public static LogLine[] Latest
    {
        get
        {
            lock (latest)
                return [.. latest];
        }
    }

    /// <summary>Lines since the start.</summary>
    public static int Count { get; private set; }

    /// <summary>Errors since the start; tests and the robot want none.</summary>
    public static int Errors { get; private set; }

    public static void Info(string text) => Write(new(LogKind.Info, text, ""));

    public static void Warning(string text) => Write(new(LogKind.Warning, text, ""));

    public static void Error(string text) => Write(new(LogKind.Error, text, ""));

    public static void Error(string place, Exception e) =>
        Write(new(LogKind.Error, $"{place}: {e.GetType().Name}: {e.Message}", e.StackTrace ?? ""));

    static void Write(LogLine line)
    {
        lock (latest)
        {
            Count++;
            if (line.Kind == LogKind.Error)
                Errors++;
            if (latest.Count == Kept)
                latest.Dequeue();
            latest.Enqueue(line);
        }
        string plain = ColourTag().Replace(line.Text, ""); // the game's own console draws them
        (line.Kind == LogKind.Info ? Console.Out : Console.Error).WriteLine(line.Stack == "" ? plain : plain + "\n" + line.Stack);
        Written?.Invoke(line);
    }

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColourTag();
}
