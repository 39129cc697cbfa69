/*
 * Filters messages by a shared level and hands those that pass to the engine's log. Each method
 * compares the level before it formats, so a dropped message costs no formatting. The extension
 * methods below are shortcuts into the same filter.
 */
using System.Text;
using Console = Pelvane.Log;

namespace GameFramework.Runtime.Kits.LogKit;

/// <summary>The framework's logger. It passes the messages that <see cref="Level"/> allows to the engine's log.</summary>
public static class Log
{
    public enum LogLevel
    {
        None,
        Exception,
        Error,
        Warning,
        Normal,
        Max,
    }

    static readonly PerRun<LogLevel> mLogLevel = new(() => LogLevel.Normal);

    public static LogLevel Level
    {
        get => mLogLevel.Value;
        set => mLogLevel.Value = value;
    }

    public static void I(object? msg, params object?[] args)
    {
        if (Level >= LogLevel.Normal)
            Console.Info(TextOf(msg, args));
    }

    public static void W(object? msg, params object?[] args)
    {
        if (Level >= LogLevel.Warning)
            Console.Warning(TextOf(msg, args));
    }

    public static void E(object? msg, params object?[] args)
    {
        if (Level >= LogLevel.Error)
            Console.Error(TextOf(msg, args));
    }

    /// <summary>
    /// Its threshold is lower than that of the other overload, so at level Exception exceptions are
    /// still written while plain error messages are dropped.
    /// </summary>
    public static void E(Exception e)
    {
        if (Level >= LogLevel.Exception)
            Console.Error("Exception", e);
    }

    [Unused]
    public static StringBuilder Builder() => new();

    /// <summary>Formats a message. Without arguments it is used as it is, so braces in it are safe.</summary>
    static string TextOf(object? msg, object?[] args) =>
        args.Length == 0 ? msg?.ToString() ?? "null" : string.Format(msg!.ToString()!, args);
}

public static class LogKitExtension
{
    [Unused]
    public static StringBuilder GreenColor(this StringBuilder self, Action<StringBuilder>? childContent)
    {
        self.Append("<color=green>");
        // The child appends to the same builder, so its text lands between the tags. Null leaves
        // an empty pair.
        childContent?.Invoke(self);
        return self.Append("</color>");
    }

    [Unused]
    public static void LogInfo<T>(this T selfMsg) => Log.I(selfMsg);

    [Unused]
    public static void LogWarning<T>(this T selfMsg) => Log.W(selfMsg);

    /// <summary>
    /// T binds to the object overload even when it is an exception, which is then written as text
    /// under the Error threshold. LogException uses the Exception overload.
    /// </summary>
    public static void LogError<T>(this T selfMsg) => Log.E(selfMsg);

    public static void LogException(this Exception selfExp) => Log.E(selfExp);
}
