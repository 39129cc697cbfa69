/*
 * Checks which host an invitation link gets, with the lookup of the machine's network address
 * replaced by a fixed result.
 */
using System.Net;
using Pelvane.Server;

namespace Pelvane.Tests;

public class FriendsAddressTests
{
    /// <summary>
    /// Only a plain http loopback host is exchanged, and only if the server listens on all
    /// interfaces; the port stays. Listening on loopback alone, https or a real host name leaves
    /// the link alone.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:8462", "0.0.0.0", "http://192.0.2.7:8462")]
    [InlineData("http://localhost:8462", "::", "http://192.0.2.7:8462")]
    [InlineData("http://127.0.0.1:8462", "127.0.0.1", "http://127.0.0.1:8462")]
    [InlineData("https://localhost:8462", "0.0.0.0", "https://localhost:8462")]
    [InlineData("http://game.test:8462", "0.0.0.0", "http://game.test:8462")]
    public void Friends_are_sent_to_an_address_that_they_can_reach(string asked, string listening, string expected) =>
        Assert.Equal(expected, FriendsAddress.Of(asked, IPAddress.Parse(listening), static () => IPAddress.Parse("192.0.2.7")));

    [Fact]
    public void Without_a_network_the_link_stays_as_it_is() =>
        Assert.Equal("http://127.0.0.1:8462", FriendsAddress.Of("http://127.0.0.1:8462", IPAddress.Any, static () => null));
}
