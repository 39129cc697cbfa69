/*
 * Puts a body built by the caller into one fixed HTML shell and writes the page as the response.
 * Each call reads the embedded texts anew, settles on one language, encodes its texts and passes
 * them to the callback. The callback's result enters the shell unchanged, so the callback itself
 * must encode whatever else it adds.
 */
using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Pelvane.Server;

/// <summary>Renders the few pages that a player opens in the browser, in the language that the query names.</summary>
internal static class WebPage
{
    /// <summary>
    /// This is a string.Format pattern, so the braces of the CSS are doubled; a single one would
    /// break formatting. Braces in the inserted body need no doubling.
    /// </summary>
    const string Template = """
        <!doctype html>
        <html lang="{0}">
        <meta charset="utf-8">
        <meta name="viewport" content="width=device-width">
        <title>Pelvane</title>
        <style>
        body {{ margin: 0; min-height: 100vh; display: grid; place-items: center; background: #0b2b27 radial-gradient(circle at 50% 25%, #2e7868, #0b2b27 75%); color: #3b2a1e; font: 1.15em/1.6 "Noto Sans", sans-serif }}
        main {{ max-width: 36em; margin: 1.5em; padding: 1em min(2.5em, 5vw) 1.5em; background: #fff8ea; border: 10px solid #7a4b2b; border-radius: 32px }}
        h1 {{ line-height: 1.2 }}
        code {{ overflow-wrap: anywhere }}
        table {{ width: 100% }}
        tr {{ display: flex; flex-wrap: wrap; justify-content: space-between; align-items: center; border-top: 1px solid #e6d5b8 }}
        th {{ flex: 1 1 11em; text-align: start }}
        td {{ display: flex }}
        label {{ padding: .3em .4em; white-space: nowrap; cursor: pointer }}
        input {{ width: 1.3em; height: 1.3em; margin: 0 .3em 0 0; accent-color: #2e7868 }}
        button {{ margin-top: 1em; width: 100%; padding: .6em; border: 0; border-radius: 16px; background: #f5b335; color: inherit; font: inherit; font-weight: bold; cursor: pointer }}
        </style>
        <main>{1}</main>
        </html>
        """;

    /// <param name="textsFile">The name of an embedded file with a list of texts for each language.</param>
    /// <param name="renderBody">Gets the language and its texts, which are HTML-encoded already.</param>
    public static Task Send(HttpContext context, string textsFile, Func<string, string[], string> renderBody)
    {
        using var file = typeof(WebPage).Assembly.GetManifestResourceStream(textsFile)!;
        var texts = JsonSerializer.Deserialize<Dictionary<string, string[]>>(file)!;
        string language = context.Request.Query["language"].ToString();
        // A missing or unknown language falls back to "en", which each texts file must therefore
        // contain. From here on the value is one of the file's keys, so it enters the page
        // unencoded.
        if (!texts.ContainsKey(language))
            language = "en";
        string body = renderBody(language, [.. texts[language].Select(WebUtility.HtmlEncode)!]);
        // The lang attribute wants hyphens: a key "pt_BR" becomes "pt-BR".
        return TypedResults
            .Text(string.Format(Template, language.Replace('_', '-'), body), "text/html; charset=utf-8")
            .ExecuteAsync(context);
    }
}
