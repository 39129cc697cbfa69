namespace Zanth;

/// <summary>Builds the texts that name a kind of sign-in or say where the account is kept.</summary>
public static class AccountTexts
{
    /// <summary>Formats a text with the name of a kind of sign-in, before other values.</summary>
    public static string Format(string key, AccountType type, params object[] more) =>
        Localization_Zanth.Format(key, [GameDataQueryController.instance.GetCurUserAccountTypeStr(type), .. more]);

    public static string WhereItLives() => RemoteHost is { } host ? Localization_Zanth.Format("account_text", host) : LocalOnly;

    public static string WhySignIn(AccountType type) => RemoteHost != null ? Format("sign_facebook_tip", type) : LocalOnly;

    /// <summary>An account on this computer's own server is neither safe from its loss nor found elsewhere, so neither is promised.</summary>
    static string LocalOnly => Localization_Zanth.GetString_Zanth("account_text_local");

    static string? RemoteHost => WebProxy.InstanceZanth.RemoteHost;
}
