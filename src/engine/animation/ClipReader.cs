using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Pelvane;

/// <summary>
/// Parses animation clips: &lt;Clip length="1.35"&gt; with &lt;Track object="btn/icon" property="scale" keys="0=0 0.3=1.1 0.4=1"
/// ease="OutBack"/&gt; and &lt;Event at="0.5" call="PlayOpenAnimation"/&gt;. Commas separate the numbers of a vector. A key can name its
/// own easing: 0.4=1/InQuad. A single number rotates about z or scales all three axes.
/// </summary>
public static partial class ClipReader
{
    /// <summary>Whether the XML is a clip rather than a template, judged by its root element.</summary>
    public static bool IsClip(string text) => ClipStart().IsMatch(text);

    [GeneratedRegex(@"\A\s*((<\?.*?\?>|<!--.*?-->)\s*)*<Clip\b", RegexOptions.Singleline)]
    private static partial Regex ClipStart();

    public static Clip Read(string path, byte[] bytes)
    {
        try
        {
            var root = XDocument.Parse(Encoding.UTF8.GetString(bytes), LoadOptions.SetLineInfo).Root!;
            var tracks = root.Elements("Track").Select(t => Track(path, t)).ToList();
            var events = root.Elements("Event").Select(e => Event(path, e)).OrderBy(static e => e.Time).ToList();
            float last = tracks.Select(static t => t.Times[^1]).Concat(events.Select(static e => e.Time)).DefaultIfEmpty(0).Max();
            return new()
            {
                Name = path[(path.LastIndexOf('/') + 1)..],
                Length = root.Attribute("length") is { } l ? FieldValues.Numbers(l.Value)[0] : last,
                Loops = root.Attribute("loop")?.Value == "true",
                Tracks = tracks,
                Events = events,
            };
        }
        catch (XmlException e)
        {
            throw new TemplateException(path, e.LineNumber, e.Message);
        }
    }

    static ClipTrack Track(string path, XElement e)
    {
        try
        {
            var keys = (e.Attribute("keys")?.Value ?? "")
                .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(static k => k.Split('=', '/'))
                .ToArray();
            if (keys.Length == 0 || keys.Any(static k => k.Length is not (2 or 3)))
                throw new FormatException("write keys as time=value");
            var property = e.Attribute("property")?.Value ?? throw new FormatException("a property is missing");
            string ease = e.Attribute("ease")?.Value ?? "InOutSine";
            return new(
                e.Attribute("object")?.Value ?? "",
                property,
                [.. keys.Select(static k => FieldValues.Numbers(k[0])[0])],
                [.. keys.Select(k => Value(ExpandToVector(property, k[1])))],
                [.. keys.Select(k => Ease.Parse(k.ElementAtOrDefault(2) ?? ease))]
            );
        }
        catch (FormatException error)
        {
            throw new TemplateException(path, e, error.Message);
        }
    }

    static ClipEvent Event(string path, XElement e) =>
        new(
            FieldValues.Numbers(e.Attribute("at")?.Value ?? "0")[0],
            e.Attribute("call")?.Value ?? throw new TemplateException(path, e, "an event wants a call"),
            e.Attribute("value")?.Value ?? ""
        );

    /// <summary>Expands a single number to three, because one track can mix both forms and interpolates between them.</summary>
    static string ExpandToVector(string property, string value) =>
        value.Contains(',')
            ? value
            : property switch
            {
                "turn" => $"0,0,{value}",
                "scale" => $"{value},{value},{value}",
                _ => value,
            };

    static Vector4 Value(string text)
    {
        if (Color.TryParse(text, out var colour) || Styles.Current.Colours.TryGetValue(text, out colour))
            return colour;
        var v = FieldValues.Numbers(text, ',');
        return new(v[0], v.ElementAtOrDefault(1), v.ElementAtOrDefault(2), v.ElementAtOrDefault(3));
    }
}
