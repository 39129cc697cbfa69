using Zanth.Common;

namespace Pelvane.Server;

/// <summary>The wrenches that the ranks from <paramref name="MinRank"/> to <paramref name="MaxRank"/> get at the season's end.</summary>
internal sealed record RewardBand(int MinRank, int MaxRank, int Wrenches);

/// <summary>The prices and prizes of racing.</summary>
internal static class RaceRules
{
    public const int FreeTriesPerDay = 3,
        MaxTriesPerDay = 100,
        BaseWrenchesPerTry = 5,
        CupsForWin = 20,
        CupsForLoss = 5;

    /// <summary>A match may be started this often. A crash must not cost a race, but leaving a race that is being lost must not save it.</summary>
    public const int StartsPerMatch = 2;

    /// <summary>The steps are small, so that each further race is worth its price: "bench economy" compares them.</summary>
    public static readonly RewardBand[] Rewards =
    [
        new(1, 1, 300),
        new(2, 3, 220),
        new(4, 5, 160),
        new(6, 8, 130),
        new(9, 12, 100),
        new(13, 20, 60),
        new(21, 40, 20),
    ];

    /// <summary>Returns a rank's reward in the form of a response, or null when the rank gets none.</summary>
    public static object[]? AwardsOf(int rank) =>
        Array.Find(Rewards, band => band.MinRank <= rank && rank <= band.MaxRank) is { } found
            ? [new { id = (int)GamePropId.WrenchToken, num = found.Wrenches }]
            : null;
}
