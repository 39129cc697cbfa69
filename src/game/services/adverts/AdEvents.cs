using static Sdk.Ad.AdSdkDef_Zanth;

namespace Sdk.Ad;

/// <summary>How a load or a show has ended, in the numbers that are reported.</summary>
public static class AdResult
{
    public const int Succeeded = 1,
        Failed = 2;
}

/// <summary>An advert is wanted, whether or not one is loaded.</summary>
public sealed record AdShouldShowEvent_Zanth(ENUM_AD_TYPE_Zanth ADTypeZanth, ENUM_AD_LOCATION_Zanth adLocation);

public sealed record AdShowEvent_Zanth(ENUM_AD_TYPE_Zanth ADTypeZanth);

public sealed record AdClickEvent_Zanth(ENUM_AD_TYPE_Zanth ADTypeZanth);

/// <param name="duration">The seconds for which the advert was shown.</param>
public sealed record AdClosedEvent_Zanth(ENUM_AD_TYPE_Zanth ADTypeZanth, int duration, ENUM_AD_LOCATION_Zanth adScene);

/// <summary>An advert begins to load, also when the load is a retry.</summary>
public sealed record AdStartLoadEvent_Zanth(ENUM_AD_TYPE_Zanth ADTypeZanth);

/// <param name="LoadResult">One of <see cref="AdResult"/>. Only the first failure of a series is announced.</param>
public sealed record AdLoadedEvent_Zanth(ENUM_AD_TYPE_Zanth ADTypeZanth, int LoadResult)
{
    public string CreativeIdentifier { get; init; } = "";
    public string AdSourceName { get; init; } = "";
    public string ErrorCode { get; init; } = "";
    public string ErrorMessage { get; init; } = "";
}

/// <param name="revenue_Zanth">What one impression has earned, in US dollars.</param>
public sealed record AdRevenueEvent_Zanth(
    ENUM_AD_TYPE_Zanth ADTypeZanth,
    double revenue_Zanth,
    string adSourceName,
    ENUM_AD_LOCATION_Zanth adLocation,
    string creativeId = ""
);

public sealed record AddFirstInterstitialRevenueEvent_Zanth(double revenue_Zanth);

/// <summary>Feeds an impression's revenue to the revenue milestones.</summary>
public sealed record TryReportTaiChiTroasReportEvent_Zanth(double Revenue, string PrecisionType);
