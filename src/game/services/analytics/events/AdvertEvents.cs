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

/// <summary>Tracked when a rewarded advert is wanted, whether or not one is loaded.</summary>
public sealed class AdNeedShowTAEvent() : BaseAdTAEvent("AdNeedShow")
{
    public int netState;
    public bool isAdLoad;
}

/// <summary>Tracked when a load has ended.</summary>
public sealed class AdGetTAEvent() : BaseAdTAEvent("AdGet")
{
    /// <summary>One of <see cref="Ad.AdResult"/>.</summary>
    public int result;
    public string errorInfo = "";
}

public sealed class ReadyShowAdTAEvent() : BaseAdTAEvent("ReadyShowAd");

public sealed class AdOpenTAEvent() : BaseAdTAEvent("AdOpen")
{
    /// <summary>One of <see cref="Ad.AdResult"/>.</summary>
    public int result;
    public string errorInfo = "";
}

public sealed class AdClickTAEvent() : BaseAdTAEvent("AdClick");

public sealed class AdRevenueTAEvent() : BaseAdTAEvent("AdRevenue")
{
    public double revenue;
}

public sealed class AdReviewCreativeIdGeneratedTAEvent() : BaseAdTAEvent("AdReviewCreativeIdGenerated")
{
    public string adReviewCreativeId = "";
}

/// <summary>Tracked when an interstitial is due while the game is offline and has none loaded.</summary>
public sealed class UserCanShowAdButNoNetTAEvent() : AbstractTAEvent("UserCanShowAdButNoNetTAEvent")
{
    public int userCanShowAdButNoNetCount;
}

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
