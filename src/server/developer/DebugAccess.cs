namespace Pelvane.Server;

/// <summary>Decides who may open the games' debug panel. The password is compared here and never sent to a game.</summary>
internal sealed class DebugAccess(ServerOptions options, Limits limits)
{
    public void MapRoutes(Api api) => api.Post("/v2/client/debugpanel", Open);

    Reply Open(Call call)
    {
        if (options.DebugPassword == "")
            throw new Refusal(ResultCode.NotOffered) { ReasonKey = "NoDebugPassword" };
        limits.WrongPassphrases.Take(("debug panel", call.Network));
        return Secret.AreEqual(call.Text("password"), options.DebugPassword)
            ? Reply.Empty
            : throw new Refusal(ResultCode.WrongPassphrase) { ReasonKey = "WrongDebugPassword" };
    }
}
