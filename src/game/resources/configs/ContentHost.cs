namespace Zanth.Common;

/// <summary>
/// Addresses of downloads name a placeholder or an old server; the present one is known from the index of configs. Whatever is
/// remembered of an address is remembered without the server, so that it still holds when that moves.
/// </summary>
public static class ContentHost
{
    static string Present => GameArchitecture.Interface.GetModel<ConfigModel>().Version?.cdnhost ?? "";

    public static string Fix(string url) =>
        Present is var host and not ""
            ? url.Replace(ServerDef_Zanth.oldCdnHost, ServerDef_Zanth.hostWildcard).Replace(ServerDef_Zanth.hostWildcard, host)
            : url;

    public static string WithoutServer(string url) =>
        Present is var host and not "" ? url.Replace(host, ServerDef_Zanth.hostWildcard) : url;
}
