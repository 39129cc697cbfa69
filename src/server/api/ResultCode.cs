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

    /// <summary>The deal has no solution, or the search found none in time.</summary>
    NoSolution = 111,
}
