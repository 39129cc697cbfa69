namespace Zanth.Net;

public enum WebRequestType
{
    Get,
    Post,
}

/// <summary>Receives the body of the response, or an error result in its place.</summary>
public delegate void OnCallBack(string jsonResult);

/// <summary>Receives the error result of one failed attempt.</summary>
public delegate void OnErrorCallBack(string jsonResult);

/// <summary>One HTTP request to the game server, sent by <see cref="WebManager"/>.</summary>
/// <param name="uri">The path on the server, such as "/v2/servertime".</param>
/// <param name="call">Called exactly once, with the response body or with an error result in its place.</param>
/// <param name="errorCall">Called for every failed attempt.</param>
public sealed partial class WebCommand(string uri, OnCallBack? call, OnErrorCallBack? errorCall = null)
{
    readonly List<(string Name, Func<string> Build)> later = [];
    int netTimeOut = 6;
    int sender;
    WebRequestType reqType;

    public string ActionURI => uri;
    public WebVariables_Zanth VariablesZanth { get; } = new();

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

    [Unused]
    public void SetErrorRetryDisTime(float time) => ErrorRetryDisTime = Math.Max(0, time);

    public void SetReqType(WebRequestType type) => reqType = type;

    // ---- fluent parameters ----

    public WebCommand With(string name, string value)
    {
        VariablesZanth.InputString_Zanth(name, value);
        return this;
    }

    /// <summary>Adds a value that takes long to build. It is built when the request is first sent, after the other values.</summary>
    public WebCommand With(string name, Func<string> build)
    {
        later.Add((name, build));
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
}
