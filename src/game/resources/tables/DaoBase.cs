using System.Globalization;
using System.Reflection;
using Game.Table.Utils;

namespace Game.Table;

/// <summary>
/// Loads one table and indexes its rows. The file is named after the row class, whose fields are the columns in order. A subclass adds each
/// row to the indexes that it needs.
/// </summary>
public abstract class DaoBase<T>
    where T : class, new()
{
    const int HeaderRows = 5;
    const string ARR_SEP = "&&";

    static readonly FieldInfo[] columns = typeof(T).GetFields();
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

    /// <summary>The rows in the table's order.</summary>
    public List<T> CacheList { get; } = [];
    public Dictionary<int, T> CachePrimaryInt { get; } = [];
    public Dictionary<string, T> CachePrimary { get; } = [];

    /// <summary>Lists of rows by a key that several share.</summary>
    public Dictionary<string, List<T>> CacheOneIndex { get; } = [];

    /// <summary>Lists of rows by two keys, which <see cref="GetUnionKey"/> joins.</summary>
    public Dictionary<string, List<T>> CacheTwoIndex { get; } = [];

    // ---- loading ----

    /// <summary>Reads the table again. A row that cannot be parsed is logged and skipped.</summary>
    public virtual void LoadData()
    {
        CacheList.Clear();
        using var reader = new TableFileReader(GetFileName());
        for (int number = 1; reader.ReadRow() is { } row; number++)
            if (number > HeaderRows)
                try
                {
                    CacheList.Add(ParseRowData(row));
                }
                catch (Exception e) when (e is FormatException or OverflowException)
                {
                    Log.Error($"配置表{GetFileName()}读取异常，{number}: {e.Message}");
                }
        BuildIndex();
    }

    protected virtual string GetFileName() => typeof(T).Name;

    /// <summary>Parses one row. An empty cell leaves its field at the default.</summary>
    protected virtual T ParseRowData(string[] row)
    {
        if (row.Length < columns.Length)
            throw new FormatException($"{row.Length} cells, {columns.Length} wanted");
        var made = new T();
        foreach (var (column, cell) in columns.Zip(row))
            if (cell != "")
                column.SetValue(made, cells[column.FieldType](cell));
        return made;
    }

    // ---- indexes ----

    protected virtual void BuildIndex()
    {
        CachePrimaryInt.Clear();
        CachePrimary.Clear();
        CacheOneIndex.Clear();
        CacheTwoIndex.Clear();
        foreach (var row in CacheList)
        {
            AddPrimaryIndex(row);
            AddOneIndex(row);
            AddTwoIndex(row);
        }
    }

    /// <summary>Adds the row under its id. Of two rows with one id, the later one is found.</summary>
    protected abstract void AddPrimaryIndex(T row);

    protected virtual void AddOneIndex(T row) { }

    protected virtual void AddTwoIndex(T row) { }

    [Unused]
    public T? GetById(int id) => Find(CachePrimaryInt, id);

    [Unused]
    public T? GetById(string id) => Find(CachePrimary, id);

    static T? Find<TKey>(Dictionary<TKey, T> index, TKey id)
        where TKey : notnull
    {
        if (!index.TryGetValue(id, out var row))
            Log.Warning($"Table Config doesn't exist~!~!~! Type == {typeof(T).Name}, Id == {id}");
        return row;
    }

    public List<T> GetByOneIndex(string index) => CacheOneIndex.GetValueOrDefault(index) ?? [];

    [Unused]
    public List<T> GetByOneIndex(int index) => GetByOneIndex($"{index}");

    public List<T> GetByTwoIndex(string index1, string index2) => CacheTwoIndex.GetValueOrDefault(GetUnionKey(index1, index2)) ?? [];

    [Unused]
    public List<T> GetByTwoIndex(int index1, int index2) => GetByTwoIndex($"{index1}", $"{index2}");

    protected static string GetUnionKey(string index1, string index2) => $"{index1}|{index2}";

    // ---- cells with several values ----

    public static string[] ParseData(string strValue) => strValue.Split(ARR_SEP);

    /// <summary>Converts each value. A float that is not a number becomes 0.</summary>
    public static TValue[] ParseData<TValue>(string strValue) => Array.ConvertAll(ParseData(strValue), Convert<TValue>);

    static TValue Convert<TValue>(string part) =>
        typeof(TValue) == typeof(float) && !float.TryParse(part, CultureInfo.InvariantCulture, out _)
            ? default!
            : (TValue)System.Convert.ChangeType(part, typeof(TValue), CultureInfo.InvariantCulture);
}
