using System.Net;

namespace Zanth.Net;

/// <summary>
/// Sends requests to the game server and retries failed ones. Each request ends with exactly one call of its callback: with the server's
/// response, or with the code <see cref="WebResultCode.NetError"/> when all attempts failed.
/// </summary>
public sealed partial class WebProxy : MonoSingleton_Zanth<WebProxy>
{
    /// <summary>Whether the last request to a path was answered with a success.</summary>
    readonly Dictionary<string, bool> mUrlToResultMap = [];

    public string rootUrl = "";

    /// <summary>What has failed is asked for again so much later at the earliest. At once, a request that always fails would never pause.</summary>
    const double AskAgainSeconds = 10;

    double? failedAt;

    /// <summary>Whether the latest requests have found no server.</summary>
    public bool IsServerSilent => failedAt != null;

    /// <summary>Whether the latest request ended because this computer does not trust the server's certificate.</summary>
    bool hasDistrusted;

    /// <summary>Whether the latest request ended because the server on this computer has no room to write.</summary>
    public bool HasFullDisk { get; private set; }

    /// <summary>The key of the text that tells the player why the server gave no answer.</summary>
    public string SilenceKey =>
        HasFullDisk ? "save_failing"
        : hasDistrusted ? "server_distrusted"
        : "no_network_common_tip";

    /// <summary>
    /// Logs in again when the server no longer accepts a session, which it is given. The request that has met this is then sent once more, so
    /// that no feature has to know of sessions.
    /// </summary>
    public Func<string, IEnumerator>? RenewSession { get; set; }

    /// <summary>The computer on which the server runs, or null when it is this one.</summary>
    public string? RemoteHost => Uri.TryCreate(rootUrl, UriKind.Absolute, out var server) && !server.IsLoopback ? server.Host : null;

    public bool GetUrlResult(string url) => mUrlToResultMap.GetValueOrDefault(url);

    public void SetUrlResult(string url, bool success) => mUrlToResultMap[url] = success;

    internal void NoteSilence() => failedAt ??= Engine.Clock.Real;

    internal void NoteAnswer()
    {
        if (failedAt == null || Engine.Clock.Real - failedAt < AskAgainSeconds)
            return;
        failedAt = null;
        GameArchitecture.Interface.SendEvent(new ServerIsBackEvent());
    }

    public void Post(WebCommand webCommand, ENUM_LOADING_TYPE loadType)
    {
        webCommand.SetReqType(WebRequestType.Post);
        Queue(webCommand, loadType);
    }

    public void Get(WebCommand webCommand, ENUM_LOADING_TYPE loadType)
    {
        webCommand.SetReqType(WebRequestType.Get);
        Queue(webCommand, loadType);
    }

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
            command.Fail("the account is no longer in use");
            yield break;
        }
        command.Complete();
        NetWaiting.Instance.Begin(loadType);
        string session = WebManager.SessionId;
        var transfer = Prepare(command);
        yield return transfer.Send();
        // The login itself decides what becomes of an ended session.
        if (RenewSession != null && !ProvesDevice(path) && WebCommand.IsSessionOver(transfer))
        {
            yield return StartRoutine(RenewSession(session));
            if (command.IsFor(WebManager.UserId))
            {
                AppQuitController.RemoveWebRequest(transfer);
                transfer = Prepare(command);
                yield return transfer.Send();
            }
        }
        hasDistrusted = transfer.HasDistrusted;
        HasFullDisk = transfer.Code == (int)HttpStatusCode.ServiceUnavailable && RemoteHost == null;
        command.OnRespond(transfer, loadType);
    }

    /// <summary>Returns an attempt that carries the player's present session.</summary>
    Transfer Prepare(WebCommand command)
    {
        string path = command.ActionURI;
        var transfer = new Transfer(rootUrl + path + (command.IsPost ? "" : command.VariablesZanth.ToURLEncodeString_Zanth()))
        {
            Form = command.IsPost ? command.GetFromData() : null,
            TimeoutSeconds = command.GetNetTimeOut(),
            FollowsRedirects = false,
        };
        foreach (var (name, value) in WebManager.GetCookies())
            transfer.WithHeader(name, value);
        if (ProvesDevice(path))
            transfer.WithHeader("devicesecret", Engine.Device.GetSecret(AccountNameFor(path)));
        if (path.StartsWith("/developer/", StringComparison.Ordinal))
            transfer.WithHeader("developerkey", ServerDef_Zanth.DeveloperKey);
        AppQuitController.AddWebRequest(transfer);
        return transfer;
    }

    /// <summary>Returns what the device's secret is derived for: the server, and for a guest also which of the device's guests it is.</summary>
    string AccountNameFor(string path)
    {
        string server = ServerDef_Zanth.GetServerName(rootUrl);
        return path == WebConst.GuestLogin && WebManager.GuestMark != "" ? $"{server}/{WebManager.GuestMark}" : server;
    }

    /// <summary>Only logins carry the device's secret. All other requests prove their sender by the session token.</summary>
    static bool ProvesDevice(string path) => path.EndsWith("login", StringComparison.Ordinal);
}
