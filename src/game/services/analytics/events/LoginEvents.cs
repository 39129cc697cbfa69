namespace Sdk.ThinkingAnalytics;

/// <summary>The server has made an account.</summary>
public sealed class RegisterTAEvent() : AbstractTAEvent("register")
{
    public int accountId;
}

public sealed class LoginJsonErrorTAEvent() : AbstractTAEvent("LoginJsonErrorTAEvent")
{
    /// <summary>What was wrong with it; never the reply, which holds the session.</summary>
    public string? loginJsonErrorStr;
}
