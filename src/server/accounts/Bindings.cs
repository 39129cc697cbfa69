using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pelvane.Server;

/// <summary>An identity that opens an account.</summary>
/// <param name="Name">Half of the sign-in, so only the account's own player may read it.</param>
internal sealed record Binding(AccountType Type, string IdentityId, string Name)
{
    /// <summary>The picture's URL is built for each response, because the built-in server has another port in every run.</summary>
    public object Describe(Call call, bool isLoggedIn) =>
        new
        {
            bindstate = 1,
            bindtype = (int)Type,
            unionid = IdentityId,
            nick = Name,
            avatarurl = IdentityPictures.UrlOf(call, IdentityId),
            logined = isLoggedIn ? 1 : 0,
        };
}

/// <summary>Ties identities to accounts. An identity opens one account, and an account has at most one identity of each type.</summary>
internal sealed class Bindings
{
    const int Bound = 0,
        OwnedByAnother = 1,
        OwnedByNewAccount = 2;

    static readonly string[] migrations =
    [
        "CREATE TABLE binding (identity TEXT PRIMARY KEY, userid INTEGER NOT NULL, type INTEGER NOT NULL, UNIQUE (userid, type))",
    ];

    readonly Database database;
    readonly Accounts accounts;
    readonly Sessions sessions;
    readonly Identities identities;
    readonly CloudSaves cloud;

    public Bindings(Database database, Accounts accounts, Sessions sessions, Identities identities, CloudSaves cloud)
    {
        this.database = database;
        this.accounts = accounts;
        this.sessions = sessions;
        this.identities = identities;
        this.cloud = cloud;
        database.Migrate("bindings", migrations);
    }

    /// <summary>The identity's token authenticates these routes, because a player whose session has expired comes through them too.</summary>
    public void MapRoutes(Api api)
    {
        api.Post("/v2/facebook/bind", call => Bind(call, AccountType.Facebook), anonymous: true);
        api.Post("/v2/apple/bind", call => Bind(call, AccountType.Apple), anonymous: true);
    }

    public List<Binding> Of(int userid) =>
        database.List(
            $"SELECT b.type, identity, COALESCE(name, '') FROM binding b LEFT JOIN identity ON id = identity WHERE userid = {userid} ORDER BY b.type",
            static row => new Binding((AccountType)row.GetInt32(0), row.GetString(1), row.GetString(2))
        );

    public Binding? Find(int userid, AccountType type) => Of(userid).Find(binding => binding.Type == type);

    public int? OwnerOf(Identity identity) =>
        database.First($"SELECT userid FROM binding WHERE identity = {identity.Id}", static row => (int?)row.GetInt32(0));

    /// <summary>Returns the identity that a request proves with its receipt or token, and refuses the request otherwise.</summary>
    public Identity Authenticate(Call call, AccountType type)
    {
        bool usesReceipt = type == AccountType.Facebook;
        var identity = identities.Verify(usesReceipt ? TokenIn(call.Text("receipt")) : call.Text("identitytoken"));
        if (identity.Type != type || usesReceipt && call.Text("unionid") != identity.Id)
            throw new Refusal(ResultCode.InvalidToken);
        return identity;
    }

    static string TokenIn(string receipt)
    {
        try
        {
            return (string?)JsonNode.Parse(Convert.FromBase64String(receipt))?["token"] ?? "";
        }
        catch (Exception e) when (e is FormatException or JsonException or InvalidOperationException or ArgumentException)
        {
            throw new Refusal(ResultCode.InvalidToken);
        }
    }

    Reply Bind(Call call, AccountType type)
    {
        var identity = Authenticate(call, type);
        int state = database.InTransaction(() => Bind(call, identity));
        var other = state == OwnedByAnother && OwnerOf(identity) is { } owner ? cloud.Find(owner) : null;
        return new(
            new
            {
                bindstate = state,
                level = other?.ShownLevel ?? 0,
                refits = other?.RefitSteps ?? 0,
                nick = identity.Name,
                avatarurl = IdentityPictures.UrlOf(call, identity.Id),
                bindinfo = new Binding(type, identity.Id, identity.Name).Describe(call, isLoggedIn: false),
            }
        );
    }

    int Bind(Call call, Identity identity)
    {
        int? player = sessions.Find(call.Header("userid"), call.Header("sessionid"));
        if (OwnerOf(identity) is { } owner)
        {
            // The response to the bind that has made the account may have been lost. A switch would then wipe the game's progress.
            if (player == null && !sessions.HasAny(owner) || accounts.IsPlayedBy(call, owner))
                return Bound;
            bool isBegun = cloud.IsBegun(owner);
            if (!isBegun && !sessions.HasAny(owner) && player is { } guest && Of(guest).Count == 0)
            {
                // The sign-in was made on another computer, and nobody has used it yet. This guest's progress has no other name, so it goes along.
                database.Execute($"UPDATE binding SET userid = {guest} WHERE identity = {identity.Id}");
                return Bound;
            }
            return isBegun ? OwnedByAnother : OwnedByNewAccount;
        }

        // A game that this server does not know, such as one that has moved from another server, takes its progress to a new account.
        // A second identity on a bound account is another person at the same computer, who switches to a new account.
        bool isTaken = player != null && Find(player.Value, identity.Type) != null;
        if (player != null && !isTaken)
            RequireConfirmation(call, player.Value);
        int userid = player != null && !isTaken ? player.Value : accounts.CreateWithoutDevice(call.Header("version"), call.Network).UserId;
        database.Execute($"INSERT INTO binding (identity, userid, type) VALUES ({identity.Id}, {userid}, {(int)identity.Type})");
        return isTaken ? OwnedByNewAccount : Bound;
    }

    /// <summary>
    /// An account that has an identity gets a second one only with a new token of the first. Whoever has stolen a session could otherwise
    /// keep the account with a sign-in of his own.
    /// </summary>
    void RequireConfirmation(Call call, int userid)
    {
        var bindings = Of(userid);
        if (bindings.Count > 0 && !bindings.Exists(binding => identities.Owns(binding.IdentityId, call.Form["confirmation"].ToString())))
            throw new Refusal(ResultCode.WrongPassphrase) { ReasonKey = "ConfirmSignIn" };
    }
}
