/*
 * Converts attribute text to a value of the type a field asks for. Parse unwraps nullable types,
 * tries the parser table, then handles enums, object references, arrays, lists and dictionaries,
 * calling itself for each element. References go through the caller's resolve function, so this
 * class needs no knowledge of the object tree. IsKnown tells FieldMap which types to offer and has
 * to stay in step with Parse. Colours and numbers may also be names from Styles.Current, so the
 * result depends on the loaded style sheet.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Pelvane;

/// <summary>Parses the attribute values of templates into field values.</summary>
public static class FieldValues
{
    /// <summary>
    /// Types that need neither a resolver nor recursion. A single number fills all components of a
    /// vector or border, while a missing z is zero: for a Vector3, "2" gives (2, 2, 2) and "2 3"
    /// gives (2, 3, 0). Strings turn a written backslash and n into a line break.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> parsers = new()
    {
        [typeof(string)] = static text => text.Replace("\\n", "\n"),
        [typeof(bool)] = static text =>
            text switch
            {
                "true" => true,
                "false" => false,
                _ => throw Wrong(text, "true or false"),
            },
        [typeof(byte)] = static text => Whole<byte>(text),
        [typeof(int)] = static text => Whole<int>(text),
        [typeof(uint)] = static text => Whole<uint>(text),
        [typeof(long)] = static text => Whole<long>(text),
        [typeof(float)] = static text => Single(text),
        [typeof(double)] = static text => (double)Single(text),
        [typeof(Vector2)] = static text =>
            Numbers(text) switch
            {
                [var both] => new Vector2(both),
                [var x, var y] => new Vector2(x, y),
                _ => throw Wrong(text, "one or two numbers"),
            },
        [typeof(Vector3)] = static text =>
            Numbers(text) switch
            {
                [var all] => new Vector3(all),
                [var x, var y] => new Vector3(x, y, 0),
                [var x, var y, var z] => new Vector3(x, y, z),
                _ => throw Wrong(text, "one to three numbers"),
            },
        [typeof(Vector4)] = static text =>
            Numbers(text) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : throw Wrong(text, "four numbers"),
        [typeof(Quaternion)] = static text =>
            Numbers(text) is [var x, var y, var z] ? Angles.ToRotation(new(x, y, z)) : throw Wrong(text, "three angles"),
        [typeof(Border)] = static text =>
            Numbers(text) switch
            {
                [var all] => new Border(all),
                [var left, var top, var right, var bottom] => new Border(left, top, right, bottom),
                _ => throw Wrong(text, "one number or left, top, right, bottom"),
            },
        [typeof(Rect)] = static text =>
            Numbers(text) is [var x, var y, var width, var height]
                ? new Rect(x, y, width, height)
                : throw Wrong(text, "x, y, width, height"),
        [typeof(Color)] = static text =>
            Color.TryParse(text, out var colour) || Styles.Current.Colours.TryGetValue(text, out colour)
                ? colour
                : throw Wrong(text, "a colour: #rrggbb or a name of the style sheet"),
        [typeof(Curve)] = static text => new Curve([.. Words(text).Select(CurveKey)]),
        [typeof(Ease)] = static text => Ease.Parse(text),
        [typeof(KeyPress)] = static text => KeyPress.Parse(text),
    };

    public static bool IsKnown(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (parsers.ContainsKey(type) || type.IsEnum)
            return true;
        // Signals and field groups count as known although Parse has no branch of its own for
        // them. TemplateReader binds a signal's listeners itself and does not call Parse for it.
        if (
            typeof(EngineObject).IsAssignableFrom(type)
            || type.IsSubclassOf(typeof(BoundSignal))
            || typeof(IFieldGroup).IsAssignableFrom(type)
        )
            return true;
        if (type.IsArray)
            return IsKnown(type.GetElementType()!);
        if (!type.IsGenericType)
            return false;
        // Elements are checked recursively, so a Dictionary<string, List<int>> is known because
        // string and int are.
        var arguments = type.GetGenericArguments();
        return type.GetGenericTypeDefinition() == typeof(List<>) && IsKnown(arguments[0])
            || typeof(IDictionary).IsAssignableFrom(type) && arguments.Length == 2 && IsKnown(arguments[0]) && IsKnown(arguments[1]);
    }

    /// <param name="resolve">Resolves a "#name" reference or an asset path.</param>
    /// <exception cref="FormatException">The text does not fit the type. The message is written for the template's author.</exception>
    public static object? Parse(string text, Type type, Func<string, Type, EngineObject?> resolve)
    {
        // Empty text means null for a nullable type only; a plain int rejects it.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text == "" ? null : Parse(text, inner, resolve);
        if (parsers.TryGetValue(type, out var parse))
            return parse(text);
        // Enum.TryParse also takes the underlying number, so "2" is accepted as well as a name.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value)
                ? value
                : throw Wrong(text, "one of " + string.Join(", ", Enum.GetNames(type)));
        // Empty text clears the reference, and resolve is not called for it, so a resolver may
        // read the first character. A resolver that returns null for other text causes the error.
        if (typeof(EngineObject).IsAssignableFrom(type))
            return text == "" ? null : resolve(text, type) ?? throw Wrong(text, $"there is no such {type.Name}");
        if (type.IsArray)
            return Items(text, type.GetElementType()!, resolve);
        // GetGenericTypeDefinition below throws InvalidOperationException for a type that is not
        // generic, so such types have to leave here with a message for the author.
        if (!type.IsGenericType)
            throw new FormatException($"a template cannot say a {type.Name}");
        return type.GetGenericTypeDefinition() == typeof(List<>)
            ? Activator.CreateInstance(type, Items(text, type.GetGenericArguments()[0], resolve))
            : Pairs(text, type, resolve);
    }

    static FormatException Wrong(string text, string wanted) => new($"\"{text}\": {wanted}");

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// A number outside the range of T fails like any other bad text: "256" is no byte.
    /// </summary>
    static T Whole<T>(string text)
        where T : IBinaryInteger<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw Wrong(text, "a whole number");

    /// <summary>
    /// Goes through Numbers, so a lone spacing name works for float and double fields too.
    /// </summary>
    static float Single(string text) => Numbers(text) is [var number] ? number : throw Wrong(text, "one number");

    /// <summary>
    /// The slopes are optional and default to zero: "0:0 1:1:2" as a curve gives the keys (0, 0, 0,
    /// 0) and (1, 1, 2, 0).
    /// </summary>
    static Curve.Key CurveKey(string text) =>
        Numbers(text, ':') is [var time, var value, .. var slopes]
            ? new(time, value, slopes.ElementAtOrDefault(0), slopes.ElementAtOrDefault(1))
            : throw Wrong(text, "time:value");

    /// <summary>Parses a list of invariant-culture numbers or spacing names of the style sheet.</summary>
    public static float[] Numbers(string text, char between = ' ')
    {
        // The invariant culture keeps "1.5" readable on systems that write a decimal comma. A part
        // is looked up as a spacing name only when it does not parse as a number.
        var parts = text.Split(between, StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (
                !float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])
                && !Styles.Current.Spaces.TryGetValue(parts[i], out numbers[i])
            )
                throw new FormatException($"\"{text}\": \"{parts[i]}\" is no number");
        // Blank text throws, so callers can rely on at least one number.
        return numbers.Length > 0 ? numbers : throw new FormatException("a number is missing");
    }

    /// <summary>
    /// Pairs are separated by spaces, so a value cannot contain one. A list as a value uses bars
    /// instead: "a=1|2" gives the key a the items 1 and 2.
    /// </summary>
    static IDictionary Pairs(string text, Type type, Func<string, Type, EngineObject?> resolve)
    {
        var pairs = (IDictionary)Activator.CreateInstance(type)!;
        var types = type.GetGenericArguments();
        foreach (string pair in Words(text))
        {
            // Only the first equals sign splits, so "a=b=c" has the key a and the value b=c.
            if (pair.Split('=', 2) is not [var key, var value])
                throw Wrong(text, "pairs such as key=value");
            // The indexer lets a repeated key overwrite the earlier value, where Add would throw.
            pairs[Parse(key, types[0], resolve)!] = Parse(value, types[1], resolve);
        }
        return pairs;
    }

    /// <summary>
    /// Returns Array rather than object[], so that Activator.CreateInstance in Parse passes it as
    /// one constructor argument. A string[] typed as object[] would be spread over the params list.
    /// Blank text gives an empty array. A bar anywhere switches the separator, which lets items
    /// have several parts: as Vector2[], "1 2|3 4" gives (1, 2) and (3, 4), but "1 2" gives (1, 1)
    /// and (2, 2).
    /// </summary>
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
