using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane;

/// <summary>Proves for a few minutes that the player has given an identity's passphrase.</summary>
public sealed class IdentityToken(string userId, string token, int lifetimeSeconds)
{
    readonly double expiresAt = Engine.Clock.Real + lifetimeSeconds;

    public string UserId => userId;
    public string TokenString => token;
    public bool IsExpired => Engine.Clock.Real >= expiresAt;
}

/// <summary>Talks to the server's identity service, which stands behind both sign-in adapters.</summary>
public static class IdentityClient
{
    sealed record Grant(string id, string token, int lifetime);

    /// <summary>A passphrase travels only over HTTPS or to this computer.</summary>
    public static bool IsConnectionPrivate =>
        Uri.TryCreate(WebProxy.InstanceZanth.rootUrl, UriKind.Absolute, out var server)
        && (server.Scheme == Uri.UriSchemeHttps || server.IsLoopback);

    /// <param name="isNew">Creates the identity.</param>
    /// <param name="done">Gets the token, or null and the refusal.</param>
    public static void SignIn(AccountType type, string name, string passphrase, bool isNew, Action<IdentityToken?, WebResult> done)
    {
        if (!IsConnectionPrivate)
            throw new InvalidOperationException("A passphrase must not be sent to another computer without HTTPS.");
        var command = new WebCommand(isNew ? "/identity/register" : "/identity/signin", OnReply)
            .With("type", (int)type)
            .With("name", name)
            .With("passphrase", passphrase);
        WebManager.Instance.Post(command, ENUM_LOADING_TYPE.loading_normal);

        void OnReply(string text)
        {
            var reply = WebResult<Grant>.Read(text);
            done(reply is { code: WebResultCode.Success, data: { } grant } ? new(grant.id, grant.token, grant.lifetime) : null, reply);
        }
    }

    /// <param name="done">Gets the profile as JSON and an error text. One of the two is empty.</param>
    public static void GetProfile(IdentityToken token, Action<string, string> done)
    {
        WebManager.Instance.Post(
            new WebCommand("/identity/me", OnReply).With("token", token.TokenString),
            ENUM_LOADING_TYPE.loading_normal
        );

        void OnReply(string text)
        {
            var reply = WebResult<JObject>.Read(text);
            if (reply.code == WebResultCode.Success)
                done(reply.data?.ToString(Formatting.None) ?? "", "");
            else
                done("", $"code {reply.code}");
        }
    }
}
