namespace Zanth.Common;

/// <summary>Addresses of the services that this build talks to.</summary>
public static class ServerDef_Zanth
{
    /// <summary>The content server that older addresses still name.</summary>
    public static string oldCdnHost { get; set; } = "https://cdn.pelvane.invalid";

    /// <summary>Stands for the present content server in configs.</summary>
    public const string hostWildcard = "{CDN_URL}";
}
