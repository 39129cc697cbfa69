namespace Game.Common;

/// <summary>Reports logged errors to the server, each distinct message once and only up to a limit.</summary>
public sealed class LogException : Component, ICanSendEvent
{
    const int MaxReports = 30;

    readonly HashSet<string> reported = [];

    protected override void OnCreate() => Log.Written += LogHandler;

    protected override void OnDestroy() => Log.Written -= LogHandler;

    /// <summary>Runs on the thread that logged the line, so the report is passed to the main thread.</summary>
    void LogHandler(LogLine line)
    {
        if (line.Kind == LogKind.Error)
            Engine.MainThread.Run(() => ReportError(line));
    }

    void ReportError(LogLine line)
    {
        if (reported.Count == MaxReports || !reported.Add(line.Text))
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
