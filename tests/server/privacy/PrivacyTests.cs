/*
 * Checks that the privacy page comes in the asked language, with English for an unknown one, and
 * that the language parameter never reaches the page as markup.
 */
using System.Net;

namespace Pelvane.Tests;

public class PrivacyTests
{
    [Theory]
    [InlineData("de", "Deine Daten", "lang=\"de\"")]
    [InlineData("zh_tw", "你的隱私", "lang=\"zh-tw\"")]
    [InlineData("<script>", "Your privacy", "lang=\"en\"")]
    public async Task Players_read_what_is_kept_of_them(string language, string title, string tag)
    {
        await using var server = new TestServer();
        using var answer = await server.Get("/privacy?language=" + Uri.EscapeDataString(language));
        string page = await answer.Content.ReadAsStringAsync();
        Assert.Equal("text/html", answer.Content.Headers.ContentType!.MediaType);
        // The title may be written with character references, so the page is decoded before the
        // search.
        Assert.Contains(title, WebUtility.HtmlDecode(page));
        Assert.Contains(tag, page);
        Assert.DoesNotContain("<script", page);
    }
}
