using Game.Common;
using Zanth.Common;
using Zanth.Utils;

namespace Zanth.Net;

/// <summary>
/// Carries requests to the game server and their replies back. Whatever happens on the way, each ends with one call of its callback:
/// with the server's reply, or with one of code <see cref="WebResultCode.NetError"/> when no attempt brought any.
/// </summary>
public sealed class WebProxy : MonoSingleton_Zanth<WebProxy>
{
    /// <summary>Whether the last request to a path was answered with a success.</summary>
    readonly Dictionary<string, bool> mUrlToResultMap = [];
    readonly NetWaiting waiting = new();

    public string rootUrl = "";

    public bool GetUrlResult(string url) => mUrlToResultMap.GetValueOrDefault(url);
    public void SetUrlResult(string url, bool success) => mUrlToResultMap[url] = success;

    public void Post(WebCommand webCommand, ENUM_LOADING_TYPE loadType) => Queue(webCommand, WebRequestType.Post, loadType);
    public void Get(WebCommand webCommand, ENUM_LOADING_TYPE loadType) => Queue(webCommand, WebRequestType.Get, loadType);

    internal void ShowNetLoading(ENUM_LOADING_TYPE loadType) => waiting.Ask(loadType);
    internal void RemoveNetLoading() => waiting.Dismiss();

    /// <summary>One request begins in a frame.</summary>
    void Queue(WebCommand command, WebRequestType type, ENUM_LOADING_TYPE loadType)
    {
        command.ReqType = type;
        WorkQueue_Zanth.InstanceZanth.AddTask_Zanth(new Task_Zanth(() => StartRoutine(Exchange(command, loadType)), command.ActionURI));
    }

    IEnumerator Exchange(WebCommand command, ENUM_LOADING_TYPE loadType)
    {
        string path = command.ActionURI;
        SetUrlResult(path, false);
        bool isPost = command.ReqType == WebRequestType.Post;
        var transfer = new Transfer(rootUrl + path + (isPost ? "" : command.VariablesZanth.ToURLEncodeString_Zanth())) { Form = isPost ? command.VariablesZanth.ToForm() : null, Timeout = command.GetNetTimeOut() };
        foreach (var (name, value) in WebManager.GetCookies()) transfer.With(name, value);

        waiting.Begin(loadType);
        yield return transfer.Send();
        waiting.End(loadType);

        var (envelope, body) = Open(transfer);
        if (envelope.code == WebResultCode.NetError) Retry(command, body);
        else
        {
            SetUrlResult(path, envelope.code == WebResultCode.Success);
            if (envelope.servertime > 0) ServerTimeManager.Instance?.RefreshServerTime(envelope.servertime);
            if (envelope.code == WebResultCode.AccountNotExist) ErrorCodeHandleManager.Instance?.HandleAccountNotExist(envelope.reason ?? "");
            command.Reply(body);
        }
    }

    /// <summary>What cannot be read counts as no reply.</summary>
    static (WebResult Envelope, string Body) Open(Transfer transfer)
    {
        string body = transfer.Text;
        var envelope = transfer.Result == TransferResult.Success ? WebResult.Read<WebResult>(body) : new() { code = WebResultCode.NetError, reason = transfer.Error };
        return envelope.code == WebResultCode.NetError ? (envelope, JsonUtils_Zanth.ToJson_Zanth(new WebErrorResult(envelope.code, envelope.reason ?? ""))) : (envelope, body);
    }

    void Retry(WebCommand command, string failure)
    {
        Log.Info($"[Web] {command.ActionURI}: {failure}");
        command.Fail(failure);
        if (command.TakeRetry()) StartRoutine(SendAgain(command));
        else command.Reply(failure);
    }

    IEnumerator SendAgain(WebCommand command)
    {
        yield return Wait.RealSeconds(command.ErrorRetryDisTime);
        Queue(command, command.ReqType, ENUM_LOADING_TYPE.loading_none);
    }
}
