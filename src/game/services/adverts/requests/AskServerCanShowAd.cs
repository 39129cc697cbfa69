namespace Zanth.Game.Net;

/// <summary>
/// Asks the server whether an advert may be shown. Exactly one <see cref="AskServerCanShowAdEndEvent"/> follows, even offline.
/// </summary>
public sealed class AskServerCanShowAdEvent
{
    /// <summary>
    /// The lifetime deal count, the same without replays, and the number of games dealt since the program started. That is 0 during a game
    /// that was resumed.
    /// </summary>
    public int totaldeal,
        newdealcount,
        isfirstdeal;
    public int trucknum;

    /// <summary>The levels completed in the journey and in the block puzzle.</summary>
    public int level,
        blocklevel;

    /// <summary>The player's balances of wrenches, gems and advert coupons.</summary>
    public int hadwrench,
        hadgem,
        hadaditem;

    /// <summary>The advert's type, as the number of an <see cref="AdSdkDef_Zanth.ENUM_AD_TYPE_Zanth"/>.</summary>
    public int adtype;

    /// <summary>The advert's placement, as the number of an <see cref="AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth"/>.</summary>
    public int adstage;
}

public sealed record AskServerCanShowAdEndEvent(AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth adLocation, Common.ServerAdData serverAdData);
