using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Pelvane;

/// <summary>The "Use" attribute that supplied a value, so that errors point to where the value was written.</summary>
sealed record ValueOrigin(string File, XAttribute At);

/// <summary>Parses a template's XML, expands its "Use" elements and fills in their placeholders.</summary>
static partial class TemplateSource
{
    sealed record Origin(string File);

    [GeneratedRegex(@"\{(\w+)(?::([^{}]*))?\}")]
    private static partial Regex Placeholder();

    /// <summary>Returns the file that an included element came from, or null for the template's own elements.</summary>
    public static string? FileOf(XElement element)
    {
        for (XElement? at = element; at != null; at = at.Parent)
            if (at.Annotation<Origin>() is { } origin)
                return origin.File;
        return null;
    }

    /// <exception cref="TemplateException">The text is not well-formed XML.</exception>
    public static XElement Parse(string path, string text, List<TemplateException> errors)
    {
        var root = Parse(path, text);
        Fill(root, path, [], name => errors.Add(new(path, root, $"only a template that uses this one can say its \"{name}\"")));
        return Expand(root, path, errors, 0);
    }

    static XElement Parse(string path, string text)
    {
        try
        {
            var root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
            root.Remove(); // An attached root would be cloned without line numbers when it replaces a "Use".
            return root;
        }
        catch (XmlException e)
        {
            throw new TemplateException(path, e.LineNumber, e.Message);
        }
    }

    public static bool HasOpenValues(string text) => Placeholder().Matches(text).Any(static m => !m.Groups[2].Success);

    /// <summary>Replaces placeholders with values and removes elements whose "if" does not hold. Returns the placeholder names.</summary>
    /// <param name="from">The file that supplies the values.</param>
    static HashSet<string> Fill(XElement root, string from, Dictionary<string, XAttribute> values, Action<string> missing)
    {
        var asked = new HashSet<string>();
        foreach (
            var a in root.DescendantsAndSelf()
                .SelectMany(static element => element.Attributes())
                .Where(static a => a.Value.Contains('{'))
                .ToArray()
        )
        {
            string filled = a.Value;
            XAttribute? source = null;
            while (Placeholder().IsMatch(filled))
                filled = Placeholder().Replace(filled, m => ValueOf(m, ref source)); // A default may contain another placeholder.
            if (a.Name == "if" && !Holds(filled))
                a.Parent!.Remove();
            else if (a.Name == "if" || filled == "")
                a.Remove(); // An empty value leaves the component's default.
            else
                a.Value = filled;
            if (source != null)
                a.AddAnnotation(source.Annotation<ValueOrigin>() ?? new ValueOrigin(from, source));
        }
        return asked;

        string ValueOf(Match m, ref XAttribute? source)
        {
            string name = m.Groups[1].Value;
            asked.Add(name);
            if (values.TryGetValue(name, out var value))
                return (source = value).Value;
            if (!m.Groups[2].Success)
                missing(name);
            return m.Groups[2].Value;
        }
    }

    /// <summary>A condition such as "red=red" holds when both sides are equal, and any other when it is not empty.</summary>
    static bool Holds(string condition) => condition.Split('=') is [var value, var wanted] ? value == wanted : condition != "";

    static XElement Expand(XElement element, string path, List<TemplateException> errors, int depth)
    {
        if (element.Name.LocalName == "Use")
            element = Place(element, path, errors, depth);
        foreach (var child in element.Elements().ToArray())
        {
            var made = Expand(child, FileOf(child) ?? path, errors, depth);
            if (made != child)
                child.ReplaceWith(made);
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
        var root = Parse(name, source.Text);
        root.AddAnnotation(new Origin(name));
        var values = use.Attributes()
            .Where(a => a.Name != "template" && !ObjectAttributes.Knows(a.Name.LocalName))
            .ToDictionary(a => a.Name.LocalName);
        var asked = Fill(root, path, values, missing => errors.Add(new(path, use, $"{name} wants a \"{missing}\"")));
        foreach (var unknown in values.Keys.Except(asked))
            errors.Add(new(path, use.Attribute(unknown)!, $"{name} has no \"{unknown}\""));

        foreach (var a in use.Attributes().Where(a => ObjectAttributes.Knows(a.Name.LocalName)))
        {
            root.SetAttributeValue(a.Name, a.Value);
            root.Attribute(a.Name)!.AddAnnotation(a.Annotation<ValueOrigin>() ?? new ValueOrigin(path, a));
        }
        root = Expand(root, name, errors, depth + 1);

        // "With" children go to the included root. Other children go to the element named "content", if there is one.
        var inside = root.DescendantsAndSelf().FirstOrDefault(e => e.Attribute("name")?.Value == "content") ?? root;
        foreach (var child in use.Elements().ToArray())
        {
            child.AddAnnotation(new Origin(path));
            child.Remove();
            (child.Name == "With" ? root : inside).Add(child);
        }
        return root;
    }
}
