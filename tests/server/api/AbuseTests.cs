/*
 * Checks that the server turns away strangers, web pages and floods while players with a login are
 * still served. Each test starts its own TestServer, so a limit that one test uses up does not
 * reach the next. A Player sends requests under a device name, and Code gives only the result code
 * of the answer, where 0 is success and the other numbers tell the refusals apart. The hourly
 * limit is tested by moving the server's Time, not by waiting.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using Pelvane.Server;

namespace Pelvane.Tests;

/// <summary>These tests play the strangers, web pages and floods that a server must turn away.</summary>
public class AbuseTests
{
    [Fact]
    public async Task AStolenDeviceIdReachesNoAccount()
    {
        await using var server = new TestServer();
        var owner = server.Player("device");
        await owner.LogIn();

        var thief = server.Player("device");
        thief.UserId = owner.UserId;
        thief.Secret = "";
        Assert.Equal(103, await thief.Code("/account/login"));
        Assert.Equal(100, await thief.Code("/v2/data/asynccloud"));
        Assert.Equal(100, (int)(await thief.Get("/solution/klondike"))["code"]!);
        // The same device id with another secret leads to a different account. UserId still holds
        // the owner's number before this login, so the inequality below shows that the login has
        // replaced it.
        thief.Secret = "a guess";
        await thief.LogIn();
        Assert.NotEqual(owner.UserId, thief.UserId);

        // The thief now has a login of his own and swaps only the number, which must not carry him
        // over to the owner's account.
        thief.UserId = owner.UserId;
        Assert.Equal(100, await thief.Code("/v2/client/getlittlebee"));
        Assert.Equal(100, await thief.Code("/error/report"));
    }

    /// <summary>
    /// Browsers name the page behind a request in Origin, so even a local one is refused. A foreign
    /// Host is refused because a page's own name can be made to lead to this computer.
    /// </summary>
    [Theory]
    [InlineData("Origin", "http://127.0.0.1", HttpStatusCode.Forbidden)]
    [InlineData("Host", "rebound.example", HttpStatusCode.Forbidden)]
    [InlineData("Host", "localhost:80", HttpStatusCode.OK)]
    [InlineData("Host", "[::1]:80", HttpStatusCode.OK)]
    public async Task WebPagesAreTurnedAway(string header, string value, HttpStatusCode expected)
    {
        await using var server = new TestServer();
        Assert.Equal(expected, (await server.Get("/v2/servertime", (header, value))).StatusCode);
    }

    [Fact]
    public async Task ADeveloperCommandNeedsTheKey()
    {
        await using var server = new TestServer();
        Assert.Equal(106, await server.Player().Code("/developer/clock", ("seconds", "86400")));
        // An obeyed command would put this answer 86400 seconds ahead of the test's time.
        Assert.Equal(server.Time.GetUtcNow().ToUnixTimeSeconds(), (long)(await server.Player().Get("/v2/servertime"))["servertime"]!);
    }

    [Fact]
    public async Task OneAddressMakesOnlySoManyAccountsAnHour()
    {
        await using var server = new TestServer();
        for (int i = 0; i < 60; i++)
            await server.Player($"device {i}").LogIn();
        var refusal = await server.Player("one more").Post("/account/login");
        Assert.Equal((104, "This server has no room left. Please try again later."), ((int)refusal["code"]!, (string)refusal["reason"]!));
        // The limit is used up, yet a device that has an account gets in: only new accounts count
        // against it.
        Assert.Equal(0, await server.Player("device 0").Code("/account/login"));
        server.Time.Advance(TimeSpan.FromHours(1));
        Assert.Equal(0, await server.Player("one more").Code("/account/login"));
    }

    [Fact]
    public async Task AFloodWithoutLoginIsStoppedAndLeavesPlayersAlone()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        // The codes of these calls are dropped, as only the state that they leave behind matters
        // for the two checks below.
        await Parallel.ForAsync(0, 6_000, async (_, _) => await server.Player("stranger").Code("/v2/client/getlittlebee"));
        Assert.Equal(104, await server.Player("stranger").Code("/v2/client/getlittlebee"));
        Assert.Equal(0, await player.Code("/v2/client/getlittlebee"));
    }

    /// <summary>
    /// Each case logs in 61 new devices, one more than an address may have in an hour. IPv4
    /// addresses count singly, so the last one gets 0. IPv6 addresses that share their first four
    /// groups count as one, and so do the loopback addresses, so there the last one gets 104.
    /// </summary>
    [Theory]
    [InlineData("192.0.2.{0}", false)]
    [InlineData("2001:db8:1:{0}::1", false)]
    [InlineData("2001:db8:1:1::{0}", true)]
    [InlineData("127.0.0.{0}", true)]
    public async Task TheLimitsForAnAddressHoldForItsWholeNetwork(string addresses, bool isOneNetwork)
    {
        await using var server = new TestServer();
        string last = "";
        for (int i = 1; i <= 61; i++)
        {
            using var reply = await server.Send(
                HttpMethod.Post,
                "/account/login",
                null,
                ("X-Forwarded-For", string.Format(addresses, i)),
                ("deviceid", $"{i}"),
                ("devicesecret", "secret")
            );
            last = await reply.Content.ReadAsStringAsync();
        }
        Assert.Contains(isOneNetwork ? "\"code\":104" : "\"code\":0", last);
    }

    [Fact]
    public async Task WhatARequestStoresWhileItsAccountIsDeletedGoesToo()
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        // ToList starts all 200 requests at once; without it the lazy query would send nothing
        // until after the deletion.
        var reports = Enumerable.Range(0, 200).Select(i => player.Post("/useropr/report", ("eventvalue", $"{i}"))).ToList();
        Assert.Equal(0, await player.Code("/v2/account/destroy"));
        // Counting any earlier could miss a report that is written late.
        await Task.WhenAll(reports);
        Assert.Equal(["0"], server.Rows("SELECT COUNT(*) FROM report"));
    }

    [Theory]
    [InlineData("multipart/form-data; boundary=b", "--b\r\nContent-Disposition: form-data; name=\"a\"\r\n\r\ncut he")]
    [InlineData("application/x-www-form-urlencoded; charset=utf-7", "a=b")]
    [InlineData("application/x-www-form-urlencoded", "newdealcount=1&daynewdealcount=1&nologindays=0&levels=[null]&detailsLevel={}")]
    public async Task AMalformedRequestIsTheSendersFault(string type, string body)
    {
        await using var server = new TestServer();
        var player = server.Player();
        await player.LogIn();
        var content = new StringContent(body) { Headers = { ContentType = MediaTypeHeaderValue.Parse(type) } };
        Assert.Equal(103, (int)(await player.Post("/v2/client/getcurlevelinfov2", content))["code"]!);
        // Lines of a .NET stack trace begin this way, so a refused request must not leave one in
        // the log.
        Assert.DoesNotContain("   at ", server.Log);
    }
}
