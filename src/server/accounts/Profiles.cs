using Zanth;

namespace Pelvane.Server;

/// <param name="Nick">Empty until the player has chosen one.</param>
/// <param name="AvatarId">-1 stands for the picture of the bound identity.</param>
internal sealed record Profile(string Nick = "", int AvatarId = 0, int AvatarType = 0);

/// <summary>Stores the nickname and avatar that other players see.</summary>
internal sealed class Profiles
{
    const int IdentityAvatar = -1,
        MaxAvatarId = 9999;

    static readonly string[] migrations =
    [
        "CREATE TABLE profile (userid INTEGER PRIMARY KEY, nick TEXT NOT NULL, avatarid INTEGER NOT NULL, avatartype INTEGER NOT NULL)",
    ];

    readonly Database database;
    readonly Bindings bindings;

    public Profiles(Database database, Bindings bindings)
    {
        this.database = database;
        this.bindings = bindings;
        database.Migrate("profiles", migrations);
    }

    public void MapRoutes(Api api)
    {
        api.Post("/v2/account/setnick", SetNick);
        api.Post("/v2/account/setplataccountinfo", UseIdentityPicture);
    }

    public Profile Get(int userid) =>
        database.First(
            $"SELECT nick, avatarid, avatartype FROM profile WHERE userid = {userid}",
            static row => new Profile(row.GetString(0), row.GetInt32(1), row.GetInt32(2))
        ) ?? new();

    /// <summary>Returns the URL of the picture that avatar -1 stands for, or "" for a player without one.</summary>
    public string AvatarUrl(Call call, int userid) =>
        bindings.Find(userid, AccountType.Facebook) is { } binding ? IdentityPictures.UrlOf(call, binding.IdentityId) : "";

    Reply SetNick(Call call)
    {
        int player = call.Player;
        var profile = new Profile(
            Nicknames.Truncate(Nicknames.Clean(call.Text("nick")).Trim()),
            call.Int("avatarid"),
            call.Int("avatartype")
        );
        if (profile.AvatarId is < IdentityAvatar or > MaxAvatarId || profile.AvatarId == IdentityAvatar && AvatarUrl(call, player) == "")
            throw new Refusal(ResultCode.InvalidParameter, $"the player has no avatar {profile.AvatarId}");
        // Another computer of the player may have changed the rest meanwhile. An account without a name gets both at once.
        var stored = Get(player);
        Store(
            player,
            call.Form["changed"].ToString() switch
            {
                "nick" => stored with { Nick = profile.Nick },
                "avatar" => profile with { Nick = stored.Nick },
                _ => profile,
            }
        );
        return Reply.Empty;
    }

    /// <summary>The sent URL is ignored, since other players' games would fetch it, and so is the name, which is half of the sign-in.</summary>
    Reply UseIdentityPicture(Call call)
    {
        var binding =
            bindings.Find(call.Player, (AccountType)call.Int("bindtype"))
            ?? throw new Refusal(ResultCode.InvalidParameter, "the account has no binding of this type");
        var profile = Get(call.Player);
        if (binding.Type == AccountType.Facebook)
            profile = profile with { AvatarId = IdentityAvatar };
        Store(call.Player, profile);
        return new(
            new
            {
                nick = profile.Nick,
                avatarid = profile.AvatarId,
                bind = binding.Describe(call, isLoggedIn: true),
            }
        );
    }

    void Store(int userid, Profile profile) =>
        database.Execute(
            $"INSERT OR REPLACE INTO profile (userid, nick, avatarid, avatartype) VALUES ({userid}, {profile.Nick}, {profile.AvatarId}, {profile.AvatarType})"
        );
}
