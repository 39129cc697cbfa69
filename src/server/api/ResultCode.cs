namespace Pelvane.Server;

/// <summary>How a request ended; games know these numbers.</summary>
internal enum ResultCode
{
    Success = 0,
    LoginExpired = 100,
    InternalError = 101,
    InvalidParameter = 103,

    /// <summary>This server has no such service.</summary>
    NotOffered = 106,

    /// <summary>Nobody found a solution of the deal, or not in time.</summary>
    NoSolution = 111,
}
