using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pelvane.Content;

/// <summary>
/// This build step turns the text sources, one file for each feature as {key: {language: text}}, into one file for each language.
/// </summary>
sealed class Texts
{
    readonly Dictionary<string, Dictionary<string, string>> byLanguage = Languages.All.ToDictionary(
        static l => l,
        static _ => new Dictionary<string, string>()
    );
    readonly Dictionary<string, string> places = [];

    public Texts(SourceFile[] files, Problems problems, bool isStrict)
    {
        foreach (var file in files.Where(static f => f.TopFolder == "texts" && f.Extension == ".json"))
        foreach (var text in JsonSource.Read(file, problems)?.Properties() ?? [])
        {
            if (!places.TryAdd(text.Name, file.Path))
                problems.Error(file.Path, text.Line(), $"\"{text.Name}\" stands in {places[text.Name]}, too");
            else if (text.Value is JObject languages)
                Add(text.Name, languages, file.Path);
            else
                problems.Error(file.Path, text.Line(), $"\"{text.Name}\": write {{\"{Languages.English}\": \"…\", …}}");
        }

        void Add(string key, JObject languages, string file)
        {
            string? english = (string?)languages[Languages.English];
            if (english == null)
                problems.Error(file, languages.Line(), $"\"{key}\" has no English");
            foreach (var (language, text) in languages)
                if (!byLanguage.TryGetValue(language, out var texts))
                    problems.Error(file, text!.Line(), $"\"{key}\": the game does not speak \"{language}\"");
                else
                {
                    texts[key] = (string?)text ?? "";
                    foreach (string rule in TextRules.Broken(language, texts[key], english ?? texts[key]))
                        problems.Error(file, text!.Line(), $"\"{key}\": {language}: {rule}: {texts[key]}");
                }

            string[] missing = [.. Languages.All.Where(l => languages[l] == null && l != Languages.English)];
            foreach (string language in missing)
                byLanguage[language][key] = english ?? key;
            if (missing.Length == 0)
                return;
            string what = $"\"{key}\" is not translated into {string.Join(", ", missing)}";
            if (isStrict)
                problems.Error(file, languages.Line(), what);
            else
                problems.Warning(file, languages.Line(), what);
        }
    }

    public void ReportUnused(SourceFile[] files, Problems problems)
    {
        foreach (string key in UnusedTexts.Find(places.Keys, files))
            problems.Error(places[key], 0, $"nothing uses \"{key}\"");
    }

    public bool Has(string key) => places.ContainsKey(key);

    public IEnumerable<Piece> Pieces() =>
        byLanguage.Select(static language =>
        {
            byte[] bytes = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(language.Value));
            string path = $"language/{language.Key}";
            return new Piece(BundleNames.Language, path, AssetKind.Text, "texts", Digest.Of(bytes), () => bytes);
        });
}
