using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane.Tests;

/// <summary>The configs as a server would send them in a newer version, and whether the game would store a changed one.</summary>
static class ConfigFaults
{
    /// <param name="content">The folder of the built content.</param>
    public static IEnumerable<(string Name, JObject Config)> ReadAll(string content)
    {
        string folder = Path.Combine(content, "config");
        foreach (string file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string name = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
            var config = JObject.Parse(File.ReadAllText(file));
            config["version"] = "99.0.0";
            yield return (name, config);
        }
    }

    public static bool IsAllowed(string name, string text)
    {
        try
        {
            return StrictJson.Read(text, ConfigRecordAttribute.RecordOf(name)!) is ICheckedConfig config && !config.FindFaults().Any();
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
