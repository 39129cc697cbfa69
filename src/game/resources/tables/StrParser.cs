using System.Globalization;

namespace Game.Table.Utils;

/// <summary>Lists in one cell of a table: "|" parts items, "," parts groups.</summary>
public static class StrParser
{
    public static List<int> GetIntListFromStr(string text) => Numbers<int>(text, NumberStyles.Integer);

    public static List<float> GetFloatListFromStr(string text) => Numbers<float>(text, NumberStyles.Float);

    /// <summary>An empty item at the end is none.</summary>
    public static List<string> GetStrListFromStr(string text, string separator)
    {
        var items = new List<string>(text.Split(separator));
        if (items[^1] == "")
            items.RemoveAt(items.Count - 1);
        return items;
    }

    public static List<List<int>> GetIntListListFromStr(string text) => GetStrListFromStr(text, ",").ConvertAll(GetIntListFromStr);

    public static List<List<float>> GetFloatListListFromStr(string text) => GetStrListFromStr(text, ",").ConvertAll(GetFloatListFromStr);

    public static List<List<string>> GetStrListListFromStr(string text) =>
        GetStrListFromStr(text, ",").ConvertAll(static group => GetStrListFromStr(group, "|"));

    /// <summary>Items that are no numbers are left out.</summary>
    static List<T> Numbers<T>(string text, NumberStyles style)
        where T : INumberBase<T>
    {
        var numbers = new List<T>();
        foreach (string item in text.Split('|'))
            if (T.TryParse(item, style, CultureInfo.InvariantCulture, out var number))
                numbers.Add(number);
        return numbers;
    }
}
