namespace Sdk.ThinkingAnalytics;

/// <summary>A cloud copy has replaced the local progress.</summary>
public sealed class ProgressRecoveryTAEvent() : AbstractTAEvent("Progressrecovery");

/// <summary>A sign-in has begun.</summary>
public sealed class Activatelogin() : AbstractTAEvent("activatelogin")
{
    public string loginaccounttype = "";
}

/// <summary>The identity service has answered.</summary>
public sealed class SDKLoginAuthorizationResult() : AbstractTAEvent("authorizationresult")
{
    public const int Success = 1,
        Failure = 2;

    public string loginaccounttype = "",
        uniqueaccountid = "-1";
    public int authorizationresultid = Failure;

    /// <summary>1 when the player has cancelled.</summary>
    public int cancelresult;
    public string reasonerror = "";
}

/// <summary>A bind request has been sent.</summary>
public sealed class AccountBind() : AbstractTAEvent("initiateplatformbinding")
{
    public string loginaccounttype = "",
        uniqueaccountid = "";
}

/// <summary>A login with an identity has been sent.</summary>
public sealed class SDKLogin() : AbstractTAEvent("initiateplatformlogin")
{
    public string loginaccounttype = "",
        uniqueaccountid = "";
    public int bindingresults;
}

public sealed class BindingSuccessful() : AbstractTAEvent("bindingsuccessful")
{
    public string loginaccounttype = "";
}

/// <summary>The player has confirmed the deletion of the account.</summary>
public sealed class CancelAccountTAEvent() : AbstractTAEvent("cancelaccount");

public sealed class AvatarPageOpenTAEvent() : AbstractTAEvent("avatarpageopen");

public sealed class ModifyAvatarTAEvent() : AbstractTAEvent("modifyavatar")
{
    public int modifyavatarid;
}

public sealed class ChangeNicknameTAEvent() : AbstractTAEvent("changenickname");
