using Zanth.Common;

namespace Zanth.Common
{
    public enum LoginPoint
    {
        UnKnow,
        GameStart,
    }

    public enum AccountSignResult
    {
        UnKnow,
        Success,
        Fail,
    }
}

namespace Zanth.Game.Net
{
    /// <summary>Asks for a login as whoever the player last was.</summary>
    public sealed record WebQuickLoginEvent(LoginPoint LoginPoint = LoginPoint.UnKnow);

    public sealed record WebGuestLoginEvent(LoginPoint LoginPoint);

    /// <summary>The server knows the player now.</summary>
    public sealed record UserLoginSuccessEvent;

    /// <summary>The server's answer to a login made no sense.</summary>
    public sealed record UserLoginFailedEvent;

    /// <summary>Asks for a sign-in with an account elsewhere.</summary>
    /// <param name="IsIgnoreBind">Also when that account already belongs to the player.</param>
    public sealed record WebSdkSignInEvent(AccountType AccountType, bool IsIgnoreBind);

    /// <summary>Such a sign-in has ended. There is one for each.</summary>
    public sealed record AccountSignInEndEvent(AccountType AccountType, AccountSignResult Result, bool IsChangeAccount);
}
