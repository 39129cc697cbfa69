/*
 * Turns the text of a table cell into a list, or a list of lists, of numbers or strings. The Get
 * methods for numbers and for nested lists fix the separators and return a new list through Fill.
 * The ParseStrTo methods take the separators from the caller and refill a list that it owns.
 * Numbers end up in ParseNumbers and nested lists in ParseGroups, which calls back to parse each
 * group.
 */
using System.Globalization;

namespace Game.Table.Utils;

/// <summary>Parses lists in a table cell: "|" separates items and "," separates groups. An item that is not a number is skipped.</summary>
public static class StrParser
{
    public static List<int> GetIntListFromStr(string text) => Fill<List<int>>(list => ParseStrToIntList(text, '|', list));

    public static List<float> GetFloatListFromStr(string text) => Fill<List<float>>(list => ParseStrToFloatList(text, '|', list));

    public static List<List<int>> GetIntListListFromStr(string text) =>
        Fill<List<List<int>>>(list => ParseStrToIntListList(text, ',', '|', list, getUseListPool: false));

    public static List<List<float>> GetFloatListListFromStr(string text) =>
        Fill<List<List<float>>>(list => ParseStrToFloatListList(text, ',', '|', list, getUseListPool: false));

    public static List<List<string>> GetStrListListFromStr(string text) =>
        Fill<List<List<string>>>(list => ParseStrToStrListList(text, ',', '|', list));

    /// <summary>Splits the text. An empty last item is dropped.</summary>
    public static List<string> GetStrListFromStr(string text, string separator)
    {
        // Split returns at least one item, even for an empty text, so the last one can be read
        // without a check. An empty text gives an empty list, and "a||" keeps one empty item after
        // the a.
        var items = new List<string>(text.Split(separator));
        if (items[^1] == "")
            items.RemoveAt(items.Count - 1);
        return items;
    }

    static T Fill<T>(Action<T> parse)
        where T : new()
    {
        var list = new T();
        parse(list);
        return list;
    }

    // ---- parsing into an existing list, which is cleared first ----

    public static void ParseStrToIntList(string? text, char separator, List<int> target) =>
        ParseNumbers(text, separator, target, NumberStyles.Integer);

    public static void ParseStrToFloatList(string? text, char separator, List<float> target) =>
        ParseNumbers(text, separator, target, NumberStyles.Float);

    /// <param name="getUseListPool">Whether the inner lists come from the <see cref="ListPool{T}"/>. Replaced ones always return to it.</param>
    public static void ParseStrToIntListList(string? text, char separator1, char separator2, List<List<int>> target, bool getUseListPool) =>
        ParseGroups(text, separator1, target, getUseListPool, (group, list) => ParseStrToIntList(group, separator2, list));

    /// <inheritdoc cref="ParseStrToIntListList"/>
    public static void ParseStrToFloatListList(
        string? text,
        char separator1,
        char separator2,
        List<List<float>> target,
        bool getUseListPool
    ) => ParseGroups(text, separator1, target, getUseListPool, (group, list) => ParseStrToFloatList(group, separator2, list));

    public static void ParseStrToStrListList(string? text, char separator1, char separator2, List<List<string>> target) =>
        ParseGroups(
            text,
            separator1,
            target,
            usesPool: false,
            (group, list) => list.AddRange(GetStrListFromStr(group, separator2.ToString()))
        );

    static void ParseNumbers<T>(string? text, char separator, List<T> target, NumberStyles style)
        where T : INumberBase<T>
    {
        target.Clear();
        // A skipped item moves the later ones forward: "1|x|3" gives 1 and 3, so an index in the
        // result need not match the position in the text. An int list also skips "1.5" and numbers
        // out of range.
        foreach (string item in (text ?? "").Split(separator))
            if (T.TryParse(item, style, CultureInfo.InvariantCulture, out var number))
                target.Add(number);
    }

    static void ParseGroups<T>(string? text, char separator, List<List<T>> target, bool usesPool, Action<string, List<T>> parse)
    {
        // The inner lists go back before Clear drops the references to them. The pool empties them
        // and may hand them out again, so a caller must not keep one across another parse into the
        // same target.
        foreach (var old in target)
            ListPool.Release(old);
        target.Clear();
        foreach (string group in GetStrListFromStr(text ?? "", separator.ToString()))
        {
            // An empty group in the middle still gets its list: "1|2,,3" gives three groups, the
            // second one empty.
            var list = usesPool ? ListPool<T>.Get() : [];
            parse(group, list);
            target.Add(list);
        }
    }
}
