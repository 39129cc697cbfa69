using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Zanth;

/// <summary>
/// The config store. A config has a built-in copy and may have a downloaded one; the newer version wins. Nothing is cached here: a reader
/// loads its config once and keeps it.
/// </summary>
public sealed class ConfigFunc : OncePerRun<ConfigFunc>
{
    const string ConfigPath = "config/",
        ConfigSuffix = ".json";
    internal const string Index = "configVersion";

    /// <summary>The class that each config was loaded as, for those that no <see cref="ConfigRecordAttribute"/> names.</summary>
    readonly Dictionary<string, Type> loadedAs = [];

    ConfigFunc() { }

    /// <summary>Loads the newer copy of a config. Returns null when there is neither copy.</summary>
    public T? LoadConfig<T>(string name)
        where T : ConfigWithVersion, ICheckedConfig
    {
        loadedAs[name] = typeof(T);
        var builtIn = LoadShipped<T>(name);
        return ReadDownloaded<T>(name) is { } downloaded && !IsNewer(builtIn?.version, downloaded.version) ? downloaded : builtIn;
    }

    /// <summary>Loads the built-in copy of a config. Returns null when there is none.</summary>
    public T? LoadShipped<T>(string name)
        where T : ConfigWithVersion => GetLocalFile<T>(ConfigPath + name);

    /// <summary>Whether a version is newer than another. It is not when either is missing.</summary>
    static bool IsNewer(string? version, string? other) =>
        !string.IsNullOrEmpty(version) && !string.IsNullOrEmpty(other) && BuildConfig.CheckIsNewVersion(other, version) == 2;

    /// <summary>Loads the version index of all configs. When the built-in index is newer, all downloaded configs are deleted.</summary>
    public VersionConfig LoadVersionConfig()
    {
        var builtIn = GetLocalFile<VersionConfig>(ConfigPath + Index);
        if (ReadDownloaded<VersionConfig>(Index) is not { } downloaded)
            return builtIn ?? new();
        if (builtIn == null || downloaded.timestamp >= builtIn.timestamp)
            return downloaded;
        FileUtils_Zanth.SafeDeleteDir_Zanth(FileFunc.instance.GetPersistentPath(ConfigPath));
        return builtIn;
    }

    /// <summary>Deserializes a built-in JSON resource. Returns null when it is missing or cannot be parsed.</summary>
    public T? GetLocalFile<T>(string path)
        where T : class =>
        ResourcesLoad.GetAsset<TextAsset>(path, "") is { } file && JsonUtils_Zanth.FormJson_Zanth<T>(file.Text, out var record)
            ? record
            : null;

    /// <summary>
    /// Returns null when there is no downloaded copy. One that is damaged or from a game with looser rules is deleted, and so downloaded again.
    /// </summary>
    static T? ReadDownloaded<T>(string name)
        where T : class
    {
        if (FileUtils_Zanth.SafeReadAllText_Zanth(DownloadedPath(name)) is not { } text)
            return null;
        var config = TryRead<T>(name, text);
        if (config == null)
            FileUtils_Zanth.SafeDeleteFile_Zanth(DownloadedPath(name));
        return config;
    }

    /// <summary>Throws for a text that does not fit the config's record or breaks its rules.</summary>
    public static T? Read<T>(string text)
        where T : ICheckedConfig => (T?)Read(text, typeof(T));

    static object? Read(string text, Type record)
    {
        object? config = StrictJson.Read(text, record);
        if (config is ICheckedConfig rules && rules.FindFaults().Concat(rules.FindGaps()).FirstOrDefault() is { } fault)
            throw new InvalidDataException(fault.ToString());
        return config;
    }

    /// <summary>Reads a config that the server has just sent. Returns null when it breaks the rules of its record.</summary>
    public static T? ReadSent<T>(string text)
        where T : ConfigWithVersion, ICheckedConfig => TryRead<T>(typeof(T).Name, text);

    static T? TryRead<T>(string name, string text)
        where T : class
    {
        try
        {
            return (T?)Read(text, typeof(T));
        }
        catch (Exception e) when (e is InvalidDataException or JsonException)
        {
            Log.Warning($"The downloaded config {name} is not used: {e.Message}");
            return null;
        }
    }

    static string DownloadedPath(string name) => SafePath.Join(FileFunc.instance.GetPersistentPath(ConfigPath), name + ConfigSuffix);

    // ---- authoring ----

    /// <summary>The folder of the configs' sources. It is set only for developers who edit configs inside the running game.</summary>
    public string? SourceFolder { get; set; }
    public bool CanSaveSources => SourceFolder != null;

    /// <summary>Writes a config into the content sources, from where the next build ships it. Returns false when it cannot.</summary>
    public bool SaveResoucesConfig(string name, string json)
    {
        if (SourceFolder != null)
            return FileUtils_Zanth.SafeWriteAllText_Zanth(SafePath.Join(SourceFolder, name + ConfigSuffix), json);
        Log.Error($"Config {name} is not saved: the game was started without the folder of the content sources");
        return false;
    }

    // ---- configs from the server ----

    /// <summary>
    /// Stores a downloaded config. Returns false and keeps the old copy when the text is not a valid config or cannot be written.
    /// </summary>
    public bool SaveConfig(string name, string json)
    {
        try
        {
            Validate(name, json);
            return FileUtils_Zanth.SafeWriteAllText_Zanth(DownloadedPath(name), json);
        }
        catch (Exception e) when (e is InvalidDataException or JsonException)
        {
            Log.Warning($"Config {name} is not stored and the present copy stays: {e.Message}");
        }
        return false;
    }

    /// <summary>Throws for an error page, an error response of the server, and a text that does not fit the config's record.</summary>
    void Validate(string name, string text)
    {
        if (JsonUtils_Zanth.FormJson_Zanth<JToken?>(text) is not JObject json)
            throw new InvalidDataException("the text is not a JSON object");
        if (json.ContainsKey("code"))
            throw new InvalidDataException($"the server responded with code {json["code"]}");
        if (!json.ContainsKey("version") && json["data"] is not JContainer)
            throw new InvalidDataException("the text has neither a version nor data");
        Read(text, ConfigRecordAttribute.RecordOf(name) ?? loadedAs.GetValueOrDefault(name) ?? typeof(ConfigWithVersion));
    }

    /// <summary>Lists the names and new versions of the configs to download, by group.</summary>
    public Dictionary<string, Dictionary<string, string>> GetNeedUpdateList(VersionConfig old, VersionConfig now)
    {
        var builtIn = GetLocalFile<VersionConfig>(ConfigPath + Index);
        return new()
        {
            [ConfigRes_Zanth.Klondike_Zanth] = GetNeedUpdateList(
                Present(old.klondikeLevels, builtIn?.klondikeLevels, folder: ""),
                now.klondikeLevels
            ),
            [ConfigRes_Zanth.Common_Zanth] = GetNeedUpdateList(
                Present(old.common, builtIn?.common, ConfigRes_Zanth.Common_Zanth + "/"),
                now.common
            ),
        };
    }

    /// <summary>Leaves out the configs that were downloaded and whose files are gone.</summary>
    static Dictionary<string, string> Present(Dictionary<string, string>? index, Dictionary<string, string>? builtIn, string folder) =>
        (index ?? [])
            .Where(one => one.Value == builtIn?.GetValueOrDefault(one.Key) || File.Exists(DownloadedPath(folder + one.Key)))
            .ToDictionary();

    public Dictionary<string, string> GetNeedUpdateList(IReadOnlyDictionary<string, string>? old, IReadOnlyDictionary<string, string>? now)
    {
        var needed = new Dictionary<string, string>();
        foreach (var (name, version) in now ?? needed)
            if (old == null || !old.TryGetValue(name, out var present) || BuildConfig.CheckIsNewVersion(present, version) == 2)
                needed[name] = version;
        return needed;
    }

    /// <summary>Returns the dependencies of each bundle from the manifest config, and its <see cref="ManifestUse"/>.</summary>
    public (Dictionary<string, List<string>> Dependencies, int UseType) GetServerAssetDependenceConfig() =>
        LoadConfig<AssetManifestConfig>(LevelRes_Zanth.AssetManifestConfig) is { } config
            ? (config.data.ToDictionary(static b => b.Key, static b => b.Value.dependencies), config.manifestUseType)
            : ([], (int)ManifestUse.Replace);
}
