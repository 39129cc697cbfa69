using Newtonsoft.Json;

namespace Zanth.Common;

/// <summary>An account elsewhere that signs the player in.</summary>
public sealed class BindInfo
{
    /// <summary>1 when it does.</summary>
    public int bindstate;

    /// <summary>An <see cref="AccountType"/>.</summary>
    public int bindtype;
    public string unionid = "";
    public string avatarurl = "";
    public int logined;
}

/// <summary>The player as the account elsewhere describes them.</summary>
public sealed class UserInfo
{
    public int AvatarId;
    public string AvatarUrl = "",
        Nick = "",
        UserId = "";

    /// <summary>Signs the player in, so that it is stored encrypted.</summary>
    [JsonConverter(typeof(SecretConverter))]
    public string Receipt = "";
}
