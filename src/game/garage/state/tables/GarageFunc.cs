/*
 * Holds the garage's points, decorations, prices, level rewards, gears and dice, and answers
 * lookups by id. RefreshConfigData fills all of them when the singleton starts, then links the
 * decorations to the points and loads the camera poses. Later, each Update method exchanges one
 * whole table for the one the server sent, so a dictionary that a caller has kept from before no
 * longer follows the current table.
 */
namespace Zanth;

/// <summary>Loads the garage's config tables. The server can replace prices, dice stakes and gem rewards while the game runs.</summary>
public sealed partial class GarageFunc : MonoSingleton<GarageFunc>
{
    Dictionary<int, GaragePointData> points = [];
    Dictionary<int, GarageDecorationData> decorations = [];
    Dictionary<int, GarageDecorationUpdateData> prices = [];
    Dictionary<int, GarageLevelRewardData> levels = [];
    /// <summary>
    /// Sorted, because the search for the current gear takes the first match and falls back on the
    /// last key.
    /// </summary>
    SortedDictionary<int, SkinActivityReward> gears = [];

    public IReadOnlyDictionary<int, DiceData> DiceData { get; private set; } = new Dictionary<int, DiceData>();
    /// <summary>
    /// Built anew at each read. Grouping comes first because ToDictionary throws on a repeated key;
    /// of several rows with the same bet, the last one wins.
    /// </summary>
    public IReadOnlyDictionary<int, DiceData> BetDiceData =>
        DiceData.Values.GroupBy(static row => row.bet).ToDictionary(static bet => bet.Key, static bet => bet.Last());

    public override void OnSingletonInit() => RefreshConfigData();

    public void RefreshConfigData()
    {
        var store = ConfigFunc.instance;
        points = store.LoadConfig<GarageConfig>(nameof(GarageConfig))?.data ?? [];
        decorations = store.LoadConfig<GarageDecorationConfig>(nameof(GarageDecorationConfig))?.data ?? [];
        gears = new(store.LoadConfig<GarageSkinActivityConfig>(nameof(GarageSkinActivityConfig))?.data ?? []);
        prices = store.LoadConfig<GarageDecorationUpdateConfig>(nameof(GarageDecorationUpdateConfig))?.data ?? [];
        DiceData = store.LoadConfig<DiceConfig>(nameof(DiceConfig))?.data ?? [];
        levels = store.LoadConfig<GarageLevelRewardConfig>(nameof(GarageLevelRewardConfig))?.data ?? [];
        // Needs both the points and the decorations, so it must follow their loading.
        ListDecorations();
        LoadCameraTables();
    }

    /// <summary>
    /// Assigns the decorations to their points. The two tables are downloaded separately, so they may disagree for a start or two.
    /// </summary>
    void ListDecorations()
    {
        // Decoration 203 gets number 203 % 100 = 3 at each point it covers, also at points other
        // than 2.
        foreach (var (id, decoration) in decorations)
        foreach (int pointId in decoration.point)
            if (GetPointData(pointId) is { } point)
                point.Decoration[id % GarageDef.IdsOfPoint] = id;
            else
                Log.Error($"{nameof(GarageDecorationConfig)}: decoration {id} stands at point {pointId}, which there is not");
        // A point without number 0 must go, because its Free property would throw. The loop runs
        // over a copy since it removes entries.
        foreach (var (pointId, point) in points.ToArray())
            if (!point.Decoration.ContainsKey(0) && points.Remove(pointId))
                Log.Error($"{nameof(GarageConfig)}: point {pointId} has no free decoration and is left out");
    }

    public GaragePointData? GetPointData(int pointId) => points.GetValueOrDefault(pointId);

    public IReadOnlyDictionary<int, GaragePointData> GetAllPointData() => points;

    /// <summary>
    /// Throws for an unknown id, whereas GetPointData returns null.
    /// </summary>
    public GarageDecorationData GetDecorationData(int decorationId) => decorations[decorationId];

    public IReadOnlyDictionary<int, GarageDecorationData> GetAllDecorationData() => decorations;

    public GarageDecorationUpdateData? GetDecorationUpdateData(int decorationId) => prices.GetValueOrDefault(decorationId);

    public IReadOnlyDictionary<int, GarageDecorationUpdateData> GetAllDecorationUpdateData() => prices;

    public int GetRewardAdRewardGemCount() => GlobalFunc.instance.GetRewardVideoSapphireNumMax();

    /// <summary>
    /// With rows starting at levels 1, 10 and 20, level 15 gets the row for 10. Below every start,
    /// the row with id 1 serves, or else an empty row whose range is 0 to 0.
    /// </summary>
    public GarageLevelRewardData GetGarageLevelRewardData(int level) =>
        levels.Values.Where(row => row.levelInterval <= level).MaxBy(static row => row.levelInterval)
        ?? levels.GetValueOrDefault(1)
        ?? new();

    // ---- updates from the server ----

    public void UpdateDiceConfig(string text) => DiceData = ConfigFunc.ReadSent<DiceConfig>(text)?.data ?? DiceData;

    public void UpdateGarageLevelRewardConfig(string text) => levels = ConfigFunc.ReadSent<GarageLevelRewardConfig>(text)?.data ?? levels;

    /// <summary>
    /// Rows are not merged: a decoration missing from the sent table has no price afterwards. If no
    /// table can be read, the old one stays.
    /// </summary>
    public void UpdateGarageDecorationUpdateConfig(string text) =>
        prices = ConfigFunc.ReadSent<GarageDecorationUpdateConfig>(text)?.data ?? prices;
}
