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
    /// <summary>Requests a login with the player's last account.</summary>
    public sealed record WebQuickLoginEvent(LoginPoint LoginPoint = LoginPoint.UnKnow);

    public sealed record WebGuestLoginEvent(LoginPoint LoginPoint);

    /// <summary>The login has succeeded.</summary>
    public sealed record UserLoginSuccessEvent;

    /// <summary>The login response could not be parsed.</summary>
    public sealed record UserLoginFailedEvent;

    /// <summary>Requests a sign-in with a third-party account.</summary>
    /// <param name="IsIgnoreBind">Whether to sign in even if that account is already bound to the player.</param>
    public sealed record WebSdkSignInEvent(AccountType AccountType, bool IsIgnoreBind);

    /// <summary>A third-party sign-in has ended. Each sign-in request gets exactly one of these events.</summary>
    public sealed record AccountSignInEndEvent(AccountType AccountType, AccountSignResult Result, bool IsChangeAccount);
}
