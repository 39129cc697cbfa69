/*
 * Checks the index of configs at /appcfg, the files that it leads to, the time in the answers and
 * the refusal of unknown paths. A game reads a version from the index and builds the file's
 * address from it, so the tests follow the same way. A file changed on disk must show up in the
 * index while the server keeps running.
 */
using System.Text.Json.Nodes;

namespace Pelvane.Tests;

public class ConfigurationTests
{
    [Fact]
    public async Task TheIndexNamesWhatCanBeFetched()
    {
        await using var server = new TestServer();
        var index = (await server.Player().Get("/appcfg"))["data"]!;
        string host = (string)index["host"]!;
        // Compared as a Uri, the address matches with or without a slash at its end.
        Assert.Equal(server.Address, new Uri(host));

        foreach (var (name, version) in index["klondikeLevels"]!.AsObject())
            Assert.Equal((string)version!, await Version($"{host}{index["levelBaseUrl"]}/klondike/{name}_{version}.json"));
        Assert.Equal("1.0.3", await Version($"{host}{index["commonBaseUrl"]}/photo/1.0.3.json"));
        // A version that the index does not name is not served, even though the config exists.
        Assert.Equal(404, (int)(await server.Get($"{host}{index["levelBaseUrl"]}/klondike/dynamicLevel_1.0.0.json")).StatusCode);

        async Task<string> Version(string address) =>
            (string)JsonNode.Parse(await (await server.Get(address)).Content.ReadAsStringAsync())!["version"]!;
    }

    [Fact]
    public async Task ARebuiltConfigIsOfferedAnewWithoutANewVersion()
    {
        await using var server = new TestServer();
        string file = Path.Combine(server.Content, "config", "dynamicLevel.json");
        var config = JsonNode.Parse(File.ReadAllText(file))!;
        var offered = new HashSet<string>();
        // Only the edition changes, while the version inside the file stays. Add returns false for
        // a version seen before, so the index must offer a new one for each content.
        foreach (string edition in (string[])["a1", "b2"])
        {
            config["edition"] = edition;
            File.WriteAllText(file, config.ToJsonString());
            string version = (string)(await server.Player().Get("/appcfg"))["data"]!["klondikeLevels"]!["dynamicLevel"]!;
            Assert.True(offered.Add(version));
            Assert.Equal(
                config.ToJsonString(),
                await (await server.Get($"/static/level/klondike/klondike/dynamicLevel_{version}.json")).Content.ReadAsStringAsync()
            );
        }
    }

    [Fact]
    public async Task TheClockRunsForEveryAnswer()
    {
        await using var server = new TestServer();
        var player = server.Player();
        long start = (long)(await player.Get("/v2/servertime"))["data"]!["servertime"]!;
        server.Time.Advance(TimeSpan.FromHours(1));
        Assert.Equal(0, await server.Command("clock", ("seconds", "86400")));
        // The hour of 3600 seconds and the shift of 86400 add up to 90000.
        Assert.Equal(start + 90000, (long)(await player.LogIn())["servertime"]!);
        Assert.Equal(start + 90000, (long)(await player.Post("/v2/mail/maillist"))["servertime"]!);
    }

    [Theory]
    [InlineData("/v2/no/such/service"), InlineData("/"), InlineData("/a.html")]
    public async Task WhatIsNotOfferedSaysSo(string path)
    {
        await using var server = new TestServer(developer: false);
        // An unknown service, the root and a page all get the same code, with the reason in the
        // player's language.
        var answer = await server.Player(language: "de").Post(path);
        Assert.Equal(106, (int)answer["code"]!);
        Assert.Equal("Das gibt es hier noch nicht.", (string)answer["reason"]!);
    }
}
