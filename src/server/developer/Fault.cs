namespace Pelvane.Server;

internal enum FaultKind
{
    /// <summary>Handles the request at once, and delays the response by the amount, in milliseconds.</summary>
    Slow,

    /// <summary>Throttles the response to the amount, in bytes per second.</summary>
    Trickle,

    /// <summary>Closes the connection after the amount of body bytes.</summary>
    Cut,

    /// <summary>Responds with an HTML page in place of JSON.</summary>
    Garbage,

    /// <summary>Responds with an empty body.</summary>
    Empty,

    /// <summary>Corrupts the first byte of the body and keeps its length.</summary>
    Digest,

    /// <summary>Responds with status 404.</summary>
    Missing,

    /// <summary>Ignores the Range header and sends the whole file.</summary>
    Whole,

    /// <summary>Refuses the request with the amount as its result code, and does nothing else.</summary>
    Refused,
}

/// <summary>A fault to inject into the next requests whose path starts with <paramref name="Path"/>.</summary>
internal sealed record Fault(FaultKind Kind, string Path, int Amount, int Times);
