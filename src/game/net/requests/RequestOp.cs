namespace Zanth.Net;

/// <summary>The outcome of a request. A routine that yields it resumes when it is done.</summary>
public sealed class RequestOp<T> : IWait
{
    public bool IsDone { get; private set; }
    public T? Result { get; private set; }
    public Exception? Error { get; private set; }

    bool IWait.IsOver => IsDone;

    public void SetResult(T result)
    {
        Result = result;
        IsDone = true;
    }

    public void SetError(Exception e)
    {
        Error = e;
        IsDone = true;
    }
}
