namespace Zanth;

// This part reads the JSON files of a vehicle's bundle. Each file is parsed once and cached, so callers must not modify its rows.
public sealed partial class TruckFunc
{
    readonly Dictionary<(int TruckId, string Path), object> fileCache = [];

    public static string GetTruckConfigPath(int truckId, string name) => GetTruckFilePath(truckId, $"config/{name}.json");

    public Dictionary<int, TruckStepConfigData> GetTruckAllStepConfigData(int truckId) =>
        Config<Dictionary<int, TruckStepConfigData>>(truckId, "step");

    public Dictionary<int, TruckStepInfoData> GetTruckAllStepInfoData(int truckId) => Config<TruckStepInfoConfig>(truckId, "stepInfo").data;

    public Dictionary<string, TruckPartConfigData> GetTruckAllPartData(int truckId) =>
        Config<Dictionary<string, TruckPartConfigData>>(truckId, "part");

    public Dictionary<string, TruckThemeConfigData> GetTruckAllThemeData(int truckId) =>
        Config<Dictionary<string, TruckThemeConfigData>>(truckId, "theme");

    public Dictionary<string, TruckColorConfigData> GetTruckAllColorData(int truckId) =>
        Config<Dictionary<string, TruckColorConfigData>>(truckId, "color");

    public Dictionary<string, TruckMetallicConfigData> GetTruckAllMetallicData(int truckId) =>
        Config<Dictionary<string, TruckMetallicConfigData>>(truckId, "metallic");

    /// <summary>Looks a text up in the vehicle's bundle first, because a downloaded vehicle may bring texts that the game lacks.</summary>
    public (string Text, bool IsOwn) GetTruckRelatedText(int truckId, string tid) =>
        Read<Dictionary<string, Dictionary<string, string>>>(truckId, GetTruckFilePath(truckId, "story.json"))
            .GetValueOrDefault($"{Localization_Zanth.GetCurrentLangageType_Zanth()}")
            ?.GetValueOrDefault(tid)
            is { } own
            ? (own, true)
            : (Localization_Zanth.GetString_Zanth(tid), false);

    /// <summary>Drops the cached files of a vehicle whose bundle has been replaced.</summary>
    public void ClearTruckFileCache(int truckId)
    {
        foreach (var file in fileCache.Keys.Where(file => file.TruckId == truckId).ToList())
            fileCache.Remove(file);
    }

    /// <summary>Returns a file from a vehicle's "config" folder, or an empty object while the file is missing.</summary>
    public T Config<T>(int truckId, string name)
        where T : class, new() => Read<T>(truckId, GetTruckConfigPath(truckId, name));

    T Read<T>(int truckId, string path)
        where T : class, new()
    {
        if (fileCache.TryGetValue((truckId, path), out object? known))
            return (T)known;
        // A missing file is not cached, because the bundle may still be downloaded.
        if (!HasAsset(truckId, path))
            return new();
        var read = JsonUtils_Zanth.FormJson_Zanth<T>(ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<TextAsset>(path)!.Text);
        fileCache[(truckId, path)] = read;
        return read;
    }
}
