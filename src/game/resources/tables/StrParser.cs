using System.Globalization;

namespace Game.Table.Utils;

/// <summary>Parses lists in a table cell: "|" separates items and "," separates groups.</summary>
public static class StrParser
{
    public static List<int> GetIntListFromStr(string text) => Numbers<int>(text, NumberStyles.Integer);

    public static List<float> GetFloatListFromStr(string text) => Numbers<float>(text, NumberStyles.Float);

    /// <summary>Splits the text. An empty last item is dropped.</summary>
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

    /// <summary>Parses the items as numbers and skips those that are not.</summary>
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
