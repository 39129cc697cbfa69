using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pelvane.Server;

/// <summary>Reads the built configs from the content folder, both for download by games and for the server's own choice of deals.</summary>
internal sealed class Configs
{
    public const string LevelPath = "/static/level/klondike",
        CommonPath = "/static/common";

    readonly string folder;
    readonly Lazy<DealPool> deals;
    readonly Lazy<DifficultyRules[]> rules;
    readonly Lazy<JsonNode?> globals;

    public Configs(string content, Action<string> log)
    {
        folder = Path.Combine(content, "config");
        if (Find("configVersion") == null)
            log($"{Path.GetFullPath(folder)} holds no configs: games play with their own. The content build writes them.");
        deals = new(() => Find("dynamicLevel") is { } file ? DealPool.Read(File.ReadAllText(file)) : new([]));
        rules = new(() => Find("DynamicParam") is { } file ? DifficultyRules.Read(File.ReadAllText(file)) : []);
        globals = new(() => Find("Global") is { } file ? JsonNode.Parse(File.ReadAllText(file))?["data"] : null);
    }

    public DealPool Deals => deals.Value;
    public DifficultyRules[] Rules => rules.Value;

    /// <summary>Returns a whole number of the table of global parameters, or null when it is not there.</summary>
    public int? Global(string name) => (int?)globals.Value?[name]?["value"];

    /// <summary>Builds the index that lists each config with its version and names this server as the download host.</summary>
    public JsonObject Index(string host)
    {
        var index = JsonNode.Parse(File.ReadAllText(Find("configVersion") ?? throw new Refusal(ResultCode.NotOffered)))!.AsObject();
        index["host"] = host;
        index["cdnhost"] = host;
        index["levelBaseUrl"] = LevelPath;
        index["commonBaseUrl"] = CommonPath;
        foreach (var (group, inFolder) in new[] { ("klondikeLevels", ""), ("common", "common/") })
            if (index[group] is JsonObject versions)
                foreach (string name in versions.Select(static config => config.Key).ToArray())
                    if (Version(inFolder + name) is { } version)
                        versions[name] = version;
        return index;
    }

    /// <summary>Returns the path of a config file, or null when the config does not exist in this version.</summary>
    public string? Find(string name, string version) => Version(name) == version ? Find(name) : null;

    /// <summary>Parses a config, or returns null when it does not exist.</summary>
    public JsonNode? Read(string name) => Find(name) is { } file ? JsonNode.Parse(File.ReadAllText(file)) : null;

    string? Find(string name) => SafePath.Find(folder, name + ".json");

    /// <summary>
    /// Returns a config's version. The edition is appended when the content build has changed the config without a new version.
    /// </summary>
    string? Version(string name)
    {
        if (Find(name) is not { } file)
            return null;
        using var config = JsonDocument.Parse(File.ReadAllBytes(file));
        if (!config.RootElement.TryGetProperty("version", out var version))
            return null;
        return config.RootElement.TryGetProperty("edition", out var edition) ? $"{version}.{edition}" : version.GetString();
    }
}
