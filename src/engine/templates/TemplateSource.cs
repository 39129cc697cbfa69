using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Pelvane;

/// <summary>Reads a template's text and puts in the templates that it uses, with their values.</summary>
static partial class TemplateSource
{
    sealed record Origin(string File);

    [GeneratedRegex(@"\{(\w+)(?::([^{}]*))?\}")]
    private static partial Regex Placeholder();

    /// <summary>Where an element was written, when that is another file.</summary>
    public static string? FileOf(XElement element)
    {
        for (XElement? at = element; at != null; at = at.Parent)
            if (at.Annotation<Origin>() is { } origin) return origin.File;
        return null;
    }

    public static XElement Parse(string path, string text, List<TemplateException> errors)
    {
        XElement root;
        try { root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException e) { throw new FormatException($"{path}({e.LineNumber}): {e.Message}", e); }
        return Expand(root, path, errors, 0);
    }

    static XElement Expand(XElement element, string path, List<TemplateException> errors, int depth)
    {
        if (element.Name.LocalName == "Use") element = Place(element, path, errors, depth);
        foreach (var child in element.Elements().ToArray())
        {
            var made = Expand(child, FileOf(child) ?? path, errors, depth);
            if (made != child) child.ReplaceWith(made);
        }
        return element;
    }

    static XElement Place(XElement use, string path, List<TemplateException> errors, int depth)
    {
        string name = use.Attribute("template")?.Value ?? "";
        if (depth > 12 || Engine.Assets.Load<TextAsset>(name) is not { } source)
        {
            errors.Add(new(path, use, depth > 12 ? $"\"{name}\" uses itself" : $"there is no template \"{name}\""));
            return new("Object");
        }
        var root = XDocument.Parse(source.Text, LoadOptions.SetLineInfo).Root!;
        root.AddAnnotation(new Origin(name));

        var values = use.Attributes().Where(a => a.Name != "template" && !ObjectAttributes.Knows(a.Name.LocalName)).ToDictionary(a => a.Name.LocalName, a => a.Value);
        var asked = new HashSet<string>();
        foreach (var element in root.DescendantsAndSelf())
            foreach (var a in element.Attributes().ToArray())
            {
                if (!a.Value.Contains('{')) continue;
                string filled = Placeholder().Replace(a.Value, m =>
                {
                    asked.Add(m.Groups[1].Value);
                    if (values.TryGetValue(m.Groups[1].Value, out var value)) return value;
                    if (m.Groups[2].Success) return m.Groups[2].Value;
                    errors.Add(new(path, use, $"{name} wants a \"{m.Groups[1].Value}\""));
                    return "";
                });
                if (filled == "") a.Remove(); else a.Value = filled;        // nothing said: the component's own default
            }
        foreach (var unknown in values.Keys.Except(asked)) errors.Add(new(path, use.Attribute(unknown)!, $"{name} has no \"{unknown}\""));

        foreach (var a in use.Attributes().Where(a => ObjectAttributes.Knows(a.Name.LocalName))) root.SetAttributeValue(a.Name, a.Value);
        root = Expand(root, name, errors, depth + 1);

        // What stands inside "Use" goes to the element named "content", where there is one.
        var inside = root.DescendantsAndSelf().FirstOrDefault(e => e.Attribute("name")?.Value == "content") ?? root;
        foreach (var child in use.Elements().ToArray())
        {
            child.AddAnnotation(new Origin(path));
            child.Remove();
            inside.Add(child);
        }
        return root;
    }
}
