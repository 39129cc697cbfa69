using System.Net;
using System.Text;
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
    public const int TokenSeconds = 600,
        MaxAttempts = 5,
        LockSeconds = 300;

    static readonly string[] migrations =
    [
        """
            CREATE TABLE identity (
                id TEXT PRIMARY KEY,
                type INTEGER NOT NULL,
                name TEXT NOT NULL,
                name_key TEXT NOT NULL,
                hash TEXT NOT NULL,
                attempts INTEGER NOT NULL DEFAULT 0,
                last_attempt INTEGER NOT NULL DEFAULT 0,
                UNIQUE (type, name_key));
            CREATE TABLE identity_token (token TEXT PRIMARY KEY, id TEXT NOT NULL, expires INTEGER NOT NULL);
            """,
    ];

    readonly PasswordHasher<string> hasher = new();
    readonly RateLimit<IPAddress> hashLimit;
    readonly Database database;
    readonly Clock clock;

    public Identities(Database database, Clock clock, TimeProvider time)
    {
        this.database = database;
        this.clock = clock;
        // The slow hash is what makes guessing expensive, so one address must not keep the server busy with it.
        hashLimit = new(time, permits: 60, TimeSpan.FromSeconds(LockSeconds));
        database.Migrate("identity", migrations);
    }

    public void MapRoutes(Api api)
    {
        api.Post("/identity/register", Register, anonymous: true);
        api.Post("/identity/signin", SignIn, anonymous: true);
        api.Post("/identity/me", Describe, anonymous: true);
    }

    /// <summary>Returns whom a token was issued to, and refuses a forged or expired one.</summary>
    public Identity Verify(string token) =>
        database.First(
            $"SELECT id, type, name FROM identity_token JOIN identity USING (id) WHERE token = {Secret.Digest(token)} AND expires > {clock.Now}",
            static row => new Identity(row.GetString(0), (AccountType)row.GetInt32(1), row.GetString(2))
        ) ?? throw new Refusal(ResultCode.InvalidToken);

    public void Delete(string id)
    {
        database.Execute($"DELETE FROM identity_token WHERE id = {id}");
        database.Execute($"DELETE FROM identity WHERE id = {id}");
    }

    Reply Register(Call call)
    {
        var (type, name, passphrase) = ReadCredentials(call);
        if (!IdentityRules.IsValidName(name) || !IdentityRules.IsValidPassphrase(passphrase))
            throw new Refusal(ResultCode.InvalidParameter, "the name or the passphrase has a wrong length");
        string id = Secret.New();
        string hash = hasher.HashPassword(id, passphrase);
        int added = database.Execute(
            $"INSERT OR IGNORE INTO identity (id, type, name, name_key, hash) VALUES ({id}, {type}, {name}, {KeyOf(name)}, {hash})"
        );
        return added == 1 ? IssueToken(id) : SignInAgain(type, name, passphrase);
    }

    /// <summary>Whoever knows the passphrase of a taken name has registered it, and may have missed the response.</summary>
    Reply SignInAgain(int type, string name, string passphrase)
    {
        try
        {
            return SignIn(type, name, passphrase);
        }
        catch (Refusal)
        {
            throw new Refusal(ResultCode.NameTaken);
        }
    }

    Reply SignIn(Call call)
    {
        var (type, name, passphrase) = ReadCredentials(call);
        return SignIn(type, name, passphrase);
    }

    Reply SignIn(int type, string name, string passphrase)
    {
        var (id, hash) = database.InTransaction(() => CountAttempt(type, name));
        var result = hasher.VerifyHashedPassword(id, hash, passphrase);
        if (result == PasswordVerificationResult.Failed)
            throw new Refusal(ResultCode.WrongPassphrase);
        if (result == PasswordVerificationResult.SuccessRehashNeeded)
            hash = hasher.HashPassword(id, passphrase);
        database.Execute($"UPDATE identity SET attempts = 0, hash = {hash} WHERE id = {id}");
        return IssueToken(id);
    }

    /// <summary>The attempt is counted before the slow hash runs, so parallel requests cannot exceed the limit.</summary>
    (string Id, string Hash) CountAttempt(int type, string name)
    {
        var (id, hash, attempts, lastAttempt) = database.First(
            $"SELECT id, hash, attempts, last_attempt FROM identity WHERE type = {type} AND name_key = {KeyOf(name)}",
            static row => (row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetInt64(3))
        );
        if (id == null)
            throw new Refusal(ResultCode.WrongPassphrase);
        if (clock.Now - lastAttempt >= LockSeconds)
            attempts = 0;
        if (attempts >= MaxAttempts)
            throw new Refusal(ResultCode.TooManyAttempts);
        database.Execute($"UPDATE identity SET attempts = {attempts + 1}, last_attempt = {clock.Now} WHERE id = {id}");
        return (id, hash);
    }

    Reply IssueToken(string id)
    {
        string token = Secret.New();
        database.Execute($"DELETE FROM identity_token WHERE expires <= {clock.Now}");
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

    /// <summary>The texts are normalised, because keyboards on different systems compose accented letters differently.</summary>
    (int Type, string Name, string Passphrase) ReadCredentials(Call call)
    {
        hashLimit.Take(call.Address);
        int type = call.Int("type");
        if ((AccountType)type is not (AccountType.Facebook or AccountType.Apple))
            throw new Refusal(ResultCode.InvalidParameter, $"there is no sign-in of type {type}");
        return (type, Normalize(call.Text("name")).Trim(), Normalize(call.Text("passphrase")));
    }

    static string Normalize(string text)
    {
        try
        {
            return text.Normalize(NormalizationForm.FormC);
        }
        catch (ArgumentException)
        {
            throw new Refusal(ResultCode.InvalidParameter, "a text is no valid Unicode");
        }
    }

    static string KeyOf(string name) => name.ToUpperInvariant();
}
