namespace Zanth.Net;

public enum WebRequestType
{
    Get,
    Post,
}

/// <summary>One HTTP request to the game server, sent by <see cref="WebManager"/>.</summary>
/// <param name="uri">The path on the server, such as "/v2/servertime".</param>
/// <param name="call">Called exactly once, with the response body or with an error result in its place.</param>
/// <param name="errorCall">Called for every failed attempt.</param>
public sealed class WebCommand(string uri, Action<string>? call, Action<string>? errorCall = null)
{
    int netTimeOut = 6;
    int sender;

    public string ActionURI => uri;
    public WebVariables_Zanth VariablesZanth { get; } = new();
    internal WebRequestType ReqType { get; set; }

    /// <summary>The number of retries left. Set it to 0 to cancel the retries that have not been scheduled yet.</summary>
    public int ErrorRetryNum { get; private set; }

    /// <summary>The delay before each retry, in seconds.</summary>
    internal float ErrorRetryDisTime { get; private set; } = 1;

    public int GetNetTimeOut() => netTimeOut;

    /// <param name="timeOut">The timeout of the whole request, in seconds.</param>
    public void SetNetTimeOut(int timeOut)
    {
        if (timeOut > 0)
            netTimeOut = timeOut;
        else
            Log.Error("WebCommand.SetNetTimeOut: set time out is error, please check!");
    }

    public void SetErrorRetryNum(int num) => ErrorRetryNum = Math.Max(0, num);

    public void SetErrorRetryDisTime(float time) => ErrorRetryDisTime = Math.Max(0, time);

    // ---- fluent parameters ----

    public WebCommand With(string name, string value)
    {
        VariablesZanth.InputString_Zanth(name, value);
        return this;
    }

    public WebCommand With(string name, long value)
    {
        VariablesZanth.InputLong_Zanth(name, value);
        return this;
    }

    public WebCommand With(string name, double value)
    {
        VariablesZanth.InputDouble_Zanth(name, value);
        return this;
    }

    public WebCommand With(string name, bool value)
    {
        VariablesZanth.InputBool_Zanth(name, value);
        return this;
    }

    // ---- called by the proxy ----

    /// <summary>Ties the command to the user of its first attempt after a login, and returns whether that is the given one.</summary>
    internal bool IsFor(int userid)
    {
        if (sender == 0)
            sender = userid;
        return sender == userid;
    }

    internal bool TakeRetry() => ErrorRetryNum > 0 && ErrorRetryNum-- > 0;

    internal void Reply(string body) => Guard.Run(uri, () => call?.Invoke(body));

    internal void Fail(string body) => Guard.Run(uri, () => errorCall?.Invoke(body));
}
