namespace Zanth.Net;

/// <summary>The error of a request that the server refused or never answered.</summary>
public sealed class RequestFailedException(string key) : Exception($"{key} failed");
