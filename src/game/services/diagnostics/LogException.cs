namespace Game.Common;

/// <summary>Reports logged errors to the server. A report that fails logs no error, so it never causes another.</summary>
public sealed class LogException : Component, ICanSendEvent
{
    static readonly PerRun<LogException?> listener = new(static () => null);

    readonly ErrorThrottle throttle = new();

    static bool IsRegistered => listener.Value.IsAlive();

    protected override void OnCreate() => RegisterException();

    protected override void OnDestroy() => Log.Written -= LogHandler;

    void RegisterException()
    {
        if (IsRegistered)
            return;
        listener.Value = this;
        Log.Written += LogHandler;
    }

    /// <summary>Runs on the thread that logged the line, so the report is passed to the main thread.</summary>
    void LogHandler(LogLine line)
    {
        if (line.Kind == LogKind.Error)
            Engine.MainThread.Run(() => ReportError(line));
    }

    void ReportError(LogLine line)
    {
        if (!throttle.TryPass(line.Text))
            return;
        string kind = line.Stack == "" ? "Error" : "Exception";
        this.SendEvent(
            new WebReportErrorEvent(
                WebReportErrorType.Log,
                $"exception_type: {kind} <br> exception_message: {line.Text} <br> stack_trace: {line.Stack} <br> "
            )
        );
    }
}
