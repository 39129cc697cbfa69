using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>Serves the page behind an invitation link. It shows the code and does not look it up, so it tells a stranger nothing.</summary>
internal static class InvitePage
{
    public static string LinkTo(Call call, string code) =>
        $"{call.Host}/invite?language={Uri.EscapeDataString(call.Header("gamelanguage"))}&invite={code}";

    public static void MapRoutes(IEndpointRouteBuilder routes) => routes.MapGet("/invite", Send);

    static Task Send(HttpContext context) =>
        InviteCodes.Parse(context.Request.Query["invite"].ToString()) is not "" and var code
            ? WebPage.Send(context, "invite_page.json", (_, words) => Render(code, words, Call.HostOf(context)))
            : TypedResults.NotFound().ExecuteAsync(context);

    /// <summary>
    /// Names the server too: a game that is started without it plays on a server of its own, and has no button for friends. A parsed code
    /// holds only letters and digits, so it needs no escaping.
    /// </summary>
    static string Render(string code, string[] words, string server) =>
        $"<h1>{code}</h1><p>{words[0]}</p><p>{words[1]}<br><code>--server {WebUtility.HtmlEncode(server)}</code></p>";
}
