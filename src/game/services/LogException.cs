namespace Game.Common;

/// <summary>Tells the server of errors: of each one once, and not of more than it can read.</summary>
public sealed class LogException : Component, ICanSendEvent
{
    const int Most = 30;

    readonly HashSet<string> told = [];

    protected override void OnCreate() => Log.Written += LogHandler;

    protected override void OnDestroy() => Log.Written -= LogHandler;

    /// <summary>On whatever thread the error came up.</summary>
    void LogHandler(LogLine line)
    {
        if (line.Kind == LogKind.Error)
            Engine.MainThread.Run(() => Tell(line));
    }

    void Tell(LogLine line)
    {
        if (told.Count == Most || !told.Add(line.Text))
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
