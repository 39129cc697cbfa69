namespace Sdk.ThinkingAnalytics;

/// <summary>Tracked when the server has created an account.</summary>
public sealed class RegisterTAEvent() : AbstractTAEvent("register")
{
    public int accountId;
}

public sealed class LoginJsonErrorTAEvent() : AbstractTAEvent("LoginJsonErrorTAEvent")
{
    /// <summary>The parse error. It must never contain the response, which holds the session token.</summary>
    public string? loginJsonErrorStr;
}
