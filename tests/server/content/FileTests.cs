/*
 * Checks that files under /static can be fetched whole or from a given byte on, and that paths
 * leading elsewhere answer 404.
 */
namespace Pelvane.Tests;

public class FileTests
{
    /// <summary>
    /// Both ends of a range are included, so 400-1000 asks for 601 bytes; the file ends at 999, and
    /// 600 come back. A start at 1000 lies behind the last byte and gets 416 with the size alone.
    /// </summary>
    [Theory]
    [InlineData(null, 200, 0, 1000, null)]
    [InlineData("bytes=400-1000", 206, 400, 600, "bytes 400-999/1000")] // Games ask for one byte past the end.
    [InlineData("bytes=400-499", 206, 400, 100, "bytes 400-499/1000")]
    [InlineData("bytes=999-1000", 206, 999, 1, "bytes 999-999/1000")]
    [InlineData("bytes=1000-1000", 416, 0, 0, "bytes */1000")]
    public async Task FilesComeFromAnyByteOn(string? range, int status, int from, int length, string? stated)
    {
        await using var server = new TestServer();
        using var answer = await server.Get("/static/truck.ab", range == null ? [] : [("Range", range)]);
        Assert.Equal(status, (int)answer.StatusCode);
        Assert.Equal(stated, answer.Content.Headers.ContentRange?.ToString());
        Assert.Equal(length, answer.Content.Headers.ContentLength);
        // Each byte of the sample file is its position cut to eight bits, so position 400 holds
        // 400 - 256 = 144.
        Assert.Equal(Enumerable.Range(from, length).Select(static i => (byte)i), await answer.Content.ReadAsByteArrayAsync());
    }

    [Theory]
    [
        InlineData("/static/missing.ab"),
        InlineData("/static/..%2Fdata%2Fplayers.db"),
        InlineData("/static/%2Fetc%2Fpasswd"),
        InlineData("/static/config")
    ]
    [
        InlineData("/static/level/klondike/klondike/..%2F..%2Fsecret_1.0.0.json"),
        InlineData("/static/common/..%2F..%2F..%2Fsecret/1.0.0.json")
    ]
    public async Task NothingElseCanBeRead(string path)
    {
        await using var server = new TestServer();
        // Real files lie where the paths would lead, one above the content folder and one in it.
        // Without them a 404 would prove only that nothing was there.
        File.WriteAllText(Path.Combine(server.Content, "..", "secret.json"), """{"version":"1.0.0"}""");
        File.WriteAllText(Path.Combine(server.Content, "secret.json"), """{"version":"1.0.0"}""");
        using var answer = await server.Get(path);
        Assert.Equal(404, (int)answer.StatusCode);
        Assert.NotEmpty(await answer.Content.ReadAsStringAsync());
    }
}
