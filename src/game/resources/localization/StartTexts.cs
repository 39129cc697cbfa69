using Newtonsoft.Json;

namespace Zanth.Localization;

/// <summary>
/// The texts for a start that fails. They are a part of the program, because the content may be what is missing, and the engine does not run yet.
/// </summary>
public static class StartTexts
{
    /// <summary>Formats a text of "start.json".</summary>
    /// <param name="name">Its key without "start_".</param>
    public static string Format(LanguageType_Zanth language, string name, params ReadOnlySpan<object?> values)
    {
        using var file = new StreamReader(typeof(StartTexts).Assembly.GetManifestResourceStream("start.json")!);
        var texts = JsonConvert.DeserializeObject<Dictionary<string, Dictionary<string, string>>>(file.ReadToEnd())!;
        var text = texts["start_" + name];
        return string.Format(text.GetValueOrDefault($"{language}") ?? text["en"], values);
    }
}
