namespace Zanth.Game.Net;

/// <summary>Requests that the identity of the last sign-in is bound to the account.</summary>
public sealed record WebAccountBindEvent(AccountType AccountType, string Token = "")
{
    /// <summary>Keeps the token out of logs.</summary>
    public override string ToString() => $"{nameof(WebAccountBindEvent)} {AccountType}";
}

/// <summary>Requests a switch to the account that the identity of the last sign-in opens.</summary>
public sealed record WebSwitchAccountEvent(AccountType AccountType, bool IsBind = false, bool IsSynClientData = true);

/// <summary>An older form of <see cref="WebSdkSignInEvent"/>, which no controller answers.</summary>
public sealed record WebFacebookSdkLoginEvent;

public sealed record WebAccountDeleteEvent;

/// <summary>The server has deleted the account, and the local data is gone too.</summary>
public sealed record AccountDeleteEndEvent;

/// <summary>Requests the notice that the account no longer exists.</summary>
public sealed record AccountDeleteTipEvent;

/// <summary>Requests that the server takes over the profile of a bound identity.</summary>
public sealed record WebStepPlatformAccountInfoEvent(AccountType BindType, string Nick = "", string AvatarUrl = "");

public sealed record StepPlatformAccountInfoCompleteEvent(AccountType AccountType);

/// <summary>The game has switched to another account. Features drop what they hold in memory about the old one.</summary>
public sealed record AccountChangeResetLocalDataEvent;
