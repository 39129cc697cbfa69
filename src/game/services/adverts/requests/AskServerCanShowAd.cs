using Sdk.Ad;

namespace Zanth.Game.Net;

/// <summary>Asks the server whether an advert may be shown. It gets exactly one <see cref="AskServerCanShowAdEndEvent"/>, also without a network.</summary>
public sealed class AskServerCanShowAdEvent
{
    /// <summary>Deals ever made, those that were no replays, and whether this is the first since the program started.</summary>
    public int totaldeal,
        newdealcount,
        isfirstdeal;
    public int trucknum;

    /// <summary>Levels done in the journey and in the block puzzle.</summary>
    public int level,
        blocklevel;

    /// <summary>What the player owns.</summary>
    public int hadwrench,
        hadgem,
        hadaditem;

    /// <summary>An <see cref="AdSdkDef_Zanth.ENUM_AD_TYPE_Zanth"/>.</summary>
    public int adtype;

    /// <summary>An <see cref="AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth"/>.</summary>
    public int adstage;
}

public sealed record AskServerCanShowAdEndEvent(AdSdkDef_Zanth.ENUM_AD_LOCATION_Zanth adLocation, Common.ServerAdData serverAdData);
