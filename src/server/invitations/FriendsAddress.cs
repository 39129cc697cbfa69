using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Pelvane.Server;

/// <summary>
/// Finds the address at which friends reach the server. Whoever runs it plays on it as "localhost", which would lead each friend to his own
/// computer.
/// </summary>
internal static class FriendsAddress
{
    /// <param name="asked">The scheme, host and port under which the inviting player reaches the server.</param>
    /// <param name="listening">The address on which the server listens.</param>
    /// <param name="findNetworkAddress">Returns this machine's address in its network, or null when it has none.</param>
    public static string Of(string asked, IPAddress listening, Func<IPAddress?> findNetworkAddress)
    {
        var address = new UriBuilder(asked);
        // A certificate is valid for its own names only, so an address in their place would be refused.
        if (!address.Uri.IsLoopback || address.Scheme != Uri.UriSchemeHttp || IPAddress.IsLoopback(listening))
            return asked;
        if (findNetworkAddress() is not { } found)
            return asked;
        address.Host = $"{found}";
        return address.Uri.GetLeftPart(UriPartial.Authority);
    }

    /// <summary>Returns the address of the interface that has a gateway, which leaves out those of virtual machines.</summary>
    public static IPAddress? FindNetworkAddress() =>
        NetworkInterface
            .GetAllNetworkInterfaces()
            .Where(static card => card.OperationalStatus == OperationalStatus.Up)
            .Select(static card => card.GetIPProperties())
            .OrderByDescending(static card => card.GatewayAddresses.Count)
            .SelectMany(static card => card.UnicastAddresses)
            .Select(static entry => entry.Address)
            .FirstOrDefault(static address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address));
}
