namespace Zanth.Game.Net;

/// <summary>The server answers again, after a request had got no answer. What the hall could not ask for is asked once more.</summary>
public sealed record ServerIsBackEvent;
