namespace Zanth.Common;

/// <summary>
/// Download URLs contain a placeholder or an old CDN host, which is replaced by the current host from the config index. Cache keys use the
/// URL without the host, so that they stay valid when the host changes.
/// </summary>
public static class ContentHost
{
    /// <summary>The server inside the game has a new port at each start, so its stored host is that of the last run.</summary>
    static string CurrentHost =>
        ServerDef_Zanth.IsOwnServer
            ? ServerDef_Zanth.EmbeddedServerHost
            : GameArchitecture.Interface.GetModel<ConfigModel>().Version?.cdnhost ?? "";

    public const string AddressRule = "it must be empty or an address with http:// or https://";

    /// <summary>Whether a config's value is a download address, or leaves it out.</summary>
    public static bool IsAddress(string? url) =>
        string.IsNullOrEmpty(url) || url.StartsWith(ServerDef_Zanth.hostWildcard, StringComparison.Ordinal) || Transfer.IsHttpUrl(url);

    public static string Fix(string url) =>
        CurrentHost is var host and not ""
            ? url.Replace(ServerDef_Zanth.oldCdnHost, ServerDef_Zanth.hostWildcard).Replace(ServerDef_Zanth.hostWildcard, host)
            : url;

    public static string WithoutServer(string url) =>
        CurrentHost is var host and not "" ? url.Replace(host, ServerDef_Zanth.hostWildcard) : url;
}
