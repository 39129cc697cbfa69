using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pelvane.Server;

/// <summary>The configs of the content folder: games fetch newer ones here, and the server takes its deals from them.</summary>
internal sealed class Configs
{
    public const string LevelPath = "/static/level/klondike",
        CommonPath = "/static/common";

    readonly string folder;
    readonly Lazy<DealPool> deals;
    readonly Lazy<DifficultyRules[]> rules;

    public Configs(string content, Action<string> log)
    {
        folder = Path.Combine(content, "config");
        if (Find("configVersion") == null)
            log($"{Path.GetFullPath(folder)} holds no configs: games play with their own. The content build writes them.");
        deals = new(() => Find("dynamicLevel") is { } file ? DealPool.Read(File.ReadAllText(file)) : new([]));
        rules = new(() => Find("DynamicParam") is { } file ? DifficultyRules.Read(File.ReadAllText(file)) : []);
    }

    public DealPool Deals => deals.Value;
    public DifficultyRules[] Rules => rules.Value;

    /// <summary>Which configs exist in which version, and that they are to be fetched from here.</summary>
    public JsonObject Index(string host)
    {
        var index = JsonNode.Parse(File.ReadAllText(Find("configVersion") ?? throw new Refusal(ResultCode.NotOffered)))!.AsObject();
        (index["host"], index["cdnhost"], index["levelBaseUrl"], index["commonBaseUrl"]) = (host, host, LevelPath, CommonPath);
        foreach (var (group, inFolder) in new[] { ("klondikeLevels", ""), ("common", "common/") })
            if (index[group] is JsonObject versions)
                foreach (string name in versions.Select(static config => config.Key).ToArray())
                    if (Version(inFolder + name) is { } version)
                        versions[name] = version;
        return index;
    }

    /// <summary>The file of a config, null when there is none in this version.</summary>
    public string? Find(string name, string version) => Version(name) == version ? Find(name) : null;

    string? Find(string name) => SafePath.Find(folder, name + ".json");

    /// <summary>Behind it stands the edition, where the content build has changed a config that people did not.</summary>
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
