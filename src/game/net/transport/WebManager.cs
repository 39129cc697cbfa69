using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zanth.Net;

/// <summary>The entry point through which features send HTTP requests to the game server.</summary>
public sealed class WebManager : SINGLETON_ZANTH<WebManager>
{
    WebManager() => WebProxy.InstanceZanth.rootUrl = ServerDef_Zanth.GetServerHost();

    public void Post(WebCommand command, ENUM_LOADING_TYPE type) => WebProxy.InstanceZanth.Post(command, type);

    public void Get(WebCommand command, ENUM_LOADING_TYPE type) => WebProxy.InstanceZanth.Get(command, type);

    /// <summary>Keeps the wait panel open across several requests, until <see cref="RemoveNetLoading"/>.</summary>
    public void ShowNetLoading(ENUM_LOADING_TYPE loadingType) => NetWaiting.Instance.HoldOpen(loadingType);

    public void RemoveNetLoading() => NetWaiting.Instance.Dismiss();

    /// <summary>The account that requests are sent for; 0 before the first login.</summary>
    internal static int UserId => GameArchitecture.Interface.GetModel<UserModel>().Userid.Value;

    internal static string SessionId => GameArchitecture.Interface.GetModel<UserModel>().Sessionid.Value;

    internal static string GuestMark => GameArchitecture.Interface.GetModel<UserModel>().GuestMark.Value;

    public bool IsNetworkReachability() => Platform.Instance.GetNetState() > 0;

    /// <summary>Downloads a text from any URL, without the headers that identify the player.</summary>
    public void GetText(string url, Action<bool, string?> callBack) => WebProxy.InstanceZanth.GetText(url, callBack);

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
            ["thirdpartyid"] = GetThirdIdJson(),
            ["gamelanguage"] = Localization_Zanth.GetCurrentLangageType_Zanth().ToString(),
        };
    }

    /// <summary>Returns the player's ids in the attribution service and for adverts, as JSON.</summary>
    public static string GetThirdIdJson()
    {
        string advertisingId = GameArchitecture.Interface.GetModel<UserModel>().AdID;
        var ids = new JObject { ["adjust_adid"] = Platform.Instance.GetAdjustId(), ["googleads_id"] = advertisingId };
        return ids.ToString(Formatting.None);
    }
}
