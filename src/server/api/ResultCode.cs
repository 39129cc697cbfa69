using Zanth;

namespace Pelvane.Server;

/// <summary>The "code" of a response. Games rely on these numbers.</summary>
internal enum ResultCode
{
    Success = 0,
    LoginExpired = 100,
    InternalError = 101,
    InvalidParameter = 103,
    TooManyRequests = 104,

    /// <summary>This server has no such service.</summary>
    NotOffered = 106,

    /// <summary>The account was deleted. The game erases its local data on this code, so it must never stand for anything else.</summary>
    AccountNotExist = 107,

    /// <summary>The deal has no solution, or the search found none in time.</summary>
    NoSolution = 111,

    WrongPassphrase = IdentityRules.WrongPassphraseCode,
    NameTaken = IdentityRules.NameTakenCode,
    TooManyAttempts = IdentityRules.TooManyAttemptsCode,

    /// <summary>An identity's token or receipt is forged or expired.</summary>
    InvalidToken = IdentityRules.InvalidTokenCode,
    EmailNotFound = 30001,
    EmailAttachmentClaimed = 30302,
    NotCompletedShareTask = 80301,

    /// <summary>An invitation's reward was claimed before, or a friend's code is refused.</summary>
    ShareRewardClaimed = 80303,
    RaceNotSignedUp = 70003,
    RaceExpired = 70005,

    /// <summary>An uploaded race belongs to no match that the player has started.</summary>
    RaceNoOpenMatch = 70006,
    RaceRewardClaimed = 70601,

    /// <summary>The player has no gift chain with a node left.</summary>
    GiftChainClosed = 100001,

    /// <summary>The node is of another period, is not the next one, or is not paid for.</summary>
    GiftNotNext = 100303,
    DailyTaskClaimed = 110101,
    DailyTaskUnknown = 110102,
}
