namespace Pelvane.Server;

/// <summary>How often a server lets games show adverts.</summary>
public sealed record AdvertRules
{
    /// <summary>Turns interstitials and the banner off. The adverts that players choose for a reward stay.</summary>
    public bool IsRewardedOnly { get; init; }

    /// <summary>The first level with interstitials and the banner.</summary>
    public int FirstLevel { get; init; } = 15;

    /// <summary>The least time between a full-screen advert of either kind and the next interstitial.</summary>
    public int QuietSeconds { get; init; } = 300;

    /// <summary>
    /// The daily limit of each location, except for the gems, and for the missing wrenches, whose limit the games know from their global
    /// parameters.
    /// </summary>
    public int RewardedPerDay { get; init; } = 20;

    /// <summary>How often a day an advert pays gems. More would make those of a win worthless.</summary>
    public int GemsPerDay { get; init; } = 3;

    /// <summary>The levels that a player completes without interstitials and the banner.</summary>
    internal int FreeLevels => IsRewardedOnly ? int.MaxValue : FirstLevel - 1;

    /// <summary>
    /// The shipped rules, without interruptions unless the setting asks for them. It is in the environment so that it also reaches the server
    /// inside the game.
    /// </summary>
    public static AdvertRules FromEnvironment() =>
        new() { IsRewardedOnly = Environment.GetEnvironmentVariable("PELVANE_ADVERTS") != "all" };
}
