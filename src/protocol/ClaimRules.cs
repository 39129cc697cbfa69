namespace Zanth;

/// <summary>How game and server keep count of the rewards that a server gives once.</summary>
public static class ClaimRules
{
    /// <summary>The server offers this many of a player's latest claims again to a copy of the progress that lacks them.</summary>
    public const int Offered = 200;

    /// <summary>A copy names this many of its latest claims. It must name more than are offered, or a reward would come twice.</summary>
    public const int Named = 2 * Offered;
}
