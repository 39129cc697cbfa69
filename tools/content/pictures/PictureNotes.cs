using Newtonsoft.Json;

namespace Pelvane.Content;

/// <summary>
/// This class reads the pictures' nine-slice borders, margins and densities from slices.json. A name ending in "*" matches by prefix.
/// </summary>
sealed class PictureNotes
{
    const string File = "slices.json";

    readonly Dictionary<string, TextureInfo> notes = [];

    public PictureNotes(SourceFile[] files, Problems problems)
    {
        if (files.FirstOrDefault(static f => f.Path == File) is not { } source || JsonSource.Read(source, problems) is not { } json)
            return;
        var pictures = files.Where(static f => f.Extension == ".svg").Select(static f => f.AssetPath).ToHashSet();
        var strict = JsonSerializer.Create(new() { MissingMemberHandling = MissingMemberHandling.Error });
        foreach (var (name, note) in json)
            try
            {
                if (name.EndsWith('*') ? !pictures.Any(p => p.StartsWith(name[..^1])) : !pictures.Contains(name))
                    problems.Error(File, json.Property(name)!.Line(), $"there is no picture \"{name}\"");
                notes[name] = note!.ToObject<TextureInfo>(strict)!;
            }
            catch (JsonException e)
            {
                problems.Error(File, note!.Line(), e.Message);
            }
    }

    /// <summary>Returns a picture's metadata as the engine reads it, or null when it has none.</summary>
    public string? For(string picture)
    {
        var note = notes.GetValueOrDefault(picture) ?? notes.FirstOrDefault(n => n.Key[^1] == '*' && picture.StartsWith(n.Key[..^1])).Value;
        return note == null
            ? null
            : JsonConvert.SerializeObject(note, new JsonSerializerSettings { DefaultValueHandling = DefaultValueHandling.Ignore });
    }
}
