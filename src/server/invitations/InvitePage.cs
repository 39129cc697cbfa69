using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>Serves the page behind an invitation link. It shows the code and does not look it up, so it tells a stranger nothing.</summary>
internal static class InvitePage
{
    static readonly LocalizedTexts texts = new("invite_page.json");

    public static string LinkTo(Call call, string code) =>
        $"{call.Host}/invite?language={Uri.EscapeDataString(call.Header("gamelanguage"))}&invite={code}";

    public static void MapRoutes(IEndpointRouteBuilder routes) =>
        routes.MapGet("/invite", static context => Render(context.Request.Query).ExecuteAsync(context));

    static IResult Render(IQueryCollection query)
    {
        string code = InviteCodes.Parse(query["invite"].ToString());
        string language = query["language"].ToString();
        return code == "" ? TypedResults.NotFound() : WebPage.Render(language, heading: code, [texts.Get("HowToUse", language)]);
    }
}
