/*
 * Turns template XML into a tree of scene objects with their components. Run lets TemplateSource
 * expand the XML, has Make create the objects, and only then lets Assign fill the component
 * fields, because a value may refer to an object that comes later in the text. Errors are
 * collected with file and line along the way, though XML that is not well-formed still throws.
 * Read logs the errors, while Check also looks for missing fields and texts and returns them all.
 * A reader serves one run, and its lists carry the state between these steps.
 */
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Pelvane;

/// <summary>An error in a template, with the file and line to fix.</summary>
public sealed class TemplateException(string file, int line, string what) : FormatException($"{file}({line}): {what}")
{
    /// <summary>
    /// A value that a "Use" passed in is reported at the attribute that supplied it, not at the
    /// placeholder in the included template. The line is 0 for a node without line information.
    /// </summary>
    public TemplateException(string file, XObject at, string what)
        : this(at.Annotation<ValueOrigin>()?.File ?? file, ((IXmlLineInfo)(at.Annotation<ValueOrigin>()?.At ?? at)).LineNumber, what) { }

    /// <summary>The template's asset path.</summary>
    public string File => file;
    public int Line => line;
    public string What => what;
}

/// <summary>
/// Builds an inactive object tree from XML. Each element is an object with the component of that name ("Object" has none), "With" adds
/// another component, and "Use" includes another template. docs/templates.md describes the format.
/// </summary>
public sealed class TemplateReader
{
    readonly string file;
    /// <summary>
    /// Each component with the element that set it up, kept so that Check can report where a field
    /// is missing.
    /// </summary>
    readonly List<(Component Component, XElement Element, string File)> parts = [];
    /// <summary>
    /// Component attributes held back until the whole tree exists.
    /// </summary>
    readonly List<(Component Component, XAttribute Value, string File)> waiting = [];
    readonly List<TemplateException> errors = [];

    TemplateReader(string file) => this.file = file;

    public static SceneObject Read(string path, byte[] bytes)
    {
        var (root, reader) = Run(path, Encoding.UTF8.GetString(bytes));
        // The tree is returned despite errors; a field whose value failed to parse keeps its
        // default.
        foreach (var e in reader.errors)
            Log.Error(e.Message);
        return root;
    }

    /// <summary>Reads a template and returns all its errors, including those that would otherwise show only at run time.</summary>
    /// <param name="hasText">Tells whether a localization key exists.</param>
    public static (SceneObject Made, IReadOnlyList<TemplateException> Errors) Check(
        string path,
        string text,
        Func<string, bool>? hasText = null
    )
    {
        var (root, reader) = Run(path, text);
        foreach (var (component, element, from) in reader.parts)
        {
            if (component is ClipPlayer player)
                reader.errors.AddRange(player.MissingReceivers().Select(what => new TemplateException(from, element, what)));
            if (component is WidePlace place && place.FindMistake() is { } mistake)
                reader.errors.Add(new(from, element, mistake));
            var map = FieldMap.Of(component.GetType());
            // Looks at the values after assignment, so a default set by the component's own code
            // satisfies a required field.
            foreach (var field in map.Fields)
                if (field.IsRequired && field.Get(component) == null)
                    reader.errors.Add(new(from, element, $"{component.GetType().Name} needs a \"{field.Name}\""));
                else if (field.IsTextKey && hasText != null && field.Get(component) is string key and not "" && !hasText(key))
                    reader.errors.Add(
                        new(
                            from,
                            (XObject?)element.Attributes().FirstOrDefault(a => map.Find(a.Name.LocalName) == field) ?? element,
                            $"there is no text \"{key}\""
                        )
                    );
        }
        return (root, reader.errors);
    }

    /// <summary>Whether the template has placeholders without defaults, so that it works only when another template includes it.</summary>
    public static bool HasRequiredParameters(string text) => TemplateSource.HasOpenValues(text);

    /// <summary>Builds the template and collects errors instead of throwing, so that the author sees all of them.</summary>
    static (SceneObject Root, TemplateReader Reader) Run(string path, string text)
    {
        var reader = new TemplateReader(path);
        var element = TemplateSource.Parse(path, text, reader.errors);
        var root = reader.Make(element, null);
        // Without a name the root takes the last part of its path: "menus/pause" becomes "pause".
        // This has to precede the assignments below, whose "#" references compare object names.
        root.Name = element.Attribute("name")?.Value ?? path[(path.LastIndexOf('/') + 1)..];
        foreach (var (component, value, from) in reader.waiting)
            reader.Assign(component, value, from);
        return (root, reader);
    }

    SceneObject Make(XElement element, SceneObject? parent)
    {
        // Elements that came from an included template report that template's path, others the one
        // being read.
        string from = TemplateSource.FileOf(element) ?? file;
        string kind = element.Name.LocalName;
        var type = kind == "Object" ? null : ComponentTypes.Find(kind);
        // The object is still made for an unknown component, so that its children are built and
        // checked too.
        if (type == null && kind != "Object")
            errors.Add(new(from, element, $"there is no component \"{kind}\""));

        // Objects get rectangles by default, because most templates are UI.
        bool flat = element.Attribute("space")?.Value is { } space ? space == "flat" : parent == null || parent.Transform is RectTransform;
        var made = new SceneObject(element.Attribute("name")?.Value ?? kind, flat, Engine.Scenes.Templates);
        // The parent is attached before the attributes are applied, because "rect" is measured
        // from the parent's size.
        if (parent != null)
        {
            made.Transform.Detach();
            made.Transform.Attach(parent.Transform, null);
        }
        Component? own = type == null ? null : made.Add(type);
        if (own != null)
            parts.Add((own, element, from));
        // A root rectangle fills its parent unless it states a size. This runs before the
        // attributes, so "anchor" or "inset" can still change it.
        if (parent == null && made.Transform is RectTransform all && element.Attribute("size") == null && element.Attribute("rect") == null)
            all.Stretch();
        // Walks the fixed list and not the element's attributes, so the order in which the author
        // wrote them does not matter. Each one has its own catch, so a bad value does not keep the
        // others from being applied.
        foreach (var name in ObjectAttributes.Names)
            if (element.Attribute(name) is { } a)
                try
                {
                    ObjectAttributes.Apply(made, name, a.Value);
                }
                catch (FormatException e)
                {
                    errors.Add(new(from, a, $"{name}: {e.Message}"));
                }
        // What is left belongs to the element's component. Without one there is nothing to set, so
        // each such attribute is an error.
        foreach (var a in element.Attributes())
        {
            if (ObjectAttributes.Knows(a.Name.LocalName) || a.IsNamespaceDeclaration)
                continue;
            if (own == null)
                errors.Add(new(from, a, $"an object has no \"{a.Name}\""));
            else
                waiting.Add((own, a, from));
        }
        // Children come last, when this object's own size and anchors are set and their "rect" can
        // rely on them.
        foreach (var child in element.Elements())
            if (child.Name.LocalName == "With")
                AddComponent(made, child, from);
            else
                Make(child, made);
        return made;
    }

    /// <summary>
    /// Unlike Make, this does not set aside the names in ObjectAttributes, so "With" can reach a
    /// component field called "size" or "scale".
    /// </summary>
    void AddComponent(SceneObject to, XElement element, string from)
    {
        if (ComponentTypes.Find(element.Attribute("type")?.Value ?? "") is not { } type)
        {
            errors.Add(new(from, element, $"there is no component \"{element.Attribute("type")?.Value}\""));
            return;
        }
        // An existing component of the type is reused, so "With" can also set more fields on the
        // element's own component.
        var component = to.Get(type) ?? to.Add(type);
        parts.Add((component, element, from));
        foreach (var a in element.Attributes())
            if (a.Name != "type")
                waiting.Add((component, a, from));
    }

    void Assign(Component component, XAttribute value, string from)
    {
        var map = FieldMap.Of(component.GetType());
        if (map.Find(value.Name.LocalName) is not { } field)
        {
            errors.Add(new(from, value, $"{component.GetType().Name} has no field \"{value.Name}\""));
            return;
        }
        try
        {
            // A signal that the component already holds gets listeners added; the field itself is
            // not replaced.
            if (field.Get(component) is BoundSignal signal)
                BindCalls(signal, component, value.Value);
            else
                field.Set(component, FieldValues.Parse(value.Value, field.Type, (text, type) => Find(component.Object, text, type)));
        }
        catch (FormatException e)
        {
            errors.Add(new(from, value, $"{value.Name}: {e.Message}"));
        }
        catch (Exception e) when (e.InnerException is FormatException or ArgumentException)
        {
            // Reflection wraps what a property setter throws in a TargetInvocationException, so
            // the useful message is the inner one. Inner exceptions of other kinds are not caught,
            // since they do not point to a wrong value.
            errors.Add(new(from, value, $"{value.Name}: {e.InnerException.Message}"));
        }
    }

    /// <summary>
    /// Resolves a reference. "#name" and "#name/child" mean a nearby object or its component; anything else is an asset path.
    /// </summary>
    static EngineObject? Find(SceneObject near, string text, Type type)
    {
        // The text has at least one character, because FieldValues.Parse answers empty references
        // itself.
        if (text[0] != '#')
            return Engine.Assets.Load(type, text, null);
        // A lone "#" means the object that holds the component.
        var found = text == "#" ? near : FindNear(near, text[1..]);
        return found == null || type == typeof(SceneObject) ? found : found.Get(type);
    }

    /// <summary>Finds a named object in the nearest enclosing subtree that has one, so that inner names hide outer ones.</summary>
    internal static SceneObject? FindNear(SceneObject from, string name)
    {
        // Example: a button asks for "title" inside "dialog". The button and its subtree have
        // none, so the search climbs to "dialog" and finds the title below it.
        int slash = name.IndexOf('/');
        string first = slash < 0 ? name : name[..slash];
        for (Transform? at = from.Transform; at != null; at = at.Parent)
        {
            var found = at.Object.Name == first ? at : at.FindDeep(first);
            // The first match for the leading name ends the search. If the rest of the path is
            // missing there, the result is null, even if an outer object would have matched.
            if (found != null)
                return slash < 0 ? found.Object : found.Find(name[(slash + 1)..])?.Object;
        }
        return null;
    }

    /// <summary>
    /// Binds the listeners of a signal: "Class.Method" or "Class.Method(1, true, text)", separated by ";". The class is searched on this
    /// object and its ancestors, or on the object in "#name/Class". Without brackets, a method that accepts the signal's value receives it.
    /// </summary>
    static void BindCalls(BoundSignal signal, Component from, string text)
    {
        // Calls are bound one by one, so when one is wrong, those before it stay bound. As ";" and
        // "," are separators, an argument cannot contain either.
        foreach (var call in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            int bracket = call.IndexOf('(');
            string path = bracket < 0 ? call : call[..bracket];
            // The test for the closing bracket has to come before the one that reads the character
            // after "(", which does not exist when the call ends there.
            string[] words =
                bracket < 0 || call[^1] != ')' || call[bracket + 1] == ')'
                    ? []
                    : call[(bracket + 1)..^1].Split(',', StringSplitOptions.TrimEntries);
            // The last point splits, so the owner may be a full type name: "Pelvane.Door.Open"
            // gives "Pelvane.Door" and "Open". Arguments are cut off before this, so the point in
            // "(1.5)" does not count.
            int point = path.LastIndexOf('.');
            if (point <= 0)
                throw new FormatException($"\"{call}\": write Class.Method");
            string owner = path[..point],
                method = path[(point + 1)..];
            var target = Target(from.Object, owner) ?? throw new FormatException($"\"{call}\": no {owner} on this object or above it");
            // Only a call without brackets can receive the signal's value. For a signal with a
            // float, "Bar.Show" prefers a Show that takes one float, while "Bar.Show()" asks for
            // the one without parameters. If no method accepts the value, the search below looks
            // for one without parameters.
            if (
                bracket < 0
                && signal.ValueType is { } value
                && BoundCall.Find(target.GetType(), method, 1)?.GetParameters()[0].ParameterType.IsAssignableFrom(value) == true
            )
            {
                signal.Bind(new(target, method, null));
                continue;
            }
            // The method is looked up by the number of arguments, and its parameter types then
            // decide how each word is parsed.
            var found =
                BoundCall.Find(target.GetType(), method, words.Length)
                ?? throw new FormatException($"\"{call}\": {target.GetType().Name} has no method {method} with {words.Length} arguments");
            var parameters = found.GetParameters();
            signal.Bind(
                new(
                    target,
                    method,
                    [
                        .. words.Select(
                            (word, i) => FieldValues.Parse(word, parameters[i].ParameterType, (name, type) => Find(from.Object, name, type))
                        ),
                    ]
                )
            );
        }
    }

    static Component? Target(SceneObject from, string owner)
    {
        if (owner[0] == '#')
        {
            // The last slash separates the class, so "#menu/list/Door" means the Door on the
            // object "menu/list". This form searches that object alone, not its ancestors, and a
            // name without a slash finds nothing.
            int slash = owner.LastIndexOf('/');
            return slash > 0 && FindNear(from, owner[1..slash]) is { } o ? On(o, owner[(slash + 1)..]) : null;
        }
        // The nearest object with a matching component wins, starting with this one.
        for (Transform? at = from.Transform; at != null; at = at.Parent)
            if (On(at.Object, owner) is { } found)
                return found;
        return null;

        // Base classes match too, by short or full name, so a template may name the base class of
        // the component that is there.
        static Component? On(SceneObject o, string name) => o.Components.FirstOrDefault(c => IsA(c.GetType(), name));
        static bool IsA(Type? type, string name) =>
            type != null && (type.Name == name || type.FullName == name || IsA(type.BaseType, name));
    }
}
