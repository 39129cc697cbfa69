using Game.Common;
using Zanth.Common;
using Zanth.Utils;

namespace Zanth.Net;

/// <summary>
/// Sends requests to the game server and retries failed ones. Each request ends with exactly one call of its callback: with the server's
/// response, or with the code <see cref="WebResultCode.NetError"/> when all attempts failed.
/// </summary>
public sealed class WebProxy : MonoSingleton_Zanth<WebProxy>
{
    /// <summary>Whether the last request to a path was answered with a success.</summary>
    readonly Dictionary<string, bool> mUrlToResultMap = [];

    internal readonly NetWaiting Waiting = new();
    public string rootUrl = "";

    public bool GetUrlResult(string url) => mUrlToResultMap.GetValueOrDefault(url);

    public void SetUrlResult(string url, bool success) => mUrlToResultMap[url] = success;

    /// <summary>Queues a request. The work queue starts one task per frame.</summary>
    internal void Queue(WebCommand command, ENUM_LOADING_TYPE loadType) =>
        WorkQueue_Zanth.InstanceZanth.AddTask_Zanth(new Task_Zanth(() => StartRoutine(Exchange(command, loadType)), command.ActionURI));

    IEnumerator Exchange(WebCommand command, ENUM_LOADING_TYPE loadType)
    {
        string path = command.ActionURI;
        SetUrlResult(path, false);
        // After an erase, a login would make a new account from the models in memory. And what one account asked for is not for the next.
        if (Engine.Preferences.IsFrozen || !command.IsFor(WebManager.UserId))
        {
            command.SetErrorRetryNum(0);
            Fail(command, "the account is no longer in use");
            yield break;
        }
        bool isPost = command.ReqType == WebRequestType.Post;
        var transfer = new Transfer(rootUrl + path + (isPost ? "" : command.VariablesZanth.ToURLEncodeString_Zanth()))
        {
            Form = isPost ? command.VariablesZanth.ToForm() : null,
            TimeoutSeconds = command.GetNetTimeOut(),
            FollowsRedirects = false,
        };
        foreach (var (name, value) in WebManager.GetCookies())
            transfer.WithHeader(name, value);
        if (IsLogin(path))
            transfer.WithHeader("devicesecret", Engine.Device.GetSecret(ServerDef_Zanth.GetServerName(rootUrl)));

        Waiting.Begin(loadType);
        yield return transfer.Send();
        Waiting.End(loadType);

        Log.Info($"<color=#29F347>[Web][接收消息:] url = {path}</color>");
        string body = transfer.Text;
        var envelope =
            transfer.Result == TransferResult.Success
                ? WebResult.Read<WebResult>(body)
                : new() { code = WebResultCode.NetError, reason = transfer.Error };
        if (envelope.code == WebResultCode.NetError)
            Fail(command, envelope.reason ?? "");
        else
        {
            SetUrlResult(path, envelope.code == WebResultCode.Success);
            if (envelope.servertime > 0)
                ServerTimeManager.Instance?.RefreshServerTime(envelope.servertime);
            if (envelope.code == WebResultCode.AccountNotExist)
                ErrorCodeHandleManager.Instance?.HandleAccountNotExist(envelope.reason ?? "");
            command.Reply(body);
        }
    }

    /// <summary>Only logins carry the device's secret; all other requests prove their sender by the session token.</summary>
    static bool IsLogin(string path) => path.EndsWith("login", StringComparison.Ordinal);

    /// <summary>Retries or ends a request that got no response or an unreadable one.</summary>
    void Fail(WebCommand command, string reason)
    {
        Log.Info($"[Web] {command.ActionURI}: {reason}");
        string body = JsonUtils_Zanth.ToJson_Zanth(new WebErrorResult(WebResultCode.NetError, reason));
        command.Fail(body);
        if (command.TakeRetry())
            StartRoutine(SendAgain(command));
        else
            command.Reply(body);
    }

    IEnumerator SendAgain(WebCommand command)
    {
        yield return Wait.RealSeconds(command.ErrorRetryDisTime);
        Log.Info($"<color=yellow>[Web][重试发送消息:]url = {command.ActionURI}, left retry num = {command.ErrorRetryNum}</color>");
        Queue(command, ENUM_LOADING_TYPE.loading_none);
    }
}
