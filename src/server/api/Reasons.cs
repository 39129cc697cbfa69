using System.Text.Json;

namespace Pelvane.Server;

/// <summary>Holds the localized error text of each result code.</summary>
internal sealed class Reasons
{
    readonly Lazy<Dictionary<string, Dictionary<string, string>>> texts = new(() =>
    {
        using var file = typeof(Reasons).Assembly.GetManifestResourceStream("reasons.json")!;
        return JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(file)!;
    });

    public string GetText(ResultCode code, string language)
    {
        if (code == ResultCode.Success)
            return "";
        var text = texts.Value.GetValueOrDefault(code.ToString(), texts.Value["Failed"]);
        return text.GetValueOrDefault(language, text["en"]);
    }
}
