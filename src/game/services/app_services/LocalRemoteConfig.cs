using System.Globalization;

namespace Zanth.Common;

/// <summary>Takes the remote values from "remote-config.json" in the data folder, if there is such a file.</summary>
public sealed class LocalRemoteConfig : IRemoteConfig
{
    Dictionary<string, object> values = [];

    public void FetchAndActivate(IReadOnlyDictionary<string, object> defaults)
    {
        values = new(defaults);
        string file = Path.Combine(Engine.Folders.Data, "remote-config.json");
        if (!File.Exists(file) || !JsonUtils.FormJson<Dictionary<string, object>>(File.ReadAllText(file), out var fetched))
            return;
        foreach (var (key, value) in fetched ?? [])
            values[key] = value;
    }

    public string GetValue(string key) => Convert.ToString(values.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
}
