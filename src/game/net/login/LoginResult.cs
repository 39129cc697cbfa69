using Newtonsoft.Json;

namespace Zanth.Common;

/// <summary>The player's account data in a login response.</summary>
public sealed class LoginResult
{
    [JsonProperty(Required = Required.Always)]
    public int userid;

    [JsonProperty(Required = Required.Always)]
    public string sessionid = "";
    public string statisticid = "",
        areacode = "";

    /// <summary>Whether this login created the account.</summary>
    public bool register;
    public string nick = "";
    public int avatarid,
        avatartype;

    /// <summary>The account's type, as the number of an <see cref="AccountType"/>.</summary>
    public int usertype;

    /// <summary>The kind of game that the account last played. This game keeps its own.</summary>
    public int playType;
    public ServerBlockData? blockdata;
    public List<BindInfo>? bind;

    /// <summary>2 when the cloud save is newer than the local one.</summary>
    public int cover;

    /// <summary>The game version in which the account was created.</summary>
    public string? createversion;
    public Dictionary<string, object>? clouddata;
    public SupportGame? supportgame;
}
