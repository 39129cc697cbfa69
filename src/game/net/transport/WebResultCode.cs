/*
 * Names the numbers that WebResult.code can hold, as plain ints like that field, so a code without
 * a name here still survives parsing.
 */
namespace Zanth.Common;

/// <summary>The result codes in the server's responses.</summary>
public static class WebResultCode
{
    /// <summary>
    /// Success is 0 while WebResult.code starts at -1, so a reply that leaves out its code does not
    /// count as a success.
    /// </summary>
    public const int Success = 0,
        // The client sets this code itself when there was no usable response.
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
        AccountRestricted = 110,
        NoSolution = 111;

    /// <summary>
    /// These must stay equal to the numbers the server sends.
    /// </summary>
    public const int EmailNotFound = 30001,
        EmailAttachmentClaimed = 30302;

    public const int NotCompletedShareTask = 80301,
        ShareRewardClaimed = 80303;

    public const int RaceNotRegistered = 70003,
        RaceExpire = 70005,
        RaceNoOpenMatch = 70006,
        RaceSeasonRewardClaimed = 70601;

    public const int NoIngCargo = 100001,
        NoMatchCargoIndex = 100303;

    public const int ClaimedDailyTaskAward = 110101,
        NoExistDailyTaskIndex = 110102;
}
