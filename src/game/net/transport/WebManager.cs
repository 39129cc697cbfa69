using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Zanth.Common;
using Zanth.Localization;

namespace Zanth.Net;

/// <summary>The entry point through which features send HTTP requests to the game server.</summary>
public sealed class WebManager : SINGLETON_ZANTH<WebManager>
{
    /// <summary>The seconds without any data after which a download is aborted.</summary>
    const float StallTimeoutSeconds = 15;

    WebManager() => WebProxy.InstanceZanth.rootUrl = ServerDef_Zanth.GetServerHost();

    public void Post(WebCommand command, ENUM_LOADING_TYPE type) => Send(command, WebRequestType.Post, type);

    public void Get(WebCommand command, ENUM_LOADING_TYPE type) => Send(command, WebRequestType.Get, type);

    static void Send(WebCommand command, WebRequestType verb, ENUM_LOADING_TYPE type)
    {
        command.ReqType = verb;
        WebProxy.InstanceZanth.Queue(command, type);
    }

    /// <summary>Keeps the wait panel open across several requests, until <see cref="RemoveNetLoading"/>.</summary>
    public void ShowNetLoading(ENUM_LOADING_TYPE loadingType) => WebProxy.InstanceZanth.Waiting.HoldOpen(loadingType);

    public void RemoveNetLoading() => WebProxy.InstanceZanth.Waiting.Dismiss();

    /// <summary>The account that requests are sent for; 0 before the first login.</summary>
    internal static int UserId => GameArchitecture.Interface.GetModel<UserModel>().Userid.Value;

    public bool IsNetworkReachability() => Platform.Instance.GetNetState() > 0;

    /// <summary>Downloads a text from any URL, without the headers that identify the player.</summary>
    public void GetText(string url, Action<bool, string?> callBack)
    {
        if (!Transfer.IsHttpUrl(url))
        {
            callBack(false, null);
            return;
        }
        var transfer = new Transfer(url) { StallTimeoutSeconds = StallTimeoutSeconds };
        transfer.Ended += ended =>
            callBack(ended.Result == TransferResult.Success, ended.Result == TransferResult.Success ? ended.Text : null);
        transfer.Send();
    }

    /// <summary>Returns the headers that identify the player. They are built for each request, since a login changes them.</summary>
    public static Dictionary<string, string> GetCookies()
    {
        var user = GameArchitecture.Interface.GetModel<UserModel>();
        return new()
        {
            ["deviceid"] = user.deviceId.Value,
            ["sessionid"] = user.Sessionid.Value,
            ["userid"] = $"{user.Userid.Value}",
            ["channel"] = AppConfig_Zanth.Channel,
            ["gameid"] = $"{AppConfig_Zanth.GameID}",
            ["version"] = AppConfig_Zanth.ClientVersion,
            ["gametype"] = $"{AppConfig_Zanth.GameType}",
            ["plan"] = $"{user.GetReportPlan()}",
            ["launch"] = $"{user.launchGameNum.Value}",
            ["usergroup"] = $"{user.playerGroup.Value}",
            ["thirdpartyid"] = new JObject { ["adjust_adid"] = Platform.Instance.GetAdjustId(), ["googleads_id"] = user.AdID }.ToString(
                Formatting.None
            ),
            ["gamelanguage"] = Localization_Zanth.GetCurrentLangageType_Zanth().ToString(),
        };
    }
}
