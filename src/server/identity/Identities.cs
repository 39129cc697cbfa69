using Microsoft.AspNetCore.Identity;
using Zanth;

namespace Pelvane.Server;

/// <param name="Id">Random and public. It opens nothing.</param>
internal sealed record Identity(string Id, AccountType Type, string Name);

/// <summary>
/// The sign-in service. It trades a name and a passphrase for a short-lived token, which the bind and login routes verify. It knows
/// nothing of game accounts, and its routes need no session, because signing in is the way back from an expired one.
/// </summary>
internal sealed class Identities
{
    public const int TokenSeconds = 600;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE identity (
                id TEXT PRIMARY KEY,
                type INTEGER NOT NULL,
                name TEXT NOT NULL,
                name_key TEXT NOT NULL,
                hash TEXT NOT NULL,
                UNIQUE (type, name_key));
            CREATE TABLE identity_token (token TEXT PRIMARY KEY, id TEXT NOT NULL, expires INTEGER NOT NULL);
            """,
    ];

    static readonly PasswordHasher<string> hasher = new();

    /// <summary>Stands in for the hash of an unknown name, so that the time of an answer does not tell which names exist.</summary>
    static readonly Lazy<string> unknownHash = new(static () => hasher.HashPassword("", Secret.New()));

    readonly Database database;
    readonly Clock clock;
    readonly Limits limits;

    public Identities(Database database, Clock clock, Limits limits)
    {
        this.database = database;
        this.clock = clock;
        this.limits = limits;
        database.Migrate("identity", migrations);
        database.Cleaning += DeleteUnused;
    }

    public void MapRoutes(Api api)
    {
        api.Post("/identity/register", Register, anonymous: true);
        api.Post("/identity/signin", SignIn, anonymous: true);
        api.Post("/identity/me", Describe, anonymous: true);
    }

    /// <summary>Returns whom a token was issued to, and refuses a forged or expired one.</summary>
    public Identity Verify(string token) => OwnerOf(token) ?? throw new Refusal(ResultCode.InvalidToken);

    /// <summary>Whether a token was issued to an identity and has not expired.</summary>
    public bool Owns(string id, string token) => OwnerOf(token)?.Id == id;

    Identity? OwnerOf(string token) =>
        database.First(
            $"SELECT id, type, name FROM identity_token JOIN identity USING (id) WHERE token = {Secret.Digest(token)} AND expires > {clock.Now}",
            static row => new Identity(row.GetString(0), (AccountType)row.GetInt32(1), row.GetString(2))
        );

    public void Delete(string id)
    {
        database.Execute($"DELETE FROM identity_token WHERE id = {id}");
        database.Execute($"DELETE FROM identity WHERE id = {id}");
    }

    /// <summary>Frees the names with which nobody has logged in while their first token was valid.</summary>
    void DeleteUnused()
    {
        database.Execute($"DELETE FROM identity_token WHERE expires <= {clock.Now}");
        database.Execute(
            $"DELETE FROM identity WHERE id NOT IN (SELECT identity FROM binding) AND id NOT IN (SELECT id FROM identity_token)"
        );
    }

    Reply Register(Call call)
    {
        var (type, name, passphrase) = ReadCredentials(call);
        if (!IdentityRules.IsValidName(name) || !IdentityRules.IsValidPassphrase(passphrase))
            throw new Refusal(ResultCode.InvalidParameter, "the name or the passphrase has a wrong length");
        if (Find(type, name) != null)
            return SignInAgain(call, type, name, passphrase);
        limits.NewAccounts.Take(call.Network);
        string id = Secret.New();
        string hash = hasher.HashPassword(id, Normalize(passphrase));
        int added = database.Execute(
            $"INSERT OR IGNORE INTO identity (id, type, name, name_key, hash) VALUES ({id}, {type}, {name}, {KeyOf(name)}, {hash})"
        );
        return added == 1 ? IssueToken(id) : SignInAgain(call, type, name, passphrase);
    }

    /// <summary>Whoever knows the passphrase of a taken name has registered it, and may have missed the response.</summary>
    Reply SignInAgain(Call call, int type, string name, string passphrase)
    {
        try
        {
            return SignIn(call, type, name, passphrase);
        }
        catch (Refusal)
        {
            throw new Refusal(ResultCode.NameTaken);
        }
    }

    Reply SignIn(Call call)
    {
        var (type, name, passphrase) = ReadCredentials(call);
        return SignIn(call, type, name, passphrase);
    }

    /// <summary>An attempt is counted before the slow hash runs, so that parallel requests cannot exceed the limit.</summary>
    Reply SignIn(Call call, int type, string name, string passphrase)
    {
        var attempt = ($"{type} {KeyOf(name)}", call.Network);
        if (!limits.WrongPassphrases.TryTake(attempt))
            throw new Refusal(ResultCode.TooManyAttempts);
        var (id, hash) = Find(type, name) ?? ("", unknownHash.Value);
        if (hasher.VerifyHashedPassword(id, hash, Normalize(passphrase)) == PasswordVerificationResult.Failed)
            throw new Refusal(ResultCode.WrongPassphrase);
        limits.WrongPassphrases.GiveBack(attempt);
        return IssueToken(id);
    }

    /// <summary>A blank at the end is no part of the passphrase. Nobody sees it in the field, and a pasted line may bring one.</summary>
    static string Normalize(string passphrase) => passphrase.TrimEnd();

    (string Id, string Hash)? Find(int type, string name) =>
        database.First(
            $"SELECT id, hash FROM identity WHERE type = {type} AND name_key = {KeyOf(name)}",
            static row => ((string, string)?)(row.GetString(0), row.GetString(1))
        );

    Reply IssueToken(string id)
    {
        string token = Secret.New();
        database.Execute(
            $"INSERT INTO identity_token (token, id, expires) VALUES ({Secret.Digest(token)}, {id}, {clock.Now + TokenSeconds})"
        );
        return new(
            new
            {
                id,
                token,
                lifetime = TokenSeconds,
            }
        );
    }

    /// <summary>The game sends this answer back as its receipt, so it repeats the token.</summary>
    Reply Describe(Call call)
    {
        string token = call.Text("token");
        var identity = Verify(token);
        var picture = new
        {
            url = IdentityPictures.UrlOf(call, identity.Id),
            width = IdentityPictures.Size,
            height = IdentityPictures.Size,
            is_silhouette = false,
        };
        return new(
            new
            {
                id = identity.Id,
                name = identity.Name,
                picture = new { data = picture },
                token,
            }
        );
    }

    (int Type, string Name, string Passphrase) ReadCredentials(Call call)
    {
        if (!limits.PassphraseHashes.TryTake(call.Network))
            throw new Refusal(ResultCode.TooManyAttempts);
        int type = call.Int("type");
        if ((AccountType)type is not (AccountType.Facebook or AccountType.Apple))
            throw new Refusal(ResultCode.InvalidParameter, $"there is no sign-in of type {type}");
        return (type, call.Text("name").Trim(), call.Text("passphrase"));
    }

    /// <summary>Capitals do not tell names apart, nor do the dots of the Turkish i, whose capital depends on the language.</summary>
    static string KeyOf(string name) => name.ToUpperInvariant().Replace('İ', 'I').Replace('ı', 'I');
}
