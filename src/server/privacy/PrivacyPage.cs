using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>Serves the privacy notice as a web page, for example "/privacy?language=de".</summary>
internal static class PrivacyPage
{
    public static void MapRoutes(IEndpointRouteBuilder routes) =>
        routes.MapGet("/privacy", static context => WebPage.Send(context, "privacy.json", static (_, words) => Render(words)));

    static string Render(string[] words) => $"<h1>{words[0]}</h1>{string.Concat(words[1..].Select(static text => $"<p>{text}</p>"))}";
}
