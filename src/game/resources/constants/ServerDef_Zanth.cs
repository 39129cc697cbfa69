using Zanth.Localization;

namespace Zanth.Common;

/// <summary>Addresses of the services that this build talks to. Whoever starts the game sets them.</summary>
public static class ServerDef_Zanth
{
    /// <summary>Stands for the present content server in configs.</summary>
    public const string hostWildcard = "{CDN_URL}";

    /// <summary>The content server that older addresses still name.</summary>
    public static string oldCdnHost { get; set; } = "https://cdn.pelvane.invalid";

    /// <summary>Where players get the game.</summary>
    public static string StoreUrl { get; set; } = "";

    /// <summary>Where players meet. Empty: nowhere.</summary>
    public static string FollowUrl { get; set; } = "";

    /// <summary>The game server. Empty: there is none.</summary>
    public static string outerServerHost { get; set; } = "";

    /// <summary>Says in the player's language what is kept of them.</summary>
    public static string PrivacyUrl => $"{GetServerHost()}/privacy?language={Localization_Zanth.GetCurrentLangageType_Zanth()}";

    /// <summary>Developers can choose another one for their next start.</summary>
    public static string GetServerHost() =>
        GameStorageTool.LoadString(StorageKeys_Zanth.CustomServerHost, "") is var chosen && Transfer.IsWeb(chosen)
            ? chosen
            : outerServerHost;
}
