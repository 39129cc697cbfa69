using Zanth.Common;

namespace Sdk.ThinkingAnalytics;

public abstract class BaseAdTAEvent(string eventKey) : AbstractTAEvent(eventKey)
{
    /// <summary>The place in the game, and the kind.</summary>
    public int adScene,
        adType;
    public string channel = AppConfig_Zanth.Channel,
        extra = "";
}

/// <summary>The player wants to see one.</summary>
public sealed class ClickShowAdTAEvent() : BaseAdTAEvent("ClickShowAd");

public sealed class AdRewardTAEvent() : BaseAdTAEvent("AdReward");

public sealed class AdClosedTAEvent() : BaseAdTAEvent("AdClosed")
{
    /// <summary>In seconds.</summary>
    public int duration;
}

/// <summary>The server allows none.</summary>
public sealed class AdPlayRestrictedTAEvent() : AbstractTAEvent("AdPlayRestricted")
{
    /// <summary>Its result code.</summary>
    public string? restrictionType;
}
