namespace Zanth;

/// <summary>The ids of the tutorial's steps, in the order in which a player meets them. They are stored and sent to the server.</summary>
public static class GuideConst
{
    // ---- the hall ----

    /// <summary>The button that opens the refit list.</summary>
    public const string GUIDE_1001 = "1001";

    /// <summary>The first refit.</summary>
    public const string GUIDE_1002 = "1002";

    /// <summary>The play button.</summary>
    public const string GUIDE_1003 = "1003";

    /// <summary>The refit that the first win pays for, and the next one.</summary>
    public const string GUIDE_1004 = "1004",
        GUIDE_1004_2 = "1004_2";

    /// <summary>The options of a refit.</summary>
    public const string GUIDE_1005 = "1005";

    /// <summary>The tab of the vehicle list.</summary>
    public const string GUIDE_1006 = "1006";

    // ---- the garage: its tab, a place to decorate, a decoration, and the button that keeps it ----

    public const string GUIDE_1007 = "1007",
        GUIDE_1007_2 = "1007_2",
        GUIDE_1007_3 = "1007_3",
        GUIDE_1007_4 = "1007_4";

    // ---- the race ----

    /// <summary>The race button.</summary>
    public const string GUIDE_1008_2 = "1008_2";

    /// <summary>The throttle at the start line.</summary>
    public const string GUIDE_1008_3_0 = "1008_3_0";

    /// <summary>The shifts out of the first gear, the second and every later one.</summary>
    public const string GUIDE_1008_3 = "1008_3",
        GUIDE_1008_3_2 = "1008_3_2",
        GUIDE_1008_4 = "1008_4";

    /// <summary>What a race brings, told after the first one.</summary>
    public const string GUIDE_1008_5 = "1008_5";

    /// <summary>The leaderboard.</summary>
    public const string GUIDE_1008_6 = "1008_6";

    public static readonly IReadOnlyList<string> All =
    [
        GUIDE_1001,
        GUIDE_1002,
        GUIDE_1003,
        GUIDE_1004,
        GUIDE_1004_2,
        GUIDE_1005,
        GUIDE_1006,
        GUIDE_1007,
        GUIDE_1007_2,
        GUIDE_1007_3,
        GUIDE_1007_4,
        GUIDE_1008_2,
        GUIDE_1008_3_0,
        GUIDE_1008_3,
        GUIDE_1008_3_2,
        GUIDE_1008_4,
        GUIDE_1008_5,
        GUIDE_1008_6,
    ];
}
