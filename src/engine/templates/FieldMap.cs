/*
 * Works out by reflection which members of a class templates may set, and gives access to them on
 * any instance. FieldMap.Of builds a map on the first request for a class and hands out the same
 * one afterwards. The constructor picks members by visibility, attributes and FieldValues.IsKnown,
 * wraps each in a TemplateField and indexes them by name. TemplateReader looks up an XML attribute
 * with Find, then uses the field's Get and Set on a component.
 */
using System.Reflection;

namespace Pelvane;

/// <summary>A component's field or property that templates can set and instantiation copies.</summary>
public sealed class TemplateField
{
    readonly FieldInfo? field;
    readonly PropertyInfo? property;

    public string Name { get; }
    public Type Type { get; }

    /// <summary>Whether a template that leaves the field empty fails the template check.</summary>
    public bool IsRequired { get; }
    public bool IsTextKey { get; }

    internal TemplateField(MemberInfo member)
    {
        Name = member.Name;
        field = member as FieldInfo;
        property = member as PropertyInfo;
        Type = field?.FieldType ?? property!.PropertyType;
        // A property is never required, whatever its type: only a field that holds an EngineObject
        // and lacks OptionalAttribute is.
        IsRequired = field != null && typeof(EngineObject).IsAssignableFrom(Type) && !member.IsDefined(typeof(OptionalAttribute));
        IsTextKey = member.IsDefined(typeof(TextKeyAttribute));
    }

    public object? Get(object owner) => field != null ? field.GetValue(owner) : property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (field != null)
            field.SetValue(owner, value);
        else
            property!.SetValue(owner, value);
    }
}

/// <summary>The reflection cache of a class: its fields and properties that templates can set.</summary>
public sealed class FieldMap
{
    static readonly Dictionary<Type, FieldMap> maps = [];

    readonly Dictionary<string, TemplateField> byName = [];

    public IReadOnlyList<TemplateField> Fields { get; }

    public static FieldMap Of(Type type)
    {
        // The map is built inside the lock, so threads that ask for the same class at once share
        // one instance.
        lock (maps)
            return maps.TryGetValue(type, out var map) ? map : maps[type] = new(type);
    }

    public TemplateField? Find(string name) => byName.GetValueOrDefault(name) ?? byName.GetValueOrDefault(name.ToLowerInvariant());

    FieldMap(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var found = new List<TemplateField>();
        // Each level is read with DeclaredOnly because reflection on a derived class does not
        // return the private fields of its bases, and those may carry FieldAttribute.
        for (var t = type; t != null && t != typeof(object) && t != typeof(EngineObject); t = t.BaseType)
        {
            foreach (var f in t.GetFields(Own))
                if ((f.IsPublic || f.IsDefined(typeof(FieldAttribute))) && !f.IsInitOnly && Fits(f, f.FieldType))
                    found.Add(new(f));
            // A BoundSignal property needs only a public getter, since listeners are added to the
            // existing signal and nothing is assigned.
            foreach (var p in t.GetProperties(Own))
                if (
                    p.GetMethod is { IsPublic: true }
                        && p.SetMethod is { IsPublic: true }
                        && p.GetIndexParameters().Length == 0
                        && p.Name != nameof(EngineObject.Name)
                        && Fits(p, p.PropertyType)
                    || p.PropertyType.IsSubclassOf(typeof(BoundSignal)) && p.GetMethod is { IsPublic: true }
                )
                    found.Add(new(p));
            foreach (var f in t.GetFields(Own))
                if (f.IsPublic && f.IsInitOnly && f.FieldType.IsSubclassOf(typeof(BoundSignal)))
                    found.Add(new(f));
        }
        Fields = found;
        // Lower-case aliases go in first, so that exact names replace them: with members Size and
        // size, "size" means the second.
        foreach (var f in found)
            byName.TryAdd(f.Name.ToLowerInvariant(), f);
        foreach (var f in found)
            byName[f.Name] = f;
        // TryAdd leaves "key" to a member that already has that name.
        if (found.Find(static f => f.IsTextKey) is { } textKey)
            byName.TryAdd("key", textKey);
    }

    static bool Fits(MemberInfo member, Type type) => !member.IsDefined(typeof(RuntimeAttribute)) && FieldValues.IsKnown(type);
}
