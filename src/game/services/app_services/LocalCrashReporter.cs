/*
 * Gathers custom keys, a user id and recent log lines, and writes them with each crash or
 * exception as one JSON report. Start subscribes to unhandled exceptions and to the log, and
 * Dispose undoes both. Crashes and recorded exceptions go straight to Write, while logged ones
 * pass the throttle first. One lock guards the keys, the lines and the throttle.
 */
using Newtonsoft.Json.Linq;

namespace Zanth.Common;

/// <summary>Writes crashes and caught exceptions to a file in the data folder. Both may come on any thread.</summary>
public sealed class LocalCrashReporter : ICrashReporter, IDisposable
{
    const int MaxLogLines = 32;

    readonly Lock gate = new();
    readonly ReportFile file = new(ReportFile.Crashes);
    readonly ErrorThrottle throttle = new();
    readonly Dictionary<string, string> keys = [];
    readonly Queue<string> log = [];
    string userId = "";

    public void Start()
    {
        AppDomain.CurrentDomain.UnhandledException += OnCrash;
        Log.Written += OnLogLine;
    }

    public void SetCustomKey(string key, string value)
    {
        lock (gate)
            keys[key] = value;
    }

    public void SetUserId(string userId) => this.userId = userId;

    public void AddLogLine(string message)
    {
        lock (gate)
        {
            // The queue holds at most 32 lines, so the 33rd pushes out the oldest.
            if (log.Count == MaxLogLines)
                log.Dequeue();
            log.Enqueue(message);
        }
    }

    public void RecordException(Exception exception) => Write("exception", $"{exception}");

    void OnCrash(object sender, UnhandledExceptionEventArgs e) => Write("crash", $"{e.ExceptionObject}");

    /// <summary>The engine catches and logs what a component throws, so most faults never become a crash.</summary>
    void OnLogLine(LogLine line)
    {
        // Only lines with a stack count as exceptions; plain messages are not reported.
        if (line.Stack == "")
            return;
        // Write takes the same lock again, which works because a Lock may be re-entered by the
        // thread that holds it.
        lock (gate)
            if (throttle.TryPass(line.Text))
                Write("exception", line.PlainText);
    }

    void Write(string kind, string exception)
    {
        // The lock also covers the serialisation, since a change to the keys or lines during it
        // would break the enumeration.
        lock (gate)
            file.Append(
                kind,
                JObject.FromObject(
                    new
                    {
                        version = AppConfig_Zanth.ClientVersion,
                        userId,
                        exception,
                        keys,
                        log,
                    }
                )
            );
    }

    public void Dispose()
    {
        AppDomain.CurrentDomain.UnhandledException -= OnCrash;
        Log.Written -= OnLogLine;
    }
}
