/*
 * Checks that what identifies a player to one server stays with that server. Device secrets are
 * compared by server name and across a restart, while the redirect test uses the real network
 * stack and two local listeners, because following a redirect is up to that stack.
 */
using System.Net;
using System.Net.Sockets;

namespace Pelvane.Tests;

public class CredentialTests
{
    [Fact]
    public void Each_server_gets_a_secret_of_its_own_that_survives_a_restart()
    {
        using var world = new GameWorld();
        static string SecretFor(string url) => Engine.Device.GetSecret(ServerDef_Zanth.GetServerName(url));
        // The first two differ only in their port, which is enough to count as another server.
        string[] secrets = [SecretFor("https://a.test"), SecretFor("https://a.test:8443"), SecretFor("https://b.test")];
        Assert.Distinct(secrets);
        world.Restart();
        Assert.Equal(secrets[0], SecretFor("https://a.test"));
    }

    [Fact]
    public void A_redirect_does_not_carry_the_token_to_another_server()
    {
        using var redirecting = new TcpListener(IPAddress.Loopback, 0);
        using var other = new TcpListener(IPAddress.Loopback, 0);
        redirecting.Start();
        other.Start();
        var redirected = Task.Run(async () =>
        {
            using var connection = await redirecting.AcceptTcpClientAsync();
            var reader = new StreamReader(connection.GetStream());
            // Reads the request's head up to its blank line before the reply is written.
            while (await reader.ReadLineAsync() is { Length: > 0 }) { }
            await using var writer = new StreamWriter(connection.GetStream());
            await writer.WriteAsync($"HTTP/1.1 307 Moved\r\nLocation: http://{other.LocalEndpoint}/\r\nContent-Length: 0\r\n\r\n");
        });

        using var network = new SystemNetwork();
        using var world = new GameWorld(options => options with { Network = network });
        var web = WebManager.Instance;
        Zanth.Net.WebProxy.InstanceZanth.rootUrl = $"http://{redirecting.LocalEndpoint}";
        string? reply = null;
        web.Get(new("/v2/servertime", text => reply = text), ENUM_LOADING_TYPE.loading_none);
        // The second condition ends the wait if the redirect is followed. The other listener never
        // answers, so waiting for a reply alone would then run on.
        world.Until(() => (reply != null && redirected.IsCompletedSuccessfully) || other.Pending());
        Assert.False(other.Pending());
    }
}
