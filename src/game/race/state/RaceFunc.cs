using Newtonsoft.Json;

namespace Race;

/// <summary>Converts race times, and reads the race settings and bots of the trucks.</summary>
public sealed class RaceFunc : MonoSingleton<RaceFunc>
{
    public const float TIME_RATIO = 1000;
    public const int TIME_RATIO_INT = 1000;
    const string BotFileName = "raceBot";

    readonly RaceAllBotConfig mRaceAllBotConfig = new();

    /// <summary>The bot editor writes below this folder. It is null where the game does not run from its sources.</summary>
    [Runtime]
    public string? SourceContentFolder { get; set; } = FindSourceContent();

    /// <summary>Gives milliseconds. Halves go to the even neighbour.</summary>
    public static int FloatToInt(float seconds) => (int)MathF.Round(seconds * TIME_RATIO, MidpointRounding.ToEven);

    public static float IntToFloat(int ms) => ms / TIME_RATIO;

    /// <summary>Writes 12888 as "12.888".</summary>
    public static string GetString(int ms) => $"{ms / TIME_RATIO_INT}.{ms % TIME_RATIO_INT:D3}";

    public static string GetString(float seconds) => GetString(FloatToInt(seconds));

    public static string CarSettingPath(int truckId) => $"race_config/race_config_truck_{truckId}/car_setting_truck_{truckId}.asset";

    public static string BotSettingPath(int truckId) => $"race_config/race_config_truck_{truckId}/bot_setting_truck_{truckId}.asset";

    /// <summary>Whether this version has the truck's race settings. The server may name any truck.</summary>
    public static bool CanRace(int truckId)
    {
        string path = CarSettingPath(truckId);
        return ResLoad_Zanth.InstanceZanth.IsAssetBundleHaveTargetAsset(path, AssetBundleRes.Of(path));
    }

    /// <exception cref="FileNotFoundException">The bundle lacks the asset.</exception>
    public static T LoadSetting<T>(string path) =>
        JsonUtils_Zanth.FormJson_Zanth<T>(
            ResLoad_Zanth.InstanceZanth.GetAssetCache_Zanth_Zanth<TextAsset>(path)?.Text
                ?? throw new FileNotFoundException($"The race setting {path} is missing.")
        );

    /// <returns>The profile nearest to the index, or null when the truck has none.</returns>
    public RaceBotShiftUpSetting? GetBotSetting(int truckId, int botIndex)
    {
        var profiles = LoadSetting<RaceBotSetting>(BotSettingPath(truckId)).shiftUpSettings;
        return profiles.Length == 0 ? null : profiles[Math.Clamp(botIndex, 0, profiles.Length - 1)];
    }

    /// <returns>The truck's bots, or null when it has no bot file.</returns>
    public RaceBotConfig? GetRaceBotConfig(int truckId)
    {
        if (mRaceAllBotConfig.data.TryGetValue(truckId, out var known))
            return known;
        string path = TruckFunc.GetTruckConfigPath(truckId, BotFileName);
        if (!ResLoad_Zanth.InstanceZanth.IsAssetBundleHaveTargetAsset(path, AssetBundleRes.Of(path)))
            return null;
        return mRaceAllBotConfig.data[truckId] = LoadSetting<RaceBotConfig>(path);
    }

    public RaceUserData? GetRaceBotData(int truckId, int index) => GetRaceBotConfig(truckId)?.data.ElementAtOrDefault(index);

    /// <summary>Writes the truck's bot file into the sources. The next content build puts it into the truck's bundle.</summary>
    public void SaveRaceBotData(int truckId, RaceBotConfig config)
    {
        mRaceAllBotConfig.data[truckId] = config;
        if (SourceContentFolder == null)
        {
            Log.Error($"The bots of truck {truckId} are not saved: the game does not run from its sources.");
            return;
        }
        string file = Path.Combine(SourceContentFolder, TruckFunc.GetTruckConfigPath(truckId, BotFileName));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, JsonUtils_Zanth.ToJson_Zanth(config, Formatting.Indented).ReplaceLineEndings("\n") + "\n");
    }

    static string? FindSourceContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Pelvane.slnx")))
                return Path.Combine(folder.FullName, "content");
        return null;
    }
}
