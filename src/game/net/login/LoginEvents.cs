namespace Zanth.Common
{
    public enum LoginPoint
    {
        UnKnow,
        GameStart,
    }

    /// <summary>Which login request a response belongs to.</summary>
    public enum LoginType
    {
        UnKnow,
        Quick,
        Guest,
        Facebook,
        Apple,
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

    /// <summary>Requests a login with the identity of the last sign-in.</summary>
    /// <param name="ChangeAccount">The identity opens another account, which replaces this one.</param>
    /// <param name="IsBind">The identity has just been bound to this account.</param>
    public sealed record WebAccountLoginEvent(AccountType AccountType, bool ChangeAccount, bool IsBind = false);

    /// <summary>The login has succeeded.</summary>
    public sealed record UserLoginSuccessEvent;

    /// <summary>The login response could not be parsed.</summary>
    public sealed record UserLoginFailedEvent;

    /// <summary>The server no longer accepts the session.</summary>
    public sealed record LoginExpiredEvent;

    /// <summary>Requests a sign-in with a third-party account.</summary>
    /// <param name="IsIgnoreBind">Whether to sign in even if that account is already bound to the player.</param>
    public sealed record WebSdkSignInEvent(AccountType AccountType, bool IsIgnoreBind = false);

    /// <summary>A third-party sign-in has ended. Each sign-in request gets exactly one of these events.</summary>
    public sealed record AccountSignInEndEvent(AccountType AccountType, AccountSignResult Result, bool IsChangeAccount);

    /// <summary>The device has opened an account whose data still waited on this computer. It is in place, and the game has to start anew.</summary>
    public sealed record AccountReturnedEvent;
}
