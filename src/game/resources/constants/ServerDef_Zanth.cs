namespace Zanth.Common;

/// <summary>The URLs of the services that the game uses. The program sets them at its start.</summary>
public static class ServerDef_Zanth
{
    /// <summary>The placeholder for the current CDN host in the URLs of configs.</summary>
    public const string hostWildcard = "{CDN_URL}";

    /// <summary>The CDN host that older download URLs contain.</summary>
    public static string oldCdnHost { get; set; } = "https://cdn.pelvane.invalid";

    /// <summary>The AES key and IV of encrypted downloads, as 96 hexadecimal digits. It is "" when the build has none.</summary>
    public static string ContentKey { get; set; } = "";

    /// <summary>The URL where players get the game.</summary>
    public static string StoreUrl { get; set; } = "";

    /// <summary>The URL of the community page, or "" when there is none.</summary>
    public static string FollowUrl { get; set; } = "";

    /// <summary>The game server's URL, or "" when the game runs without one.</summary>
    public static string outerServerHost { get; set; } = "";

    /// <summary>The URL of the testers' game server, or "" when there is none.</summary>
    public static string innerServerHost { get; set; } = "";

    /// <summary>The URL of the game server that tries out a release, or "" when there is none.</summary>
    public static string artServerHost { get; set; } = "";

    /// <summary>The URL of the update service, or "" to ask the game server.</summary>
    public static string ounterAppUpdateServerHost { get; set; } = "";

    /// <summary>The URL of the update service for testers, or "" to ask the game server.</summary>
    public static string innerAppUpdateServerHost { get; set; } = "";

    /// <summary>Returns the URL of the update check. A developer chooses the testers' by storing 1 as "ServerHost".</summary>
    public static string GetAppUpdateServerHost()
    {
        string url = GameStorageTool.LoadInt("ServerHost", 0) == 1 ? innerAppUpdateServerHost : ounterAppUpdateServerHost;
        return url != "" ? url : $"{GetServerHost()}/oversea/get_update";
    }

    /// <summary>The URL of the server inside the game, or "" when that does not run.</summary>
    public static string EmbeddedServerHost { get; set; } = "";

    /// <summary>Whether the game plays on the server inside it. Nobody but the player ever sees what that one stores.</summary>
    public static bool IsOwnServer => EmbeddedServerHost != "" && GetServerHost() == EmbeddedServerHost;

    /// <summary>Whether the game plays with a server at all, even if that does not answer now.</summary>
    public static bool HasServer => GetServerHost() != "";

    /// <summary>Whether there is a server on which friends can play too.</summary>
    public static bool IsServerShared => HasServer && !IsOwnServer;

    /// <summary>The key for the server's developer commands, which the debug tools use, or "" when the game has none.</summary>
    public static string DeveloperKey { get; set; } = "";

    /// <summary>Returns a server's lasting name: its host and port, or "embedded", since that server's port changes at each start.</summary>
    public static string GetServerName(string url) =>
        url != EmbeddedServerHost && Uri.TryCreate(url, UriKind.Absolute, out var address) ? $"{address.Host}:{address.Port}" : "embedded";

    /// <summary>The URL of the terms of use, or "" when there are none.</summary>
    public static string TermsUrl { get; set; } = "";

    /// <summary>The URL of the privacy policy in the player's language.</summary>
    public static string PrivacyUrl => $"{GetServerHost()}/privacy?language={Localization_Zanth.GetCurrentLangageType_Zanth()}";

    /// <summary>The URL of an external questionnaire, or "" when there is none.</summary>
    public static string ExternalQuestionnaireUrl { get; set; } = "";

    /// <summary>The URL of the questionnaire: the external one, or else the server's own in the player's language.</summary>
    public static string QuestionnaireUrl =>
        ExternalQuestionnaireUrl != ""
            ? ExternalQuestionnaireUrl
            : $"{GetServerHost()}/questionnaire?language={Localization_Zanth.GetCurrentLangageType_Zanth()}";

    public static string GetInnerServerHost() => innerServerHost;

    public static string GetOuterServerHost() => outerServerHost;

    public static string GetArtServerHost() => artServerHost;

    /// <summary>Returns the game server's URL. A host that a developer has stored in the preferences overrides it.</summary>
    public static string GetServerHost() =>
        GameStorageTool.LoadString(StorageKeys_Zanth.CustomServerHost, "") is var chosen && Transfer.IsHttpUrl(chosen)
            ? chosen
            : outerServerHost;
}
