using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Pelvane.Server;

/// <summary>Serves the privacy notice as a web page, for example "/privacy?language=de".</summary>
internal static class PrivacyPage
{
    const string PageTemplate = """
        <!doctype html>
        <html lang="{0}">
        <meta charset="utf-8">
        <meta name="viewport" content="width=device-width">
        <title>Pelvane</title>
        <style>
        body {{ margin: 0; min-height: 100vh; display: grid; place-items: center; background: #0b2b27 radial-gradient(circle at 50% 25%, #2e7868, #0b2b27 75%); color: #3b2a1e; font: 1.15em/1.6 "Noto Sans", sans-serif }}
        main {{ max-width: 36em; margin: 1.5em; padding: 1em 2.5em 1.5em; background: #fff8ea; border: 10px solid #7a4b2b; border-radius: 32px }}
        </style>
        <main><h1>{1}</h1>{2}</main>
        </html>
        """;

    public static void MapRoutes(IEndpointRouteBuilder routes) =>
        routes.MapGet(
            "/privacy",
            static context =>
                TypedResults.Text(Render(context.Request.Query["language"].ToString()), "text/html; charset=utf-8").ExecuteAsync(context)
        );

    static string Render(string language)
    {
        using var file = typeof(PrivacyPage).Assembly.GetManifestResourceStream("privacy.json")!;
        var texts = JsonSerializer.Deserialize<Dictionary<string, string[]>>(file)!;
        if (!texts.ContainsKey(language))
            language = "en";
        string[] words = [.. texts[language].Select(WebUtility.HtmlEncode)!];
        return string.Format(
            PageTemplate,
            language.Replace('_', '-'),
            words[0],
            string.Concat(words[1..].Select(static text => $"<p>{text}</p>"))
        );
    }
}
