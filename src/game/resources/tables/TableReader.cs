/*
 * Turns a built-in text asset into a list of row objects by reflection. Read finds the asset by
 * the name of the row class, passes over the headings and splits each further line at its tabs.
 * ReadRow then pairs the cells with the public fields by position and converts each by its field's
 * type. A missing asset gives an empty list.
 */
using System.Globalization;
using System.Reflection;
using AssetBundles.Runtime.ResLoad;
using Game.Table.Utils;

namespace Game.Table;

/// <summary>Reads tab-separated tables as a spreadsheet exports them, with five header lines.</summary>
static class TableReader
{
    const int Headings = 5;

    /// <summary>
    /// A row class may only have fields of these types. Another type throws KeyNotFoundException at
    /// its first cell that is not empty, and Read does not catch that.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> cells = new()
    {
        [typeof(int)] = static cell => int.Parse(cell, CultureInfo.InvariantCulture),
        [typeof(float)] = static cell => float.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture),
        [typeof(string)] = static cell => cell,
        [typeof(List<int>)] = StrParser.GetIntListFromStr,
        [typeof(List<float>)] = StrParser.GetFloatListFromStr,
        [typeof(List<string>)] = static cell => StrParser.GetStrListFromStr(cell, "|"),
        [typeof(List<List<int>>)] = StrParser.GetIntListListFromStr,
        [typeof(List<List<float>>)] = StrParser.GetFloatListListFromStr,
        [typeof(List<List<string>>)] = StrParser.GetStrListListFromStr,
    };

    /// <summary>Reads the table that is named after the row class. A row that cannot be parsed is logged and skipped.</summary>
    public static List<T> Read<T>()
        where T : class, new()
    {
        var rows = new List<T>();
        string name = typeof(T).Name;
        if (ResourcesLoad.GetAsset<TextAsset>("table_csv/" + name, "") is not { } file)
            return rows;
        var columns = typeof(T).GetFields();
        using var lines = new StreamReader(new MemoryStream(file.Bytes));
        // The number counts from 1 and includes the headings, so data starts at 6 and a logged
        // number is the line in the file.
        for (int number = 1; lines.ReadLine() is { } line; number++)
            if (number > Headings)
                try
                {
                    rows.Add(ReadRow<T>(columns, line.Split('\t')));
                }
                catch (Exception e) when (e is FormatException or OverflowException)
                {
                    Log.Error($"配置表{name}读取异常，{number}: {e.Message}");
                }
        return rows;
    }

    /// <summary>Parses one row. An empty cell leaves its field at the default.</summary>
    static T ReadRow<T>(FieldInfo[] columns, string[] row)
        where T : new()
    {
        // Zip stops at the shorter side, so without this check a short row would pass with its
        // last fields unset. Surplus cells at the end are ignored.
        if (row.Length < columns.Length)
            throw new FormatException($"{row.Length} cells, {columns.Length} wanted");
        var made = new T();
        foreach (var (column, cell) in columns.Zip(row))
            if (cell != "")
                column.SetValue(made, cells[column.FieldType](cell));
        return made;
    }
}
