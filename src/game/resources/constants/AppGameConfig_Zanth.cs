namespace Zanth.Common;

/// <summary>
/// What the game knows of each prop. The numbers for experience, stars and chests belong to a scheme of rewards that the game does not have.
/// </summary>
public static class AppGameConfig_Zanth
{
    static readonly int[] LevelExp_Zanth = [10, 30, 50, 60],
        ResultVideoMul_Zanth = [5, 6, 7],
        ResultVideoWeight_Zanth = [6, 5, 3],
        StarVideoMul_Zanth = [4, 5, 6],
        StarVideoWeight_Zanth = [6, 5, 4],
        FacePrice_Zanth = [10, 20, 30, 40, 50, 100, 150, 200, 300],
        StarBoxNeedStar_Zanth = [2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7, 7, 8, 8],
        TaskChestCoin_Zanth = [100, 150, 200, 300];

    public static IReadOnlyList<PropDetail> PropResDic_Zanth { get; } =
    [.. from id in Enum.GetValues<GamePropId>() where id > 0 select new PropDetail(id, $"common/UI/texture/prop/{(int)id}.png")];

    static readonly PropDetail unknown = new(GamePropId.Unknown, null);

    public static PropDetail GetPropDetail_Zanth(GamePropId id) => PropResDic_Zanth.FirstOrDefault(p => p.Id == id) ?? unknown;

    /// <param name="level">Counted from 1. Levels beyond the table need as much as its last.</param>
    [Unused]
    public static int GetNowLevelExp_Zanth(int level) => LevelExp_Zanth[Math.Min(level, LevelExp_Zanth.Length) - 1];

    [Unused]
    public static int GetResultVideoMul_Zanth() => ResultVideoMul_Zanth[ResultVideoWeight_Zanth.GetRandomByWeight()];

    /// <param name="time">How often the star box has been opened, with this time. The first time always pays ten times as much.</param>
    [Unused]
    public static int GetStaBoxVideoMul_Zanth(int time) => time == 1 ? 10 : StarVideoMul_Zanth[StarVideoWeight_Zanth.GetRandomByWeight()];

    /// <summary>The stars that the box needs at this opening, counted from 1.</summary>
    [Unused]
    public static int GetMaxStar_Zanth(int time) => time < StarBoxNeedStar_Zanth.Length ? StarBoxNeedStar_Zanth[time - 1] : 9;

    /// <param name="time">The number of card faces bought before.</param>
    [Unused]
    public static int GetCardFacePrice_Zanth(int time) => FacePrice_Zanth[Math.Min(time, FacePrice_Zanth.Length - 1)];

    [Unused]
    public static int GetNowTaskChestCoin_Zanth(int n) => TaskChestCoin_Zanth[n];
}
