namespace Zanth.Common;

/// <summary>Who the player is for the server.</summary>
public sealed class LoginResult
{
    public int userid;
    public string sessionid = "",
        statisticid = "",
        areacode = "";

    /// <summary>The account is new.</summary>
    public bool register;
    public string nick = "";
    public int avatarid,
        avatartype;

    /// <summary>An <see cref="AccountType"/>.</summary>
    public int usertype;
    public ServerBlockData? blockdata;
    public List<BindInfo>? bind;

    /// <summary>2: the server's copy of the game is the newer one.</summary>
    public int cover;

    /// <summary>The version of the game with which the account began.</summary>
    public string? createversion;
    public Dictionary<string, object>? clouddata;
    public SupportGame? supportgame;
}
