namespace Zanth.Common;

/// <summary>How the server says that a request went.</summary>
public static class WebResultCode
{
    public const int Success = 0,
        // There was no usable reply. The game says so itself.
        NetError = -10001,
        ServerLoginExpired = 100,
        ServerErrorInternal = 101,
        ServerErrorOut = 102,
        InvalidParameter = 103,
        ClientRequestFrequent = 104,
        ServerContextLost = 105,
        AccountNotExist = 107,
        ServerUnderMaintenance = 108,
        VersionRestricted = 109,
        AccountRestricted = 110;
}
