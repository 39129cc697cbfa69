namespace Zanth;

/// <summary>Loads the garage's config tables. The server can replace prices, dice stakes and gem rewards while the game runs.</summary>
public sealed partial class GarageFunc : MonoSingleton<GarageFunc>
{
    Dictionary<int, GaragePointData> points = [];
    Dictionary<int, GarageDecorationData> decorations = [];
    Dictionary<int, GarageDecorationUpdateData> prices = [];
    Dictionary<int, GarageLevelRewardData> levels = [];
    SortedDictionary<int, SkinActivityReward> gears = [];

    public IReadOnlyDictionary<int, DiceData> DiceData { get; private set; } = new Dictionary<int, DiceData>();
    public IReadOnlyDictionary<int, DiceData> BetDiceData =>
        DiceData.Values.GroupBy(static row => row.bet).ToDictionary(static bet => bet.Key, static bet => bet.Last());

    public override void OnSingletonInit() => RefreshConfigData();

    public void RefreshConfigData()
    {
        points = Load<GaragePointData>(nameof(GarageConfig));
        decorations = Load<GarageDecorationData>(nameof(GarageDecorationConfig));
        gears = new(Load<SkinActivityReward>(nameof(GarageSkinActivityConfig)));
        prices = Load<GarageDecorationUpdateData>(LevelRes_Zanth.GarageDecorationUpdateConfig);
        DiceData = PlayableTiers(Load<DiceData>(LevelRes_Zanth.DiceConfig));
        levels = Load<GarageLevelRewardData>(LevelRes_Zanth.GarageLevelRewardConfig);
        ListDecorations();
        LoadCameraTables();
    }

    static Dictionary<int, TRow> Load<TRow>(string name) => ConfigFunc.instance.LoadConfig<GarageTable<TRow>>(name)?.data ?? [];

    /// <summary>
    /// Assigns the decorations to their points. The two tables are downloaded separately, so they may disagree for a start or two.
    /// </summary>
    void ListDecorations()
    {
        foreach (var (id, decoration) in decorations)
        foreach (int pointId in decoration.point)
            if (GetPointData(pointId) is { } point)
                point.Decoration[id % GarageDef.IdsOfPoint] = id;
            else
                Log.Error($"{nameof(GarageDecorationConfig)}: decoration {id} stands at point {pointId}, which there is not");
        foreach (var (pointId, point) in points.ToArray())
            if (!point.Decoration.ContainsKey(0) && points.Remove(pointId))
                Log.Error($"{nameof(GarageConfig)}: point {pointId} has no free decoration and is left out");
    }

    static Dictionary<int, DiceData> PlayableTiers(Dictionary<int, DiceData> tiers)
    {
        foreach (var (id, tier) in tiers.ToArray())
            if (!tier.IsPlayable && tiers.Remove(id))
                Log.Error($"{nameof(DiceConfig)}: tier {id} is left out, because its stake, amounts or weights allow no throw");
        return tiers;
    }

    public GaragePointData? GetPointData(int pointId) => points.GetValueOrDefault(pointId);

    public IReadOnlyDictionary<int, GaragePointData> GetAllPointData() => points;

    public GarageDecorationData GetDecorationData(int decorationId) => decorations[decorationId];

    public IReadOnlyDictionary<int, GarageDecorationData> GetAllDecorationData() => decorations;

    public GarageDecorationUpdateData? GetDecorationUpdateData(int decorationId) => prices.GetValueOrDefault(decorationId);

    public IReadOnlyDictionary<int, GarageDecorationUpdateData> GetAllDecorationUpdateData() => prices;

    public int GetRewardAdRewardGemCount() => GlobalFunc.instance.GetRewardVideoSapphireNumMax();

    public GarageLevelRewardData GetGarageLevelRewardData(int level) =>
        levels.Values.Where(row => row.levelInterval <= level).MaxBy(static row => row.levelInterval)
        ?? levels.GetValueOrDefault(1)
        ?? new();

    // ---- updates from the server ----

    public void UpdateDiceConfig(string text) => DiceData = Read<DiceData>(text) is { } tiers ? PlayableTiers(tiers) : DiceData;

    public void UpdateGarageLevelRewardConfig(string text) => levels = Read<GarageLevelRewardData>(text) ?? levels;

    public void UpdateGarageDecorationUpdateConfig(string text) => prices = Read<GarageDecorationUpdateData>(text) ?? prices;

    /// <summary>Parses a config table. Returns null for invalid JSON or a table without rows.</summary>
    static Dictionary<int, TRow>? Read<TRow>(string text) =>
        JsonUtils_Zanth.FormJson_Zanth<GarageTable<TRow>?>(text, out var table) && table is { data.Count: > 0 } ? table.data : null;
}
