using Newtonsoft.Json;

namespace Zanth.Common;

/// <summary>A third-party account that is bound to the player.</summary>
public sealed class BindInfo
{
    /// <summary>1 when the account is bound.</summary>
    public int bindstate;

    /// <summary>The account's type, as the number of an <see cref="AccountType"/>.</summary>
    public int bindtype;
    public string unionid = "";

    /// <summary>The name of the sign-in.</summary>
    public string nick = "";
    public string avatarurl = "";
    public int logined;
}

/// <summary>The player's profile in a third-party account.</summary>
public sealed class UserInfo
{
    public int AvatarId;
    public string AvatarUrl = "",
        Nick = "",
        UserId = "";

    /// <summary>The sign-in token. It is a secret, so it is stored encrypted.</summary>
    [JsonConverter(typeof(SecretConverter))]
    public string Receipt = "";
}
