using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Pelvane;

/// <summary>Parses the attribute values of templates into field values.</summary>
public static class FieldValues
{
    static readonly HashSet<Type> simple =
    [
        typeof(string),
        typeof(bool),
        typeof(int),
        typeof(uint),
        typeof(long),
        typeof(byte),
        typeof(float),
        typeof(double),
        typeof(Vector2),
        typeof(Vector3),
        typeof(Vector4),
        typeof(Quaternion),
        typeof(Color),
        typeof(Border),
        typeof(Rect),
        typeof(Curve),
        typeof(Ease),
    ];

    public static bool IsKnown(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (simple.Contains(type) || type.IsEnum || typeof(EngineObject).IsAssignableFrom(type) || type.IsSubclassOf(typeof(BoundSignal)))
            return true;
        if (typeof(IFieldGroup).IsAssignableFrom(type))
            return true;
        if (type.IsArray)
            return IsKnown(type.GetElementType()!);
        if (!type.IsGenericType)
            return false;
        var arguments = type.GetGenericArguments();
        return type.GetGenericTypeDefinition() == typeof(List<>) && IsKnown(arguments[0])
            || typeof(IDictionary).IsAssignableFrom(type) && arguments.Length == 2 && IsKnown(arguments[0]) && IsKnown(arguments[1]);
    }

    /// <param name="resolve">Resolves a "#name" reference or an asset path.</param>
    /// <exception cref="FormatException">The text does not fit the type. The message is written for the template's author.</exception>
    public static object? Parse(string text, Type type, Func<string, Type, EngineObject?> resolve)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text == "" ? null : Parse(text, inner, resolve);
        if (type == typeof(string))
            return text.Replace("\\n", "\n");
        if (type == typeof(bool))
            return text switch
            {
                "true" => true,
                "false" => false,
                _ => throw Wrong("true or false"),
            };
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value)
                ? value
                : throw Wrong("one of " + string.Join(", ", Enum.GetNames(type)));
        if (type == typeof(Color))
            return Color.TryParse(text, out var c) ? c
                : Styles.Current.Colours.TryGetValue(text, out c) ? c
                : throw Wrong("a colour: #rrggbb or a name of the style sheet");
        if (typeof(EngineObject).IsAssignableFrom(type))
            return text == "" ? null : resolve(text, type) ?? throw Wrong($"there is no such {type.Name}");
        if (type.IsArray)
            return Items(text, type.GetElementType()!, resolve);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Activator.CreateInstance(type, Items(text, type.GetGenericArguments()[0], resolve));
        if (type.IsGenericType)
        {
            var map = (IDictionary)Activator.CreateInstance(type)!;
            var kinds = type.GetGenericArguments();
            foreach (var pair in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                if (pair.Split('=', 2) is not [var key, var entry])
                    throw Wrong("pairs such as key=value");
                map[Parse(key, kinds[0], resolve)!] = Parse(entry, kinds[1], resolve);
            }
            return map;
        }
        if (type == typeof(Curve))
            return new Curve([
                .. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                    .Select(k =>
                        Numbers(k, ':') is var n ? new Curve.Key(n[0], n[1], n.ElementAtOrDefault(2), n.ElementAtOrDefault(3)) : default
                    ),
            ]);
        if (type == typeof(Ease))
            return Ease.Parse(text);
        var v = Numbers(text, ' ');
        if (type == typeof(float))
            return v[0];
        if (type == typeof(double))
            return (double)v[0];
        if (type == typeof(int))
            return (int)v[0];
        if (type == typeof(uint))
            return (uint)v[0];
        if (type == typeof(long))
            return (long)v[0];
        if (type == typeof(byte))
            return (byte)v[0];
        if (type == typeof(Vector2))
            return v.Length == 1 ? new Vector2(v[0]) : new Vector2(v[0], v[1]);
        if (type == typeof(Vector3))
            return v.Length == 1 ? new Vector3(v[0]) : new Vector3(v[0], v[1], v.ElementAtOrDefault(2));
        if (type == typeof(Vector4))
            return v.Length == 4 ? new Vector4(v[0], v[1], v[2], v[3]) : throw Wrong("four numbers");
        if (type == typeof(Quaternion))
            return v.Length == 3 ? Angles.ToRotation(new(v[0], v[1], v[2])) : throw Wrong("three angles");
        if (type == typeof(Border))
            return v.Length == 1 ? new Border(v[0])
                : v.Length == 4 ? new Border(v[0], v[1], v[2], v[3])
                : throw Wrong("one number or left, top, right, bottom");
        if (type == typeof(Rect))
            return v.Length == 4 ? new Rect(v[0], v[1], v[2], v[3]) : throw Wrong("x, y, width, height");
        throw new FormatException($"a template cannot say a {type.Name}");

        FormatException Wrong(string wanted) => new($"\"{text}\": {wanted}");
    }

    /// <summary>Parses a list of invariant-culture numbers or spacing names of the style sheet.</summary>
    public static float[] Numbers(string text, char between = ' ')
    {
        var parts = text.Split(between, StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (
                !float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])
                && !Styles.Current.Spaces.TryGetValue(parts[i], out numbers[i])
            )
                throw new FormatException($"\"{text}\": \"{parts[i]}\" is no number");
        return numbers.Length > 0 ? numbers : throw new FormatException("a number is missing");
    }

    static Array Items(string text, Type item, Func<string, Type, EngineObject?> resolve)
    {
        // Strings may contain spaces, so bars separate them.
        var parts = text.Split(
            item == typeof(string) || text.Contains('|') ? '|' : ' ',
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries
        );
        var array = Array.CreateInstance(item, parts.Length);
        for (int i = 0; i < parts.Length; i++)
            array.SetValue(Parse(parts[i], item, resolve), i);
        return array;
    }
}
