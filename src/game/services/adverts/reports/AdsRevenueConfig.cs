namespace Zanth.Common;

/// <summary>The types of adverts under the names that revenue reports use.</summary>
public enum AdsName
{
    Reward,
    Interstitial,
    Banner,
    Native,
    AppOpen,
}

/// <summary>The revenue of one impression, as the server is told it.</summary>
/// <param name="RevenueCode">The currency.</param>
public sealed record AdsRevenueConfig(string Network, string Revenue, string RevenueCode, string Precision, string AdUnitId, string AdType);
