using AssetBundles.Runtime.CustomAssetBundle;
using AssetBundles.Runtime.ResLoad;
using Newtonsoft.Json.Linq;
using Zanth.Common;
using Zanth.Utils;

namespace Zanth;

/// <summary>
/// The game's configs by name. Each is built in, and a newer copy may have been downloaded: the newer one holds. Readers load
/// a config once and keep it.
/// </summary>
public sealed class ConfigFunc
{
    const string ConfigPath = "config/",
        ConfigSuffix = ".json";
    internal const string Index = "configVersion";

    static readonly PerRun<ConfigFunc> made = new(static () => new());
    public static ConfigFunc instance => made.Value;

    ConfigFunc() { }

    /// <summary>Null when there is neither copy.</summary>
    public T? LoadConfig<T>(string name)
        where T : ConfigWithVersion
    {
        var builtIn = GetLocalFile<T>(ConfigPath + name);
        return ReadDownloaded<T>(name) is { } downloaded && !IsNewer(builtIn?.version, downloaded.version) ? downloaded : builtIn;
    }

    /// <summary>A copy without a version cannot be told old, so that the downloaded one holds then.</summary>
    static bool IsNewer(string? builtIn, string? downloaded) =>
        !string.IsNullOrEmpty(builtIn) && !string.IsNullOrEmpty(downloaded) && BuildConfig.CheckIsNewVersion(downloaded, builtIn) == 2;

    /// <summary>The index of all configs. A newer game drops everything that an older one has downloaded.</summary>
    public VersionConfig LoadVersionConfig()
    {
        var builtIn = GetLocalFile<VersionConfig>(ConfigPath + Index);
        if (ReadDownloaded<VersionConfig>(Index) is not { } downloaded)
            return builtIn ?? new();
        if (builtIn == null || downloaded.timestamp >= builtIn.timestamp)
            return downloaded;
        FileUtils_Zanth.SafeDeleteDir_Zanth(InnerPath.Join(Engine.Folders.Persistent, ConfigPath));
        return builtIn;
    }

    /// <summary>A record of the built-in resources; null when it is missing or cannot be read.</summary>
    public T? GetLocalFile<T>(string path)
        where T : class =>
        ResourcesLoad.GetAsset<TextAsset>(path, "") is { } file && JsonUtils_Zanth.FormJson_Zanth<T>(file.Text, out var record)
            ? record
            : null;

    static T? ReadDownloaded<T>(string name)
        where T : class =>
        FileUtils_Zanth.SafeReadAllText_Zanth(DownloadedPath(name)) is { } text && JsonUtils_Zanth.FormJson_Zanth<T>(text, out var record)
            ? record
            : null;

    static string DownloadedPath(string name) => InnerPath.Join(Path.Combine(Engine.Folders.Persistent, ConfigPath), name + ConfigSuffix);

    // ---- what comes from the server ----

    /// <summary>Keeps a downloaded config. False, and the old copy stays, when the text is no config or cannot be written.</summary>
    public bool SaveConfig(string name, string json)
    {
        try
        {
            if (IsConfig(json))
                return FileUtils_Zanth.SafeWriteAllText_Zanth(DownloadedPath(name), json);
            Log.Error($"Config {name}: what the server sent is none, the present copy stays");
        }
        catch (InvalidDataException e)
        {
            Log.Error($"Config {name}: {e.Message}");
        }
        return false;
    }

    /// <summary>An error page and an error reply of the server are not.</summary>
    static bool IsConfig(string text) =>
        JsonUtils_Zanth.FormJson_Zanth<JObject>(text, out var json)
        && json != null
        && (json.ContainsKey("version") || json["data"] is JContainer);

    /// <summary>Names and new versions of what has to be fetched, by group.</summary>
    public Dictionary<string, Dictionary<string, string>> GetNeedUpdateList(VersionConfig old, VersionConfig now) =>
        new()
        {
            [ConfigRes_Zanth.Klondike_Zanth] = GetNeedUpdateList(old.klondikeLevels, now.klondikeLevels),
            [ConfigRes_Zanth.Common_Zanth] = GetNeedUpdateList(old.common, now.common),
        };

    public Dictionary<string, string> GetNeedUpdateList(IReadOnlyDictionary<string, string>? old, IReadOnlyDictionary<string, string>? now)
    {
        var needed = new Dictionary<string, string>();
        foreach (var (name, version) in now ?? needed)
            if (old == null || !old.TryGetValue(name, out var present) || BuildConfig.CheckIsNewVersion(present, version) == 2)
                needed[name] = version;
        return needed;
    }

    /// <summary>What each bundle needs, and how that list is used.</summary>
    public (Dictionary<string, List<string>> Dependencies, int UseType) GetServerAssetDependenceConfig() =>
        LoadConfig<AssetManifestConfig>(LevelRes_Zanth.AssetManifestConfig) is { } config
            ? (config.data.ToDictionary(static b => b.Key, static b => b.Value.dependencies), config.manifestUseType)
            : ([], (int)ManifestUse.Replace);
}
