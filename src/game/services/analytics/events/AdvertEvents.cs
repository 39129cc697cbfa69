using Zanth.Common;

namespace Sdk.ThinkingAnalytics;

public abstract class BaseAdTAEvent(string eventKey) : AbstractTAEvent(eventKey)
{
    /// <summary>The advert's location and type.</summary>
    public int adScene,
        adType;
    public string channel = AppConfig_Zanth.Channel,
        extra = "";
}

/// <summary>Tracked when the player starts an advert.</summary>
public sealed class ClickShowAdTAEvent() : BaseAdTAEvent("ClickShowAd");

public sealed class AdRewardTAEvent() : BaseAdTAEvent("AdReward");

public sealed class AdClosedTAEvent() : BaseAdTAEvent("AdClosed")
{
    /// <summary>The time watched, in seconds.</summary>
    public int duration;
}

/// <summary>Tracked when the server refuses an advert.</summary>
public sealed class AdPlayRestrictedTAEvent() : AbstractTAEvent("AdPlayRestricted")
{
    /// <summary>The server's result code.</summary>
    public string? restrictionType;
}
