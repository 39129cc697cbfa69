using Zanth.Common;
using Zanth.Localization;
using Zanth.Net;

namespace Zanth;

/// <summary>Builds the texts that name a kind of sign-in or say where the account is kept.</summary>
public static class AccountTexts
{
    /// <summary>Formats a text with the name of a kind of sign-in.</summary>
    public static string Format(string key, AccountType type) =>
        Localization_Zanth.Format(key, GameDataQueryController.instance.GetCurUserAccountTypeStr(type));

    /// <summary>An account on a server of this computer cannot be reached from another one, so the player is not promised that.</summary>
    public static string WhereItLives()
    {
        Uri.TryCreate(WebProxy.InstanceZanth.rootUrl, UriKind.Absolute, out var server);
        return server is null or { IsLoopback: true }
            ? Localization_Zanth.GetString_Zanth("account_text_local")
            : Localization_Zanth.Format("account_text", server.Host);
    }
}
