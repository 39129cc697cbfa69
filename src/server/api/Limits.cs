using System.Net;

namespace Pelvane.Server;

/// <summary>
/// How much the server does for one sender. A game sends a few requests a minute; the limits leave room for robots and for many players
/// behind one address. What is counted for an address is counted for its whole network, see <see cref="Call.NetworkOf"/>.
/// </summary>
internal sealed class Limits(TimeProvider time)
{
    static readonly TimeSpan minute = TimeSpan.FromMinutes(1),
        fiveMinutes = TimeSpan.FromMinutes(5),
        hour = TimeSpan.FromHours(1);

    /// <summary>Requests of one account, or, without a session, of one address.</summary>
    public RateLimit<string> Requests { get; } = new(time, permits: 6_000, minute);
    public RateLimit<IPAddress> NewAccounts { get; } = new(time, permits: 60, hour) { ReasonKey = "ServerFull" };

    /// <summary>The slow hash is what makes guessing expensive, so one address must not keep the server busy with it.</summary>
    public RateLimit<IPAddress> PassphraseHashes { get; } = new(time, permits: 60, fiveMinutes);

    /// <summary>Wrong passphrases for one name from one address, so that nobody elsewhere locks the owner out.</summary>
    public RateLimit<(string Name, IPAddress Sender)> WrongPassphrases { get; } = new(time, permits: 5, fiveMinutes);

    public RateLimit<IPAddress> Questionnaires { get; } = new(time, permits: 10, hour);
}
