namespace Zanth.Net;

public enum WebRequestType
{
    Get,
    Post,
}

/// <summary>One request to the game server. <see cref="WebManager"/> sends it.</summary>
/// <param name="uri">Below the server's address: "/v2/servertime".</param>
/// <param name="call">Gets the reply, or what stands for it when there was none. It is called exactly once.</param>
/// <param name="errorCall">Hears of every attempt that failed.</param>
public sealed class WebCommand(string uri, Action<string>? call, Action<string>? errorCall = null)
{
    int netTimeOut = 6;

    public string ActionURI => uri;
    public WebVariables_Zanth VariablesZanth { get; } = new();
    internal WebRequestType ReqType { get; set; }

    /// <summary>Further attempts after one that failed. Others may take them away while they wait.</summary>
    public int ErrorRetryNum { get; private set; }

    /// <summary>Seconds before each.</summary>
    internal float ErrorRetryDisTime { get; private set; } = 1;

    public int GetNetTimeOut() => netTimeOut;

    /// <param name="timeOut">In seconds, for the whole exchange.</param>
    public void SetNetTimeOut(int timeOut)
    {
        if (timeOut > 0)
            netTimeOut = timeOut;
        else
            Log.Error("WebCommand.SetNetTimeOut: set time out is error, please check!");
    }

    public void SetErrorRetryNum(int num) => ErrorRetryNum = Math.Max(0, num);

    public void SetErrorRetryDisTime(float time) => ErrorRetryDisTime = Math.Max(0, time);

    // ---- to write a request in one go ----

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

    // ---- on its way ----

    internal bool TakeRetry() => ErrorRetryNum > 0 && ErrorRetryNum-- > 0;

    internal void Reply(string body) => Guard.Run(uri, () => call?.Invoke(body));

    internal void Fail(string body) => Guard.Run(uri, () => errorCall?.Invoke(body));
}
