/*
 * Lets a test order failures from a running server by posting a form to it with the developer key
 * that the server was started with.
 */
using Pelvane.Server;

namespace Pelvane.Tests;

static class Troubles
{
    public const string DeveloperKey = "developer key";

    /// <summary>Makes the server fail the next requests whose path begins with the given one.</summary>
    public static async Task Trouble(this GameServer server, string kind, string path, int amount, int times)
    {
        using var client = new HttpClient { DefaultRequestHeaders = { { "developerkey", DeveloperKey } } };
        var form = new FormUrlEncodedContent(
            new Dictionary<string, string>
            {
                ["kind"] = kind,
                ["path"] = path,
                ["amount"] = $"{amount}",
                ["times"] = $"{times}",
            }
        );
        using var answer = await client.PostAsync(new Uri(server.Address, "/developer/trouble"), form);
        // A trouble that the server turned down fails the test here, instead of letting it go on
        // against a healthy server.
        Assert.Contains("\"code\":0", await answer.Content.ReadAsStringAsync());
    }
}
