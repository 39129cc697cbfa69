/*
 * Forwards messages to the engine's log as info, warning or error, and writes a null message as
 * "null".
 */
namespace Zanth.Framework;

/// <summary>Writes to the engine's log without a level filter.</summary>
public static class LogUtils_Zanth
{
    [Unused]
    public static void Log_Zanth(object? message) => Log.Info(TextOf(message));

    [Unused]
    public static void LogWarning_Zanth(object? message) => Log.Warning(TextOf(message));

    [Unused]
    public static void LogError_Zanth(object? message) => Log.Error(TextOf(message));

    /// <summary>
    /// The format is applied even without arguments, so a literal brace in it must be doubled.
    /// </summary>
    [Unused]
    public static void LogFormat_Zanth(string format, params object?[] args) => Log.Info(string.Format(format, args));

    static string TextOf(object? message) => message?.ToString() ?? "null";
}
