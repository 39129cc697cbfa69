/*
 * Compares the exact text of both update answers, in which version 2.1.3 becomes 2 * 1000000 + 1 *
 * 10000 + 3 * 100 = 2010300 and no version becomes 0.
 */
namespace Pelvane.Tests;

public class UpdateTests
{
    [Theory]
    [InlineData(null, """{"status":0,"version_code":0}""", """{"version_code":0}""")]
    [InlineData("2.1.3", """{"status":1,"version_code":2010300}""", """{"version_code":2010300}""")]
    public async Task The_newest_version_is_told_without_a_login(string? latest, string plan, string listing)
    {
        await using var server = new TestServer(latestVersion: latest == null ? null : new(latest));
        // A plain client sends none of a Player's identity headers.
        using var client = new HttpClient { BaseAddress = server.Address };
        Assert.Equal(plan, await client.GetStringAsync("/oversea/get_update?game_id=22&channel=Google"));
        Assert.Equal(listing, await client.GetStringAsync("/app/listing"));
    }
}
