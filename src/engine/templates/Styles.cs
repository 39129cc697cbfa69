using Newtonsoft.Json.Linq;

namespace Pelvane;

/// <summary>A named text style of the style sheet.</summary>
public sealed record TypeStyle(float Size, bool Bold, Color Color);

/// <summary>The style sheet: the colours, text styles and spacings that templates use by name.</summary>
public sealed class Styles
{
    public const string Path = "font/styles";

    static Styles? current;
    static IAssetSource? source;

    public Dictionary<string, Color> Colours { get; } = [];
    public Dictionary<string, TypeStyle> Types { get; } = [];
    public Dictionary<string, float> Spaces { get; } = [];

    public static Styles Current
    {
        get
        {
            if (current != null && source == Engine.Assets)
                return current;
            source = Engine.Assets;
            return current = Engine.Assets.Load<TextAsset>(Path) is { } file ? Parse(file.Text) : new();
        }
    }

    /// <summary>
    /// Parses a style sheet: {"colours": {name: "#rrggbb"}, "types": {name: {"size", "bold", "colour"}}, "spaces": {name: number}}.
    /// </summary>
    public static Styles Parse(string text)
    {
        var sheet = new Styles();
        var json = JObject.Parse(text);
        foreach (var (name, value) in (JObject)json["colours"]!)
            sheet.Colours[name] = Color.TryParse((string)value!, out var c)
                ? c
                : throw new FormatException($"style sheet: colour {name}: {value}");
        foreach (var (name, value) in (JObject)json["types"]!)
            sheet.Types[name] = new((float)value!["size"]!, (bool?)value["bold"] ?? false, sheet.Colours[(string)value["colour"]!]);
        foreach (var (name, value) in (JObject)json["spaces"]!)
            sheet.Spaces[name] = (float)value!;
        return sheet;
    }
}
