using System.Text.Json;

namespace Pelvane.Server;

/// <summary>Texts by key and language, from a JSON file that is embedded in the server.</summary>
internal sealed class LocalizedTexts(string resourceName)
{
    readonly Lazy<Dictionary<string, Dictionary<string, string>>> texts = new(() =>
    {
        using var file = typeof(LocalizedTexts).Assembly.GetManifestResourceStream(resourceName)!;
        return JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(file)!;
    });

    public bool Has(string key) => texts.Value.ContainsKey(key);

    /// <summary>Returns the English text for an unknown language.</summary>
    public string Get(string key, string language) => texts.Value[key].GetValueOrDefault(language) ?? texts.Value[key]["en"];
}
