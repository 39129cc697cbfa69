namespace Zanth.Net;

/// <summary>Holds the results of one request and its dependencies, by request key.</summary>
public sealed class RequestContext
{
    public Dictionary<string, object?> ResultCache { get; } = [];
}
