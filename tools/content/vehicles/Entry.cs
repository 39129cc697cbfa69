using Newtonsoft.Json.Linq;

namespace Pelvane.Content;

/// <summary>An entry is a config value with its file and line. A missing value is empty and has the line of its parent.</summary>
readonly record struct Entry(string File, int Line, JToken? Value)
{
    public bool Exists => Value != null;
    public string Text => (Value as JValue)?.Value?.ToString() ?? "";
    public int Number => int.TryParse(Text, out int number) ? number : 0;

    public Entry this[string member] => Of((Value as JObject)?[member]);
    public Entry this[int index] => Of((Value as JArray)?.ElementAtOrDefault(index));

    public Entry[] Items => Value is JArray list ? [.. list.Select(Of)] : [];

    public IEnumerable<(string Key, Entry Row)> Rows
    {
        get
        {
            foreach (var member in (Value as JObject)?.Properties() ?? [])
                yield return (member.Name, Of(member.Value));
        }
    }

    Entry Of(JToken? part) => new(File, part?.Line() ?? Line, part);

    public static Entry Read(SourceFile file, Problems problems) => new(file.Path, 1, JsonSource.Read(file, problems));

    /// <summary>Returns the "data" member of one of the game's configs.</summary>
    public static Entry RowsOf(string config, SourceFile[] files, Problems problems) =>
        files.FirstOrDefault(f => f.Path == $"configs/{config}.json") is { } file ? Read(file, problems)["data"] : default;
}
